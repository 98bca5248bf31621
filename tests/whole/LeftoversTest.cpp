#include "GameUIs/areas/MainSceneController.h"
#include "core/GameApplication.h"
#include "core/Platform.h"
#include "core/data/CFriendListData.h"
#include "core/data/CPublicData.h"
#include "core/data/HistoryData.h"
#include "host/Screen.h"
#include "tests/CleanSlate.h"
#include "tests/whole/QuickGame.h"

extern "C" size_t __sanitizer_get_current_allocated_bytes();

/** What stays behind when the player has been everywhere. */
class Leftovers : public QuickGame {
protected:
    void returnToCity() {
        jumpToCity();
        settle();
    }

    /** A battle is watched to its result. */
    void goEverywhere(const std::function<void(const Destination&)>& whenOpened = [](auto&) {}) {
        for (const Destination& destination : destinations()) {
            if (isOutsideTheGame(destination)) continue;
            const Weak<ModelLayer> city = area();
            destination.open();
            whenOpened(destination);
            settle();
            keepPictures();
            if (CPublicData::instance()->getIsInBattle()) pass(120);
            if (!area()) return ADD_FAILURE() << destination.name << " has left the game.";
            city == area() ? closeWindows() : returnToCity();
        }
    }

    /** What a role can read everywhere: while the answers are still on their way, and afterwards. */
    std::map<std::string, std::string> readEverywhere() {
        std::map<std::string, std::string> texts;
        const auto read = [&](const std::string& where) {
            for (const ScreenText& shown : textsOnScreen()) texts[where] += shown.text + " | ";
        };
        read("city");
        goEverywhere([&](const Destination& destination) {
            read(destination.name + ", waiting");
            settle();
            read(destination.name);
        });
        return texts;
    }
};

TEST_F(Leftovers, TenToursTakeNoMoreMemoryThanTwo) {
    veteran();
    start("one");
    ASSERT_NO_FATAL_FAILURE(enterCity());
    std::array<size_t, 11> bytes{}; // after each tour
    for (int tour = 1; tour <= 10; ++tour) {
        goEverywhere();
        const bool isMeasured = tour == 2 || tour >= 9;
        if (isMeasured) keptPictures.clear();
        renewWorld(); // the server lives in this process too, and keeps every battle
        veteran();
        sample::enter("one");
        returnToCity();
        pass(10);
        if (isMeasured) bytes.at(tour) = __sanitizer_get_current_allocated_bytes();
    }
    // Now and then the city just has something on show, such as a shout; what has leaked is there each time.
    EXPECT_LE(std::min(bytes[9], bytes[10]), bytes[2]) << testing::PrintToString(bytes);
}

TEST_F(Leftovers, TheNextRoleReadsWhatItWouldInAFreshGame) {
    const auto worldWithSecondRole = [] {
        renewWorld();
        veteran();
        sample::Player& second = sample::rolesOf("second").front();
        sample::create(second, "后来者", 103);
        second.main.level = veteran().main.level; // so that no page is locked
    };
    worldWithSecondRole();
    start("one");
    ASSERT_NO_FATAL_FAILURE(enterCity());
    const auto first = readEverywhere();
    // What no page shows until the player presses something.
    CFriendListData::instance()->friends.resize(1);
    HistoryData::instance()->askBeforePaidChat = false;
    CCAlertLayer::mIsShowRecuitShow = true;

    GameApplication::getGameApplication().reLogin();
    worldWithSecondRole(); // what the first has done to the world isn't the client's doing
    platformAnswers.account = "second";
    ASSERT_NO_FATAL_FAILURE(enterCity());
    EXPECT_TRUE(CFriendListData::instance()->friends.empty());
    EXPECT_TRUE(HistoryData::instance()->askBeforePaidChat);
    EXPECT_FALSE(CCAlertLayer::mIsShowRecuitShow);
    const auto afterFirst = readEverywhere();

    end();
    keptPictures.clear();
    wipeSlate();
    const AssetFolders again{std::filesystem::absolute("assets"), ArtFolder + "/iphone"};
    const TempFolder unused;
    Files::instance().setWritableFolder(unused.path);
    worldWithSecondRole();
    start("second");
    ASSERT_NO_FATAL_FAILURE(enterCity());
    auto fresh = readEverywhere();

    ASSERT_NE(fresh, first);
    for (const auto& [where, texts] : afterFirst) EXPECT_EQ(texts, fresh[where]) << where;
    EXPECT_EQ(afterFirst.size(), fresh.size());
}
