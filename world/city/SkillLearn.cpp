/*
 * Lists the skills that an NPC teaches in a paged grid and sends the player's choice to the
 * server. The NPC's id is kept, so the list can be asked for when the window starts and again
 * after each attempt to learn. A reply fills the cells; a cell's button sends the learning
 * request, and its answer ends in a report and a new list.
 */
#include "world/city/SkillLearn.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/EquipShowInfo.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/rows.h"

constexpr float ResultTime = 10;
constexpr int LearningGuide = 11, LearningStep = 4;

/** 0 for a skill that can't be shown. */
static int pictureOf(const CMartialSkillDetail& skill) {
    const CSkillCfgDetail* row = skillRow(skill.skillId);
    // The third skill value is the picture's id; a missing row and a picture that doesn't exist
    // both end as 0.
    return row && hasPicture(row->skillValues[2]) ? row->skillValues[2] : 0;
}

bool SkillLearn::init() {
    ModelView::init();
    setContentSize(PageSize);
    grid = put(this, make<PagedGrid>(), {});
    return true;
}

void SkillLearn::startGameAction() {
    ModelView::startGameAction();
    // An id of 0 means that no NPC has been named yet, so nothing is asked until getSkillData
    // brings one.
    if (npcId) getSkillData(npcId);
}

void SkillLearn::getSkillData(int id) {
    npcId = id;
    GameAction::Action7001(npcId).then(this, &SkillLearn::showSkills);
}

// --- what the server answers

void SkillLearn::showSkills(const CMartialSkillData& reply) {
    grid->showAll(reply.skills, pictureOf, on(this, &SkillLearn::fillCell));
    // The flag falls with the first reply, whether or not the guide is at this step, so a list
    // loaded again after learning never moves the guide's mark.
    if (std::exchange(isFirstList, false) && BeginnersGuide::checkGuideIndex(LearningGuide, LearningStep))
        BeginnersGuide::instance()->setRectByNode(grid->cellAt(0));
}

void SkillLearn::fillCell(const CMartialSkillDetail& skill, ItemBoxLayer* cell) {
    // The button's handler holds a copy of the skill, because the parameter is a reference and the
    // press comes after this call has ended.
    cell->reloadData({.nameLine = {.text = skillRow(skill.skillId)->skillName, .color = TextColor::Green},
                      .price1 = skill.cost,
                      .buttons = {{CCLocalizedString("M_K_LEARN"), true, [this, skill] { learn(skill); }}}});
    auto* icon = CItemSprite::itemSpriteWithID(pictureOf(skill));
    icon->setIsCantouch(true);
    const bool isAtLeft = cell->position().x < PageSize.width / 3; // the tooltip keeps clear of its cell
    icon->setHandler([id = skill.skillId, isAtLeft] {
        showSkillTooltip(id, 0, isAtLeft ? _TipsInfo::BottomRight : _TipsInfo::BottomLeft);
    });
    cell->setIcon(icon);
}

void SkillLearn::learnt(const StatusMessage& result, int cost) {
    const bool isDone = result.status != 0;
    TipsWarnLayer::instance()->topShowDelay(nullptr, ResultTime, resultText(isDone, result.message));
    // Any status but 0 is a success, and only then is the cost taken off; the list is asked for
    // again either way.
    if (isDone) UIViewControll::updateMoney(-cost);
    getSkillData(npcId);
    BeginnersGuide::removeFlagAndArrow();
}

// --- what the player does

void SkillLearn::learn(const CMartialSkillDetail& skill) {
    GameAction::Action7002(skill.skillId).then(this, [this, cost = skill.cost](const StatusMessage& result) {
        learnt(result, cost);
    });
}
