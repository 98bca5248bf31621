#pragma once

#include "core/net/DataStore.h"

/** A line of news for the player. */
struct CMainSceneMsgInfo {
    std::string text;
    auto wire() { return std::tie(text); }
};

/** One of the role's statuses, as its row in the status table describes it. */
struct CMainStatusInfo {
    int32_t statusId = 0;
    int32_t display = 0; // 1 the count, 2 the time left, others both
    int32_t keptInt = 0;
    int32_t count = 0;
    int32_t seconds = 0;
    auto wire() { return std::tie(statusId, display, keptInt, count, seconds); }
};

struct CMainTaskInfo {
    int32_t questId = 0;
    int32_t questState = 0; // 2 done
    int32_t stepId = 0;
    int32_t progress = 0;
    auto wire() { return std::tie(questId, stepId, questState, progress); }
};

/** A member of the player's team. */
struct CMainTeamInfo {
    std::string name;
    int32_t value1 = 0, value2 = 0, value3 = 0;
    uint8_t value4 = 0;
    auto wire() { return std::tie(name, value1, value2, value3, value4); }
};

/** The player as the main scene shows them: reply 1005. */
struct CMainSceneInfo : DataStore<CMainSceneInfo> {
    int32_t userId = 0;
    int32_t lookFace = 0; // the head's picture is this less 10000
    int32_t figureId = 0; // names the frame animation
    int32_t vipLevel = 0;
    int32_t hp = 0;
    int32_t exp = 0;
    int32_t level = 0;
    std::string roleName;
    int32_t gold = 0;
    int32_t premium = 0; // the currency bought with money
    int32_t keptInt1 = 0, keptInt2 = 0;
    uint8_t keptByte1 = 0;
    int32_t keptInt3 = 0, keptInt4 = 0;
    std::vector<CMainSceneMsgInfo> messages; // on their way to the client state
    std::vector<CMainStatusInfo> statusList;
    uint32_t flags = 0; // what VIP levels and other privileges open
    int32_t expNext = 0;
    int32_t keptInt5 = 0;
    int32_t strength = 0, strengthMax = 0; // stamina
    int32_t unreadMail = 0;
    int32_t guideIndex = 0;                         // the beginners' guide; 0: none
    int32_t rechargeTotal = 0, rechargeNextVip = 0; // -1 at the top level
    uint8_t xiuWeiShown = 0;                        // the player's cultivation is open
    std::string passportId;
    uint8_t keptByte2 = 0;
    int32_t gangId = 0; // 0: no guild
    std::vector<CMainTaskInfo> taskList;
    uint8_t keptByte3 = 0;
    int32_t commerceHelp = 0; // the help window that the own city opens on entry
    std::vector<CMainTeamInfo> teamList;
    int32_t mainSceneId = 0; // the own city
    int32_t vipGiftLevel = 0;
    int32_t nextGuideLevel = 0; // opens the next guided feature, whose name follows
    std::string keptText2;

    auto wire() {
        return std::tie(userId, lookFace, figureId, vipLevel, hp, exp, level, roleName, gold, premium,
                        keptInt1, keptInt2, keptByte1, keptInt3, keptInt4, messages, statusList, flags,
                        expNext, keptInt5, strength, strengthMax, unreadMail, guideIndex, rechargeTotal,
                        rechargeNextVip, xiuWeiShown, passportId, keptByte2, gangId, taskList, keptByte3,
                        commerceHelp, teamList, mainSceneId, vipGiftLevel, nextGuideLevel, keptText2);
    }
};

/** Reads reply 1005. Its messages join those that the client state keeps. */
CMainSceneInfo* readMainScene(ByteArray& packet);

/** Only its messages, of a reply that is out of date: the server sends each just once. */
void keepNews(ByteArray& packet);
