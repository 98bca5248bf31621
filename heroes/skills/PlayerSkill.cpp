/*
 * Asks the server for one group of a role's skills and lays the answer out in a grid, the equipped
 * ones first. Answers arrive in show(), which refreshes the chooser, fills the cells and moves to
 * another group if the role has none in this one. Equipping and raising don't touch the cells
 * themselves: they send a request, then reload() brings the new state.
 */
#include "heroes/skills/PlayerSkill.h"

#include "GameUIs/goods/EquipShowInfo.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/rows.h"
#include "heroes/skills/skillLooks.h"

constexpr Point HeadingPlace{220, 245}, ChooserPlace{285, 240};
constexpr int GridZ = 100, ChooserZ = 10001;
constexpr float IconSize = 40;
constexpr Color EquippedColor{254, 254, 1}, IdleColor{220, 220, 220}; // on a red band
constexpr const char* GroupKeys[] = {"M_K_ZDJNENG", "M_K_BDJNENG", "M_K_SHJNENG"};

constexpr int SkillGuide = 11, EquipStep = 7;

bool PlayerSkill::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, CCLabelExt::create(CCLocalizedString("T_A_ZDJNZNZPY")), HeadingPlace)
        ->setColor(TextColor::Green);
    grid = put(this, make<PagedGrid>(), {}, GridZ);
    return true;
}

void PlayerSkill::startGameAction() {
    ModelView::startGameAction();
    reload();
}

// Returns the pending request, so that btnSelected() can add what happens if it fails.
Sent PlayerSkill::reload() {
    return GameAction::Action7003(group, getLookUserID()).then(this, &PlayerSkill::show);
}

// --- what the server answers

void PlayerSkill::show(const CManSkillData& answer) {
    offerGroups(answer.groups);
    std::vector<CManSkillSet> skills = answer.skills;
    // A skill that the table lacks has picture 0 and gets no cell.
    std::erase_if(skills, [](const CManSkillSet& skill) { return !hasPicture(skillPicture(skill.skillId)); });
    std::ranges::stable_sort(skills, std::greater(), &CManSkillSet::equipped);
    grid->showAll(skills, [this](const CManSkillSet& skill, ItemBoxLayer* cell) { fill(skill, cell); });

    // The role may have no skills in the group asked for. With group 1 on show and groups 2 and 3
    // known, group becomes 2 and is asked for. This returns before isFirstAnswer is used up, so
    // the guide waits for that second answer.
    if (!groups.empty() && !std::ranges::count(groups, group)) {
        group = groups.front();
        return void(reload());
    }
    if (!std::exchange(isFirstAnswer, false) || getLookUserID() != 0) return;
    // Equipped skills come first, so their count is the index of the first idle one: with 3
    // equipped, cell 3.
    const ItemBoxLayer* idle = grid->cellAt(std::ranges::count(skills, 1, &CManSkillSet::equipped));
    if (idle && BeginnersGuide::checkGuideIndex(SkillGuide, EquipStep))
        BeginnersGuide::instance()->setRectByButton(idle->getButton(0));
}

/** The role may have learnt a skill of another group since the last answer. */
void PlayerSkill::offerGroups(const std::vector<CManSkillType>& known) {
    // Holds the server's group numbers by chooser index. A role with groups 1 and 3 gets {1, 3},
    // so index 1 means group 3, whose title is GroupKeys[2].
    std::vector<int> listed;
    std::vector<std::string> titles;
    for (int each = 1; each <= std::ssize(GroupKeys); ++each) {
        if (!findBy(known, &CManSkillType::group, each)) continue;
        listed.push_back(each);
        titles.push_back(CCLocalizedString(GroupKeys[each - 1]));
    }
    // An unchanged list keeps the chooser that is there. It also means that none is made while the
    // role has no groups.
    if (listed == groups) return;
    groups = std::move(listed);
    if (selectMenu) selectMenu->removeFromParent();
    selectMenu = put(this, CSelectMenu::initCSelectMenu(titles), ChooserPlace, ChooserZ);
    selectMenu->setDelegate(this);
    showGroup();
}

void PlayerSkill::showGroup() {
    selectMenu->setTitileByIndex(int(std::ranges::find(groups, group) - groups.begin()));
}

void PlayerSkill::fill(const CManSkillSet& skill, ItemBoxLayer* cell) {
    _ItemBox box{.nameLine = {.text = skillName(skill.skillId), .color = TextColor::Green}};
    if (getLookUserID() == 0) {
        const bool isOn = skill.equipped == 1;
        box.extraLine = {.text = CCLocalizedString(isOn ? "M_K_YZPEI" : "M_K_WZPEI"),
                         .color = isOn ? EquippedColor : IdleColor};
        // The handlers copy the skill, because the reference is to a list that show() drops. The
        // guide points at button 0, so equipping has to stay there.
        box.buttons[0] = {CCLocalizedString(isOn ? "M_K_ZXXIA" : "M_K_ZBEI"), true,
                          on(this, [this, skill] { equip(skill); })};
        box.buttons[1] = {CCLocalizedString("M_K_XXI"), true, on(this, [this, skill] { raise(skill); })};
    }
    cell->reloadData(box);
    CItemSprite* icon = skillIcon(skill.skillId, IconSize);
    icon->setIsCantouch(true);
    icon->setHandler(
        on(this, [skill] { showSkillTooltip(skill.skillId, skill.level, _TipsInfo::BottomRight); }));
    cell->setIcon(icon);
}

// --- what the player does

void PlayerSkill::btnSelected(CSelectMenu*, int index) {
    hideModelMenu();
    // The cast makes a negative index huge, so one comparison rejects both ends.
    if (size_t(index) >= groups.size() || groups[index] == group) return;
    const int before = std::exchange(group, groups[index]);
    EquipShowInfo::freeInstance();
    grid->restart();
    // If the request fails, the grid's group is the old one again, and the chooser must say so.
    reload().orElse(this, [this, before] {
        group = before;
        showGroup();
    });
}

void PlayerSkill::equip(const CManSkillSet& skill) {
    constexpr int PutOn = 1, TakeOff = 2;
    BeginnersGuide::removeFlagAndArrow();
    GameAction::Action7004(skill.equipped == 1 ? TakeOff : PutOn, skill.skillId)
        .then(this, [this](const StatusMessage& result) {
            // The reload follows a refusal too, so the cells show what the server holds.
            showResult(result.status != 0, result.message);
            reload();
        });
}

void PlayerSkill::raise(const CManSkillSet& skill) {
    const CSkillLevelDetail* next = nextSkillLevelRow(skill.skillId, skill.level);
    // Without a row for the next level there is nothing to raise to, and no price.
    if (!next) return;
    EquipShowInfo::freeInstance(); // it tells the old level
    GameAction::Action7005(skill.skillId)
        .then(this, [this, cost = next->levelValue1](const StatusMessage& result) {
            showResult(result.status != 0, result.message);
            // The price is taken off the money on show only when the server reports 1.
            if (result.status == 1) UIViewControll::updateMoney(-cost);
            reload();
        });
}
