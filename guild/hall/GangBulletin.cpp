/*
 * Shows the guild's events in pages, with a menu for their kind. The list asks through the
 * function given in `init`, and `showEvents` hands it the answer to draw with `fillRow`. Since the
 * question reads `kind` when it is sent, `btnSelected` must set it before restarting the list.
 */
#include "guild/hall/GangBulletin.h"

#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/data/CMainSceneInfo.h"
#include "core/requests/GuildRequests.h"

/** In the order of `GuildLog::Kind`. */
constexpr const char* KindKeys[] = {"J_Y_ESYSTEM", "B_P_JX", "M_S_SHANGD", "B_P_ZWBG"};

// On the page.
constexpr Point ChooserPlace{290, 240};
constexpr PagedList::Layout Rows{
    .firstRow = {212.5f, 219}, .rowSize = {385, 35}, .pageSize = 6, .pager = {152.5f, 3, 120, 20}};
// On a row.
constexpr int RulePicture = 60163;
constexpr Size RuleSize{400, 2};
constexpr Rect TextArea{108, 2, 270, 33};
constexpr float TimeRoom = 100;

/** The time stands level with the text's first line. */
static void fillRow(const CGangEventDetail& event, Node* row) {
    auto* text = CCLabelExt::create(event.text, Size{TextArea.width, 0});
    // The text wraps at 270 and may grow to any height; only when it is taller than 33 is it
    // shrunk.
    if (text->contentSize().height > TextArea.height) fitInto(text, {TextArea.width, TextArea.height});
    text->setAnchor(0, 0.5f);
    put(row, text, {TextArea.x, TextArea.center().y});

    auto* time = shrinkToWidth(CCLabelExt::create(event.time), TimeRoom);
    time->setColor(TextColor::Gold);
    time->setAnchor(0, 1);
    // Reads the text's box, so the text must have been shrunk, anchored and placed before.
    put(row, time, {0, text->box().top()});
    put(row, getCCSpriteByID(RulePicture, RuleSize), {Rows.rowSize.width / 2, 1});
}

bool GangBulletin::init() {
    ModelView::init();
    setContentSize(PageSize);
    // The guild's id is fixed here, while `kind` is read anew through `this` for each page.
    const auto ask = [this, gangId = CMainSceneInfo::instance()->gangId](int size, int page) {
        return GameAction::Action2809(gangId, kind, size, page).then(this, &GangBulletin::showEvents);
    };
    list = put(this, make<BareList>(ask, Rows), {});

    std::vector<std::string> kinds;
    for (const char* key : KindKeys) kinds.push_back(CCLocalizedString(key));
    selectMenu = put(this, CSelectMenu::initCSelectMenu(kinds), ChooserPlace);
    selectMenu->setDelegate(this);
    return true;
}

void GangBulletin::startGameAction() {
    ModelView::startGameAction();
    list->reload();
}

void GangBulletin::showEvents(const CGangEventData& page) {
    showSupTipLabel(int(page.events.size()));
    list->show(page.pageCount, page.events, fillRow);
}

void GangBulletin::btnSelected(CSelectMenu*, int index) {
    // If the restart fails, kind and title go back together: after a failed change from 0 to 2
    // both are 0 again, matching the rows still shown.
    const int before = std::exchange(kind, index);
    list->restart().orElse(this, [this, before] { selectMenu->setTitileByIndex(kind = before); });
}
