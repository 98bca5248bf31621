/*
 * Shows one chosen piece's inlay and lets the player raise it by three commands. Choosing a piece
 * clears the details and asks the server for them; the answer redraws the captions, the bar and
 * the links under the node info. Combining asks for a count first, while crystals and refining go
 * through exchange, and all three end by asking for the details again. Answers are compared with
 * the present choice, so a late one cannot overwrite it. inlayDone is set by a successful combine
 * and decides which guide steps still apply.
 */
#include "items/smithy/SuitModel.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/ItemRequests.h"
#include "core/tables/rows.h"
#include "items/HeroOutfit.h"
#include "items/smithy/SmithyReplies.h"
#include "items/smithy/inlayGuide.h"

using InlayGuide::Steps;

constexpr Point SourcePlace{322, 208}, CombinePlace{254, 15}, CrystalPlace{322, 15}, RefinePlace{390, 15};
constexpr Point FirstLine{222, 146}, BarPlace{345, 114}, FirstLink{222, 48};
constexpr Size LinkStep{100, 16};
constexpr float LineStep = 20, LineWidth = 203, LongTitleScale = 0.8f, LeastBar = 0.1f;
constexpr int TroughPicture = 60469, BarPicture = 60470;
constexpr Color NoteColor{254, 30, 30};
constexpr const char* LinkMarkup = "<vuk><1>%s<1/><2>254,254,254<2/><4>1<4/><6>%d<6/><vuk/>";
constexpr int VipForCrystals = 5, ExpOfASplinter = 20, GuidedCount = 3;

bool SuitModel::init() {
    if (!initWithSourceAt(SourcePlace)) return false;
    combineButton = addCommand("T_Z_ZRXS", CombinePlace, &SuitModel::combine);
    combineButton->setTitleScale(LongTitleScale);
    crystalButton = addCommand("T_Z_ZRMB", CrystalPlace, &SuitModel::addCrystals);
    crystalButton->setTitleScale(LongTitleScale);
    addCommand("T_Z_XL", RefinePlace, &SuitModel::refine);
    put(this, getCCSpriteByID(TroughPicture), BarPlace);
    info = put(this, Node::create(), {});
    // Has to come last: showChoice empties info and may point the guide at combineButton, so both
    // must exist by then.
    showChoice();
    return true;
}

void SuitModel::startGameAction() {
    SmithyPage::startGameAction();
    // Set at each start of the page and not in init, so a level reached in the meantime counts.
    // Level 4 hides the button, level 5 shows it.
    crystalButton->setVisible(CMainSceneInfo::instance()->vipLevel >= VipForCrystals);
    askForHeroes();
}

void SuitModel::endGameAction() {
    SmithyPage::endGameAction();
    if (inlayDone) guideAt(this, Steps, InlayGuide::ClosedWhenDone);
}

// --- what the server answers

void SuitModel::askForPieces() {
    // The hero is remembered with the request. If the player has switched to another by the time
    // the answer comes, the lists belong to the wrong hero and are dropped.
    const int heroId = outfit()->heroId();
    GameAction::Action5600(heroId).then(this, [this, heroId](const CFightGhostData& lists) {
        if (heroId == outfit()->heroId()) showLists(lists);
    });
}

void SuitModel::showLists(const CFightGhostData& lists) {
    std::vector<Piece> worn, inBag;
    // Without a hero, id 0, worn stays empty and the bag alone is shown.
    if (outfit()->heroId())
        for (const CFightGhostEquip& row : lists.equips) worn.push_back({row.ghostTypeId, row.typeId});
    for (const CFightGhostPack& row : lists.pack) inBag.push_back({row.ghostTypeId, row.typeId});
    outfit()->heroes()->describe(outfit()->heroId(), lists.card);
    showPieces(worn, inBag);
}

void SuitModel::guideToPiece() {
    if (inlayDone || showsBag()) return;
    const std::vector<GoodsIcon*> worn = icons();
    // Points at the worn piece with the lowest slot index. The empty case is tested first because
    // min must not be given an empty range; the guide then gets no target.
    guideAt(this, Steps, InlayGuide::Listed,
            worn.empty() ? nullptr : std::ranges::min(worn, {}, &GoodsIcon::slotIndex));
}

void SuitModel::showChoice() {
    showItemInfo(nullptr);
    askForInfo();
    if (chosenId() && !inlayDone) guideAt(this, Steps, InlayGuide::Chosen, combineButton.get());
}

void SuitModel::askForInfo() {
    if (!chosenId()) return;
    // The id is captured by value, because chosenId() may name another piece when the answer
    // arrives.
    GameAction::Action5601(chosenId()).then(this, [this, id = chosenId()](const CFightGhostInfoData& inlay) {
        if (id == chosenId()) showItemInfo(&inlay);
    });
}

/** Without an inlay, the captions alone. */
void SuitModel::showItemInfo(const CFightGhostInfoData* inlay) {
    // Everything that depends on the piece hangs under info, so one call clears it while the
    // buttons and the trough stay.
    info->removeAllChildren();
    // Kept beyond this drawing, since combine quotes the number in its question. It falls back to
    // 0 while no details are there.
    splinters = inlay ? inlay->ownCount : 0;
    const std::string note = inlay ? strFormat(CCLocalizedString("T_Z_XXJY"), inlay->nextValue) : "";
    CColorLabel* const lines[] = {
        captioned("T_Z_DQZH", inlay ? inlay->title : "", TextColor::White),
        captioned("T_Z_XJZH", inlay ? inlay->text : "", TextColor::White),
        captioned("T_Z_ZHJY", "", TextColor::White),
        captioned("T_Z_YYXS", inlay ? std::to_string(splinters) : "", TextColor::Green),
        CColorLabel::initColorLb(CCLocalizedString("T_Z_BZHU") + note, NoteColor),
    };
    // Rows go down by 20 from y 146, so the fifth stands at 66. A line wider than 203 is shrunk to
    // fit.
    for (int row = 0; CColorLabel * line : lines)
        shrinkToWidth(put(info.get(), line, FirstLine - Point{0, LineStep * float(row++)}), LineWidth);
    if (!inlay) return;
    showBar(inlay->exp, inlay->expMax);
    for (int place = 0; const GoodsLink& link : inlay->links) showLink(link.goodsId, place++);
}

void SuitModel::showBar(int exp, int most) {
    // A maximum below 1 means that there is no further level: the bar is full and a caption
    // replaces the numbers. This also keeps the division below from dividing by zero.
    const bool isAtTop = most < 1;
    // Any progress shows at least a tenth of the bar: 3 of 100 gives 0.1 instead of 0.03, 50 of
    // 100 gives 0.5, 150 of 100 is held at 1, and 0 leaves the bar empty.
    const float share = isAtTop ? 1 : exp > 0 ? std::clamp(float(exp) / float(most), LeastBar, 1.f) : 0;
    Sprite* bar = put(info.get(), getCCSpriteByID(BarPicture), BarPlace);
    bar->setClip(Rect{0, 0, bar->contentSize().width * share, bar->contentSize().height});
    put(info.get(),
        CCLabelExt::create(isAtTop ? CCLocalizedString("T_Z_ZGJY") : strFormat("%d/%d", exp, most)),
        BarPlace);
}

/** Two stand in a column. */
void SuitModel::showLink(int goodsId, int place) {
    const CShopGoodsDetail* row = goodsRow(goodsId);
    // Goods without a table row get no link, but the caller has already counted the place, so a
    // gap remains there.
    if (!row) return;
    auto* link = CCLabelExtHTML::create(strFormat(LinkMarkup, row->goodsName, goodsId));
    link->setAnchor(0, 0);
    link->setDelegate(static_cast<CCLabelExtHTMLDelegate*>(this));
    // Place 0 is at (222, 48), place 1 below it at (222, 32), and place 2 starts the next column
    // at (322, 48).
    put(info.get(), link,
        FirstLink + Point{LinkStep.width * float(place / 2), -LinkStep.height * float(place % 2)});
}

// --- what the player does

void SuitModel::ccLabelExtHTMLTouchedEnded(CCLabelExtHTML*, const _CSringHTML& link) {
    showGoodsPopup(link.tag, {.page = this, .left = true, .as = PopupOptions::As::item});
}

CCButton* SuitModel::addCommand(const char* titleKey, Point place, void (SuitModel::*command)(int)) {
    // The piece is looked up at the press, not when the button is made, so one button serves
    // whichever piece is chosen. The commands can therefore rely on an id of at least 1.
    return addButton(titleKey, place, [this, command] {
        if (chosenId() < 1) return CCAlertLayer::showTips(CCLocalizedString("T_Z_ZXTIPS"));
        (this->*command)(chosenId());
    });
}

void SuitModel::combine(int pieceId) {
    // Read before the box opens, because it decides both the suggested count, 3 instead of 1, and
    // whether the guide moves on to the box's confirm button.
    const bool isGuided = !inlayDone && isGuiding({InlayGuide::Index});
    const QuantityQuestion howMany = {
        .title = "T_Z_ZRXS",
        .text = strFormat(CCLocalizedString("T_Z_BBZXS"), splinters, ExpOfASplinter),
        .placeholder = "J_Y_QSRSL",
        .start = isGuided ? GuidedCount : 1};
    // The piece is fixed when the question opens, so the count goes to the piece it was asked for.
    QuantityBox* box = askQuantity(this, howMany, [this, pieceId](int count) {
        GameAction::Action5602(pieceId, int16_t(count)).then(this, &SuitModel::combined);
    });
    if (isGuided) guideAt(this, Steps, InlayGuide::Asked, box->getSureBtn());
}

// The server's message is shown on success and on refusal alike. A status other than 1 ends the
// guide and leaves the details as they are.
void SuitModel::combined(const StatusMessage& result) {
    if (!result.message.empty()) notify(result.message);
    if (result.status != 1) return void(guideAt(this, Steps, InlayGuide::Refused));
    inlayDone = true;
    askForInfo();
    guideAt(this, Steps, InlayGuide::Done);
}

void SuitModel::addCrystals(int pieceId) {
    // Piece and hero are those of the press and stay the same through the phases of the exchange;
    // the phase number is all that changes.
    const auto request = [pieceId, heroId = outfit()->heroId()](int phase) {
        return GameAction::Action5604(pieceId, int16_t(phase), heroId);
    };
    exchange(this, request, &SuitModel::askForInfo,
             {.title = "A_TSHI", .dontAskAgain = &CCAlertLayer::mIsShowSuitShow});
}

void SuitModel::refine(int pieceId) {
    const auto request = [pieceId](int phase) { return GameAction::Action5603(pieceId, int16_t(phase)); };
    exchange(this, request, &SuitModel::askForInfo, {.title = "A_TSHI", .emptyQuestion = Exchange::Refused});
}
