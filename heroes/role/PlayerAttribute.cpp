/*
 * Shows the player's own attributes and lets free points be planned before they are spent. reload
 * asks for the role, and reloadUI passes the reply to the sheet, the advice and the plan. The plus
 * and minus buttons change the plan alone and redraw it with showPlan; spend sends it in one
 * request and reloads on success. The windows for titles and for RoleCulture are given reload as
 * their callback, so changes made there come back by the same path.
 */
#include "heroes/role/PlayerAttribute.h"

#include "GameUIs/Page.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/HeroTables.h"
#include "heroes/role/Designation.h"
#include "heroes/role/RoleCulture.h"
#include "heroes/role/records.h"

constexpr Point TitlesPlace{122, 224}, ConfirmPlace{385, 20}, AdvicePlace{175, 33};
constexpr Point PointsPlate{305, 20}, PointsCaption{296, 20}, PointsLeftPlace{335, 20};
constexpr int PointsPlatePicture = 60162, MinusPicture = 60296, PlusPicture = 60297;
constexpr Color PointsColor{0, 255, 255};

// From an attribute's place.
constexpr Point AddedPlace{61, 1}, MinusPlace{-10, 9}, PlusPlace{97, 9};
constexpr Size StepButtonSize{30, 30};
constexpr float AddedWidth = 24;

constexpr int LastAdvisedLevel = 29, AdviceForPlayers = 1;
constexpr int PointsGuide = 6; // as the main scene's data names it
constexpr Rect GuidedArea{160, 15, 270, 110};

bool PlayerAttribute::init() {
    ModelView::init();
    sheet = put(this, make<RoleSheet>(), {});
    put(this, textButton("M_J_CHENHAO", on(this, &PlayerAttribute::setDesignation)), TitlesPlace);
    put(this, getCCSpriteByID(PointsPlatePicture), PointsPlate);
    put(this, CCLabelExt::create(CCLocalizedString("M_J_SYDS")), PointsCaption);
    pointsLeft = put(this, CCLabelExt::create("", "Arial", 10), PointsLeftPlace);
    pointsLeft->setColor(PointsColor);

    pointButtons = put(this, Node::create(), {});
    pointButtons->setVisible(false);
    put(pointButtons, textButton("A_QUEDING", on(this, &PlayerAttribute::spend)), ConfirmPlace);
    // Needs pointButtons to exist already, as the buttons are put into it.
    for (int attribute = 0; attribute < PlannedPoints::Attributes; ++attribute) addPointButtons(attribute);
    return true;
}

void PlayerAttribute::addPointButtons(int attribute) {
    const Point place = RoleSheet::placeOf(attribute);
    // The label goes on the page and not into pointButtons, so it stays in view when the buttons
    // are hidden for want of points.
    added[attribute] = put(this, CCLabelExt::create(""), place + AddedPlace);
    added[attribute]->setAnchor(0, 0);
    for (const bool adds : {false, true}) {
        const auto press = [this, attribute, adds] {
            adds ? plan.add(attribute) : plan.takeBack(attribute);
            showPlan();
        };
        put(pointButtons, CCButton::buttonWithFiles(press, adds ? PlusPicture : MinusPicture),
            place + (adds ? PlusPlace : MinusPlace))
            ->setContentSize(StepButtonSize);
    }
}

void PlayerAttribute::startGameAction() {
    ModelView::startGameAction();
    reload();
}

void PlayerAttribute::endGameAction() {
    ModelView::endGameAction();
    if (BeginnersGuide::getGuideIndex() == PointsGuide)
        BeginnersGuide::removeFlagAndArrow(); // its mark would outlast the window
}

// --- what the server answers

void PlayerAttribute::reload() {
    GameAction::Action1006(CMainSceneInfo::instance()->userId).then(this, &PlayerAttribute::reloadUI);
}

void PlayerAttribute::reloadUI(const CRoleInfoData& role) {
    sheet->show(role);
    showAdvice(role);
    plan.renew(role.freePoints);
    pointButtons->setVisible(role.freePoints > 0);
    showPlan();

    const auto* window = dynamic_cast<CCModalLayer*>(parent());
    // With no points left, the guide's second step marks the close button, which needs a modal
    // window as the parent. The first step marks the points area, and just on the first reply, so
    // that later reloads don't bring the mark back.
    if (role.freePoints == 0 && window && BeginnersGuide::checkGuideIndex(PointsGuide, 2))
        BeginnersGuide::instance()->setRectByNode(window->getCloseButton().get());
    else if (!wasShown && BeginnersGuide::checkGuideIndex(PointsGuide, 1))
        BeginnersGuide::instance()->setRectWithParent(GuidedArea, nullptr, {}, this);
    wasShown = true;
}

void PlayerAttribute::showAdvice(const CRoleInfoData& role) {
    // Comes before the level check, so that the advice also goes when the player passes from level
    // 29 to 30.
    if (advice) advice->removeFromParent();
    if (role.level > LastAdvisedLevel) return;
    for (const auto& [whom, sect, text] : CAddPointCfgInfo::instance()->advice) {
        // The first entry for the player's sect is shown and the rest are ignored.
        if (whom != AdviceForPlayers || sect != role.sect) continue;
        advice = put(this, captioned("R_M_TJJD", text, TextColor::Gold), AdvicePlace);
        return;
    }
}

void PlayerAttribute::showPlan() {
    for (int attribute = 0; attribute < PlannedPoints::Attributes; ++attribute) {
        const int points = plan.addedTo(attribute);
        added[attribute]->setText(strFormat("+%d", points));
        added[attribute]->setColor(points ? TextColor::Green : TextColor::White);
        // Follows setText, because the scale depends on the width of the new text.
        shrinkToWidth(added[attribute].get(), AddedWidth);
    }
    pointsLeft->setText(std::to_string(plan.left()));
}

// --- what the player does

void PlayerAttribute::spend() {
    if (plan.isEmpty()) return;
    BeginnersGuide::removeFlagAndArrow();
    // The request takes the attributes in this order, so each is named here instead of being read
    // in a loop.
    GameAction::Action1007(plan.addedTo(RoleSheet::Strength), plan.addedTo(RoleSheet::Constitution),
                           plan.addedTo(RoleSheet::Intellect), plan.addedTo(RoleSheet::Agility))
        .then(this, [this](const RoleChanged& result) {
            // A refusal keeps the plan, and the player can change it or confirm again.
            if (result.status != 1) return;
            // Doesn't wait for the reload: with 10 points and 4 of them spent, the page shows 6
            // left and +0 everywhere at once, and another press finds an empty plan instead of
            // sending the same points twice.
            plan = PlannedPoints(plan.left());
            showPlan();
            reload();
        });
}

// Designation calls back for its first page too, so opening it already reloads the role once.
void PlayerAttribute::setDesignation() { Designation::open(on(this, &PlayerAttribute::reload)); }

void PlayerAttribute::peiyanCallBack() {
    // Takes away the one from an earlier call, so that two never lie on top of each other.
    removeChildByTag(RoleCulture::Tag);
    addChild(make<RoleCulture>(on(this, &PlayerAttribute::reload)), 0, RoleCulture::Tag);
}
