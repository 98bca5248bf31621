/*
 * Adds to the hero page what an owner can do: release a hero, or spend its free points by hand or
 * by a plan. Each of these sends a request and loads the hero afresh once it has gone through, so
 * the values on show come from the server and are not worked out here. Every such reply arrives in
 * heroShown(), which also feeds an open points window. Along the way the page reports its moments
 * to a guide, and `hasLearnt` notes that the guided action has succeeded.
 */
#include "heroes/detail/PetInfoLayer.h"

#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/HeroRequests.h"

constexpr Point ReleasePlace{76, 13}, UpPlace{122, 50}, PlanTextPlace{306, 34};
constexpr Rect PointButtons{300, 0, 120, 26};
constexpr Point PlanPlace{30, 13}, ManualPlace{90, 13}; // within that
constexpr int UpPicture = 60358;
constexpr int ForHero = 2; // whose plans

enum Moment { Shown, NoPoints, Opened, Planned, PlanRefused, Spent, SpendRefused, PointsClosed, Closed };
constexpr int PointsGuide = 2;
// Each Moment has one row here, and all belong to PointsGuide, so a new moment needs a row of its
// own.
const GuideStep Steps[] = {
    {{PointsGuide}, Shown, 5, Guide::Control},
    {{PointsGuide}, NoPoints, 5, Guide::Nothing, Guide::Report | Guide::End},
    {{PointsGuide}, Opened, Guide::SameStep, Guide::Nothing},
    {{PointsGuide}, Planned, 3, Guide::CloseButton, Guide::Report},
    {{PointsGuide}, PlanRefused, Guide::SameStep, Guide::Nothing, Guide::End},
    {{PointsGuide}, Spent, 3, Guide::CloseButton, Guide::Report},
    {{PointsGuide}, SpendRefused, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::Unmark},
    {{PointsGuide}, PointsClosed, 3, Guide::CloseButton},
    {{PointsGuide}, Closed, 4, Guide::Handbook, Guide::Report | Guide::End},
};

bool PetInfoLayer::init() {
    initWith(false);
    pointButtons = put(this, Node::create(), PointButtons.origin());
    pointButtons->setContentSize(PointButtons.size());
    put(pointButtons, textButton("R_M_ZDJDIAN2", on(this, &PetInfoLayer::openPoints)), ManualPlace);
    planLabel = put(this, CCLabelExt::create("", "Arial", 10), PlanTextPlace);
    // Anchored at its left edge, so the text grows to the right from PlanTextPlace, which the
    // width in heroShown() relies on.
    planLabel->setAnchor(0, 0.5f);
    planLabel->setColor(TextColor::Gold);
    auto* up = put(this, CCButton::buttonWithFiles(on(this, &PetInfoLayer::raiseLimit), UpPicture), UpPlace);
    up->setRotation(90);
    // Hidden when the page shows somebody else's heroes. The button for the points by hand is left
    // out on purpose of this list: it stays, and opens a window that can't spend.
    ownersControls = {
        put(this, textButton("M_C_FSHENG", on(this, &PetInfoLayer::release)), ReleasePlace),
        put(pointButtons, textButton("R_M_ZDJDIAN", on(this, &PetInfoLayer::askForPlans)), PlanPlace),
        planLabel.get(), up};
    return true;
}

void PetInfoLayer::startGameAction() {
    HeroDetailView::startGameAction();
    // The user can be changed between two starts, so visibility is settled here and not in init().
    for (const Ref<Node>& control : ownersControls) control->setVisible(isOwn());
    planChooser = nullptr;
    Action8001(0);
}

void PetInfoLayer::endGameAction() {
    HeroDetailView::endGameAction();
    if (points) points->window()->dimiss();
    // The end is reported only after a success; a page closed without one leaves the guide where
    // it was.
    if (hasLearnt) guideAt(this, Steps, Closed);
}

bool PetInfoLayer::isOwn() const { return getLookUserID() == CMainSceneInfo::instance()->userId; }

// --- what the server answers

void PetInfoLayer::heroShown() {
    planLabel->setText(planText());
    // Only the part of the page to the right of the label's start is free for it.
    shrinkToWidth(planLabel.get(), PageSize.width - PlanTextPlace.x);
    // An open points window follows each new reply and closes when no hero is left. The guide
    // isn't taken back to its first moments meanwhile.
    if (points) return hero() ? points->show(*hero()) : points->window()->dimiss();
    if (isOwn() && !hasLearnt)
        guideAt(this, Steps, hero() && hero()->freePoints > 0 ? Shown : NoPoints, pointButtons);
}

void PetInfoLayer::offerPlans(const CAutoAddDotData& offer) {
    plans = offer.plans;
    // The extra entry has plan id 0 and comes first. The menu is filled from `plans` in this
    // order, so an index from the menu fits the list directly: 0 is this entry, 1 the server's
    // first plan.
    plans.insert(plans.begin(), {0, CCLocalizedString("R_M_GBZDJDIAN")});
    planChooser = CSelectMenu::initCSelectMenu({});
    for (const CAutoAddDotdetail& plan : plans) planChooser->addMenuBtn(plan.name);
    planChooser->setTitle("R_M_ZDJDIAN");
    planChooser->setDelegate(this);
    planChooser->btnEvent();
}

void PetInfoLayer::spent(const HeroChanged& result) {
    showResult(result.status != 0, "");
    // The window of the points is still open, and so its cross comes before the page's.
    const bool isDone = result.status == 1;
    // `hasLearnt` is never set back, so a later refusal doesn't undo it. It is settled before the
    // reload, because heroShown() would otherwise report Shown or NoPoints again.
    if (guideAt(points ? static_cast<Node*>(points.get()) : this, Steps, isDone ? Spent : SpendRefused))
        hasLearnt |= isDone;
    reload();
}

// --- what the player does

void PetInfoLayer::release() {
    if (!hero()) return;
    const auto released = [this](const HeroChanged& result) {
        showResult(result.status != 0, "");
        // The released hero can't be asked for again, so the page goes to the first one.
        Action8001(0);
    };
    // The id is taken when the question is put, so the answer still concerns that hero even if the
    // page has moved on to another.
    ask(CCLocalizedString("T_A_QDYFSMA"), on(this, [this, released, heroId = hero()->heroId] {
            GameAction::Action8003(heroId).then(this, released);
        }));
}

void PetInfoLayer::askForPlans() {
    if (!hero()) return;
    guideAt(this, Steps, Opened);
    GameAction::Action3800(ForHero, hero()->heroId).then(this, &PetInfoLayer::offerPlans);
}

void PetInfoLayer::btnSelected(CSelectMenu*, int index) {
    if (!hero()) return;
    // Copied out now, because the lambdas run after this method has returned and `shown` may have
    // changed by then.
    const int heroId = hero()->heroId, planId = plans.at(index).planId;
    const auto choose = [heroId, planId](int phase) {
        return GameAction::Action3801(ForHero, heroId, planId, phase);
    };
    const auto chosen = [this, planId] {
        // Plan 0 is the entry added in offerPlans(), and choosing it doesn't count as learnt.
        if (planId != 0 && guideAt(this, Steps, Planned)) hasLearnt = true;
        reload();
    };
    exchange(this, choose, chosen, {.title = "A_TSHI", .result = Exchange::AsTip, .onRefusal = [this] {
                                        guideAt(this, Steps, PlanRefused);
                                    }});
}

void PetInfoLayer::openPoints() {
    if (!hero()) return;
    closeDetailPopup();
    if (isOwn()) guideAt(this, Steps, Opened);
    const auto closed = [this] {
        if (hasLearnt) guideAt(this, Steps, PointsClosed);
    };
    // For another player's heroes a default-made Spend is passed, so spend() is never reached from
    // that window.
    points = PointsWindow::open(isOwn() ? on(this, &PetInfoLayer::spend) : PointsWindow::Spend(),
                                on(this, closed));
    points->show(*hero());
}

void PetInfoLayer::spend(const PlannedPoints& plan) {
    // Needs a hero: the window opens only with one, and heroShown() dismisses it when there is
    // none. The four amounts go out in the order of their indices.
    GameAction::Action8004(hero()->heroId, plan.addedTo(0), plan.addedTo(1), plan.addedTo(2), plan.addedTo(3))
        .then(this, &PetInfoLayer::spent);
}

void PetInfoLayer::raiseLimit() {
    // Concerns no single hero, so there is no check for one and nothing is reloaded.
    exchange(this, GameAction::Action8029, [] {}, {.anyStatus = true});
}

void PetInfoLayer::Action8002(int heroId, bool fights) {
    GameAction::Action8002(heroId, fights).then(this, [this] { reload(); });
}

void PetInfoLayer::Action8005(int heroId, const std::string& newName) {
    GameAction::Action8005(heroId, newName).then(this, [this](const HeroChanged& result) {
        showResult(result.status != 0, "");
        reload();
    });
}
