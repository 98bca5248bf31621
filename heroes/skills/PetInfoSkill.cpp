/*
 * Runs the page of heroes' skills: a paged column of heroes, the slots of the chosen one, and
 * below them the details and buttons of the chosen slot. Choosing a hero sends request 8012, and
 * show stores the answer and redraws from it, so heroId and data change only when an answer has
 * come. Taps lead to requests, windows or exchanges, and these reload the page when they have
 * changed something. Actions that alter skills first pass mayChange, which refuses them on another
 * player's heroes.
 */
#include "heroes/skills/PetInfoSkill.h"

#include "GameUIs/goods/EquipShowInfo.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/heroes/isGone.h"
#include "GameUIs/lists/PackItemsLayer.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/rows.h"
#include "core/tables/uiText.h"
#include "heroes/skills/GeneralLayer.h"
#include "heroes/skills/skillLooks.h"

constexpr Rect Column{0, 0, 134, 260}, Panel{135, 0, 290, 260}, Rule{145, 117, 270, 2};
constexpr int ColumnPicture = 60198, PanelPicture = 60271, RulePicture = 60121;

constexpr Size HeroSize{124, 53}, PortraitSize{36, 36}, RingSize{46, 46};
// One hero to a row and four to a page; chooseHero and turnBack rely on the cell count to turn
// pages into indices and back.
constexpr GridLayout Heroes{.first = {67, 229},
                            .step = {0, 56},
                            .columns = 1,
                            .rows = 4,
                            .pager = {7, 7, 120, 20},
                            .picture = 0,
                            .showsEmptyCells = false};
constexpr Point PortraitPlace{-37, 0}, HeroNamePlace{-8, 10},
    LevelPlace{-8, -10}; // from the middle of a hero
constexpr float HeroTextWidth = 68;
constexpr int HeroPicture = 60158, HeroOpacity = 200, RingPicture = 60192, ChosenPicture = 60199;

constexpr Point SlotsPlace{135, 120}, NamePlace{280, 104}, MiddleButton{280, 24}, RerollPlace{394, 103};
constexpr Rect Description{145, 42, 270, 50};
constexpr float ButtonStep = 80;
constexpr int FirstButtonTag = 400, EmptySlotText = 3101;

/** Tiled to any size, then stretched by what whole tiles leave over. */
static Node* tiled(int picture, Size size) {
    auto* tiles = DecoratedBox::decoratedBoxWithFile(picture, size.width, size.height);
    // The tiles cover one cell more than the box's own width and height, and the scale brings that
    // back to the size asked for. If 134 is wanted and 150 is drawn, the scale is about 0.89.
    const Size drawn{tiles->getBoxWidth() + tiles->getCellSizeX(),
                     tiles->getBoxHeight() + tiles->getCellSizeY()};
    tiles->setScale(size.width / drawn.width, size.height / drawn.height);
    return tiles;
}

bool PetInfoSkill::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, tiled(ColumnPicture, Column.size()), Column.center());
    put(this, tiled(PanelPicture, Panel.size()), Panel.center());
    put(this, getCCSpriteByID(RulePicture, Rule.size()), Rule.center());
    heroes = put(this, make<SlotGrid>(Heroes), {});
    // Turning the page chooses its first hero: page 2, counted from 0, gives index 8.
    heroes->onTurn([this] { chooseHero(size_t(heroes->getPage()) * Heroes.cellCount()); });
    slots = put(this, make<SkillSlots>(on(this, &PetInfoSkill::tapSlot)), SlotsPlace);
    info = put(this, Node::create(), {});
    const auto reroll = [this] {
        if (mayChange("M_K_TRXL")) exchanges().reroll(heroId);
    };
    rerollButton = put(this, textButton("M_K_CHONGZHI", on(this, reroll)), RerollPlace);
    return true;
}

void PetInfoSkill::startGameAction() {
    ModelView::startGameAction();
    rerollButton->setVisible(getPetType() != 0);
    heroes->restart();
    // Id 0 asks for no hero in particular; show then takes the first in the answer.
    Action8012(0);
}

void PetInfoSkill::Action8012(int id) {
    // A page turn has already moved the list when the request goes out, so a failure has to turn
    // it back to the hero still shown.
    GameAction::Action8012(id, getLookUserID(), getPetType(), getArenaType())
        .then(this, [this, id](const CPetSkillData& answer) { show(id, answer); })
        .orElse(this, [this] { turnBack(); });
}

/** To the hero whose skills are on show. */
void PetInfoSkill::turnBack() {
    const CPetListDetail* hero = findBy(data.heroes, &CPetListDetail::heroId, heroId);
    // The pointer's distance from the start of the list is the hero's index: index 5 lies on page
    // 1, counted from 0.
    if (hero) heroes->reloadAt(int(hero - data.heroes.data()) / Heroes.cellCount());
}

SkillExchanges PetInfoSkill::exchanges() { return {this, on(this, &PetInfoSkill::reload)}; }

bool PetInfoSkill::mayChange(const char* refusalKey) const {
    // A look id of 0, like the player's own id, means that the heroes are the player's own.
    const bool isOwn = getLookUserID() == 0 || getLookUserID() == CMainSceneInfo::instance()->userId;
    if (!isOwn) CCAlertLayer::showTips(CCLocalizedString(refusalKey));
    // With no hero chosen the answer is no, but without a message.
    return isOwn && heroId != 0;
}

// --- what the server answers

void PetInfoSkill::show(int askedId, const CPetSkillData& answer) {
    // The hero asked for is missing from the new list, so the page starts over with id 0 and
    // leaves the old data as it is.
    if (isGone(askedId, answer.heroes, &CPetListDetail::heroId)) return Action8012(0);
    data = answer;
    // An empty list leaves the id at 0, which tapSlot and mayChange take as having no hero.
    const int shownId = askedId == 0 && !data.heroes.empty() ? data.heroes.front().heroId : askedId;
    // Sets heroId and compares it with the old one in one step. It must precede showAll, because
    // fillHero marks the cell whose id equals heroId.
    const bool isAnother = std::exchange(heroId, shownId) != shownId;
    heroes->showAll(data.heroes, [this](const CPetListDetail& hero, Node* cell) { fillHero(hero, cell); });
    slots->show(data.skills, data.openSlots);
    if (isAnother) slots->scrollToTop();
    clearChoice();
    if (data.skills.empty()) return;
    const auto before = std::ranges::find(data.skills, chosenSkill, &CPetSkillList::skillId);
    // After a reload the same skill stays chosen if the hero still has it, even when it has moved
    // to another slot; otherwise the first slot is chosen.
    const bool stays = isLookingAgain() && before != data.skills.end();
    const int slot = stays ? int(before - data.skills.begin()) : 0;
    slots->mark(slot);
    showSkill(data.skills[slot].skillId);
}

void PetInfoSkill::fillHero(const CPetListDetail& hero, Node* cell) {
    put(cell, tiled(HeroPicture, HeroSize), {})->setOpacity(HeroOpacity);
    put(cell, fitInto(getCCSpriteByID(hero.pictureId), PortraitSize), PortraitPlace);
    put(cell, fitInto(getCCSpriteByID(RingPicture), RingSize), PortraitPlace);
    // Names and levels start at the same left edge and are shrunk when wider than the space beside
    // the portrait.
    const auto write = [cell](const std::string& text, Point place, Color color) {
        auto* label = put(cell, shrinkToWidth(CCLabelExt::create(text), HeroTextWidth), place);
        label->setAnchor(0, 0.5f);
        label->setColor(color);
    };
    write(hero.name, HeroNamePlace, TextColor::Gold);
    write(strFormat(CCLocalizedString("W_A_DJI"), hero.level), LevelPlace, TextColor::White);
    if (hero.heroId == heroId) cell->addChild(tiled(ChosenPicture, HeroSize));
    // Looked up in data by id, which works because show stores the answer before it fills the
    // list. The tap keeps the index and not the hero, and chooseHero checks it against the list of
    // that moment.
    const size_t index = findBy(data.heroes, &CPetListDetail::heroId, hero.heroId) - data.heroes.data();
    cell->addChild(make<TapArea>(HeroSize, on(this, [this, index] { chooseHero(index); })));
}

// Leaves chosenSkill alone, since show needs it to find the skill again after a reload.
void PetInfoSkill::clearChoice() {
    slots->mark(SkillSlots::None);
    info->removeAllChildren();
}

// Adds to info without emptying it, so clearChoice has to come first, as it does in show and
// tapSlot.
void PetInfoSkill::showSkill(int skillId) {
    chosenSkill = skillId;
    put(info, skillNameLabel(skillId, 14), NamePlace);
    if (const CSkillCfgDetail* row = skillRow(skillId)) describe(row->skillText);
    const std::pair<const char*, void (PetInfoSkill::*)(int)> buttons[] = {{"C_P_SJ", &PetInfoSkill::upgrade},
                                                                           {"T_Z_XL", &PetInfoSkill::wash},
                                                                           {"A_YW", &PetInfoSkill::extract}};
    for (int i = 0; i < std::ssize(buttons); ++i) {
        const auto press = [this, skillId, action = buttons[i].second] { (this->*action)(skillId); };
        // Counting from the middle button, the three stand at x 200, 280 and 360, with tags 400 to
        // 402.
        put(info, textButton(buttons[i].first, on(this, press)),
            MiddleButton + Point{ButtonStep * float(i - 1), 0}, 0, FirstButtonTag + i);
    }
}

void PetInfoSkill::showEmptySlot() {
    describe(uiText(EmptySlotText));
    put(info, textButton("M_K_LEARN", on(this, &PetInfoSkill::learn)), MiddleButton);
}

void PetInfoSkill::describe(const std::string& text) {
    auto* label = CScrollTextLabel::CScrollTextLabelWithFrame(Description);
    label->setContent(text);
    info->addChild(label);
}

// --- what the player does

void PetInfoSkill::chooseHero(size_t index) {
    // Also covers a page turn while the list is empty.
    if (index >= data.heroes.size()) return;
    // The old skill's buttons go at once, not when the answer comes, because until then heroId is
    // still the former hero.
    clearChoice();
    EquipShowInfo::freeInstance();
    Action8012(data.heroes[index].heroId);
}

void PetInfoSkill::tapSlot(int slot) {
    if (heroId == 0) return;
    // With 3 skills and 5 open slots, slots 0 to 2 show a skill, 3 and 4 offer learning, and from
    // 5 on a tap is about opening one. That last case leaves the present choice as it is.
    if (slot >= data.openSlots) return openSlot();
    clearChoice();
    slots->mark(slot);
    slot < std::ssize(data.skills) ? showSkill(data.skills[slot].skillId) : showEmptySlot();
}

void PetInfoSkill::openSlot() {
    if (mayChange("M_K_TRKQ")) exchanges().openSlot(heroId);
}

void PetInfoSkill::learn() {
    if (mayChange("M_K_TRXX")) PackItemsLayer::forLearning(heroId, on(this, &PetInfoSkill::reload));
}

void PetInfoSkill::upgrade(int skillId) {
    if (!mayChange("M_K_TRSJ")) return;
    // The hero's id is captured when the request is sent, so the window acts on that hero even if
    // another is chosen before the answer.
    GameAction::Action8035(heroId, skillId).then(this, [this, id = heroId](const CpetSkillUpData& offer) {
        make<GeneralLayer>(id, offer, on(this, &PetInfoSkill::reload));
    });
}

void PetInfoSkill::wash(int skillId) {
    if (!mayChange("M_K_TRXL")) return;
    // Keeps the id for the same reason as in upgrade.
    GameAction::Action8037(heroId, skillId).then(this, [this, id = heroId](const CPetSkillClearData& offer) {
        make<GeneralLayer>(id, offer, on(this, &PetInfoSkill::reload));
    });
}

void PetInfoSkill::extract(int skillId) {
    if (mayChange("M_K_TRTQ")) exchanges().extract(heroId, skillId);
}

void PetInfoSkill::toggle(int skillId) {
    const CPetSkillList* skill = findBy(data.skills, &CPetSkillList::skillId, skillId);
    if (!skill) return;
    // Asks for the opposite of the present state, and reloads whatever the status, so the page
    // shows what the server holds.
    GameAction::Action8013(heroId, !skill->isUsed, skillId).then(this, [this](const StatusMessage& result) {
        constexpr float FadeTime = 10;
        TipsWarnLayer::instance()->topShowDelay(nullptr, FadeTime, resultText(result.status != 0, ""));
        reload();
    });
}

void PetInfoSkill::ItemBoxLayerDele(int, int button, const std::string& skillIdText) {
    // No id means that the box belongs to no skill, and the tap is taken as a wish to open a slot.
    if (skillIdText.empty()) return openSlot();
    if (!mayChange("M_K_TRXL")) return;
    const int skillId = std::atoi(skillIdText.c_str());
    // Button 1 forgets the skill and the others switch its use; toggle ignores an id that is not
    // among the hero's skills.
    button == 1 ? exchanges().forget(heroId, skillId) : toggle(skillId);
}

void PetInfoSkill::btnSelected(CSelectMenu*, int index) {
    // A negative index turns into a huge one and is refused too. Choosing the hero already shown
    // does nothing.
    if (size_t(index) >= data.heroes.size() || data.heroes[index].heroId == heroId) return;
    heroes->restart();
    chooseHero(index);
}

void PetInfoSkill::selectGoods() {
    const _ViewSprite* entry = selectedSprite();
    if (!entry) return;
    // These two kinds get the popup on the other side from the rest.
    const bool atRight = entry->kind == 3 || entry->kind == 6;
    showSkillPopup(std::atoi(entry->idText.c_str()), 1, {.page = this, .left = !atRight, .list = true});
}
