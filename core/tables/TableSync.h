#pragma once

#include "core/net/CmdHandleDelegate.h"

struct ConfigTable;

/** Hears how far the tables are. The loading screen draws it. */
class TableSyncListener {
public:
    virtual ~TableSyncListener() = default;
    /** What is loaded now, for the text "S_DYCTS". */
    virtual void showStatus(const std::string& text) = 0;
    virtual void stepDone() = 0;
    /** The server has sent what the sync was waiting for. */
    virtual void answerCame() {}
    /** There is something to read for the player: `CLoadingData`. Comes before all other tables. */
    virtual void tipsLoaded() = 0;
    virtual void tablesLoaded() = 0;
};

/** Brings the configuration tables up to date after a login, one after the other: each from its file, or from
 * the server when that has a newer one. It belongs to the loading screen and ends with it. */
class TableSync : public CmdHandleDelegate {
public:
    explicit TableSync(TableSyncListener& listener) : listener(listener) {}

    void start();
    /** Notes what this client has now. Until then a login that breaks off changes nothing: the next one
     * fetches the same tables again. */
    void saveToLocalBinData();

    void cmdHandle(ByteArray* packet) override;

private:
    bool isNeedUpdate(int tableId, int version) const;
    void compareVersionType();
    void load(const ConfigTable& next, bool fromServer);
    void request();
    void readSoon();
    void readLocalBinData();
    bool read(ByteArray& packet);
    void goOn(bool isWhole, bool fromServer);
    void step(const std::string& status);
    std::string fileName() const;

    TableSyncListener& listener;
    int awaited = 0; // the one reply that moves the sync on
    size_t tableCursor = 0;
    bool tipsRead = false;
    const ConfigTable* table = nullptr;
    int page = 1;
    std::string lastPage; // its bytes
};
