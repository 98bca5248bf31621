/*
 * Lets the player strengthen a chosen piece and compare its values with those of the next level.
 * The heroes are asked for first, then the pieces of the one on show with 1103, and a choice asks
 * for its preview with 1106. Both replies are dropped if the hero or the piece has changed
 * meanwhile. A press sends 1102, and its answer fetches the preview again. What the guide does
 * next depends on isTried, which showChoice, strengthened and guideToPiece share.
 */
#include "items/smithy/EquipStrenth.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/goodsWords.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/ViewControl.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/ItemRequests.h"
#include "items/HeroOutfit.h"
#include "items/smithy/SmithyReplies.h"

constexpr struct {
    // A member pointer lets linesOf use one table for the current and the next level. The order of
    // the rows is the order of the lines.
    int32_t StrengthLevel::* value;
    const char* key;
    bool isRate = false;
} Stats[] = {
    {&StrengthLevel::life, "M_C_SMZHI"},
    {&StrengthLevel::speed, "M_C_SHUDU"},
    {&StrengthLevel::physAttack, "M_A_WLGJ"},
    {&StrengthLevel::magicAttack, "M_A_MFGJ"},
    {&StrengthLevel::physDefence, "M_A_WLFY"},
    {&StrengthLevel::magicDefence, "M_A_MFFY"},
    {&StrengthLevel::physAttackRate, "M_A_WLGJDBL", true},
    {&StrengthLevel::magicAttackRate, "M_A_MFGJDBL", true},
    {&StrengthLevel::physHitRate, "M_J_WLMZLV", true},
    {&StrengthLevel::magicHitRate, "M_J_MFMZLV", true},
};

constexpr Point SourcePlace{322, 208}, HeadingPlace{218, 154}, LevelPlace{218, 22}, CostPlace{218, 4};
constexpr Point TenTimesPlace{346, 16}, OncePlace{400, 16};
constexpr Rect Columns{218, 42, 207, 110};
constexpr float ColumnWidth = 94, LineStep = 20, LineHeight = 14, ArrowScale = 0.45f,
                TenTimesTitleScale = 0.8f;
constexpr int ArrowPicture = 60366;
constexpr int TenTimesButtonId = 1000; // in the table of buttons
// These values go to the server as they are, in request 1102.
enum : int16_t { Once, TenTimes };

constexpr int FirstGuide = 4, UpgradeGuide = 47, ForgingTab = 1;
const std::vector<int> LaterGuides = {25, 29}, AllGuides = {FirstGuide, 25, 29, UpgradeGuide};
enum Moment {
    WornListed,
    BagListed,
    NoneHere,
    NoneAtAll,
    Chosen,
    Pressed,
    Twice,
    ToForging,
    NoForging,
    Refused,
    Closed
};
// AllGuides contains UpgradeGuide too, so at WornListed, NoneAtAll and Chosen two rows fit it. Its
// own row stands ahead of the shared one; keep that order when adding rows.
const GuideStep Steps[] = {
    {{UpgradeGuide}, WornListed, 3, Guide::Control},
    {AllGuides, WornListed, 2, Guide::Control},
    {{FirstGuide}, BagListed, 5, Guide::Control},
    {{UpgradeGuide}, BagListed, 3, Guide::Control},
    {LaterGuides, BagListed, 4, Guide::Control},
    {AllGuides, NoneHere, Guide::SameStep, Guide::Nothing},
    {{UpgradeGuide}, NoneAtAll, Guide::SameStep, Guide::Nothing, Guide::Report},
    {AllGuides, NoneAtAll, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
    {{UpgradeGuide}, Chosen, 4, Guide::Control},
    {AllGuides, Chosen, 3, Guide::Control},
    {LaterGuides, Pressed, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
    {{FirstGuide}, Twice, 4, Guide::CloseButton, Guide::Report},
    {{UpgradeGuide}, ToForging, Guide::NextStep, Guide::Control},
    {{UpgradeGuide}, NoForging, Guide::SameStep, Guide::Nothing, Guide::End},
    {AllGuides, Refused, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
    {{FirstGuide}, Closed, 6, Guide::Handbook, Guide::End},
};

bool EquipStrenth::init() {
    if (!initWithSourceAt(SourcePlace)) return false;
    put(this, captioned("S_QHXG", "", TextColor::White), HeadingPlace);
    tenTimesButton = addButton("M_A_QHUATEN", TenTimesPlace, [this] { strengthen(TenTimes); });
    tenTimesButton->setTitleScale(TenTimesTitleScale);
    onceButton = addButton("M_A_QHUA", OncePlace, [this] { strengthen(Once); });
    preview = put(this, Node::create(), {});
    showChoice();
    return true;
}

void EquipStrenth::startGameAction() {
    SmithyPage::startGameAction();
    // The button shows only if the table has a row for it and the level is reached: with an unlock
    // level of 30 it is hidden at 29 and visible at 30.
    const auto* row =
        findBy(CButtonCfgData::instance()->buttons, &CButtonCfgDetail::buttonId, TenTimesButtonId);
    tenTimesButton->setVisible(row && row->unlockLevel <= CMainSceneInfo::instance()->level);
    askForHeroes();
}

void EquipStrenth::endGameAction() {
    SmithyPage::endGameAction();
    guideAt(this, Steps, Closed);
}

// --- what the server answers

void EquipStrenth::askForPieces() {
    // Compared with the hero on show when the answer comes. If the player has turned on by then,
    // the late reply is dropped, as the turn has sent a request of its own.
    const int heroId = outfit()->heroId();
    GameAction::Action1103(heroId).then(this, [this, heroId](const CEquipStrenthData& lists) {
        if (heroId == outfit()->heroId()) showLists(lists);
    });
}

void EquipStrenth::showLists(const CEquipStrenthData& lists) {
    const auto pieces = [](const std::vector<CEStrenthPack>& rows) {
        std::vector<Piece> pieces;
        for (const CEStrenthPack& row : rows)
            pieces.push_back({row.itemId, row.typeId, row.pictureId, row.name});
        return pieces;
    };
    const int heroId = outfit()->heroId();
    outfit()->heroes()->describe(heroId, lists.card);
    heroId ? outfit()->setCultivation(lists.xiuWeiA, lists.xiuWeiB) : outfit()->setTitle("");
    // Without a hero the worn side stays empty, whatever the reply holds, and the bag is filled
    // all the same.
    showPieces(heroId ? pieces(lists.equips) : std::vector<Piece>(), pieces(lists.pack));
}

void EquipStrenth::showChoice() {
    // Cleared at once, so that the last piece's values don't stand beside the new one while the
    // reply is under way.
    preview->removeAllChildren();
    showDemands("", "");
    if (!chosenId()) return;
    askForPreview();
    if (!isTried) guideAt(this, Steps, Chosen, onceButton.get());
}

void EquipStrenth::askForPreview() {
    if (!chosenId()) return;
    GameAction::Action1106(chosenId()).then(this, [this, id = chosenId()](const EquipStenLook& look) {
        if (id == chosenId()) showStrenthEffect(look);
    });
}

void EquipStrenth::showDemands(const std::string& cost, const std::string& level) {
    shrinkToWidth(put(preview.get(), captioned("S_QHFY", cost, TextColor::Gold), CostPlace), ColumnWidth);
    put(preview.get(), captioned("S_SXDJ", level, TextColor::Green), LevelPlace);
}

/** The grade, then every value above 0. */
static std::vector<Node*> linesOf(const StrengthLevel& piece) {
    // The clamp keeps the key between E_TISHI410 and E_TISHI419: quality 3 gives E_TISHI413, and
    // 12 is taken as 9.
    const std::string grade =
        CCLocalizedString(strFormat("E_TISHI4%d", std::clamp(piece.quality, 0, 9) + 10)) +
        std::to_string(piece.level) + CCLocalizedString("E_TISHI466");
    std::vector<Node*> lines = {captioned("E_TISHI458", grade, getColor(piece.quality))};
    for (const auto& stat : Stats) {
        const int value = piece.*stat.value;
        if (value <= 0) continue;
        // A rate of 1250 reads 12.50%.
        const std::string text = stat.isRate ? strFormat("%.2f%%", value / 100.0) : std::to_string(value);
        lines.push_back(captioned(stat.key, text, TextColor::Green));
    }
    return lines;
}

void EquipStrenth::showStrenthEffect(const EquipStenLook& look) {
    preview->removeAllChildren();
    showDemands(std::to_string(look.cost), strFormat(CCLocalizedString("J_Y_XSDJI"), int(look.needLevel)));

    const std::vector<Node*> now = linesOf(look.current);
    // At the top level the reply brings no next values, and linesOf would still make a grade line
    // from the zeros.
    const std::vector<Node*> next = look.hasNext ? linesOf(look.next) : std::vector<Node*>();
    // Many lines close up, and then get smaller.
    const float step = std::min(LineStep, Columns.height / float(std::max(now.size(), next.size())));
    // Up to 5 lines keep the full step of 20, as the height is 110. With all 11, the grade and ten
    // values, the step is 10 and the scale 10 / 14, about 0.71. The grade is there in any case, so
    // the step isn't divided by zero.
    const float scale = std::min(1.f, step / LineHeight);
    const auto place = [&](Node* node, float x, size_t row) {
        return put(preview.get(), node, {x, Columns.top() - step * (float(row) + 0.5f)});
    };
    const auto column = [&](const std::vector<Node*>& lines, float x) {
        for (size_t row = 0; row < lines.size(); ++row) {
            Node* line = shrinkToWidth(place(lines[row], x, row), ColumnWidth);
            // A long line may already have been made smaller to fit its column; the smaller of the
            // two scales wins.
            line->setScale(std::min(line->scale(), scale));
            line->setAnchor(0, 0.5f);
        }
    };
    column(now, Columns.x);
    column(next, Columns.right() - ColumnWidth);
    // Arrows follow the rows of the current level, and the negative x scale mirrors their picture.
    for (size_t row = 0; look.hasNext && row < now.size(); ++row)
        place(getCCSpriteByID(ArrowPicture), Columns.center().x, row)
            ->setScale(-ArrowScale * scale, ArrowScale * scale);
}

// --- what the player does

void EquipStrenth::strengthen(int16_t numType) {
    if (chosenId() <= 0) return CCAlertLayer::showTips(CCLocalizedString("T_Z_ZXTIPS"));
    GameAction::Action1102(chosenId(), numType).then(this, &EquipStrenth::strengthened);
    guideAt(this, Steps, Pressed);
}

void EquipStrenth::strengthened(const StatusMessage& result) {
    const bool isDone = result.status == 1;
    isTried = true;
    showResult(isDone, result.message);
    // The piece stays chosen, so its values are fetched again in place, after a refusal too.
    askForPreview();
    if (!isDone) return void(guideAt(this, Steps, Refused));

    UIViewControll::updataAllData();
    guideToForging();
    if (!isGuiding({FirstGuide})) return;
    // The first guide wants two successes. After the first this sets isTried back to false, so
    // that pieces are still pointed at; after the second it stays true and the guide moves on.
    isTried = ++guideSuccessCount >= 2;
    if (isTried) guideAt(this, Steps, Twice);
}

// --- the guide

void EquipStrenth::guideToPiece() {
    const std::vector<GoodsIcon*> shown = icons();
    if (!hasPieces()) {
        guideAt(this, Steps, NoneAtAll);
        // Both lists are empty here, not just the visible one. From the worn side the upgrade
        // guide goes on to the forging tab; from the bag it ends.
        showsBag() ? void(guideAt(this, Steps, NoForging)) : guideToForging();
    } else if (shown.empty()) {
        guideAt(this, Steps, NoneHere);
    } else if (!isTried && !showsBag()) {
        guideAt(this, Steps, WornListed, shown[0]);
    } else if (!isTried && shown.size() > 1) {
        // In the bag the guide points at the second icon, so with a single one it points at
        // nothing.
        guideAt(this, Steps, BagListed, shown[1]);
    }
}

void EquipStrenth::guideToForging() {
    if (!isGuiding({UpgradeGuide})) return;
    ModelUI* window = ViewControl::instance()->getModelUI();
    // Without the window there is no tab to point at, and the guide ends with NoForging.
    Node* tab = window ? window->getScrolMenu(ForgingTab)->getMenuItemAtIndex(ForgingTab) : nullptr;
    guideAt(this, Steps, tab ? ToForging : NoForging, tab);
}
