/*
 * Lays out the player's statuses as a row of tappable icons and rebuilds that row from
 * CMainSceneInfo at each update. Every icon looks up its picture and text in the CStatusData
 * table, and a tap hands these to the shared StatusTips.
 */
#include "world/hud/RoleStateView.h"

#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "core/findBy.h"
#include "core/tables/InterfaceTables.h"
#include "world/hud/StatusTips.h"

constexpr size_t MostStatuses = 5;
constexpr Point FirstPlace{54, 70}; // from the screen's upper left, below the header
constexpr float Distance = 25;
constexpr Size TouchArea{Distance, 34};
constexpr int Priority = -127; // behind all other buttons
constexpr Point TipShift{50, -75};
constexpr float TipTime = 3;

bool RoleStateView::init() {
    showStatus();
    return true;
}

void RoleStateView::leave() {
    // The tip hangs on this view's parent, so it would outlast the view if it were not taken away
    // here.
    StatusTips::freeInstance();
    DisplayPiece::leave();
}

void RoleStateView::showStatus() {
    removeAllChildren();
    const std::vector<CMainStatusInfo>& statuses = CMainSceneInfo::instance()->statusList;
    Point place{FirstPlace.x, Director::instance().size().height - FirstPlace.y};
    // Counting the icons and not the entries lets a status that is skipped below give its place to
    // an older one.
    for (auto status = statuses.rbegin(); status != statuses.rend() && children().size() < MostStatuses;
         ++status) {
        const auto* row =
            findBy(CStatusData::instance()->statuses, &CStatusDataDetail::statusId, status->statusId);
        if (!row || !row->statusIconId) continue;
        // All is captured by value, since the status list may have changed by the time of the tap.
        const auto tell = [this, place, status = *status, text = row->statusText] {
            StatusTips* tip = StatusTips::instance();
            // The tip draws its box in its own middle. Taking off half the screen therefore brings
            // the box to the icon, and TipShift moves it right and down from there.
            tip->setPosition(place + TipShift - Rect({}, Director::instance().size()).center());
            tip->topShowDelay(parent(), TipTime, text, status.count, status.seconds, status.display);
        };
        auto* icon = CCButton::buttonWithFiles(tell, row->statusIconId, row->statusIconId, 0, Priority);
        icon->setContentSize(TouchArea);
        icon->setPosition(place);
        addChild(icon);
        place.x += Distance;
    }
}
