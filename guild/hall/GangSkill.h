#pragma once

#include "GameUIs/Page.h"
#include "guild/hall/DoingsReplies.h"
#include "guild/hall/IconBoard.h"

/** The guild's skills, which its members raise by giving gold, items or crystals. */
class GangSkill : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void reload();
    void showSkills(const CGangSkillData& reply);
    void chooseFirstOnPage();
    void choose(int skillId);
    void showSkillDetail(const CGangSkillDetail& skill);
    void showDonations();

    void askForItems();
    void donate(Donation::Type type, int items = 0);

    CGangSkillData data;
    std::optional<int> chosen;
    Ref<IconBoard> board;
    Ref<Node> detail;
};
