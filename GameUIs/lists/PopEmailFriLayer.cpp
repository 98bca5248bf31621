/*
 * Fills a small window with rows of friends, a page at a time from the server. `init` builds the
 * grid, opens the window and sends for the first page; each answer arrives in `showFriends`, which
 * has `fillRow` furnish the rows. A tap on a row closes the window and then passes the friend's id
 * and name to the caller's function.
 */
#include "GameUIs/lists/PopEmailFriLayer.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CFriendListData.h"
#include "core/requests/SocialRequests.h"
#include "core/text/CCLocalizedString.h"

constexpr Size WindowSize{280, 220}, RowSize{220, 28};
constexpr GridLayout Rows{
    .first = {140, 167}, .step = RowSize, .columns = 1, .rows = 5, .pager = {80, 14, 120, 20}, .picture = 0};
// 111 is 167 - 2 * 28, the height of the third of the five rows, so the text stands in the middle
// of the list.
constexpr Point NobodyPlace{140, 111};
// On a row.
constexpr Point NamePlace{-90, 0}, LevelPlace{50, 0}, DividerPlace{0, -RowSize.height / 2};
// A name starts at -90 and ends at 40 at the latest, ten short of the level.
constexpr float NameRoom = 130;
constexpr int DividerPicture = 60163;

constexpr int Friends = 0; // not the blacklist

bool PopEmailFriLayer::init(Choose onChoice) {
    choose = std::move(onChoice);
    const auto ask = [this](int size, int page) {
        return GameAction::Action4001(size, page, Friends).then(this, &PopEmailFriLayer::showFriends);
    };
    rows = put(this, make<SlotGrid>(ask, Rows), {});
    nobody = put(this, CCLabelExt::create(CCLocalizedString("T_A_NMYHYXI")), NobodyPlace);
    nobody->setColor(TextColor::Gold);
    // Hidden until an answer has come, since an empty list means nothing before that.
    nobody->setVisible(false);
    open(WindowSize, "M_X_QXZHY");
    rows->reload();
    return true;
}

void PopEmailFriLayer::showFriends(const CFriendListData& page) {
    nobody->setVisible(page.friends.empty());
    rows->show(page.pageCount, page.friends,
               [this](const CFriendDetailData& person, Node* row) { fillRow(person, row); });
}

static Node* addText(Node* row, const std::string& text, Color color, Point place) {
    auto* label = put(row, CCLabelExt::create(text), place);
    label->setAnchor(0, 0.5f);
    label->setColor(color);
    return label;
}

void PopEmailFriLayer::fillRow(const CFriendDetailData& person, Node* row) {
    put(row, getCCSpriteByID(DividerPicture, {RowSize.width, 1}), DividerPlace);
    shrinkToWidth(addText(row, person.name, TextColor::Green, NamePlace), NameRoom);
    addText(row, "LV:" + std::to_string(person.level), TextColor::Gold, LevelPlace);
    // `person` is copied into the function, because the answer it refers to need not last until
    // the tap.
    row->addChild(make<TapArea>(RowSize, [this, person] {
        if (!choose) return;
        close();
        choose(person.userId, person.name);
    }));
}
