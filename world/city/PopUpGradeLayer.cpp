/*
 * Shows a building's level, the cost of its next one and the cool-down, and lets the player
 * upgrade or enter it. showBuilding creates the pop-up, and setBuildID sends the first request,
 * whose reply reloadUI draws. An upgrade, successful or not, and the exchanges on the cool-down
 * lead back to reload. Meanwhile followLesson and the player's actions move the beginner's lesson
 * along through the table of steps.
 */
#include "world/city/PopUpGradeLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/guide/TaskTab.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/net/SecondLook.h"
#include "core/requests/WorldRequests.h"
#include "core/tables/InterfaceTables.h"
#include "core/text/clockText.h"
#include "world/city/CityReplies.h"
#include "world/city/buildings.h"

constexpr Size PanelSize{280, 230};
constexpr Point TitlePlace{140, 208}, ClosePlace{263, 211};
constexpr Rect Paper{12, 102, 178, 88};
constexpr Rect Description{18, 108, 166, 76};
// FiguresX is the middle of the right column. With a width of 76 it runs from 194 to 270, between
// the paper, which ends at 190, and the panel's edge at 280.
constexpr float FiguresX = 232, FiguresWidth = 76, CoolDownY = 177, CostY = 134, ValueDrop = 17;
constexpr Rect Divider{12, 91, 256, 2};
constexpr Point CaptionPlace{22, 71}, ExtendPlace{248, 71};
constexpr Point CountdownShift{20, -8}; // from the caption's end
constexpr Point UpgradePlace{70, 32}, EnterPlace{210, 32};

constexpr int PanelPicture = 60703, PaperPicture = 60258, DividerPicture = 60121, ClosePicture = 60160,
              CoinPicture = 60151, ExtendPicture = 60358;
constexpr Color Ink{1, 1, 1}, CaptionColor{254, 254, 1}, LimitColor{254, 30, 30};
constexpr int TimerId = 101, Day = 24 * 60 * 60;

// One lesson goes on inside the building; all others are over when the pop-up closes.
constexpr int Tracked = Guide::TrackedBuilding, GoesOnInside = 47;
constexpr unsigned EndBoth = Guide::End | Guide::EndTracking;
const std::vector<int> Lessons = {Tracked, 31, 32, 33, 34, 43};

enum Moment { Opened, AtLimit, Reached, Tried, Refused, Entered, ClosedDone, ClosedEarly };
// The tracked building is also among Lessons, so at Opened, Reached and ClosedDone two lines fit
// it. Its own line stands before the general one; keep that order when adding steps.
const GuideStep Steps[] = {
    {{Tracked, GoesOnInside}, Opened, 1, Guide::TappingHand},
    {Lessons, Opened, 2, Guide::TappingHand},
    {{GoesOnInside}, AtLimit, Guide::SameStep, Guide::Nothing},
    {Lessons, AtLimit, Guide::SameStep, Guide::Nothing, EndBoth},
    {{GoesOnInside}, Reached, 2, Guide::TappingHand},
    {{Tracked}, Reached, 2, Guide::BeatingFrame, Guide::Report},
    {Lessons, Reached, 3, Guide::BeatingFrame, Guide::Report},
    {{31, 32, 33, 34}, Tried, Guide::SameStep, Guide::SameMark, Guide::ReportTry},
    {Lessons, Refused, Guide::SameStep, Guide::Nothing, Guide::End},
    {Lessons, Entered, Guide::SameStep, Guide::Nothing, EndBoth},
    {{Tracked}, ClosedDone, 3, Guide::Handbook, EndBoth},
    {Lessons, ClosedDone, 4, Guide::Handbook, EndBoth},
    {Lessons, ClosedEarly, Guide::SameStep, Guide::Nothing, EndBoth},
};

/** One day exactly reads 24:00:00. */
static std::string durationText(int seconds) {
    // 90000 seconds give one day and a clock text for the 3600 left over. Below that limit the day
    // part is left out.
    const int days = seconds > Day ? seconds / Day : 0;
    return (days ? strFormat("%d天", days) : "") + clockText(seconds - days * Day);
}

static NineSlice* stretched(int picture, Size size) {
    return NineSlice::create(FIT_STR(std::to_string(picture), "png"), size);
}

void PopUpGradeLayer::showBuilding(int buildId) {
    // An id without a row still opens the pop-up, with an empty name.
    const CCommerciadDetail* building = findBuilding(buildId);
    PopUpGradeLayer* popup = create();
    popup->setBuildID(buildId, building ? building->buildingName : "", isStation(buildId));
    // Null if the area doesn't take part as a delegate; enterBuild then opens the building by
    // itself.
    popup->setDelegate(dynamic_cast<PopUpGradeDelegate*>(MainSceneController::instance()->getArea()));
}

bool PopUpGradeLayer::init() {
    Layer::init();
    setContentSize(PanelSize);
    addFrame();
    addFigures();
    addButtons();
    // The pop-up puts itself into a modal layer and shows it, so creating it is enough to open it.
    // Closing goes through this layer too, which calls notifyCCModalLayerWillDimiss.
    modal = CCModalLayer::create(PanelSize);
    modal->addChild(this);
    modal->setDelegate(this);
    modal->show();
    onSecondLook(this, [this] { reload(); });
    return true;
}

void PopUpGradeLayer::addFrame() {
    for (const auto& [picture, area] :
         {std::pair{PanelPicture, Rect({}, PanelSize)}, {PaperPicture, Paper}, {DividerPicture, Divider}})
        if (NineSlice* part = stretched(picture, area.size())) put(this, part, area.center());
    title = put(this, CCLabelExt::create("", "linxin.TTF", 13), TitlePlace);
    description = CScrollTextLabel::CScrollTextLabelWithFrame(Description);
    description->setContetColor(Ink);
    description->setContent("效果描述");
    addChild(description.get());
}

void PopUpGradeLayer::addFigures() {
    for (const auto& [key, y] : {std::pair{"B_BUILDCOOL", CoolDownY}, {"B_BUILDCOST", CostY}})
        put(this, CCLabelExt::create(CCLocalizedString(key)), {FiguresX, y})->setColor(CaptionColor);
    addedCoolDown = put(this, CCLabelExt::create(durationText(0)), {FiguresX, CoolDownY - ValueDrop});
    const Sprite* coin = put(this, getCCSpriteByID(CoinPicture), {FiguresX - 22, CostY - ValueDrop});
    // Placed from the coin's right edge and anchored on the left, so a longer price grows away
    // from the coin.
    price = put(this, CCLabelExt::create("0"), {coin->box().right() + 3, coin->position().y});
    price->setAnchor(0, 0.5f);
    coolDownCaption = put(this, CCLabelExt::create(CCLocalizedString("B_CURCOOL")), CaptionPlace);
    coolDownCaption->setAnchor(0, 0.5f);
}

void PopUpGradeLayer::addButtons() {
    const auto close = on(this, [this] { modal->dimiss(); });
    closeButton = put(this, CCButton::buttonWithFiles(close, ClosePicture), ClosePlace);
    const auto extend = on(this, &PopUpGradeLayer::addTimeLimt);
    extendButton = put(this, CCButton::buttonWithFiles(extend, ExtendPicture), ExtendPlace);
    upgradeButton = put(this, textButton("B_UPGRADE", on(this, &PopUpGradeLayer::upGradde)), UpgradePlace);
    upgradeButton->setDisable(true); // until the cost is known
    enterButton = put(this, textButton("B_ENTER", on(this, &PopUpGradeLayer::enterBuild)), EnterPlace);
    // Puts a countdown at zero in place until the first reply, and hides the button that extends
    // the limit.
    showCoolDown(0, false);
}

// The name is kept because reloadUI writes the title anew with each level. The id has to be stored
// before reload, which sends it.
void PopUpGradeLayer::setBuildID(int id, const std::string& buildName, bool storesLevel) {
    buildId = id;
    name = buildName;
    storeCityLevel = storesLevel;
    title->setText(name);
    reload();
}

// --- what the server answers

void PopUpGradeLayer::reload() { GameAction::Action5701(buildId).then(this, &PopUpGradeLayer::reloadUI); }

void PopUpGradeLayer::reloadUI(const CBuildData& building) {
    // showBuilding sets this flag for the station alone, whose level is thus the CityLv that opens
    // the places in CityesLayer.
    if (storeCityLevel) CityLv = building.level;
    cost = building.cost;
    title->setText(strFormat("%s Lv.%d", name, building.level));
    description->setContent(strFormat(CCLocalizedString("B_BUILDRISE"), building.effectText));
    addedCoolDown->setText(durationText(building.addedCoolDown));
    shrinkToWidth(addedCoolDown.get(), FiguresWidth);
    price->setText(std::to_string(cost));
    // The room runs from the price's left end to the column's right edge at 270; a price that
    // starts at 225 may be 45 wide.
    shrinkToWidth(price.get(), FiguresX + FiguresWidth / 2 - price->position().x);
    upgradeButton->setDisable(false);
    // The reply says whether upgrading is open, while showCoolDown wants to know whether the limit
    // is reached, hence the negation.
    showCoolDown(building.coolDownLeft, !building.upgradeOpen);
    followLesson(building);
    // Cleared after followLesson, which still has to see that this is the first reply.
    isFirstLoad = false;
}

void PopUpGradeLayer::showCoolDown(int seconds, bool isAtLimit) {
    // Each call replaces the label, so the old one has to go or two countdowns would overlap.
    if (countdown) countdown->removeFromParent();
    // Measured from the caption's end, as its length depends on the language. A caption that ends
    // at 110 puts the countdown at 130, 63.
    const Point place = Point{coolDownCaption->box().right(), CaptionPlace.y} + CountdownShift;
    countdown = put(this, CCTimerLabel::initTimerLabel(TimerId, float(seconds)), place);
    countdown->setNeedDay(true);
    countdown->setLabelColor(isAtLimit ? LimitColor : TextColor::White);
    countdown->setNeedClockSpAndBtn(isAtLimit, false);
    // Below the limit the pop-up isn't the timer's delegate, so addSpeed isn't reached from it.
    if (isAtLimit) countdown->setDelegate(this);
    countdown->startTimer();
    extendButton->setVisible(isAtLimit);
}

void PopUpGradeLayer::followLesson(const CBuildData& building) {
    BeginnersGuide::removeFlagAndArrow();
    if (isFirstLoad) guideAt(this, Steps, Opened, upgradeButton.get());
    // The step is taken at the limit with each reply, but the notice is given with the first one
    // only.
    if (!building.upgradeOpen && guideAt(this, Steps, AtLimit) && isFirstLoad)
        notify(CCLocalizedString("GUIDE_TIPS_UPCOLDLIMIT"));

    const auto* lesson = findBy(CBeginGuidData::instance()->guides, &CBeginGuidInfo::guideId,
                                CPublicData::instance()->getGuideIndex() + FirstGuideId);
    // A lesson that wants level 5 waits here at level 4 and goes on at 5. Without a row for the
    // lesson there is nothing to wait for.
    if (lesson && building.level < lesson->guideAdventValue) return;
    // The mark points to the way on: into the building for the lesson that continues there,
    // otherwise to the close button.
    guideAt(this, Steps, Reached, (isGuiding({GoesOnInside}) ? enterButton : closeButton).get());
}

void PopUpGradeLayer::upgraded(const StatusMessage& result) {
    const bool isDone = result.status == 1;
    // Reported before the result is looked at, so a refused attempt counts as a try too.
    guideAt(this, Steps, Tried);
    reload();
    showResult(isDone, result.message);
    if (!isDone) return void(guideAt(this, Steps, Refused));
    // The reply to reload enables it again, once the new cost is on show.
    upgradeButton->setDisable(true); // the next level has another cost
    // Relies on the reply to reload coming later: cost still holds the price just paid, which
    // reloadUI will overwrite.
    UIViewControll::updateMoney(-cost);
    if (const auto city = getDelegate()) city->didUpGradeBuildDelegate(this, buildId);
}

// --- what the player does

void PopUpGradeLayer::upGradde() { GameAction::Action5702(buildId).then(this, &PopUpGradeLayer::upgraded); }

// The remaining time isn't changed here; reload fetches it from the server, as it does after
// addTimeLimt.
void PopUpGradeLayer::addSpeed(CCTimerLabel*) {
    exchange(this, GameAction::Action5703, &PopUpGradeLayer::reload);
}

void PopUpGradeLayer::addTimeLimt() { exchange(this, GameAction::Action5704, &PopUpGradeLayer::reload); }

void PopUpGradeLayer::enterBuild() {
    // Must come before the pop-up closes. Closing runs the Closed steps, which would otherwise
    // treat the lesson as left early.
    guideAt(this, Steps, Entered);
    modal->dimiss();
    // A delegate decides alone what entering means, and nothing below runs. Without one, the
    // station opens the list of cities and other buildings a ModelUI.
    if (const auto city = getDelegate()) return city->didEnterBuildDelegate(this, buildId);
    // A task leads here from any area.
    if (isStation(buildId))
        openWindow("cities");
    else
        make<ModelUI>(1, buildId);
}

void PopUpGradeLayer::notifyCCModalLayerWillDimiss(CCModalLayer*) {
    TaskTab::freeInstance();
    // The guide's status tells a finished lesson from one broken off. The tip appears only if a
    // step for ClosedEarly applies, so players without a lesson don't see it.
    if (CPublicData::instance()->getGuideStatus())
        guideAt(this, Steps, ClosedDone);
    else if (guideAt(this, Steps, ClosedEarly))
        CCAlertLayer::showTips(CCLocalizedString("GUIDE_TARGETNOCOMPLETE"));
}
