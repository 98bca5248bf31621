/*
 * Opens the windows that show a guild: the usual one with its tabs, or a small one with just the
 * members. The flag `IsOpenGangUI` in the client state links them: `showGangDetail` sets it, and a
 * small window that closes while it is set opens the usual one. Whoever opens another window in
 * its place has to clear the flag first.
 */
#include "guild/hall/GangUIModel.h"

#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/ViewControl.h"
#include "GameUIs/windows/WayBack.h"
#include "core/data/CMainSceneInfo.h"
#include "guild/hall/GangMemberView.h"

constexpr int PageTag = 100;

static int guildWindow() {
    return CMainSceneInfo::instance()->gangId ? MenuWindow::OwnGuild : MenuWindow::AllGuilds;
}

void openGuildWindow() {
    CPublicData::instance()->setIsOpenGangUI(false); // a `GangUIModel` that closes now opens no second one
    make<ModelUI>(2, guildWindow());
}

void leaveGuildFor(int userId) {
    CPublicData& state = *CPublicData::instance();
    // Asked before `leaveFor`, while the guild's window is still the current one.
    const bool isSmallWindow = dynamic_cast<GangUIModel*>(ViewControl::instance()->getModelLayer());
    // Otherwise a small window that closes now would open the guild window as well.
    state.setIsOpenGangUI(false);
    USERID = userId;
    leaveFor(2, MenuWindow::Player, WindowId::GuildMembers);
    if (!isSmallWindow) return;
    // The client state knows no place in this one, so the way leads to the usual window.
    state.setSecondCurInterface({.type = 2, .page = guildWindow()});
    state.setWindowsID(WindowId::GuildMembers);
}

bool GangUIModel::init() {
    initWithTitles({CCLocalizedString("B_P_CYUN")});
    show();
    getTabMenu()->setMenuItemSelected(0, false);
    return true;
}

void GangUIModel::showGangDetail(int gangId) {
    CPublicData::instance()->setIsOpenGangUI(true);
    showMembers(gangId);
}

void GangUIModel::showOwnGang() {
    CPublicData::instance()->setIsOpenGangUI(false);
    showMembers(CMainSceneInfo::instance()->gangId);
}

void GangUIModel::showMembers(int gangId) {
    // The cast relies on `PageTag` being used for no other kind of page.
    auto* page = static_cast<GangMemberView*>(turnTo(PageTag, make<GangMemberView>));
    page->setLookSid(gangId);
    page->startGameAction();
}

void GangUIModel::notifyCCModalLayerDidDimiss(CCModalLayer* layer) {
    ModelUIView::notifyCCModalLayerDidDimiss(layer);
    if (CPublicData::instance()->getIsOpenGangUI()) openGuildWindow();
}
