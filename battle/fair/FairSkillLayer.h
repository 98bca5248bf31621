#pragma once

#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "battle/fair/records.h"

/** The skills of a hero that a fair arena lends the player, six slots a page. Those that aren't locked can be
 *  drawn again. */
class FairSkillLayer : public ModelView {
public:
    static FairSkillLayer* create() { return make<FairSkillLayer>(); }
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { reload(); }
    void btnSelected(CSelectMenu*, int index) override;

    PROPERTY(int, FATypeID, 0)

    /** Shows the skills of a hero; 0 is the first. */
    void Action8012(int petId);
    /** Turns a skill on or off. */
    void Action8013(int petId, bool isUsed, int skillId);
    /** Empties the slots. */
    void showSkillData();
    /** Hides the lock buttons, or shows them again. */
    void btnCallBack(CCButton* button);

private:
    void reload() { Action8012(heroId); }
    void show(int askedId, const FairSkills& answer);
    void showChooser();
    void showSlots();
    void fillSkill(const CPetSkillList& skill, ItemBoxLayer* cell);
    void toggleLock(const CPetSkillList& skill);

    FairSkills data;
    int heroId = 0;
    bool hidesLocks = false;
    Weak<PagedGrid> grid;
    Weak<Node> price;
};
