/*
 * Keeps the one table of pages by interface id, which features fill through `addPages` and windows
 * read through `findPage` or `pageMaker`.
 */
#include "GameUIs/windows/PageRegistry.h"

#include "GameUIs/Registry.h"

static Registry<int, PageEntry> registry("page");

void addPages(const std::vector<PageEntry>& pages) {
    for (const PageEntry& page : pages) registry.add(page.interfaceId, page);
}

const PageEntry* findPage(int interfaceId) { return registry.find(interfaceId); }

std::function<ModelView*()> pageMaker(int interfaceId) {
    const PageEntry* entry = findPage(interfaceId);
    return entry ? entry->create : nullptr;
}
