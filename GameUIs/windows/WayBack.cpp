#include "GameUIs/windows/WayBack.h"

#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/ViewControl.h"
#include "core/data/CMainSceneInfo.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/findBy.h"

constexpr int ReturningIds[] = {WindowId::GuildMembers, WindowId::Challenge, WindowId::Rewards,
                                WindowId::FairArena};

static void leaveFor(const CPageInfo& row, WindowId::Id from) {
    CPublicData& state = *CPublicData::instance();
    auto* left = dynamic_cast<CCModalLayer*>(ViewControl::instance()->getModelLayer());
    state.setSecondCurInterface(state.getCurInterface());
    make<ModelUI>(row.windowType, row.windowPage, row.interfaceId, row.interfaceId != 0, row.title);
    state.setWindowsID(WindowId::None); // the one that is left may have been on such a way itself
    if (left) left->dimiss();
    // Of other windows the client state doesn't know the place.
    if (dynamic_cast<ModelUI*>(left)) state.setWindowsID(from);
}

void leaveFor(int type, int page, WindowId::Id from) {
    leaveFor({.windowType = type, .windowPage = page}, from);
}

bool jumpToPage(int pageRowId, WindowId::Id from) {
    const CPageInfo* row = findBy(CPageData::instance()->pages, &CPageInfo::pageRowId, pageRowId);
    if (!row) return false;
    USERID = CMainSceneInfo::instance()->userId; // another player may have been looked at before
    const bool isHelp = row->windowType == 2 && row->windowPage == MenuWindow::Help;
    leaveFor(*row, isHelp ? WindowId::None : from); // nobody is led back from the help
    return true;
}

void comeBack() {
    CPublicData& state = *CPublicData::instance();
    if (std::ranges::find(ReturningIds, state.getWindowsID()) != std::end(ReturningIds))
        ModelUI::reopen(state.getSecondCurInterface());
    state.setWindowsID(WindowId::None);
}
