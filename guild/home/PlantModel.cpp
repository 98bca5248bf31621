/*
 * Lets the player improve the seed of one plot and plant it, for materials or for a hero's
 * experience. The plot and the kind must be set before startGameAction, which sends both to the
 * server. The replies about the seed, from the first look as well as from rolls, go through
 * seedAnswered, which keeps the last known seed for the labels and the planting. Both ways of
 * planting end in planted, which reloads the land and closes the window.
 */
#include "guild/home/PlantModel.h"

#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/GuildRequests.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/rows.h"
#include "guild/home/AutoHarvestBox.h"
#include "guild/home/FamilyScene.h"
#include "guild/home/ManorSysData.h"
#include "guild/home/seedCell.h"

// Indexed by the seed's level, from 0 up, like the yields in the reply.
constexpr struct {
    const char* name;
    Color color;
} Levels[CGainFlashData::Levels] = {{"J_Y_PUT", TextColor::White},
                                    {"J_Y_JLIANG", TextColor::White},
                                    {"J_Y_YZHI", {0, 255, 255}},
                                    {"J_Y_CQI", {255, 0, 255}},
                                    {"J_Y_SHUA", TextColor::Gold}};
constexpr int LowestSeedPicture = 129, ArrowPicture = 60282, MarkerPicture = 60199;
constexpr Point FirstLevel{46, 135};
constexpr float LevelStep = 83, SeedScale = 0.6f;

constexpr int RulePicture = 60188, MaterialPicture = 111;
constexpr Point Rules[] = {{212, 44}, {212, 184}};
constexpr Size RuleSize{3, 425}, SlotSize{54, 54}, PortraitSize{48, 48};
constexpr Point PortraitPlace{46, 220}, HeadingLines[] = {{84, 232}, {84, 212}, {84, 194}};
constexpr Point YieldPlace{15, 73}, CountPlace{15, 54};
constexpr Point TopLevelPlace{318, 70}, RollPlace{382, 70}, PlantPlace{212, 20}, SwitchPlace{-12, 10};
constexpr Color YieldColor{50, 254, 50}, CountColor{254, 50, 50};
constexpr Point ChooserShift{-120, 2}; // brings the left end of a chooser's title to a place

constexpr int AllHeroes = 500;
constexpr float TipTime = 3;

// The levels lie in a row: level 2 is at x = 46 + 2 * 83 = 212, y = 135.
static Point placeOf(int level) { return FirstLevel + Point{float(level) * LevelStep, 0}; }
static bool isLevel(int level) { return level >= 0 && level < CGainFlashData::Levels; }

bool PlantModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    initBackScene();
    return true;
}

void PlantModel::initBackScene() {
    heading = put(this, Node::create(), {});
    // The material heading is the default; plantForHero clears it afterwards, so it must be called
    // on a page that has been initialised.
    showMaterial();
    addLevels();
    for (const Point place : Rules)
        put(this, DecoratedBox::decoratedBoxWithFile(RulePicture, RuleSize.width, RuleSize.height), place)
            ->setRotation(90);
    // The captions stand without numbers until a reply tells of the seed; showYield then replaces
    // both.
    yieldLines = put(this, Node::create(), {});
    put(yieldLines.get(), captioned("J_Y_CLSLIANG", "", YieldColor), YieldPlace);
    put(yieldLines.get(), captioned("J_Y_BLDCSHU", "", CountColor), CountPlace);

    put(this, textButton("J_Y_FULLSX", on(this, [this] { roll(RollTopLevel); })), TopLevelPlace);
    put(this, textButton("J_Y_FLASH", on(this, [this] { roll(RollAnyLevel); })), RollPlace);
    put(this, textButton("J_Y_PLANT", on(this, &PlantModel::plant)), PlantPlace);
    autoSwitch = put(this, CSwitchButton::initSwitchButton(CCLocalizedString("J_Y_AUTOGAIN")), SwitchPlace);
    autoSwitch->setIsSelect(false);
    // Hidden and off until a reply allows automatic harvests, so that plant takes the way of a
    // single planting.
    autoSwitch->setVisible(false);
}

void PlantModel::addLevels() {
    for (int level = 0; level < CGainFlashData::Levels; ++level) {
        // The picture numbers run downwards as the level rises: level 0 has 129, level 4 has 125.
        Sprite* icon = getCCSpriteByID(LowestSeedPicture - level);
        icon->setScale(SeedScale);
        Node* cell = put(this, seedCell(icon, Levels[level].name, Levels[level].color), placeOf(level));
        // The position stored here is the level, which selectGoods reads back to find the yield of
        // the tapped cell.
        dragSprites.push_back({.sprite = cell, .position = level});
        // An arrow lies halfway between a level and the one before it, so the first level has
        // none. For level 1 that is x = 129 - 41.5 = 87.5.
        if (level > 0)
            put(this, getCCSpriteByID(ArrowPicture), placeOf(level) - Point{LevelStep / 2, 0})
                ->setRotation(90);
    }
    marker = put(this, getCCSpriteByID(MarkerPicture), {}, 1);
    marker->setVisible(false);
}

void PlantModel::showMaterial() {
    put(heading.get(), getCCSpriteByID(PictureId::Slot, SlotSize), PortraitPlace);
    put(heading.get(), getCCSpriteByID(MaterialPicture), PortraitPlace);
    put(heading.get(), CColorLabel::initColorLb(CCLocalizedString("M_A_MPCL"), TextColor::Gold),
        HeadingLines[1]);
}

void PlantModel::setPlantPos(int row) {
    plot = row;
    const std::vector<ManorSysDetail>& plots = ManorSysData::instance()->plots;
    // Marks the level that the land already knows, before the server answers. A row outside the
    // list is still kept as the plot, but marks nothing.
    if (row >= 0 && row < std::ssize(plots)) markLevel(plots[row].seedLevel);
}

void PlantModel::plantForHero() {
    seedType = ExperienceSeed;
    // The heading stays empty until the hero list arrives and showHero fills it.
    heading->removeAllChildren();
}

void PlantModel::startGameAction() {
    ModelView::startGameAction();
    // A list that has been received is kept when the page starts again; an empty one is asked for
    // anew.
    if (seedType == ExperienceSeed && heroes.empty())
        GameAction::Action2402(AllHeroes, 0, 0).then(this, &PlantModel::showHeroes);
    // OnlyLook asks for the present seed without rolling it.
    GameAction::Action2918(seedType, OnlyLook, plot, 1).asQuestion().then(this, &PlantModel::seedAnswered);
}

// --- what the server answers

void PlantModel::seedAnswered(const CGainFlashData& reply) {
    // A first yield of 0 means that the reply tells nothing of the seed. Unless the status says
    // that the level has changed, marker and labels then keep the last known seed.
    if (reply.status || reply.yields[0]) markLevel(reply.level);
    if (reply.yields[0]) {
        seed = reply;
        showYield();
    }
    // The switch is only turned on here: a later reply without the permission does not hide it
    // again.
    if (reply.allowsAutoHarvest == 1) autoSwitch->setVisible(true);
    // The text of a question already stands in the exchange's box, so a tip would show it twice.
    if (!reply.isQuestion() && !reply.message.empty())
        TipsWarnLayer::instance()->topShowDelay(nullptr, TipTime, reply.message);
}

void PlantModel::markLevel(int level) {
    // A level outside 0 to 4 hides the marker, so its position then does not matter.
    marker->setVisible(isLevel(level));
    marker->setPosition(placeOf(level));
}

void PlantModel::showYield() {
    const char* caption = seed.seedType == ExperienceSeed ? "J_Y_GAINEXP"
                          : seed.seedType == MaterialSeed ? "J_Y_GAINMET"
                                                          : "J_Y_CLSLIANG";
    // The level comes from the server and is checked before it serves as an index; a level of 5
    // leaves the number blank.
    const std::string amount = isLevel(seed.level) ? std::to_string(seed.yields[seed.level]) : "";
    yieldLines->removeAllChildren();
    put(yieldLines.get(), captioned(caption, amount, YieldColor), YieldPlace);
    put(yieldLines.get(), captioned("J_Y_BLDCSHU", std::to_string(seed.count), CountColor), CountPlace);
}

void PlantModel::showHeroes(const CPetManListData& list) {
    // Kept in the order of the menu's names, because btnSelected finds the hero by the menu's row.
    heroes = list.rows;
    if (selectMenu) selectMenu->removeFromParent();
    if (heroes.empty()) return;
    std::vector<std::string> names;
    for (const CPetManListDetail& hero : heroes) names.push_back(hero.name);
    selectMenu = put(this, CSelectMenu::initCSelectMenu(names), {});
    selectMenu->setTitle("J_Y_XZYXIONG");
    selectMenu->setDelegate(this);
    // The first hero is chosen at once, so planting has a hero even if the player does not touch
    // the menu.
    showHero(heroes.front());
}

void PlantModel::showHero(const CPetManListDetail& hero) {
    heroId = hero.petId;
    // Worked out again for each hero from the menu's present width: a width of 100 gives x = 84 -
    // 120 + 100 = 64.
    selectMenu->setPosition(HeadingLines[0] + ChooserShift + Point{selectMenu->contentSize().width, 0});
    heading->removeAllChildren();
    put(heading.get(), getCCSpriteByID(PictureId::Slot, SlotSize), PortraitPlace);
    // A hero kind without a row in the table leaves the slot empty; level and experience are still
    // shown.
    if (const CPetResInfoDetail* row = heroRow(hero.kindId))
        put(heading.get(), fitInto(getCCSpriteByID(row->heroValue2), PortraitSize), PortraitPlace);
    put(heading.get(), captioned("J_Y_CWLV", std::to_string(hero.level), TextColor::Gold), HeadingLines[1]);
    const std::string experience = strFormat("%d/%d", hero.experience, hero.experienceNeeded);
    put(heading.get(), captioned("J_Y_CWJYAN", experience, YieldColor), HeadingLines[2]);
}

void PlantModel::planted() {
    // The land may no longer be on screen; then just the window closes.
    if (FamilyScene* land = FamilyScene::onScreen()) land->reload();
    closeWindow();
}

// --- what the player does

/** The player has tapped a level. */
void PlantModel::selectGoods() {
    const char* key = seed.seedType == MaterialSeed ? "J_Y_SHTIP1" : "J_Y_SHTIP2";
    // Shows what the tapped level would yield, not the present one. Until a reply has told of the
    // seed, the yields are zeros.
    const std::string text = strFormat(CCLocalizedString(key), seed.yields[selectedSprite()->position]);
    auto* label = CCLabelExt::create(text);
    const Size size = label->contentSize();
    // The box grows with its text: a label of 100 by 12 gets a box of 200 by 36.
    CCModalLayer* box = CCAlertLayer::alert(2 * size.width, 3 * size.height)->getModalLayer();
    put(box, label, Rect({}, box->contentSize()).center(), 1);
}

void PlantModel::btnSelected(CSelectMenu*, int row) { showHero(heroes.at(row)); }

void PlantModel::roll(SeedRoll how) {
    // Type, plot and kind of roll are copied, so the confirmed request names the same seed as the
    // question.
    const auto request = [type = seedType, how, plot = plot](int phase) {
        return GameAction::Action2918(type, how, plot, phase);
    };
    const auto judge = [](const CGainFlashData& reply, Exchange::Verdict) {
        // The status is looked at first: not 0 means that the level has changed. With status 0,
        // asks = 1 is a question, and anything else a refusal.
        return reply.status ? Exchange::Done : reply.isQuestion() ? Exchange::Question : Exchange::Refused;
    };
    // A question or refusal can tell of the seed too, so all three outcomes go to seedAnswered.
    // The exchange's own result and refusal boxes are off, since seedAnswered shows those messages
    // as tips.
    exchange(this, request, &PlantModel::seedAnswered,
             {.title = "A_TSHI",
              .result = Exchange::NotAtAll,
              .refusal = Exchange::NotAtAll,
              .judge = judge,
              .onQuestion = [this](const CGainFlashData& reply, CCAlertLayer*) { seedAnswered(reply); },
              .onRefusal = [this](const CGainFlashData& reply) { seedAnswered(reply); }});
}

void PlantModel::plant() {
    // With the switch on, nothing is sent yet: the box first asks for the harvests and the mode,
    // and plantSeries sends them.
    if (autoSwitch->getIsSelect()) {
        make<AutoHarvestBox>(ManorSysData::instance()->level, seed.allowsRolledHarvest != 0,
                             on(this, &PlantModel::plantSeries))
            ->closeWith(this);
        return;
    }
    // The two zeros stand where plantSeries passes harvests and mode, so this plants without a
    // series.
    GameAction::Action2919(seedType, plot, heroId, 0, 0, 1).then(this, [this](const StatusMessage& result) {
        notify(resultText(result.status == 1, result.message));
        // After a refusal the page stays open, with the seed as it was.
        if (result.status != 1) return;
        UIViewControll::updataAllData();
        planted();
    });
}

void PlantModel::plantSeries(int harvests, int mode) {
    const auto request = [type = seedType, plot = plot, hero = heroId, harvests, mode](int phase) {
        return GameAction::Action2919(type, plot, hero, harvests, mode, phase);
    };
    // The price is written into the question's box again, because its lines are to be aligned to
    // the left.
    const auto alignLeft = [](const StatusMessage& price, CCAlertLayer* box) {
        box->setAlertLayer(CCLocalizedString("TIPS"), price.message, Align::left);
    };
    exchange(this, request, &PlantModel::planted, {.onQuestion = alignLeft});
}
