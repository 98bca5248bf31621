#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/lists/PagedGrid.h"
#include "heroes/skills/records.h"

/** The role's own skills, a group at a time: the player equips them and raises their levels. Another
 *  player's have no buttons. */
class PlayerSkill : public ModelView {
public:
    static PlayerSkill* create() { return make<PlayerSkill>(); }
    bool init() override;
    void startGameAction() override;

    PROPERTY(int, LookUserID, 0)

private:
    Sent reload();
    void show(const CManSkillData& answer);
    void offerGroups(const std::vector<CManSkillType>& known);
    void showGroup();
    void fill(const CManSkillSet& skill, ItemBoxLayer* cell);

    void btnSelected(CSelectMenu* menu, int index) override;
    void equip(const CManSkillSet& skill);
    void raise(const CManSkillSet& skill);

    int group = 1;
    std::vector<int> groups; // as the chooser lists them
    bool isFirstAnswer = true;
    Ref<PagedGrid> grid;
};
