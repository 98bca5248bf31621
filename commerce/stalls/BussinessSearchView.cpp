/*
 * Builds a column of scroll buttons for each level of choice and one for the results; fill
 * replaces a column's menu as a whole. A choice in the first column refills the second and empties
 * the third, and a choice in the third sets the kind that a search needs. The answer to a search
 * is read into the shared CStallListData, from which the results column is filled, so a view
 * opened later can show it again. Where the street is on screen, the same answer is drawn there
 * too.
 */
#include "commerce/stalls/BussinessSearchView.h"

#include "GameUIs/Page.h"
#include "GameUIs/windows/WayBack.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "commerce/stalls/PersonalBusinessScene.h"
#include "commerce/stalls/PersonalBusinessUIModel.h"
#include "commerce/stalls/StallReplies.h"
#include "core/net/SecondLook.h"
#include "core/requests/CommerceRequests.h"
#include "core/tables/GoodsTables.h"

// In the order of the enum Column, since fill looks up the frame by that value. The headings are
// walked in the same order, so a row moved here without the enum would put a list under the wrong
// heading.
constexpr struct {
    const char* heading;
    Rect frame;
} Columns[] = {
    {"P_S_XZDL", {0, 40, 100, 185}},
    {"P_S_XZXL", {108, 40, 102, 185}},
    {"P_S_XZWP", {212, 40, 102, 185}},
    {"P_S_KJSP", {325, 30, 100, 195}},
};
constexpr float HeadingY = 240, Spacing = 5;
constexpr Point Dividers[] = {{104, 135}, {319, 135}}, SearchPlace{263, 18};
constexpr Size DividerSize{2, 200};
constexpr int HeadingPicture = 60049, DividerPicture = 60188;
constexpr int RowPicture = 60257, ChosenRowPicture = 60161, PlainSignboard = 60291;
constexpr Color SignColor{1, 1, 1};

constexpr size_t MostResults = 8;
constexpr int HighestOwnerShown = 999;

bool BussinessSearchView::init() {
    ModelView::init();
    setContentSize(PageSize);
    for (const auto& [heading, frame] : Columns) {
        const Point place{frame.center().x, HeadingY};
        put(this, getCCSpriteByID(HeadingPicture), place);
        put(this, CCLabelExt::create(CCLocalizedString(heading)), place)->setColor(TextColor::Green);
    }
    for (const Point place : Dividers)
        put(this, DecoratedBox::decoratedBoxWithFile(DividerPicture, DividerSize.width, DividerSize.height),
            place);
    put(this, textButton("TPS_SS", on(this, &BussinessSearchView::searchCallBack)), SearchPlace);
    list(Categories, CBussinessSearchCfgData::instance()->bigs, &CBussinessSearchBig::bigName,
         [this](const CBussinessSearchBig& category) { reloadMenu2(category); });
    // The flag is set by searchCallBack and cleared when a street is built, so results from before
    // the present street are not brought back.
    if (CPublicData::instance()->getIsSearch()) loadBussiness();
    return true;
}

// --- the columns

void BussinessSearchView::fill(Column column, const std::vector<CCScrollButton*>& buttons,
                               std::function<void(int)> chosen) {
    if (menus[column]) menus[column]->removeFromParent();
    const Rect& frame = Columns[column].frame;
    auto* menu =
        CCScrollMenu::CCScrollMenuWithFrame(CCScrollMenu::Vertical, frame, false, CCScrollMenu::FromTop);
    menu->setPadding(Spacing);
    menu->addMenuItems(buttons);
    menu->setContentOffset({frame.width / 2, frame.height}, false); // to its upper end
    // Has to follow addMenuItems, because the height of the content depends on the buttons.
    menu->setShowsVerticalScrollIndicator(menu->getContentLayer()->contentSize().height > frame.height);
    menu->setSelector([chosen](CCScrollButton* button) { chosen(button->tag()); });
    addChild(menu);
    menus[column] = menu;
}

template <class Row, class Chosen>
void BussinessSearchView::list(Column column, const std::vector<Row>& rows, std::string Row::* name,
                               Chosen chosen) {
    std::vector<CCScrollButton*> buttons;
    for (const Row& row : rows) {
        buttons.push_back(CCScrollButton::buttonWithFiles({}, RowPicture, ChosenRowPicture));
        buttons.back()->setTitle(row.*name);
    }
    // The rows are copied into the handler, which runs on a later tap and must not depend on the
    // caller's vector. The buttons were made in the order of the rows, so a button's index is also
    // that of its row.
    fill(column, buttons, [rows, chosen](int index) { chosen(rows[index]); });
}

void BussinessSearchView::reloadMenu2(const CBussinessSearchBig& category) {
    list(SubCategories, category.smalls, &CBussinessSearchSmall::smallName,
         [this](const CBussinessSearchSmall& subCategory) { reloadMenu3(subCategory); });
    // An empty subcategory clears the third column, which would otherwise go on listing items of
    // the former category.
    reloadMenu3({});
}

void BussinessSearchView::reloadMenu3(const CBussinessSearchSmall& subCategory) {
    list(Kinds, subCategory.items, &CBussinessSearchItem::itemName,
         [this](const CBussinessSearchItem& item) { kind = item.itemId; });
}

// --- searching

void BussinessSearchView::searchCallBack() {
    if (!kind) return void(notify(CCLocalizedString("PERSONAL_SEARCH")));
    CPublicData::instance()->setIsSearch(true);
    CStallListData::forceInstance(); // where nobody sells it, only a message comes
    loadBussiness();
    // The handler takes its own copy of the kind, because the player may choose another before the
    // answer comes, and the repeat must ask for the one that was searched for.
    GameAction::Action2705(StreetLayer::PlaceCount, 0, PersonalBusinessScene::ByKind, "", *kind)
        .then(this, [this, kind = *kind](ByteArray& packet) {
            const CStallListData& found = *CStallListData::fillFrom(packet);
            if (auto* street = PersonalBusinessScene::onScreen()) {
                street->initRisdentSprite(found, true);
                // The repeat goes through the street, which asks for the page it shows at that
                // time, whereas the request above is for page 0.
                onSecondLook(street, [=] { street->Action2705(PersonalBusinessScene::ByKind, "", kind); });
            }
            loadBussiness();
        });
}

// The owners are kept beside the buttons, since skipped stalls make a button's index differ from
// the stall's place in the data. With owner ids 5, 1200 and 7, the buttons 0 and 1 stand for the
// owners 5 and 7.
void BussinessSearchView::loadBussiness() {
    std::vector<CCScrollButton*> buttons;
    std::vector<int> owners;
    for (const CStallListDetail& stall : CStallListData::instance()->stalls) {
        if (stall.ownerId > HighestOwnerShown || owners.size() == MostResults) continue;
        const int signboard = hasPicture(stall.pictureId) ? stall.pictureId : PlainSignboard;
        buttons.push_back(CCScrollButton::buttonWithFiles({}, signboard));
        buttons.back()->setTitle(stall.name);
        buttons.back()->setTitleScale(tabTitleScale(stall.name));
        buttons.back()->setTitleColor(SignColor);
        owners.push_back(stall.ownerId);
    }
    fill(Results, buttons, [this, owners](int index) { clickEvent(owners[index]); });
}

// The window id tells PersonalBusinessUIModel to open the search again when the stall's window
// closes. This view itself goes away here, and its successor takes the results from the shared
// list.
void BussinessSearchView::clickEvent(int ownerId) {
    make<PersonalBusinessUIModel>()->showOtherShop(ownerId);
    CPublicData::instance()->setWindowsID(WindowId::StallSearch);
    closeWindow();
}
