#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"

struct ContestEntry;

/** The way into the contest between servers: its rules, with a link to the reward, and the sign-up. */
class ServerPKLyaer : public ModelView, public CCLabelExtHTMLDelegate {
public:
    static ServerPKLyaer* create() { return make<ServerPKLyaer>(); }
    bool init() override;
    void startGameAction() override;
    void ccLabelExtHTMLTouchedEnded(CCLabelExtHTML*, const _CSringHTML& cell) override;

private:
    enum Kind { SignUp, HandIn };
    void reload();
    void reloadUI(const ContestEntry& entry);
    void enterAs(Kind kind);

    int rewardId = 0;
    Weak<CCButton> signUp, handIn;
};
