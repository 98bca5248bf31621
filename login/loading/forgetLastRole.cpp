/*
 * Clears the data of the last role in three stages. First it calls the registered free functions,
 * except those in `Lasting`. `HistoryData` is among the exceptions, so its fields about battles
 * are emptied one by one, and the global values are reset. The choices made in the bag, the chat
 * and the alerts go last, and only when another role enters.
 */
#include "login/loading/forgetLastRole.h"

#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "core/data/HistoryData.h"
#include "core/data/SharedValues.h"
#include "core/update/RVersionData.h"
#include "login/LoginReplies.h"
#include "login/accounts/SavedAccounts.h"
#include "login/servers/ServerLists.h"

/** The stores that belong to the device or the account. */
constexpr void (*Lasting[])() = {
    HistoryData::freeInstance,        RVersionData::freeInstance,    CLoginData::freeInstance,
    CServerAreaList::freeInstance,    CServerInfoList::freeInstance, LoginPsPData::freeInstance,
    PasswordsOfThisRun::freeInstance,
};

/** Says whether the role that enters is the one that has played before. */
static bool isSameRole() {
    static std::tuple<std::string, int, int> last;
    const HistoryData& history = *HistoryData::instance();
    const int id = CLoginData::instance()->chosenRoleId;
    // Each call replaces `last`, so this may be asked only once per loading. Role 12 entering
    // twice in a row on one account and server is the same; with another role in between it isn't.
    // An id of 0 never counts as the same.
    const auto before = std::exchange(last, {history.account, history.MQuHao, id});
    return id != 0 && before == last;
}

void forgetLastRole() {
    BeginnersGuide::freeInstance();
    // The loop walks over a copy, so it holds even if a free function changes the list.
    for (const auto free : std::vector(dataStoreFreers))
        if (std::ranges::count(Lasting, free) == 0) free();

    HistoryData& history = *HistoryData::instance();
    history.battleTotal = 0;
    history.battleIdList.clear();
    history.fightList.clear();
    history.bossMessage.clear();

    USERID = CityLv = FATypeID = RECUITCARD = 0;
    strExtern.clear();

    if (isSameRole()) return; // what it has chosen still holds
    history.bagSelection.clear();
    history.chatChannels.clear();
    history.askBeforePaidChat = true;
    CCAlertLayer::mIsShowSuitShow = CCAlertLayer::mIsShowEvolutionShow = CCAlertLayer::mIsShowRecuitShow =
        false;
}
