#pragma once

#include "core/game.h"
#include "core/net/DataStore.h"
#include "core/update/BackgroundDownloads.h"

struct CFightData;

/** What the client learns while the player picks a server and logs in, and a few things that features share
 *  afterwards. It outlasts a log-out; what belongs to a role is emptied by the next login. */
struct HistoryData : DataStore<HistoryData>, BackgroundDownloads {
    /** Pictures of these numbers come from the sheet `name`. */
    struct resouceCfg {
        std::string name;
        int32_t begin = 0, end = 0;
    };
    /** Pictures of these numbers have a stand-in until they are downloaded. */
    struct ReplaceDetail {
        int32_t begin = 0, end = 0;
        std::string replaceID;
    };

    // Which account screen comes after the registration form, and after the others.
    int16_t entryScreen = 0;
    int16_t entryTarget = 0;

    // The server: its place in the list, area, partition and network line (0 telecom, 1 unicom).
    int16_t serverIndex = 0;
    int32_t MQuHao = 0;
    std::string partitionName;
    int32_t partitionId = 0;
    int32_t line = 0;
    bool lanFlag = true; // the local network; otherwise payments go to the test address
    std::string chatServerURL, secondLoginURL;

    // The account.
    std::string account, password;
    bool needCreateRole = false;
    std::string secondToken, refreshToken, thirdToken; // of the login reply; the second one renews the login
    bool platformAccount = false;                      // log in with `account` in place of the phone number
    std::string retailId, udid;

    std::vector<resouceCfg> resourceRanges;
    std::vector<ReplaceDetail> replaceList;

    // A series of battles: how many, their ids, and the records received so far.
    int32_t battleTotal = 0;
    std::vector<std::string> battleIdList;
    std::vector<std::shared_ptr<CFightData>> fightList;
    std::string bossMessage; // to be shown when the boss scene opens

    bool askBeforePaidChat = true;
    std::vector<int32_t> chatChannels; // those ticked
    std::vector<std::string> bagSelection;

    bool textureQuality = true;
    PixelFormat savedPixelFormat = TextureCache::instance().pixelFormat();

    static HistoryData* instance();

    /** Sends the next requests to the central server of a line. */
    void selectLine(int line);
    /** A file of the writable folder; null when it doesn't exist. */
    std::unique_ptr<ByteArray> getByteArrayByBinName(const std::string& name) const;

    /** Role creation registers the passport after a quick login. */
    void setIsQuickLogin(bool quick) { isQuickLogin = quick; }
    bool getIsQuickLogin() const { return isQuickLogin; }

    /** High quality loads pictures with 32 bits a pixel, low quality with 16. */
    static void setDefaultAlphaPixexFormatByQuliaty(bool high);
    void setDefaultAlphaPixelFormat(PixelFormat format);
    void setDefaultAlphaPixelFormatToLast();

    /** The sheet that holds a picture; empty when none does. */
    static std::string getPlistName(int pictureId);
    /** The stand-in for a picture: "60123.png" may become "60100.png". */
    std::string getReplaceName(const std::string& name) const;
    /** What to load for a picture: the downloaded file, the app's own, or a stand-in while there is neither. */
    std::string getFullPathName(const std::string& name);
    std::string H_FIT_STR(const std::string& name, const std::string& extension) const;
    /** Drops the sheets, but for two that are always in use. */
    static void purgeCache();

private:
    void initResouceList();
    void initReplaceList();
    bool isQuickLogin = false;
};
