/*
 * Decides what a tapped piece of a chat line does. `follow` tells names from links: a link sends a
 * request and its reply opens a popup or the team window, while a name opens a menu whose entries
 * act on the user remembered at the tap. Replies may come after the view has closed, so each
 * handler checks `isShown` before it shows anything.
 */
#include "social/chat/ChatLinks.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPetLookInfo.h"
#include "core/requests/BattleRequests.h"
#include "core/requests/HeroRequests.h"
#include "core/requests/ItemRequests.h"
#include "core/requests/SocialRequests.h"
#include "core/tables/SceneType.h"
#include "core/tables/WorldTables.h"
#include "social/chat/chatText.h"

// In the order of the texts below: the menu is filled from those, and reports a choice by its
// index.
enum NameEntry { Look, Befriend, Copy, Shun };
constexpr const char* NameEntries[] = {"L_C_CKZLIAO", "L_C_JWHYOU", "L_C_FZNRONG", "S_HMD"};

constexpr Point PopupPlace{125, 15}; // on the screen: on the strip it would lie under parts of the display
constexpr int Friends = 0, Blacklist = 1;
constexpr int TeamRoom = 1;

bool ChatLinks::init(bool asList, std::function<void(const std::string&)> copy) {
    goodsAsList = asList;
    copyName = std::move(copy);
    nameMenu = CSelectMenu::initCSelectMenu({});
    for (const char* key : NameEntries) nameMenu->addMenuBtn(CCLocalizedString(key));
    nameMenu->setDelegate(this);
    return true;
}

void ChatLinks::follow(const _CSringHTML& cell, int authorId) {
    // Tag 0 is plain text. Otherwise underlined text is a link, and text without a line is a name
    // with the user's id as its tag.
    if (cell.tag == 0) return;
    if (!cell.underline) return openNameMenu(cell);
    const std::string& payload = cell.payload;
    // Gives 0 if the payload is no number, which does no harm for a team: its number is in the
    // tag.
    const int id = std::atoi(payload.c_str());
    // A team's tag holds its number, where the other links have their type. Asked later, a team
    // could be taken for a hero or an item.
    if (payload == TeamPayload) // first: there are teams 1 and 2
        GameAction::Action8704(cell.tag).then(this, &ChatLinks::joinedTeam);
    else if (cell.tag == HeroLink)
        showHero(id, authorId);
    else if (cell.tag == ItemLink)
        showItem(id, authorId);
}

// --- links

void ChatLinks::showHero(int heroId, int ownerId) {
    GameAction::Action8025(heroId, ownerId).then(this, [this](const CPetLookInfo& hero) {
        if (isShown()) showHeroPopup(hero, {.at = PopupPlace});
    });
}

void ChatLinks::showItem(int itemId, int ownerId) {
    GameAction::Action2011(itemId, ownerId, 0, 0, 0).then(this, [this](const CGoodsDetailInfo& detail) {
        using As = PopupOptions::As;
        // Every kind but `Item` is shown in the manner of equipment.
        const As as = detail.kind == GoodsKind::Item ? As::item : As::equipment;
        if (isShown()) showGoodsPopup(detail, {.at = PopupPlace, .list = goodsAsList, .as = as});
    });
}

/** Teams meet on the world map and in the cities. */
static bool canOpenTeamRoom() {
    // A scene that isn't in the table counts as no city, and a battle rules the room out wherever
    // it takes place.
    const CPublicData& state = *CPublicData::instance();
    if (state.getIsInBattle()) return false;
    const auto isThisCity = [&](const CSmallSceneDetail& scene) {
        return scene.sceneId == state.getCurId() &&
               (scene.sceneType == SceneType::HeroCity || scene.sceneType == SceneType::City);
    };
    return state.getCurId() == SceneId::WorldMap ||
           std::ranges::any_of(CSmallSceneData::instance()->scenes, isThisCity);
}

void ChatLinks::joinedTeam(const StatusMessage& result) {
    if (!isShown()) return;
    // Where the room can't open, joining has still succeeded, and the player gets the success
    // message instead.
    if (result.status == 1 && canOpenTeamRoom()) return openWindow("team", TeamRoom);
    notify(resultText(result.status == 1, result.message));
}

// --- names

void ChatLinks::openNameMenu(const _CSringHTML& cell) {
    // Copied, because the choice comes later, when new messages may have replaced the line.
    userId = cell.tag;
    name = cell.payload;
    nameMenu->setTitle(name);
    nameMenu->btnEvent();
}

void ChatLinks::btnSelected(CSelectMenu*, int entry) {
    switch (entry) {
    case Look:
        USERID = userId;
        make<ModelUI>(2, MenuWindow::Player);
        return;
    case Befriend:
        return addTo(Friends);
    case Copy:
        return copyName(asPlainText(name));
    case Shun:
        return addTo(Blacklist);
    }
}

void ChatLinks::addTo(int relation) {
    GameAction::Action4002(userId, "", relation).then(this, [this](const StatusMessage& result) {
        // Here any status but 0 is a success, while joining a team needs exactly 1.
        if (isShown()) notify(resultText(result.status != 0, result.message));
    });
}
