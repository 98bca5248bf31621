#include "GameUIs/windows/PageRegistry.h"

static std::map<int, PageEntry> entries;

void addPages(const std::vector<PageEntry>& pages) {
    for (const PageEntry& page : pages) entries[page.interfaceId] = page;
}

const PageEntry* findPage(int interfaceId) {
    const auto found = entries.find(interfaceId);
    return found == entries.end() ? nullptr : &found->second;
}
