#include "battle/fair/FairSkillLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/heroes/SkillExchanges.h"
#include "GameUIs/heroes/isGone.h"
#include "GameUIs/lists/Picker.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/rows.h"

#include <numeric>

constexpr GridLayout Slots{.first = {68, 183}, .step = {145, 105}, .pager = {167.5f, 3, 90, 20}};
constexpr int SlotCount = 12;
constexpr Point ChooserPlace{295, 240}, RerollPlace{390, 13}, PricePlace{272, 6};
constexpr float PriceWidth = 90, IconScale = 0.9f, ResultTime = 10;
constexpr Size IconReach{70, 50};
constexpr int ClosedPicture = 60368;
constexpr Point ClosedOffset{-10, 10}; // the padlock lies in a corner of its picture

constexpr int Borrowed = 1;         // PetType
constexpr int Unlock = 1, Lock = 2; // SLock

bool FairSkillLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    grid = put(this, make<PagedGrid>(Slots), {});
    const auto reroll = [this] {
        if (heroId != 0) SkillExchanges{this, on(this, &FairSkillLayer::reload)}.reroll(heroId);
    };
    put(this, textButton("S_CXSC", reroll), RerollPlace);
    return true;
}

void FairSkillLayer::startGameAction() {
    ModelView::startGameAction();
    heroId = 0;
    showSkillData();
    Action8012(0);
}

void FairSkillLayer::Action8012(int petId) {
    GameAction::Action8012(petId, 0, Borrowed, getFATypeID())
        .then(this, [this, petId](const FairSkills& answer) { show(petId, answer); })
        .orElse(this, [this] { showChooser(); });
}

// --- what the server answers

static std::string priceText(int price, int currency) {
    constexpr int Myriad = 10000;
    const std::string sum = price > Myriad ? strFormat("%dW", price / Myriad) : std::to_string(price);
    const std::string key = strFormat("S_PRICE%d", currency), format = CCLocalizedString(key);
    return format == key ? sum : strFormat(format, sum);
}

void FairSkillLayer::show(int askedId, const FairSkills& answer) {
    if (isGone(askedId, answer.heroes, &FairHeroName::heroId)) return Action8012(0);
    data = answer;
    const int shownId = askedId == 0 && !data.heroes.empty() ? data.heroes.front().heroId : askedId;
    if (std::exchange(heroId, shownId) != shownId) {
        hidesLocks = false;
        grid->restart();
    }
    showChooser();
    showSlots();
    if (price) price->removeFromParent();
    auto* label = captioned("S_FY", priceText(data.rerollPrice, data.rerollCurrency), TextColor::Gold);
    price = put(this, shrinkToWidth(label, PriceWidth), PricePlace);
}

void FairSkillLayer::showChooser() {
    if (selectMenu) selectMenu->removeFromParent();
    selectMenu = nullptr;
    const FairHeroName* shown = findBy(data.heroes, &FairHeroName::heroId, heroId);
    if (!shown) return;
    std::vector<std::string> names;
    for (const FairHeroName& hero : data.heroes) names.push_back(hero.name);
    selectMenu = put(this, CSelectMenu::initCSelectMenu(names), ChooserPlace);
    selectMenu->setTitle("R_M_XZYX");
    selectMenu->setTitileByIndex(int(shown - data.heroes.data()));
    selectMenu->setDelegate(this);
}

void FairSkillLayer::showSkillData() {
    grid->showAll(std::vector<int>(SlotCount), [](int, ItemBoxLayer*) {});
}

void FairSkillLayer::showSlots() {
    std::vector<int> slots(SlotCount);
    std::iota(slots.begin(), slots.end(), 0);
    grid->showAll(slots, [this](int slot, ItemBoxLayer* cell) {
        if (slot < std::ssize(data.skills)) fillSkill(data.skills[slot], cell);
        if (slot >= data.openSlots)
            put(cell, getCCSpriteByID(ClosedPicture), Rect({}, cell->contentSize()).center() + ClosedOffset,
                1);
    });
}

void FairSkillLayer::fillSkill(const CPetSkillList& skill, ItemBoxLayer* cell) {
    const CSkillCfgDetail* row = skillRow(skill.skillId);
    if (!row || !hasPicture(row->skillValues[2])) return;
    const bool isLocked = skill.lockState == 1;
    _ItemBox content{.mark1 = isLocked, .extraLine = {.text = row->skillName, .color = TextColor::Green}};
    if (!hidesLocks)
        content.buttons[0] = {CCLocalizedString(isLocked ? "M_Q_JIES" : "M_Q_SUOD"), true,
                              on(this, [this, skill] { toggleLock(skill); })};
    cell->reloadData(content);
    Sprite* icon = getCCSpriteByID(row->skillValues[2]);
    icon->setScale(IconScale);
    cell->setIcon(icon);
    const auto describe = [this, id = skill.skillId] {
        showSkillPopup(id, 1, {.page = this, .left = true, .list = true});
    };
    put(cell, make<TapArea>(IconReach, on(this, describe)), icon->position());
}

// --- what the player does

void FairSkillLayer::btnSelected(CSelectMenu*, int index) {
    if (size_t(index) < data.heroes.size() && data.heroes[index].heroId != heroId)
        Action8012(data.heroes[index].heroId);
}

void FairSkillLayer::toggleLock(const CPetSkillList& skill) {
    GameAction::Action1820(heroId, skill.skillId, skill.lockState == 1 ? Unlock : Lock)
        .then(this, [this](const StatusMessage& result) {
            if (result.status != 0)
                reload();
            else
                notify(resultText(false, result.message));
        });
}

void FairSkillLayer::Action8013(int petId, bool isUsed, int skillId) {
    GameAction::Action8013(petId, isUsed, skillId).then(this, [this](const StatusMessage& result) {
        TipsWarnLayer::instance()->topShowDelay(nullptr, ResultTime, resultText(result.status != 0, ""));
        reload();
    });
}

void FairSkillLayer::btnCallBack(CCButton* button) {
    hidesLocks = !hidesLocks;
    button->setTitleForState(CCLocalizedString(hidesLocks ? "BUTTON_BACK" : "A_YWJN"), CCButton::Normal);
    showSlots();
}
