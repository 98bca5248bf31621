/*
 * Gives battle tests a logged-in player, handmade fight records and direct control of time and
 * touches. A test usually builds a record with sides, changes it, hands it to watch and then steps
 * frames or searches the scene with all. The helpers work on the global Director and singletons,
 * so they act on whatever scene is running at that moment.
 */
#pragma once

#include "GameUIs/areas/MainSceneController.h"
#include "battle/playback/BattleField.h"
#include "battle/playback/FightResult.h"
#include "battle/playback/Overlay.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"

/** A veteran who may skip, before the records that a test writes. */
class BattleTest : public GameTest {
protected:
    static constexpr Point Skip{270, 20}, Speed{210, 20};

    void SetUp() override {
        /* The player belongs to the fixture's sample world; this is only a pointer into it. */
        player = &enter("one");
        sample::tables::load();
    }

    /** Role ids are 1 to 9 on the left and 11 to 19 on the right, by their places; all have 1000 HP. */
    static CFightData sides(int left, int right) {
        CFightData battle = {.status = 1};
        /* Ids between the two sides are passed over: sides(2, 1) counts from 1 to 11 and keeps 1,
           2 and 11. The remainder by 10 gives the place, so 11 stands at place 1. */
        for (int id = 1; id <= 10 + right; ++id)
            if (id <= left || id > 10)
                (id > 10 ? battle.defenders : battle.attackers)
                    .push_back({.roleId = uint8_t(id),
                                .lookId = 20100 + id % 10,
                                .name = "侠客" + std::to_string(id),
                                .portraitId = (id > 10 ? 22000 : 20100) + id % 10,
                                .level = 12,
                                .maxHp = 1000,
                                .hp = 1000,
                                .maxSp = 100,
                                .sp = 100,
                                .place = uint8_t(id % 10)});
        return battle;
    }
    void watch(const CFightData& battle) {
        /* The scene gets a copy, so changing the test's record afterwards has no effect. The loop
           below returns only once the scene id is back at None. */
        HistoryData::instance()->fightList = {std::make_shared<CFightData>(battle)};
        MainSceneController::instance()->replaceMainScene(SceneId::Battle, false);
        while (MainSceneController::instance()->getCurSceneId() != SceneId::None) frames(1);
    }

    static void frames(int count) {
        while (--count >= 0) Director::instance().step();
    }
    /* No frame passes between press and release, so a touch does not disturb a count of frames. */
    static void touch(Point place) {
        Director::instance().touches().began(0, place);
        Director::instance().touches().ended(0, place);
    }
    /* The search goes depth first and stops at a match, so a T inside another T is not found. The
       default root is looked up anew at each call. */
    template <class T>
    static std::vector<T*> all(Node* root = Director::instance().runningScene()) {
        if (auto* wanted = dynamic_cast<T*>(root)) return {wanted};
        std::vector<T*> found;
        for (Node* child : root->children()) std::ranges::copy(all<T>(child), std::back_inserter(found));
        return found;
    }
    static BattleField* field() {
        const auto found = all<BattleField>();
        return found.empty() ? nullptr : found[0];
    }

    sample::Player* player = nullptr;
};
