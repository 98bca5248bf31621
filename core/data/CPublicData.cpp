/*
 * Tracks visited scenes and the map position, and caches three property files.
 */
#include "core/data/CPublicData.h"

void SceneState::insertNewId() {
    if (scene.current < 0) return;
    // Erasing first keeps ids unique: revisiting 3 turns 5, 3 into 3, 5.
    std::erase(recentScenes, scene.current);
    recentScenes.insert(recentScenes.begin(), scene.current);
    if (recentScenes.size() > 7) recentScenes.pop_back();
}

void SceneState::deleteOtherId() {
    if (scene.current > 0 && !recentScenes.empty()) recentScenes.erase(recentScenes.begin());
    // This bypasses IdWithPast's own assignment, so previous stays and both ids are now equal.
    scene.current = scene.previous;
}

Point SceneState::getWorldPoint() {
    if (CMainSceneInfo::instance()->guideIndex != 0) worldPoint = WorldStart;
    return worldPoint;
}

const PropertyList* CPublicData::readLocalPlist(const char* name) {
    static const std::string known[] = {"SkillCfg.plist", "WeaponRotation.plist", "playerActionCfg.plist"};
    if (!name || std::ranges::find(known, name) == std::end(known)) return nullptr;
    const auto [entry, isNew] = propertyLists.try_emplace(name);
    // A failed read stays cached as an empty optional and isn't retried.
    if (isNew) entry->second = PropertyList::read(name);
    return entry->second ? &*entry->second : nullptr;
}
