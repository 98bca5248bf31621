/*
 * Lets the player leaf through the escort's routes and choose one. Each turn of the pager calls
 * showRoute, which refills the sheet and notes the route's id; confirm hands on that id and closes
 * the window.
 */
#include "battle/escort/PopDartLayer.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/tables/WorldTables.h"

constexpr const char* Views[] = {"1000002", "1000003", "1000004", "1000005", "1000006"}; // by page
constexpr int ArrowPicture = 60155;

constexpr Size WindowSize{300, 200};
constexpr Point NamePlace{150, 177}, ConfirmPlace{254, 22};
constexpr Rect View{20, 71, 260, 90}, Description{20, 36, 260, 32}, Pager{90, 12, 120, 20};

static const std::vector<ChartDartLineInfo>& routes() { return ChargeDartCfgInfo::instance()->routes; }

bool PopDartLayer::init(int routeId) {
    open(WindowSize, " "); // each route brings its own heading
    sheet = put(this, Node::create(), {});
    const auto* route = findBy(routes(), &ChartDartLineInfo::routeId, routeId);
    // The routes lie in a vector, so the distance from its start is the index; an unknown route
    // gives 0.
    const int index = route ? int(route - routes().data()) : 0;
    // The pager counts from 1 and the routes from 0: index 2 is page 3. Without routes it still
    // gets one page.
    auto* pager = CCPageIndicator::CCPageIndicatorWithConfigure(
        Pager, true, std::max(1, int(routes().size())), index + 1, ArrowPicture);
    pager->onTurn([this](int page) { showRoute(page - 1); });
    addChild(pager);
    put(this, textButton("A_QUEDING", on(this, &PopDartLayer::confirm)), ConfirmPlace);
    showRoute(index);
    return true;
}

void PopDartLayer::showRoute(int index) {
    // With an empty table even index 0 ends here; shownRoute then stays empty and confirm hands
    // back nothing.
    if (index < 0 || index >= std::ssize(routes())) return;
    const ChartDartLineInfo& route = routes()[index];
    shownRoute = route.routeId;
    sheet->removeAllChildren();
    put(sheet.get(), CCLabelExt::create(route.routeName, "Arial", 12), NamePlace)->setColor(TextColor::Gold);
    // A sixth route would show its name and text, but no picture.
    if (index < std::ssize(Views))
        put(sheet.get(), fitInto(getCCSprite(FIT_STR(Views[index], "jpg")), View.size()), View.center());
    auto* text = CScrollTextLabel::CScrollTextLabelWithFrame(Description);
    text->setContent(route.routeText);
    sheet->addChild(text);
}

void PopDartLayer::confirm() {
    if (choose && shownRoute) choose(*shownRoute);
    close();
}
