/*
 * Builds the challenge page and carries out what its buttons ask. init() lays out what stays, and
 * RankingPage then fetches the arena's answer and passes it to show(), which fills the notice, the
 * countdown and the rows of opponents. Buying tries and shortening the wait end in gameAction(),
 * which asks for that answer again. Along the way the page reports moments to the guide, whose
 * step number also remembers whether the player has looked at an opponent.
 */
#include "battle/ranking/ChallengeView.h"

#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/arenaParts.h"
#include "battle/lookAtPlayer.h"
#include "core/requests/BattleRequests.h"

constexpr int DividerPicture = 60188, BuyPicture = 60358, BadgePicture = 60233;
constexpr unsigned FacePictures = 10000; // a role's head is its look less this

// The player's own column.
constexpr Rect Divider{149, 2, 2, 252}, NoticePane{-2, 28, 146, 66}, Notice{1, 31, 140, 60};
constexpr Point OwnPortrait{24, 232}, OwnName{54, 234}, OwnLevel{54, 215};
// AwardPlaces is indexed by Award, so the rank award stands at x = 106 and the second one at x =
// 36.
constexpr Point BuyPlace{132, 126}, CountdownPlace{20, 99}, AwardPlaces[] = {{106, 11}, {36, 11}};
constexpr float OwnNameWidth = 90;
constexpr int CoolDownTimer = 100508, DescriptionWidth = 180;

// The opponents, and a row of them from its middle.
constexpr GridLayout Rows{.first = {293, 226},
                          .step = {0, 57},
                          .columns = 1,
                          .rows = 4,
                          .pager = {233, 1, 120, 20},
                          .picture = 0,
                          .showsEmptyCells = false};
constexpr Size RowPane{270, 54}, SlotSize{46, 46}, PortraitSize{40, 40};
constexpr Point BadgePlace{-109, 0}, PortraitPlace{-61, 0}, NamePlace{-31, 1}, LevelPlace{-31, -18},
    ChallengePlace{97, 0};
constexpr float BadgeScale = 1.4f, RankWidth = 27, NameWidth = 98;
constexpr Color Ink{60, 36, 20};
enum RowTag { PortraitTag = 1, ChallengeTag };

constexpr uint32_t MayBuyTries = 4; // among the player's flags
constexpr int ArenaTries = 1;       // for request 1701
// The values are also the types that request 8403 takes, so their order matters beyond this page.
enum Award { RankAward, SecondAward };

enum Moment { Listed, ListedAgain, Looking, Challenging, Refused, Claiming, Claimed, Closed };
// Guide 19 leads through looking at an opponent and challenging one, guide 21 through claiming the
// rank award. A moment such as Listed occurs in both, and the guide that is running decides which
// row applies.
const GuideStep Steps[] = {
    {{19}, Listed, 2, Guide::Control},
    {{19}, Looking, Guide::SameStep, Guide::Nothing},
    {{19}, ListedAgain, 3, Guide::Control},
    {{19}, Challenging, Guide::SameStep, Guide::Nothing, Guide::Report},
    {{19}, Refused, Guide::SameStep, Guide::Nothing, Guide::End},
    {{21}, Listed, 2, Guide::Control},
    {{21}, Claiming, 3, Guide::CloseButton, Guide::Report},
    {{21}, Claimed, 3, Guide::CloseButton},
    {{21}, Closed, 4, Guide::Handbook, Guide::End},
};

static void addNameAndLevel(Node* parent, const std::string& name, Point namePlace, float width, int level,
                            Point levelPlace) {
    Label* nameLabel = put(parent, shrinkToWidth(CCLabelExt::create(name, "Arial", 13), width), namePlace);
    Label* levelLabel = put(parent, CCLabelExt::create(strFormat("Lv.%d", level)), levelPlace);
    nameLabel->setAnchor(0, 0);
    levelLabel->setAnchor(0, 0);
    levelLabel->setColor(TextColor::Green);
}

bool ChallengeView::init() {
    RankingPage::init();
    addOwnColumn();
    put(this, getCCSpriteByID(DividerPicture, Divider.size()), Divider.center());
    list = put(this, make<SlotGrid>(Rows), {});
    // Turning the page changes the rows, so the guide has to find its target again.
    list->onTurn([this] { guide(); });
    return true;
}

void ChallengeView::addOwnColumn() {
    const CMainSceneInfo& player = *CMainSceneInfo::instance();
    put(this, getCCSpriteByID(PictureId::Slot, SlotSize), OwnPortrait);
    put(this, getCCSpriteByID(player.lookFace - FacePictures, PortraitSize), OwnPortrait);
    addNameAndLevel(this, player.roleName, OwnName, OwnNameWidth, player.level, OwnLevel);

    const auto buy = on(this, &ChallengeView::buyTries);
    buyButton = put(this, CCButton::buttonWithFiles(buy, BuyPicture, BuyPicture), BuyPlace);
    // Hidden until an answer comes; show() then decides by the player's flags.
    buyButton->setVisible(false);
    put(this, glassPane(NoticePane.size()), NoticePane.center());
    notice = CScrollTextLabel::CScrollTextLabelWithFrame(Notice);
    addChild(notice.get());
    // Kept in a member because guide() points at it; the second award's button needs no such hold.
    awardButton = put(this, textButton("F_LQJL", [this] { takeAward(RankAward); }), AwardPlaces[RankAward]);
    put(this, textButton("A_SRJLI", [this] { takeAward(SecondAward); }), AwardPlaces[SecondAward]);
}

// Unlike the base layout this one has room for the rank, and it runs down the column in steps of
// 18. The line of tries is only 118 wide, to end at x = 120 and leave space for the buy button at
// 132.
RankingPage::StandingLayout ChallengeView::standingLayout() const {
    return {.rank = {2, 190, 142, 15},
            .streak = {2, 172, 142, 15},
            .points = {2, 154, 142, 15},
            .title = {2, 136, 142, 15},
            .tries = {2, 118, 118, 15}};
}

void ChallengeView::endGameAction() {
    RankingPage::endGameAction();
    guideAt(this, Steps, Closed);
}

// --- what the server answers

void ChallengeView::show(const CThreeSortSysData& arena) {
    buyButton->setVisible(CMainSceneInfo::instance()->flags & MayBuyTries);
    showCoolDown(arena.coolDown);
    notice->setContent(arena.notice);
    // The list calls back with one opponent and an empty row to fill.
    list->showAll(arena.opponents,
                  [this](const CThreeMemData& opponent, Node* row) { fillRow(opponent, row); });
    // Has to come after the list is filled, since the guide may point into one of its rows.
    guide();
}

/** A countdown that runs keeps its own time. */
void ChallengeView::showCoolDown(int seconds) {
    // An answer of 90 seconds leaves a running countdown as it is, while an answer of 0 takes it
    // away below.
    if (seconds > 0 && countdown && countdown->getTime() > 0) return;
    if (const auto old = std::exchange(countdown, nullptr)) old->removeFromParent();
    if (seconds < 1) return;
    countdown = put(this, CCTimerLabel::initTimerLabel(CoolDownTimer, float(seconds)), CountdownPlace);
    countdown->setDelegate(this);
    countdown->setNeedClockSpAndBtn(true, false);
    countdown->startTimer();
}

void ChallengeView::fillRow(const CThreeMemData& opponent, Node* row) {
    // Copied for the handlers, which outlast this call and must not hold on to the opponent's
    // record.
    const int userId = opponent.userId;
    // By this tag guide() tells the player's own row from the others.
    row->setTag(userId);
    put(row, glassPane(RowPane), {});
    put(row, getCCSpriteByID(BadgePicture), BadgePlace)->setScale(BadgeScale);
    put(row, shrinkToWidth(CCLabelExt::create(std::to_string(opponent.rank), "Arial", 15), RankWidth),
        BadgePlace)
        ->setColor(Ink);

    put(row, getCCSpriteByID(PictureId::Slot, SlotSize), PortraitPlace);
    auto* portrait = fitInto(CItemSprite::itemSpriteWithID(opponent.portrait), PortraitSize);
    portrait->setIsCantouch(true);
    portrait->setHandler(on(this, [this, userId] { itemClick(userId); }));
    put(row, portrait, PortraitPlace, 0, PortraitTag);

    addNameAndLevel(row, opponent.name, NamePlace, NameWidth, opponent.level, LevelPlace);
    put(row, textButton("W_S_TZ", on(this, [this, userId] { tiaozhanBtnEvent(userId); })), ChallengePlace, 0,
        ChallengeTag);
}

/** The lesson of the first challenge has the player look at an opponent, and then comes here once more. */
void ChallengeView::guide() {
    // Outside guide 19 the award button is the target, which is what guide 21 starts with.
    if (!isGuiding({19})) return void(guideAt(this, Steps, Listed, awardButton.get()));
    // itemClick() sets the step to 1 and tiaozhanBtnEvent() sets it back to 0, so any other value
    // than 0 means that the look is done.
    const bool hasLooked = CPublicData::instance()->getGuideStep() != 0;
    Node* target = nullptr;
    // Stops at the first row that is not the player's own: if they stand in row 0, row 1 is taken.
    // Without such a row the target stays null.
    for (size_t place = 0; !target && list->cellAt(place); ++place)
        if (Node* row = list->cellAt(place); row->tag() != CMainSceneInfo::instance()->userId)
            target = row->childByTag(hasLooked ? ChallengeTag : PortraitTag);
    guideAt(this, Steps, hasLooked ? ListedAgain : Listed, target);
}

// Only status 1 brings a battle id. Any other status shows the server's message as a failure and
// reports Refused to the guide.
void ChallengeView::challenged(const RankingChallenge& answer) {
    if (answer.status == 1)
        return startBattle({answer.battleId}, {.challenge = true, .refusalTitle = "TIPS"});
    notify(resultText(false, answer.message));
    guideAt(this, Steps, Refused);
}

// --- what the player does

void ChallengeView::tiaozhanBtnEvent(int userId) {
    GameAction::Action8401(userId).then(this, &ChallengeView::challenged);
    // The step is reset only if the guide took up the moment, so a challenge outside the lesson
    // leaves the step number alone.
    if (guideAt(this, Steps, Challenging)) CPublicData::instance()->setGuideStep(0);
}

void ChallengeView::itemClick(int userId) {
    // Marks the look as done, so that the next guide() points at the challenge button instead of
    // the portrait.
    if (guideAt(this, Steps, Looking)) CPublicData::instance()->setGuideStep(1);
    lookAtPlayer(userId);
}

void ChallengeView::ItemBoxLayerDele(int, int button, const std::string& userId) {
    // The id arrives as text, and atoi() makes 0 of a text that is no number.
    const int id = std::atoi(userId.c_str());
    button == 0 ? tiaozhanBtnEvent(id) : itemClick(id);
}

void ChallengeView::buyTries() {
    // The request depends on the phase that exchange() passes in, so it is given as a function
    // rather than sent here.
    const auto buy = [](int phase) { return GameAction::Action1701(ArenaTries, phase); };
    exchange(this, buy, [this] { gameAction(); }, {.asksWith = 1, .title = "A_TSHI"});
}

void ChallengeView::addSpeed(CCTimerLabel*) {
    // The reload clears a running countdown only if the new cool-down is below 1; see
    // showCoolDown().
    exchange(this, GameAction::Action8402, [this] { gameAction(); });
}

// Claiming is reported when the request has gone out, Claimed when its answer is there, whatever
// the status. Both concern the rank award alone, so the second award does not move the guide.
void ChallengeView::takeAward(int type) {
    GameAction::Action8403(type).then(this, [this, type](const StatusMessage& result) {
        notify(resultText(result.status == 1, result.message));
        // A granted award changes what the player owns, so the game's data are asked for again.
        if (result.status == 1) UIViewControll::updataAllData();
        if (type == RankAward) guideAt(this, Steps, Claimed);
    });
    if (type == RankAward) guideAt(this, Steps, Claiming);
}

void ChallengeView::selectGoods() {
    // Needs a selected sprite, as the pointer is followed unchecked. Its text is the rank, so "12"
    // asks what rank 12 earns, and its kind decides the side of the popup.
    const _ViewSprite& entry = *selectedSprite();
    describeRank(std::atoi(entry.idText.c_str()), entry.kind == 2 || entry.kind == 5);
}

void ChallengeView::describeRank(int rank, bool atLeft) {
    // The side is captured by value because the popup opens only when the answer arrives.
    GameAction::Action8404(rank).then(this, [this, atLeft](const RankReward& reward) {
        showTextPopup(reward.description, DescriptionWidth, {.page = this, .left = atLeft});
    });
}
