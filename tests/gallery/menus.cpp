/*
 * Shows scrolling tab menus and drop-down choosers, with the picked titles reported on the news
 * line. Menus take lambdas as selectors; the choosers share a delegate node instead. The strip and
 * the columns are filled with tabs from one helper.
 */
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "SkeletonFramework/UIWrapper/CSelectMenu.h"
#include "tests/gallery/Gallery.h"

static CCScrollButton* tab(const std::string& title) {
    // The tab gets an empty handler, because the menu's own selector answers the press.
    auto* button = CCScrollButton::buttonWithFiles({}, 60169, 60170);
    button->setTitle(title);
    return button;
}

/** A strip of tabs, one with a list to drop down, and columns that fill from the bottom and from the top. */
static GalleryPage menus("菜单", [](Node* page) {
    auto* strip = CCScrollMenu::CCScrollMenuWithFrame(CCScrollMenu::Horizontal, {20, 280, 280, 30});
    strip->addMenuItems({tab("背包"), tab("装备"), tab("技能"), tab("伙伴")});
    strip->setSelector([strip](CCScrollButton* button) {
        say("选了" + button->getTitle());
        // Entries of the dropped list answer to the list selector below, not to this one.
        if (button->tag() == 1) strip->addItemListView({"武器", "护甲", "饰品", "坐骑", "时装与称号奖励"});
    });
    strip->setListSelector([](CCScrollButton* button) { say("换成" + button->getTitle()); });
    strip->setMenuItemSelected(0, false);
    page->addChild(strip, 2);

    float x = 20;
    for (const auto from : {CCScrollMenu::FromBottom, CCScrollMenu::FromTop}) {
        const Rect frame{x, 60, 80, 120};
        // Has the column's exact frame and is added before it, so it lies behind the tabs and
        // shows where they are cut off.
        auto* ground = ColorLayer::create(Black, 80, frame.size());
        ground->setPosition(frame.origin());
        page->addChild(ground);
        auto* column = CCScrollMenu::CCScrollMenuWithFrame(CCScrollMenu::Vertical, frame, false, from);
        for (int i = 1; i <= 7; ++i) column->addMenuItems({tab(std::to_string(i) + "区")});
        column->setSelector([](CCScrollButton* button) { say("进入" + button->getTitle()); });
        page->addChild(column);
        // Puts the second column at 120, leaving 20 between the two.
        x += 100;
    }
});

struct Listener : Node, CSelectMenuDelegate {
    static Listener* create() { return make<Listener>(); }
    // One listener serves both menus: it ignores the index and asks the sender for its title.
    void btnSelected(CSelectMenu* menu, int) override { say("排序按" + menu->getTitle()); }
};

static GalleryPage chooser("选择框", [](Node* page) {
    auto* listener = Listener::create();
    // Being a child of the page keeps the listener alive as long as the menus that point to it.
    page->addChild(listener);
    float y = 280;
    for (const std::vector<std::string>& choices :
         {std::vector<std::string>{"等级", "战力", "品质"},
          {"全部", "武器", "护甲", "饰品", "坐骑", "时装与称号奖励一览表"}}) {
        auto* menu = CSelectMenu::initCSelectMenu(choices);
        menu->setDelegate(listener);
        menu->setPosition(40, y);
        page->addChild(menu);
        y -= 40;
    }
});
