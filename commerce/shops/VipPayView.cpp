/*
 * Shows the player's VIP standing above three sheets, of which one is visible at a time: the gifts
 * for a first recharge, the privileges of each level and the gifts of each level. init builds them
 * all from the level table; startGameAction then fills in the standing and asks for the first
 * recharge gifts. The standing is drawn again whenever a role reply passes, and with it the gift
 * rows, whose buttons depend on ownLevel and claimedLevel. The row functions read these members,
 * so they are set before the rows are shown.
 */
#include "commerce/shops/VipPayView.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/GoodsIcon.h"
#include "GameUIs/windows/PayEvents.h"
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "commerce/shops/ScrollingRows.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/uiText.h"

constexpr int VipPicture = 60259, DigitPictures = 60260, RulePicture = 60121, ArrowPicture = 60155,
              SheetPicture = 60158;
constexpr Color NextLevelColor{254, 100, 10};
constexpr int RoleReply = 1005, FirstPayText = 4000, TopLevel = -1;

// The head of the page
constexpr Point BadgePlace{10, 234}, LevelPlace{44, 233}, ProgressPlace{44, 214}, NextLevelPlace{44, 195};
constexpr Point RechargePlace{390, 240}, TogglePlace{390, 207}, FirstPayPlace{332, 207};
constexpr float NextLevelWidth = 255;
constexpr Point HostessPlace{6, 8};
constexpr Rect Sheet{150, 5, 270, 184};
constexpr uint8_t SheetOpacity = 100;

// The first recharge
constexpr Point IntroPlace{158, 164}, GoodsTitlePlace{158, 144}, TiersTitlePlace{158, 76};
constexpr Rect GoodsStrip{156, 95, 258, 46}, Tiers{156, 14, 258, 60};
constexpr Size GoodsCell{48, 46}, TierRow{258, 26};
constexpr Point ConditionPlace{2, 7}, SummaryPlace{85, 7}, DetailsPlace{230, 13};
constexpr float IntroWidth = 254, ConditionWidth = 80, SummaryWidth = 116, SmallFont = 10, FirstPayIcon = 40;

// The privileges
constexpr Point PrivilegeTitlePlace{285, 170};
constexpr Rect Privileges{160, 38, 250, 118}, Pager{225, 13, 120, 20};

// The levels' gifts
constexpr Rect Gifts{155, 12, 260, 170};
constexpr Size GiftRow{260, 45};
constexpr Point RowBadgePlace{2, 17}, DigitPlace{32, 19}, GiftsPlace{50, 24}, ClaimPlace{230, 24};
constexpr float DigitWidth = 5, GiftIcon = 36, GiftStep = 40, GiftsWidth = 150;

/** `corner` is its lower left. */
template <class Child>
static Child* putAt(Node* parent, Child* child, Point corner) {
    child->setAnchor(0, 0);
    return put(parent, child, corner);
}

static Node* richText(const std::string& markup, float font, Color color, float width) {
    // Markup can come out wider than its place, so it is shrunk to fit rather than left to run
    // into its neighbour.
    return shrinkToWidth(CCLabelExtHTML::create(markup, "Arial", font, color), width);
}

static GoodsIcon* emptyFrame(float size) {
    auto* icon = make<GoodsIcon>();
    put(icon, getCCSpriteByID(PictureId::Slot, {size, size}), {});
    icon->setContentSize({size, size});
    return icon;
}

/** Goods that the table lacks are an empty frame with their count. */
static Node* giftIcon(int goodsTypeId, int count, float size, bool shines) {
    GoodsIcon* known = GoodsIcon::create(goodsTypeId, {.size = size});
    // An unknown gift still takes its place in the row, so the player sees how many things there
    // are.
    GoodsIcon* icon = known ? known : emptyFrame(size);
    icon->setCountText(strFormat("x%d", count), TextColor::White);
    if (known && shines) icon->setBGShineAnimation(0);
    return icon;
}

bool VipPayView::init() {
    if (!ModelView::init()) return false;
    setContentSize(PageSize);
    levels = CVIPMsgData::instance()->levels;
    const auto* own = findBy(levels, &CVIPMsgDetail::vipMsgLevel, CMainSceneInfo::instance()->vipLevel);
    // The distance from the first entry is the row: if the player's level is the third entry,
    // ownRow is 2. A level that the table lacks starts at the first row.
    const size_t ownRow = own ? own - levels.data() : 0;

    header = put(this, Node::create(), {});
    putAt(this, getCCSpriteByID(VipPicture), BadgePlace);
    putAt(this, getCCSprite(FIT_STR("pay_ui", "png")), HostessPlace);
    put(this, textButton("S_CHONGZ", [] { leaveForRecharge(); }), RechargePlace);
    put(this, textButton("S_SCJL", on(this, &VipPayView::openFirstPay)), FirstPayPlace);
    toggleButton = put(this, textButton("S_VIPSM", on(this, &VipPayView::toggle)), TogglePlace);

    put(this, DecoratedBox::decoratedBoxWithFile(SheetPicture, Sheet.width, Sheet.height), Sheet.center())
        ->setOpacity(SheetOpacity);
    addFirstPaySheet();
    addPrivilegeSheet(ownRow);
    giftSheet =
        put(this, make<ScrollingRows>(Gifts, GiftRow, std::bind_front(&VipPayView::fillGiftRow, this)), {});

    // The rows come before the scrolling, which needs the height of the filled table. They are
    // filled again by showStanding, and the place scrolled to is kept.
    giftSheet->show(levels.size());
    giftSheet->scrollTo(ownRow);
    // Last, because it sets the visibility of all three sheets and so needs them built.
    showSheet(firstPaySheet.get());
    return true;
}

void VipPayView::addFirstPaySheet() {
    Node* sheet = put(this, Node::create(), {});
    firstPaySheet = sheet;
    putAt(sheet, richText(uiText(FirstPayText), 12, TextColor::White, IntroWidth), IntroPlace);
    putAt(sheet, richText(CCLocalizedString("S_GCLBJL"), 12, TextColor::Gold, IntroWidth), GoodsTitlePlace);
    putAt(sheet, richText(CCLocalizedString("S_GDHL"), 12, TextColor::Gold, IntroWidth), TiersTitlePlace);
    // Reads firstPay without a check: the strip has no rows until showFirstPay has stored the
    // gifts and then shown them.
    const auto fillGoods = [this](size_t index, Node* cell) {
        const VIPFirstPayDetail& gift = firstPay->goods[index];
        put(cell, giftIcon(gift.goodsTypeId, gift.count, FirstPayIcon, true), Rect({}, GoodsCell).center());
    };
    firstPayGoods = put(sheet, make<ScrollingRows>(GoodsStrip, GoodsCell, fillGoods), {});
    firstPayTiers =
        put(sheet, make<ScrollingRows>(Tiers, TierRow, std::bind_front(&VipPayView::fillTierRow, this)), {});
}

void VipPayView::addPrivilegeSheet(size_t ownRow) {
    privilegeSheet = put(this, Node::create(), {});
    privilegeTitle = put(privilegeSheet.get(), CCLabelExt::create("", "Arial", 14), PrivilegeTitlePlace);
    privilegeTitle->setColor(TextColor::Gold);
    privileges = CScrollTextLabel::CScrollTextLabelWithFrame(Privileges);
    privilegeSheet->addChild(privileges.get());
    // Pages count from 1 and rows from 0, so row 2 is page 3. An empty table still gets one page,
    // for which showPrivileges does nothing.
    auto* pager = CCPageIndicator::CCPageIndicatorWithConfigure(Pager, true, std::max(1, int(levels.size())),
                                                                int(ownRow) + 1, ArrowPicture);
    pager->onTurn([this](int page) { showPrivileges(page - 1); });
    privilegeSheet->addChild(pager);
    // The pager was given its first page before it had a handler, so the first text is set here.
    showPrivileges(ownRow);
}

void VipPayView::showSheet(const Node* shown) {
    for (Node* sheet :
         std::initializer_list<Node*>{firstPaySheet.get(), privilegeSheet.get(), giftSheet.get()})
        sheet->setVisible(sheet == shown);
}

// --- What the server tells

void VipPayView::startGameAction() {
    ModelView::startGameAction();
    showStanding(*CMainSceneInfo::instance());
    askForFirstPay();
}

/** The display, which keeps this reply, hears it only after the page. */
void VipPayView::cmdHandle(ByteArray* packet) {
    if (packet->tag == RoleReply) showStanding(readReply<CMainSceneInfo>(*packet));
}

void VipPayView::showStanding(const CMainSceneInfo& player) {
    const bool isTop = player.rechargeNextVip == TopLevel;
    // rechargeNextVip is the total at which the next level begins, not what is missing: with 300
    // paid and 500 as the goal the line reads 300/500 and 200 are left. At the top it holds -1
    // instead, so the goal is set to what was paid and the line reads 300/300.
    const int paid = player.rechargeTotal, goal = isTop ? paid : player.rechargeNextVip;
    Node* head = header.get();
    head->removeAllChildren();
    const std::string level = CCLocalizedString("S_NDQDJB") + strFormat("VIP%d", player.vipLevel);
    put(head, CColorLabel::initColorLb(level, TextColor::Gold), LevelPlace);
    put(head, CColorLabel::initColorLb("Exp:", TextColor::Gold), ProgressPlace)
        ->setColorLabel(strFormat("%d/%d", paid, goal), TextColor::White);
    const std::string next =
        isTop ? CCLocalizedString("S_NDQDVIPDJ")
              : strFormat(CCLocalizedString("S_ZCZJGBTS"), goal - paid, player.vipLevel + 1);
    putAt(head, shrinkToWidth(CCLabelExt::create(next), NextLevelWidth), NextLevelPlace)
        ->setColor(NextLevelColor);

    // Both must be set before the rows are shown, since fillGiftRow decides by them between a
    // caption and a button.
    ownLevel = player.vipLevel;
    claimedLevel = player.vipGiftLevel;
    giftSheet->show(levels.size());
}

void VipPayView::showPrivileges(size_t row) {
    // Reached with row 0 when the table has no levels; the title and text then stay empty.
    if (row >= levels.size()) return;
    privilegeTitle->setText(strFormat(CCLocalizedString("VIP_PRIVILEGES"), levels[row].vipMsgLevel));
    privileges->setContent(levels[row].vipMsgText);
}

void VipPayView::fillGiftRow(size_t index, Node* row) {
    const int level = levels[index].vipMsgLevel;
    putAt(row, getCCSpriteByID(RulePicture, {GiftRow.width, 2}), {});
    putAt(row, getCCSpriteByID(VipPicture), RowBadgePlace);
    Point place = DigitPlace;
    // Each digit is a picture of its own, and the ten follow each other from DigitPictures. Level
    // 12 takes 60261 at x 32 and 60262 at x 37. A negative level is written as 0, as its minus
    // sign has no picture.
    for (const char digit : std::to_string(std::max(0, level))) {
        putAt(row, getCCSpriteByID(DigitPictures + digit - '0'), place);
        place.x += DigitWidth;
    }
    const std::vector<CVIPMsgInfo>& gifts = levels[index].vipGifts;
    Node* icons = Node::create();
    // The width is set by hand so that shrinkToWidth has something to measure: five gifts make
    // 200, which is more than the 150 allowed. The height is 0 because the icons are centred on
    // the line at y 0.
    icons->setContentSize({GiftStep * float(gifts.size()), 0});
    for (size_t i = 0; i < gifts.size(); ++i)
        put(icons, giftIcon(gifts[i].goodsId, gifts[i].count, GiftIcon, false),
            {GiftStep * (float(i) + 0.5f), 0});
    put(row, shrinkToWidth(icons, GiftsWidth), GiftsPlace);

    // Levels up to claimedLevel count as claimed. Of the others only the player's own level has a
    // working button: with 3 claimed and own level 4, rows 1 to 3 show the caption, row 4 can be
    // claimed and row 5 is disabled.
    if (level <= claimedLevel)
        put(row, CCLabelExt::create(CCLocalizedString("Q_D_YLQ")), ClaimPlace)->setColor(TextColor::Gold);
    else
        put(row, textButton("T_LINGQ", [this, level] { claim(level); }), ClaimPlace)
            ->setDisable(level != ownLevel);
}

void VipPayView::showFirstPay(const VIPFirstPayData& gifts) {
    // Stored first, because both tables fill their rows from firstPay as soon as they are shown.
    firstPay = gifts;
    firstPayGoods->show(gifts.goods.size());
    firstPayTiers->show(gifts.tiers.size());
}

void VipPayView::fillTierRow(size_t index, Node* row) const {
    const VIPFirstPayInfo& tier = firstPay->tiers[index];
    putAt(row, richText(tier.condition, SmallFont, TextColor::White, ConditionWidth), ConditionPlace);
    putAt(row, richText(tier.summary, SmallFont, TextColor::White, SummaryWidth), SummaryPlace);
    // The button takes its own copy of the details, so it does not depend on firstPay when it is
    // pressed.
    put(row, textButton("W_A_CKAN", [details = tier.details] { notify(details)->initSureBtn(); }),
        DetailsPlace);
}

// --- What the player does

void VipPayView::openFirstPay() {
    showSheet(firstPaySheet.get());
    askForFirstPay();
}

void VipPayView::askForFirstPay() {
    // Once an answer is stored it is not asked for again. If none came, the next start of the page
    // or opening of this sheet tries once more.
    if (!firstPay) GameAction::Action1703().then(this, &VipPayView::showFirstPay);
}

void VipPayView::toggle() {
    // The button's caption names the sheet that a press will open, so the sheet is shown first and
    // the flag turned after. openFirstPay leaves the flag alone; from there the button still opens
    // the sheet it names.
    showSheet(privilegesAreNext ? privilegeSheet.get() : giftSheet.get());
    privilegesAreNext = !privilegesAreNext;
    toggleButton->setTitleForState(CCLocalizedString(privilegesAreNext ? "S_VIPSM" : "S_VIPJL"),
                                   CCButton::Normal);
}

void VipPayView::claim(int level) {
    GameAction::Action1702(level).then(this, [this](const StatusMessage& result) {
        notify(resultText(result.status == 1, result.message));
        // Any status but 1 is a refusal: its message has been shown, and the row keeps its button.
        if (result.status != 1) return;
        // The shared player data is raised along with this page's copy, so a later showStanding
        // from that data does not offer the gift again.
        claimedLevel = ++CMainSceneInfo::instance()->vipGiftLevel;
        giftSheet->show(levels.size());
        UIViewControll::updataAllData();
    });
}
