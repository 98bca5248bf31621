/*
 * Shows another player's attributes and offers two ways to contact them. Every start takes the id
 * from CLookUserInfo and asks for the role; the reply fills the sheet and the name. Until a name
 * has come, both buttons do nothing.
 */
#include "heroes/role/ObedAttribute.h"

#include "GameUIs/Page.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/WayBack.h"
#include "core/data/CLookUserInfo.h"
#include "core/requests/HeroRequests.h"
#include "core/requests/SocialRequests.h"

constexpr Point FriendPlace{320, 20}, LetterPlace{385, 20};
constexpr int AsFriend = 0;

bool ObedAttribute::init() {
    ModelView::init();
    sheet = put(this, make<RoleSheet>(), {});
    put(this, textButton("加为好友", on(this, &ObedAttribute::befriend)), FriendPlace);
    put(this, textButton("写信", on(this, &ObedAttribute::write)), LetterPlace);
    return true;
}

void ObedAttribute::startGameAction() {
    ModelView::startGameAction();
    userId = CLookUserInfo::instance()->userId;
    GameAction::Action1006(userId).then(this, [this](const CRoleInfoData& role) {
        // The page may have been restarted for someone else while the request was out, and a late
        // reply must not show the former player.
        if (role.userId != userId) return;
        name = role.name;
        sheet->show(role);
    });
}

void ObedAttribute::befriend() {
    if (name.empty()) return;
    GameAction::Action4002(userId, "", AsFriend).then(this, [](const StatusMessage& result) {
        notify(result.message);
    });
}

void ObedAttribute::write() {
    if (name.empty()) return;
    // Set before leaving, so that the name is in place when the letter window opens.
    strExtern = name;
    leaveFor(2, MenuWindow::Letter, WindowId::None);
}
