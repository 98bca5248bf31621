#pragma once

#include "GameUIs/lists/PagedGrid.h"
#include "GameUIs/windows/ModelView.h"
#include "world/city/CityReplies.h"

struct StatusMessage;

/** The skills that an NPC teaches. A tap on one tells of it; its button learns it for gold, unasked. */
class SkillLearn : public ModelView {
public:
    bool init() override;
    void startGameAction() override;
    /** Asks what this NPC teaches. */
    void getSkillData(int npcId);

private:
    void showSkills(const CMartialSkillData& reply);
    void fillCell(const CMartialSkillDetail& skill, ItemBoxLayer* cell);
    void learnt(const StatusMessage& result, int cost);
    void learn(const CMartialSkillDetail& skill);

    int npcId = 0;
    bool isFirstList = true;
    Ref<PagedGrid> grid;
};
