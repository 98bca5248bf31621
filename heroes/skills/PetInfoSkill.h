#pragma once

#include "GameUIs/Page.h"
#include "GameUIs/heroes/SkillExchanges.h"
#include "GameUIs/lists/Grid.h"
#include "heroes/skills/SkillSlots.h"

/** The heroes on the left, the skill slots of one of them on the right, and below these what can be done with
 *  the chosen slot. Another player's heroes are only looked at. */
class PetInfoSkill : public ModelView {
public:
    static PetInfoSkill* create() { return make<PetInfoSkill>(); }
    bool init() override;
    void startGameAction() override;
    void lookAgain() override { reload(); }
    /** Asks for a hero's skills; 0 is the first hero. */
    void Action8012(int heroId);

    PROPERTY(int, LookUserID, 0)
    /** Not 0 for heroes that an arena lends, whose skills can be rolled anew. */
    PROPERTY(int, PetType, 0)
    PROPERTY(int, ArenaType, 0)

    // No control of this page leads to these three.
    void ItemBoxLayerDele(int index, int button, const std::string& skillIdText) override;
    void btnSelected(CSelectMenu* menu, int index) override;
    void selectGoods() override;

private:
    void reload() { Action8012(heroId); }
    SkillExchanges exchanges();
    /** Without a hero, nothing can be changed; for another player's, the tip says so. */
    bool mayChange(const char* refusalKey) const;

    void turnBack();
    void show(int askedId, const CPetSkillData& answer);
    void fillHero(const CPetListDetail& hero, Node* cell);
    void clearChoice();
    void showSkill(int skillId);
    void showEmptySlot();
    void describe(const std::string& text);

    void chooseHero(size_t index);
    void tapSlot(int slot);
    void openSlot();
    void learn();
    void upgrade(int skillId);
    void wash(int skillId);
    void extract(int skillId);
    void toggle(int skillId);

    CPetSkillData data;
    int heroId = 0;      // whose skills are on show
    int chosenSkill = 0; // the latest
    Ref<SlotGrid> heroes;
    Ref<SkillSlots> slots;
    Ref<Node> info, rerollButton;
};
