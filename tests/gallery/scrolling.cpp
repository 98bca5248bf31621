/*
 * Shows four scrolling widgets: a free scroll layer, a table, two item cells and a carousel. The
 * scroll layer and carousel get their contents up front, while the table asks a data source for
 * row heights and cells. Sources and delegates are nodes added to the page, so they live as long
 * as the widgets that call them.
 */
#include "GameUIs/lists/ScrollLayer.h"
#include "SkeletonFramework/UIWrapper/CCScrollLayerExt.h"
#include "SkeletonFramework/UIWrapper/CMTableView.h"
#include "SkeletonFramework/UIWrapper/CellBoxLayer.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TableCellLayer.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "tests/gallery/Gallery.h"

/** A ground that shows where a list ends. */
static void frame(Node* page, const Rect& area) {
    // Ten wider than the area on each side.
    auto* box = DecoratedBox::decoratedBoxWithFile(60271, area.width + 20, area.height + 20);
    box->setPosition(area.center());
    page->addChild(box);
}

static GalleryPage scroll("滚动层", [](Node* page) {
    const Rect area{130, 60, 220, 200};
    frame(page, area);
    auto* view = CCScrollLayerExt::create(area);
    view->setShowsVerticalScrollIndicator(true);
    view->setLockHorizontal(true);
    // Content of 500 in a window of 200 leaves 300 to scroll.
    view->setContentLayerSize({220, 500});
    for (int i = 1; i <= 10; ++i) {
        // Every third line is a button: 3, 6 and 9. The cast gives both branches one type.
        Node* line = i % 3 ? static_cast<Node*>(CCLabelExt::create("第" + std::to_string(i) + "行"))
                           : textButton("按钮" + std::to_string(i), [i] { say("按了" + std::to_string(i)); });
        // Lines are 50 apart, from 25 for the first to 475 for the tenth, which fills the 500
        // exactly.
        line->setPosition(110, 50.f * i - 25);
        view->addToContentLayer(line);
    }
    page->addChild(view);
});

namespace {

/** Rows of different heights, each with a bar that is clipped to what is full of it. */
struct Table : Node, CMTableViewDataSource {
    static Table* create() { return make<Table>(); }
    unsigned numberOfCellsInTableView(CMTableView*) override { return 30; }
    // Even rows are 60 high and odd ones 40, so the thirty rows add up to 1500.
    float cellSizeForTable(CMTableView*, unsigned row) override { return row % 2 ? 40 : 60; }
    CMTableViewCell* tableCellAtIndex(CMTableView* table, unsigned row) override {
        // A cell that has scrolled out may be handed back for another row; there is none at first,
        // so one is made.
        CMTableViewCell* cell = table->dequeueCell();
        if (!cell) cell = CMTableViewCell::create();
        // A reused cell still holds its former row's children, which would lie under the new ones.
        cell->removeAllChildren();
        // Uses the same height that the table is told, so the ground fills its row.
        const Size size{260, cellSizeForTable(table, row)};
        auto* ground = TableCellLayer::TableCellWithFile(size);
        ground->setPosition(Rect({}, size).center());
        ground->setIsCanSelect(true);
        ground->setSelect(row == 28);
        cell->addChild(ground);

        auto* name = CCLabelExt::create("第" + std::to_string(row) + "行");
        name->setPosition(30, size.height / 2);
        cell->addChild(name);
        Node* bar = Node::create();
        bar->setPosition(60, 10);
        // The width grows by 4 a row: row 0 shows no bar and row 29 one of 116.
        bar->setClip(Rect{0, 0, 4.f * row, size.height - 12});
        bar->addChild(ColorLayer::create({200, 60, 30}));
        cell->addChild(bar);
        // Captures the row by value, as the cell keeps no number of its own.
        auto* button = textButton("领取", [row] { say("领取" + std::to_string(row)); });
        button->setPosition(220, size.height / 2);
        cell->addChild(button);
        return cell;
    }
};

} // namespace

static GalleryPage table("表格", [](Node* page) {
    const Rect area{20, 40, 270, 220};
    frame(page, area);
    auto* source = Table::create();
    page->addChild(source);
    auto* table = CMTableView::create(source, area.size());
    table->setPosition(area.origin());
    // Asks the source for its rows, so the source has to be ready by now.
    table->reloadData();
    page->addChild(table);

    _CellBox box;
    box.name.text = "倚天剑";
    box.name.color = {254, 200, 10};
    box.description.text = "精炼";
    box.count = 12;
    float x = 280;
    for (const bool locked : {false, true}) {
        auto* cell = CellBoxLayer::CellBoxWithFile("60106");
        // Moves on before placing, which puts the cells at 355 and 430.
        cell->setPosition(x += 75, 200);
        // The box is shared by both cells; mark and value1 change, while name, description and
        // count carry over.
        box.mark = locked;
        box.value1 = locked ? -1 : 7;
        cell->reloadData(box);
        page->addChild(cell);
    }
});

namespace {

struct Reader : Node, ScrollLayerDelegate {
    static Reader* create() { return make<Reader>(); }
    void scrollLayerScrolledToPageNumber(ScrollLayer*, unsigned page) override {
        // Pages count from 0, so the first card is reported as 1.
        say("第" + std::to_string(page + 1) + "页");
    }
};

} // namespace

static GalleryPage carousel("轮播", [](Node* page) {
    auto* reader = Reader::create();
    page->addChild(reader);
    std::vector<Node*> cards;
    for (const char* name : {"刘备", "关羽", "张飞"}) {
        Node* card = Node::create();
        card->setContentSize({120, 160});
        auto* box = DecoratedBox::decoratedBoxWithFile(60271, 120, 160);
        // Half of 120 by 160, the centre of the card.
        box->setPosition(60, 80);
        card->addChild(box);
        auto* hero = textButton(name, [name] { say(name); });
        hero->setPosition(60, 80);
        card->addChild(hero);
        cards.push_back(card);
    }
    auto* layer = ScrollLayer::nodeWithLayers(cards, 10, {180, 80, 120, 160});
    layer->setDelegate(reader);
    page->addChild(layer);
});
