/*
 * Builds the window that closes a battle and handles its two buttons. init() reads the shared
 * CFightData once: the result picks music and banner, then either advice or the attackers'
 * experience, and the rewards follow in both cases. confirm() gives up the battle's data and
 * changes the main scene, while replay() keeps the data and hands over to the battle scene.
 */
#include "battle/playback/FightResult.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/goods/CItemSprite.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/playback/BattleAreaScene.h"
#include "core/data/CFightData.h"
#include "core/data/HistoryData.h"
#include "core/luck.h"
#include "core/tables/uiText.h"

namespace {

constexpr Size WindowSize{440, 270}, ButtonSize{60, 25};
constexpr int BoxPicture = 60271, BoxOpacity = 220, DividerPicture = 60121;
constexpr Point ConfirmPlace{120, 25}, ReplayPlace{320, 25}, BannerPlace{220, 260};
constexpr int ConfirmTag = 101100, ReplayTag = 101101;
constexpr int VictoryBanner = 60126, DefeatBanner = 60127;
constexpr int CityMusic = 0, VictoryMusic = 4, DefeatMusic = 5, BattleMusic = 6;
constexpr int LastFixedScene = 10;

constexpr Color Lime{150, 254, 10}, Amber{254, 200, 50};
constexpr float FontSize = 15, Margin = 15;

/** Three in a row; a third row makes them close up. */
struct Cells {
    // The y of the top row's lower edge, then the step down to the next row; the other heights
    // count from a cell's own lower edge.
    float firstY, pitch, picture, nameY, experienceY;
};
// Roomy has rows at 170 and 110, and a third at 50 would lie below the divider at 100. Close puts
// three at 188, 146 and 104, just above it.
constexpr Cells Roomy{170, 60, 45, 25, 5}, Close{188, 42, 39, 19, 1};
constexpr float CellsX = 25, CellPitch = 128;
constexpr int MostCells = 9;

constexpr int FirstAdvice = 1000, Advices = 7;
constexpr float AdviceY = 150;
constexpr float RewardsY = 60, DividerY = 100, RewardPicture = 40, RewardGap = 5;

Label* text(const std::string& words, Color color, float size = FontSize) {
    auto* label = Label::create(words, "Arial", size);
    label->setColor(color);
    label->setAnchor(0, 0);
    return label;
}

/** Gives back where it ends. */
float addReward(Node* row, float x, const FightPriceDetial& reward) {
    // Whatever isn't goods is written as a caption and an amount, without a picture. The result is
    // where the amount ends, since these words have no fixed width.
    if (reward.kind != reward.Goods) {
        x = put(row, text(CCLocalizedString("F_JQ"), Amber), {x, 0})->box().right();
        return put(row, text(strFormat("+%d", reward.amount), Lime), {x, 0})->box().right();
    }
    Sprite* picture = fitInto(getCCSpriteByID(reward.pictureId), {RewardPicture, RewardPicture});
    picture->setAnchor(0, 0);
    put(row, picture, {x, 0});
    // The amount lies on the picture's lower right corner and grows to the left, so it is kept as
    // narrow as the picture.
    Label* amount = shrinkToWidth(text(strFormat("x%d", reward.amount), Lime, 12), RewardPicture);
    amount->setOutline(Black);
    amount->setAnchor(1, 0);
    // Anchored at its right end, the amount has its position on the picture's right edge: goods at
    // x = 45 give back 85.
    return put(row, amount, {x + RewardPicture, 0})->position().x;
}

} // namespace

bool FightResult::init(BattleAreaScene* owner) {
    CCModalLayer::init(WindowSize);
    scene = owner;
    auto* box = DecoratedBox::decoratedBoxWithFile(BoxPicture, WindowSize.width, WindowSize.height);
    put(this, box, Rect({}, WindowSize).center())->setOpacity(BoxOpacity);
    put(this, textButton("A_QUEDING", [this] { confirm(); }), ConfirmPlace, 1, ConfirmTag)
        ->setContentSize(ButtonSize);
    put(this, textButton("A_HUIFANG", [this] { replay(); }), ReplayPlace, 1, ReplayTag)
        ->setContentSize(ButtonSize);

    const CFightData& battle = *CFightData::instance();
    const bool isWon = battle.result == battle.Victory;
    CPublicData::instance()->setIsGuideWin(battle.result);
    SoundController::Instance()->playBgSound(isWon ? VictoryMusic : DefeatMusic, false);
    Sprite* banner = put(this, getCCSpriteByID(isWon ? VictoryBanner : DefeatBanner), BannerPlace, 1);
    // The banner starts at 0.3 of its size and springs up to full size within a quarter of a
    // second.
    banner->setScale(0.3f);
    banner->run(easeOut(scaleTo(0.25f, 1)));
    battle.result == battle.Defeat ? showAdvice() : showExperience(battle);
    showRewards(battle);
    show();
    return true;
}

// --- what it shows

void FightResult::showExperience(const CFightData& battle) {
    // The grid is three by three, so figures after the ninth are left out. From the seventh on a
    // third row is needed, hence the closer cells.
    const int count = std::min<int>(battle.attackers.size(), MostCells);
    const Cells& cells = count > 6 ? Close : Roomy;
    for (int i = 0; i < count; ++i) {
        const FightRoleAttackDetail& figure = battle.attackers[i];
        // Figure 4 of a roomy grid is in column 1 and row 1: x = 25 + 128 = 153, y = 170 - 60 =
        // 110.
        const Point corner{CellsX + CellPitch * (i % 3), cells.firstY - cells.pitch * (i / 3)};
        CItemSprite* head = CItemSprite::itemSpriteWithID(figure.lookId);
        put(this, fitInto(head, {cells.picture, cells.picture}), corner + Point{1, 1} * (cells.picture / 2),
            4);

        // What the head leaves of the cell, with 5 before the words and 3 after them: 75 in roomy
        // cells, 81 in close ones. Longer names are shrunk so as not to run into the next cell.
        const float left = cells.picture + 5, room = CellPitch - left - 3;
        const std::string gained = strFormat(CCLocalizedString("F_JY"), figure.experience);
        put(this, shrinkToWidth(text(figure.name, TextColor::White), room), corner + Point{left, cells.nameY},
            4);
        put(this, shrinkToWidth(text(gained, Lime), room), corner + Point{left, cells.experienceY}, 4);
    }
}

void FightResult::showAdvice() {
    const std::string words = uiText(FirstAdvice + randomBelow(Advices));
    // A row without text falls back to a fixed hint, so the middle of the window doesn't stay
    // empty.
    auto* advice = Label::create(words.empty() ? CCLocalizedString("F_SBTS") : words,
                                 {WindowSize.width - 2 * Margin, 0}, Align::center, "Arial", FontSize);
    advice->setColor(Amber);
    put(this, advice, {WindowSize.width / 2, AdviceY}, 2);
}

void FightResult::showRewards(const CFightData& battle) {
    put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, 300, 2), {WindowSize.width / 2, DividerY},
        2);
    const Point captionPlace{Margin, RewardsY - 4};
    // The caption's width depends on the language, so the row of rewards is placed from its
    // measured end.
    const float left =
        put(this, text(CCLocalizedString("F_ZLP"), TextColor::White), captionPlace, 3)->box().right();

    Node* row = put(this, Node::create(), {left + RewardGap, captionPlace.y}, 3);
    if (battle.rewards.empty()) row->addChild(text(CCLocalizedString("M_A_W"), Lime));
    float width = 0;
    // Each reward starts where the one before ended, plus a gap. Two goods take 40 + 5 + 40 + 5 =
    // 90, with a gap after the last one too.
    for (const FightPriceDetial& reward : battle.rewards) width = addReward(row, width, reward) + RewardGap;
    row->setContentSize({width, RewardPicture});
    // The room is counted from the caption's end although the row starts one gap later; the spare
    // gap at the row's end roughly makes up for that.
    shrinkToWidth(row, WindowSize.width - Margin - left);
}

// --- the buttons

void FightResult::confirm() {
    SoundController::Instance()->playBgSound(CityMusic, true);
    CPublicData& state = *CPublicData::instance();
    state.setLastIsBattle(true);
    // Copied here because it is needed again at the very end, when the window has been closed.
    const int origin = state.getCurId();
    // Only places above the fixed scenes are noted as the one to replace.
    if (origin > LastFixedScene) state.setReplaceId(origin);

    HistoryData& series = *HistoryData::instance();
    // The list of fights and their total go together, so that nothing of this series is counted
    // into the next one.
    series.fightList.clear();
    series.battleIdList.clear();
    series.battleTotal = 0;
    // The battle's data ends here; nothing below may read it.
    CFightData::freeInstance();
    close();
    MainSceneController::instance()->replaceMainScene(origin, true);
}

void FightResult::replay() {
    // The battle's music comes back, and CFightData is left alone, unlike in confirm().
    SoundController::Instance()->playBgSound(BattleMusic, true);
    close();
    if (scene) scene->replay();
}
