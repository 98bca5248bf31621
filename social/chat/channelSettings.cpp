/*
 * Fills a box with a switch for each channel that can be shown, in two columns that scroll if
 * needed. The player's choice stays as it was until the box's handler passes the ticked ids to
 * listenTo.
 */
#include "social/chat/channelSettings.h"

#include "GameUIs/messages/CCAlertLayer.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/HistoryData.h"
#include "core/text/CCLocalizedString.h"
#include "social/chat/channels.h"

constexpr Rect Sight{0, 40, 300, 120};
constexpr float Columns[] = {20, 150}, RowHeight = 30;
constexpr int RowsInSight = 4;

void channelConfigLayer(Trackable* owner) {
    auto* box = CCAlertLayer::alert();
    box->setAlertLayer(CCLocalizedString("L_C_CHANELGLV"), "");
    box->initSureBtnAndCanBtn();
    box->closeWith(owner);

    const std::vector<CChatCfgDetail> channels = shownChannels();
    // Half the channels, rounded up, but at least the four rows in sight. Ten channels make five
    // rows, 150 points high in a sight of 120, and scroll; five make four rows, with the fifth
    // channel on top of the second column.
    const int count = int(channels.size()), rows = std::max(RowsInSight, (count + 1) / 2);
    auto* list = put(box->getModalLayer(), ScrollView::create(Sight.size()), Sight.origin(), 1);
    list->setBounces(rows > RowsInSight);
    list->container()->setContentSize({Sight.width, rows * RowHeight});
    list->setOffset({0, list->leastOffset().y});

    std::vector<Ref<CSwitchButton>> switches;
    for (int i = 0; i < count; ++i) {
        const int id = channels[i].channelId;
        // Columns fill downwards, while y counts from the bottom, so row 0 gets the greatest y.
        const Point place{Columns[i / rows], (rows - 1 - i % rows) * RowHeight};
        auto* added =
            put(list->container(), CSwitchButton::initSwitchButton(channels[i].channelName), place, 0, id);
        added->setIsSelect(std::ranges::count(HistoryData::instance()->chatChannels, id) > 0);
        switches.push_back(added);
    }
    // The handler holds its own references to the switches and reads each channel's id back from
    // the tag.
    box->setHandler([switches] {
        std::vector<int32_t> ticked;
        for (const Ref<CSwitchButton>& each : switches)
            if (each->getIsSelect()) ticked.push_back(each->tag());
        listenTo(std::move(ticked));
    });
}
