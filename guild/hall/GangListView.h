#pragma once

#include "GameUIs/Page.h"
#include "guild/hall/PeopleReplies.h"
#include "guild/hall/rows.h"

/** All guilds, for a player who has none: to look at one, to apply to it, or to found their own. */
class GangListView : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void showGuilds(const CGangListData& page);
    void fillRow(const CGangListDetail& guild, Node* cell);
    void applied(const StatusMessage& result);
    void offerMissingItem(const FoundingResult& refusal);
    void founded(const FoundingResult& result);
    void followMembership(float);

    void apply(int gangId);
    void view(int gangId);
    void askForName();
    void found(const std::string& name);

    Ref<BareList> list;
    Ref<CCButton> foundButton;
    bool hasFounded = false;
    Weak<CCAlertLayer> congratulation;
};
