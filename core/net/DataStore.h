#pragma once

#include "core/net/wire.h"

#include <memory>

/** What frees each store that has been in use. */
inline std::vector<void (*)()> dataStoreFreers;
inline void freeAllDataStores() {
    for (const auto free : std::vector(dataStoreFreers)) free();
}

/** Keeps what the last reply of one kind has brought, for every screen that shows it:
 *
 *      struct CStatusData : DataStore<CStatusData> { … };
 *
 *  What `instance` gave is gone after the next reply: fetch it anew in every handler. */
template <class Store>
struct DataStore {
    /** Never null; empty before the first reply. */
    static Store* instance() { return current ? current.get() : forceInstance(); }
    /** Empties the store, for a reply to fill it. */
    static Store* forceInstance() {
        if (!std::exchange(isListed, true)) dataStoreFreers.push_back(freeInstance);
        current = std::make_unique<Store>();
        return current.get();
    }
    static void freeInstance() { current.reset(); }
    /** Empties the store and reads a reply, or a file that holds one, from the start of its payload. */
    static Store* fillFrom(ByteArray& packet) {
        readReply(packet, *forceInstance());
        return instance();
    }

protected:
    static inline std::unique_ptr<Store> current;

private:
    static inline bool isListed = false;
};
