/*
 * Shows the player's friends or blacklist, and lets him add, remove, write to or look at people.
 * One class serves both lists: the `Relation` from the constructor gives the server's id and the
 * texts, and decides what else a row offers. Additions and removals go to the server, and the list
 * is loaded again after a success instead of being changed in place. Portraits lie on the page and
 * not in the rows, so `showPeople` has to clear them before it fills the list.
 */
#include "social/relations/RelationView.h"

#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/WayBack.h"
#include "SkeletonFramework/UIWrapper/CommonNumbers.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/SocialRequests.h"

/** What the two lists differ in: their ids for the server, and their texts. */
struct Relation {
    int id;
    const char *add, *addTitle, *nobody, *remove;
};
constexpr int Friends = 0, Blacklist = 1;
constexpr Relation friends{Friends, "M_H_TJHYOU", "M_H_APNTJIA", "T_A_NMYHYXI", "T_A_QDSCHYOU"};
constexpr Relation blacklist{Blacklist, "M_H_TJHMD", "M_H_ANCTJHMD", "T_A_ZSMYHMD", "T_A_QDJWJYCHMD"};

// On the page.
constexpr Point AddPlace{360.5f, 15}, NotePlace{0, 235};
constexpr PagedList::Layout Rows{.firstRow = {192, 210}};
// Portraits lie one higher than the list, or its rows could cover them.
constexpr int NoteZ = 100, RowZ = 100, PortraitZ = 101;
// On a row.
constexpr Point PortraitPlace{47.5f, 22}, NamePlace{77.5f, 22}, LevelPlace{213, 22},
    FriendlinessPlace{77.5f, 6};
// 213 - 77.5 - 5 = 130.5, which keeps a long name 5 short of the level.
constexpr float NameWidth = LevelPlace.x - NamePlace.x - 5;
constexpr Point ButtonPlaces[] = {{297.5f, 18}, {367.5f, 18}};

constexpr Size SlotSize{33, 33}, PortraitSize{30, 30};

constexpr int LongestName = 16; // in bytes
constexpr float ResultTime = 10.5f;

FriendSysLayer::FriendSysLayer() : RelationView(friends) {}
BlackRelationView::BlackRelationView() : RelationView(blacklist) {}

bool RelationView::init() {
    ModelView::init();
    setContentSize(PageSize);
    const auto ask = [this](int size, int page) {
        GameAction::Action4001(size, page, relation.id).then(this, &RelationView::showPeople);
    };
    list = put(this, make<PagedList>(ask, Rows), {}, RowZ);
    put(this, textButton(relation.add, on(this, &RelationView::add)), AddPlace, RowZ);
    if (relation.id == Friends) {
        auto* note = put(this, CCLabelExt::create(CCLocalizedString("T_A_HYJGRTSHI")), NotePlace, NoteZ);
        note->setColor(TextColor::Green);
        note->setAnchor(0, 0);
    }
    return true;
}

// Loads the people at each start, because the lists also change elsewhere: `ReadingView::befriend`
// adds a friend without telling this page.
void RelationView::startGameAction() {
    ModelView::startGameAction();
    list->reload();
}

// --- what the server answers

void RelationView::showPeople(const CFriendListData& people) {
    showSupTipLabel(int(people.friends.size()), CCLocalizedString(relation.nobody));
    // The portraits aren't children of the rows and wouldn't go with them. Clearing has to come
    // before `show`, as `fillRow` adds the new ones.
    removeAllSprite();
    list->show(people.pageCount, people.friends,
               [this](const CFriendDetailData& person, TableCellLayer* row) { fillRow(person, row); });
}

void RelationView::fillRow(const CFriendDetailData& person, TableCellLayer* row) {
    // Without a picture there is neither a slot nor anything to tap for this person.
    if (hasPicture(person.portrait)) {
        put(row, getCCSpriteByID(PictureId::Slot, SlotSize), PortraitPlace);
        // The place on the row is turned into one on the page: for a row at (10, 100) it is (57.5,
        // 122).
        const Point place = row->box().origin() + PortraitPlace;
        // It takes taps, and so it has to lie on the page itself.
        auto* portrait = put(this, getCCSpriteByID(person.portrait, PortraitSize), place, PortraitZ);
        // `position` holds the user id here and not a place; `selectGoods` reads it back from the
        // tapped portrait.
        dragSprites.push_back({.sprite = portrait, .position = person.userId});
    }
    put(row, shrinkToWidth(captioned("M_H_MZDJI", person.name, TextColor::Gold), NameWidth), NamePlace);
    put(row, captioned("M_H_MDEJI", std::to_string(person.level), TextColor::Green), LevelPlace);
    put(row, captioned("M_H_HYDU", std::to_string(person.friendliness), TextColor::Green), FriendlinessPlace);

    // The buttons fill the places from the left. For a friend, writing is at 297.5 and removing at
    // 367.5; on the blacklist, removing moves up to 297.5.
    const Point* place = ButtonPlaces;
    if (relation.id == Friends)
        put(row, textButton("M_H_GZHU", [this, name = person.name] { writeTo(name); }), *place++);
    put(row, textButton("M_X_SCHU", [this, person] { remove(person); }), *place);
}

void RelationView::added(const StatusMessage& result) {
    // A success needs no words, since the list is loaded again. A failure is told only if the
    // server has given a reason.
    if (result.status == 1)
        list->reload();
    else if (result.status == 0 && !result.message.empty())
        notify(result.message);
}

void RelationView::removed(const StatusMessage& result) {
    const bool isDone = result.status != 0;
    // `resultText` stands for friends, for failures and for a success without words. Only a worded
    // success on the blacklist is replaced below.
    std::string text = resultText(isDone, result.message);
    // The server's words for this success are meant for friends.
    if (isDone && relation.id == Blacklist && !result.message.empty()) text = CCLocalizedString("A_SCCGONG");
    TipsWarnLayer::instance()->topShowDelay(nullptr, ResultTime, text);
    // After a failure the list is loaded again too, as it may no longer match what the server has.
    isDone ? list->reloadWithoutOne() : list->reload();
}

// --- what the player does

void RelationView::add() {
    askForText(CCLocalizedString(relation.addTitle), CCLocalizedString("M_H_SRPN"), LongestName,
               on(this, [this](const std::string& name) {
                   // Only the name is known here, so 0 goes in place of the user id.
                   GameAction::Action4002(0, name, relation.id).then(this, &RelationView::added);
               }));
}

void RelationView::remove(const CFriendDetailData& person) {
    // Both lists ask before removing. The id is copied, because the answer to the question comes
    // after this call has returned.
    ask(strFormat(CCLocalizedString(relation.remove), person.name), on(this, [this, userId = person.userId] {
            GameAction::Action4003(userId, relation.id).then(this, &RelationView::removed);
        }));
}

void RelationView::writeTo(const std::string& name) {
    // Has to be set before the window is made: the writing page takes the recipient's name from
    // there when it starts.
    strExtern = name;
    make<ModelUI>(2, MenuWindow::Letter);
    closeWindow();
}

/** The player has tapped a portrait. */
void RelationView::selectGoods() {
    // Read before a window closes, since the portrait belongs to this page.
    const int userId = selectedSprite()->position;
    if (relation.id == Blacklist) {
        closeWindow();
        return openWindow("player", userId);
    }
    CPublicData::instance()->setWindowsID(WindowId::Friends);
    // The new window isn't told in its arguments whom it is about. The id goes through this shared
    // variable and so has to be set first.
    USERID = userId;
    make<ModelUI>(2, MenuWindow::Player);
    closeWindow();
}
