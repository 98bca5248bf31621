#pragma once

#include "core/DataStore.h"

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
