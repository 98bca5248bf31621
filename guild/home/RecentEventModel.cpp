/*
 * Keeps a paged log of events for one chosen type. Two numbers carry the state: `type` is what the
 * next request asks for, and `shownType` is what the last answer held. A choice in the menu
 * changes the first at once, and showEvents brings the second into line when the answer arrives.
 */
#include "guild/home/RecentEventModel.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/GuildRequests.h"

constexpr PagedList::Layout Rows{.firstRow = {192, 207}, .pager = {150, 10, 100, 10}};
constexpr Point ChooserPlace{285, 236}, TextPlace{45, 24};
constexpr Size TextBox{360, 0}, RowBox{360, 35};

bool RecentEventModel::init() {
    ModelView::init();
    setContentSize(PageSize);
    // The order matters: the index of a title is the number sent as the type.
    const std::vector<std::string> types = {CCLocalizedString("J_Y_ESYSTEM"),
                                            "收获材料及经验",
                                            "升级建筑",
                                            "升级家园",
                                            "掠夺",
                                            "升级土地",
                                            "休息",
                                            "生产",
                                            "丹药"};
    selectMenu = put(this, CSelectMenu::initCSelectMenu(types), ChooserPlace);
    selectMenu->setDelegate(this);
    const auto ask = [this](int size, int page) {
        return GameAction::Action2902(size, page, type).then(this, &RecentEventModel::showEvents);
    };
    list = put(this, make<PagedList>(ask, Rows), {});
    return true;
}

void RecentEventModel::startGameAction() {
    ModelView::startGameAction();
    list->restart();
}

void RecentEventModel::showEvents(const CFamilySysData& log) {
    shownType = log.type;
    showSupTipLabel(int(log.events.size()));
    list->show(log.pageCount, log.events, [](const HomeEventLine& event, Node* row) {
        Label* text = put(row, CCLabelExt::create(event.text, TextBox), TextPlace);
        text->setAnchor(0, 0.5f);
        // Text that fits the row keeps its size; a long event that wraps higher than 35 is shrunk
        // to the row.
        if (text->contentSize().height > RowBox.height) fitInto(text, RowBox);
    });
}

void RecentEventModel::btnSelected(CSelectMenu*, int index) {
    const int before = std::exchange(type, index);
    // Choosing the type already on show asks for nothing. Before the first answer `shownType` is
    // empty and equals no type, so a choice made then is still sent.
    if (type == shownType) return;
    // If type 0 is on show and 3 is chosen, 3 is requested; on failure both `type` and the menu's
    // title return to 0.
    list->restart().orElse(this, [this, before] { selectMenu->setTitileByIndex(type = before); });
}
