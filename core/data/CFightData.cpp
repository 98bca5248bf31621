/*
 * Keeps the current battle in one shared slot, and puts an empty battle there when a reader finds
 * none.
 */
#include "core/data/CFightData.h"

#include "core/net/DataStore.h"

namespace {
/** Shares the battle with the series that it belongs to. */
struct Current : DataStore<Current> {
    std::shared_ptr<CFightData> battle;
};
} // namespace

CFightData* CFightData::instance() {
    const auto& battle = Current::instance()->battle;
    // forceInstance fills the slot before it calls back, so this mutual recursion ends after one
    // round.
    return battle ? battle.get() : forceInstance();
}

void CFightData::setInstance(std::shared_ptr<CFightData> battle) {
    Current::instance()->battle = std::move(battle);
}

CFightData* CFightData::forceInstance() {
    setInstance(std::make_shared<CFightData>());
    return instance();
}

void CFightData::freeInstance() { Current::freeInstance(); }
