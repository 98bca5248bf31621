/*
 * Shows consignments page by page under two material filters and buys the one the player has
 * touched. The list gets its pages through `ask`, and each answer goes to `showConsignments`,
 * which keeps it in `shown` and fills the rows. `chosen` is an index into `shown.consignments`, so
 * it is dropped whenever `shown` changes. A new filter restarts the list, and a purchase reloads
 * it.
 */
#include "guild/home/BarterPanel.h"

#include "GameUIs/Page.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/GuildRequests.h"
#include "guild/home/materials.h"

constexpr Point OfferedFilterPlace{117, 235}, AskedFilterPlace{275, 235}, HintPlace{117, 208};
constexpr Point NothingPlace{265, 120}, BuyPlace{390, 10};
constexpr float FilterWidth = 90;
constexpr PagedList::Layout Rows{
    .firstRow = {252, 182}, .rowSize = {270, 29}, .pageSize = 6, .pager = {225, 0, 100, 10}};
constexpr int HighlightPicture = 60239;
constexpr Size HighlightSize{310, 24};
constexpr Point HighlightShift{15, 3};

// On a row.
namespace {
// `x` is the left edge, as `fillRow` anchors its labels there, and text beyond `width` is shrunk.
// `Offered` starts at 72 and may take 56, so it ends at 128, where its amount begins.
struct Column {
    float x, width;
    Color color;
};
} // namespace
constexpr Color MaterialColor{100, 254, 10};
constexpr Column Seller{0, 66, TextColor::Gold}, Offered{72, 56, MaterialColor},
    OfferedAmount{128, 36, TextColor::White}, For{172, 20, TextColor::Gold}, Asked{200, 56, MaterialColor},
    AskedAmount{256, 36, TextColor::White};
constexpr float TextY = 17;

static void fillRow(const MaterialSaleDetail& consignment, Node* row) {
    const auto write = [row](const Column& column, const std::string& text) {
        Label* label = put(row, shrinkToWidth(CCLabelExt::create(text), column.width), {column.x, TextY});
        label->setAnchor(0, 0.5f);
        label->setColor(column.color);
    };
    write(Seller, consignment.seller);
    write(Offered, materialName(consignment.offered));
    write(OfferedAmount, std::to_string(consignment.offeredAmount));
    write(For, CCLocalizedString("MATERIAL_FOR"));
    write(Asked, materialName(consignment.asked));
    write(AskedAmount, std::to_string(consignment.askedAmount));
}

bool BarterPanel::init() {
    std::vector<std::string> filters = materialNames();
    // This entry takes index 0 and stands for any material. It moves the names up by one, so that
    // the first material has index 1, which is its number in the requests.
    filters.insert(filters.begin(), CCLocalizedString("J_Y_QBCL"));
    offeredChooser =
        addChooser(this, addFormBox(this, "J_Y_JSGL", OfferedFilterPlace, FilterWidth), filters, this);
    // This chooser is not kept, because `btnSelected` takes whatever is not `offeredChooser` for
    // it.
    addChooser(this, addFormBox(this, "J_Y_THGL", AskedFilterPlace, FilterWidth), filters, this);
    Label* hint = put(this, CCLabelExt::create(CCLocalizedString("J_Y_CLJSTIPS")), HintPlace);
    hint->setAnchor(0, 0.5f);
    hint->setColor(TextColor::Gold);

    nothing = put(this, CCLabelExt::create(CCLocalizedString("T_A_MYSJU")), NothingPlace);
    highlight = put(this, getCCSpriteByID(HighlightPicture, HighlightSize), {});
    // The filters are read at each call, so the same list serves after they have changed.
    const auto ask = [this](int size, int page) {
        return GameAction::Action2914(askedFilter, offeredFilter, size, page)
            .then(this, &BarterPanel::showConsignments);
    };
    list = put(this, make<PagedList>(ask, Rows), {});
    put(this, textButton("M_S_GOUMAI", on(this, &BarterPanel::buy)), BuyPlace);
    removeRows();
    return true;
}

void BarterPanel::removeRows() {
    // Only the rows go. The page count is handed on, so the pager keeps its range.
    showConsignments({.pageCount = shown.pageCount});
    // The empty page has just made this visible, but the rows were cleared here and the server has
    // not said that there are none.
    nothing->setVisible(false);
}

// --- what the server answers

void BarterPanel::showConsignments(const MaterialSaleData& page) {
    shown = page;
    // The old index would mean another consignment on the new page.
    chooseNone();
    nothing->setVisible(shown.consignments.empty());
    list->show(shown.pageCount, shown.consignments, fillRow);
}

// --- what the player does

void BarterPanel::btnSelected(CSelectMenu* chooser, int index) {
    int& filter = chooser == offeredChooser.get() ? offeredFilter : askedFilter;
    const int before = std::exchange(filter, index ? index : AnyMaterial);
    // If the request fails, the rows on show still belong to the old filter, so both the filter
    // and the chooser's title go back to it. `AnyMaterial` is index 0 in the menu, and the other
    // values are their own index.
    list->restart().orElse(this, [&filter, before, chooser] {
        filter = before;
        chooser->setTitileByIndex(before == AnyMaterial ? 0 : before);
    });
}

void BarterPanel::chooseAt(Point place) {
    // A touch beside all rows therefore leaves nothing chosen.
    chooseNone();
    for (size_t row = 0; list->cellAt(row); ++row)
        if (list->cellAt(row)->box().contains(place)) chooseRow(row);
}

void BarterPanel::chooseRow(std::optional<size_t> row) {
    chosen = row;
    highlight->setVisible(row.has_value());
    if (row) highlight->setPosition(list->cellAt(*row)->position() + HighlightShift);
}

void BarterPanel::buy() {
    if (!chosen) return CCAlertLayer::showTips(CCLocalizedString("CHOOSE_OFFER"));
    // The id is copied, so each phase of the exchange means the same consignment even if another
    // page has come meanwhile.
    const auto request = [id = shown.consignments[*chosen].id](int phase) {
        return GameAction::Action2915(id, phase);
    };
    exchange(this, request, &BarterPanel::reload);
}
