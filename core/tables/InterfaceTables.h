#pragma once

#include "core/net/DataStore.h"

/** The tables behind the client's own interface: windows, guide, tips, chat and a few settings. */

/** One page that a tabbed window can show. */
struct CPageInfo {
    int32_t pageRowId = 0;
    int32_t windowType = 0, windowPage = 0;
    std::string title;
    int32_t interfaceId = 0; // what the page is called in the registry of pages
    int32_t pageExtra = 0;   // a number handed to the page
    int32_t tabNo = 0;       // from 1; rows with the same number share a tab, in this order:
    int32_t tabOrder = 0;
    int32_t minLevel = 0, minVip = 0;
    auto wire() {
        return std::tie(pageRowId, windowType, windowPage, title, interfaceId, pageExtra, tabNo, tabOrder,
                        minLevel, minVip);
    }
};

/** Table 9042: the pages of all tabbed windows. */
struct CPageData : DataStore<CPageData> {
    std::vector<CPageInfo> pages;
    auto wire() { return std::tie(pages); }
};

struct CButtonCfgDetail {
    int32_t buttonId = 0; // a button, or a building of the own city
    int16_t unlockLevel = 0;
    auto wire() { return std::tie(buttonId, unlockLevel); }
};

/** Table 9041: from which level on the player may use something. */
struct CButtonCfgData : DataStore<CButtonCfgData> {
    std::vector<CButtonCfgDetail> buttons;
    auto wire() { return std::tie(buttons); }
};

/** The id of a guide index, in the tables and for the server, is so much higher. */
constexpr int FirstGuideId = 999;

/** A feature that the beginners' guide explains. */
struct CBeginGuidInfo {
    int32_t guideId = 0; // the guide index + FirstGuideId
    std::string guideName;
    int32_t guideExtra1 = 0; // the level that opens it
    std::string guideText;
    int32_t guideTaskType = 0;     // 3 and 5 are followed on the way, not guided; 5 upgrades a building
    int32_t guideBattleAreaId = 0; // the area of its battles, or the building
    int32_t guideAdventValue = 0;  // the stage there, or the level that the building shall reach
    int32_t guideExtra2 = 0, guideExtra3 = 0;
    std::string guideText2;     // the reward
    int32_t guideExtra4 = 0;    // not 0: it may be skipped
    uint8_t guideStoryType = 0; // 1 to 4: the window that leads to it
    auto wire() {
        return std::tie(guideId, guideName, guideExtra1, guideText, guideTaskType, guideBattleAreaId,
                        guideAdventValue, guideExtra2, guideExtra3, guideText2, guideExtra4, guideStoryType);
    }
};

/** Table 9045 */
struct CBeginGuidData : DataStore<CBeginGuidData> {
    std::vector<CBeginGuidInfo> guides;
    auto wire() { return std::tie(guides); }
};

struct CBeginGuidMessInfo {
    int32_t messageId = 0;
    int32_t messageGuideId = 0;
    int32_t messageStep = 0;
    std::string messageText;
    auto wire() { return std::tie(messageId, messageGuideId, messageStep, messageText); }
};

/** Table 9047: what the guide says at each step. */
struct CBeginGuidMessData : DataStore<CBeginGuidMessData> {
    std::vector<CBeginGuidMessInfo> messages;
    auto wire() { return std::tie(messages); }
};

struct CLoadingInfo {
    int32_t tipId = 0;
    std::string tipTitle;
    int32_t tipKind = 0; // 0: the picture is a large one with a file of its own; 1: any picture
    int32_t tipPicture = 0;
    std::string tipMarkup;
    auto wire() { return std::tie(tipId, tipTitle, tipKind, tipPicture, tipMarkup); }
};

/** Table 9050: what the player reads while the other tables come in. */
struct CLoadingData : DataStore<CLoadingData> {
    std::vector<CLoadingInfo> tips;
    auto wire() { return std::tie(tips); }
};

struct CHelpTipsDetail {
    int32_t helpId = 0;
    std::string helpText;
    auto wire() { return std::tie(helpId, helpText); }
};

/** Table 9013: one of these stands under the picture while a scene loads. */
struct CHelpTipsInfoData : DataStore<CHelpTipsInfoData> {
    std::vector<CHelpTipsDetail> helpTips;
    auto wire() { return std::tie(helpTips); }
};

struct CAllUIInfoDetail {
    int32_t uiTextId = 0; // each window knows its own; an NPC's shop has the NPC's id + 100000
    std::string uiText;
    auto wire() { return std::tie(uiTextId, uiText); }
};

/** Table 9019: help and introductions of windows. */
struct CAllUIInfoData : DataStore<CAllUIInfoData> {
    std::vector<CAllUIInfoDetail> uiTexts;
    auto wire() { return std::tie(uiTexts); }
};

struct CStatusDataDetail {
    int32_t statusId = 0;
    std::string statusName;
    int32_t statusIconId = 0;
    std::string statusText; // shown when the player taps the icon
    auto wire() { return std::tie(statusId, statusName, statusIconId, statusText); }
};

/** Table 9006: the statuses that a role can have. */
struct CStatusData : DataStore<CStatusData> {
    std::vector<CStatusDataDetail> statuses;
    auto wire() { return std::tie(statuses); }
};

/** Table 9010: settings of all kinds, in a single record. */
struct CEmailCfgData : DataStore<CEmailCfgData> {
    std::array<int32_t, 7> mailValues{}; // first the longest theme and the longest text of a mail
    int16_t battleSpeed = 0;             // of a fast battle; 10000 is the normal speed
    int16_t secondSetting = 0;           // the level from which on battles may be skipped
    int16_t huntGodLevel = 0;            // below it the hunt for souls shows its animation to the end
    int32_t lastSetting = 0;
    auto wire() { return std::tie(mailValues, battleSpeed, secondSetting, huntGodLevel, lastSetting); }
};

struct CColorInfoDetail {
    int32_t colourId = 0;
    std::string colourName;
    int32_t colourValue = 0;
    std::string colourRgb; // "255,200,10"
    auto wire() { return std::tie(colourId, colourName, colourValue, colourRgb); }
};

/** Table 9011: the colours of chat channels. */
struct CColorInfoData : DataStore<CColorInfoData> {
    std::vector<CColorInfoDetail> colours;
    auto wire() { return std::tie(colours); }
};

struct CChatCfgDetail {
    int32_t channelId = 0;
    std::string channelName;
    uint8_t channelShown = 0; // the player can choose it
    int32_t channelColourId = 0;
    int32_t price = 0; // of a message; below 1: none
    int32_t channelValue3 = 0;
    auto wire() {
        return std::tie(channelId, channelName, channelShown, channelColourId, price, channelValue3);
    }
};

/** Table 9031 */
struct CChatCfgInfo : DataStore<CChatCfgInfo> {
    std::vector<CChatCfgDetail> channels;
    auto wire() { return std::tie(channels); }
};

struct CSpeakSenstiveInfo {
    std::string word;
    auto wire() { return std::tie(word); }
};

/** Table 9049: words that may not be said in the chat. */
struct CSpeakSenstiveData : DataStore<CSpeakSenstiveData> {
    std::vector<CSpeakSenstiveInfo> words;
    auto wire() { return std::tie(words); }
};
