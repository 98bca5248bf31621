/*
 * Runs the whole host as a program would be run, with options and a script file, and judges it by
 * its exit code, its error output and what the board has noted. play() writes the script and calls
 * run(), which calls runHost() with the functions of a HostedGame standing in for the game. The
 * code is 0 if the script went through, 1 if a step failed and 2 if the host couldn't start. The
 * board's notes and platformAnswers are shared by the whole process, so they have to be cleared or
 * copied between runs.
 */
#include "host/Host.h"

#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/Platform.h"
#include "core/game.h"
#include "engine/Label.h"
#include "engine/TextInput.h"
#include "tests/TempFolder.h"
#include "tests/window/Board.h"

#include <SDL.h>
#include <chrono>
#include <fstream>

namespace {

void addLabel(Node* parent, const std::string& text, Point place, int tag = Node::NoTag) {
    Label* label = Label::create(text);
    label->setPosition(place);
    parent->addChild(label, 0, tag);
}

/** A field that opens the keyboard when it is tapped. */
class Field : public TextField {
public:
    static Field* create(const std::string& placeholder) { return make<Field>(placeholder); }
    bool init(const std::string& placeholder) {
        setTouchEnabled(true);
        return TextField::init(placeholder, {100, 20}, Align::left, "Arial", 12);
    }
    // A touch beside the field is passed on without touching the keyboard, as && stops there. A
    // hit counts only if the keyboard could be had.
    bool touchBegan(const Touch& touch) override { return isTouchedAt(touch.position) && attach(); }
};

/** "确定" can be read twice, the upper one nearer to the player; three more are out of sight. */
void openBoard(const Options&) {
    Scene* scene = Scene::create();
    Board* board = Board::create();
    scene->addChild(board);
    addLabel(board, "确定", {100, 200}, 7);
    addLabel(board, "确定", {100, 50});
    // Both labels read the same, so the order of drawing decides which one a tap without a number
    // means.
    board->childByTag(7)->setZ(1);

    // One label above the screen, one outside its parent's clipping rectangle and one under an
    // invisible parent: three ways of being in the tree without being in sight.
    addLabel(board, "确定", {100, 900});
    Node* clipped = Node::create();
    clipped->setClip(Rect{0, 0, 10, 10});
    addLabel(clipped, "确定", {300, 100});
    board->addChild(clipped, 2);
    Node* hidden = Node::create();
    hidden->setVisible(false);
    addLabel(hidden, "确定", {200, 100});
    addLabel(hidden, "秘密", {200, 100});
    board->addChild(hidden, 3);

    // It hangs in the scene beside the board, so a tap that it takes leaves no note there.
    Field* field = Field::create("名字");
    field->setPosition(300, 250);
    scene->addChild(field);
    Director::instance().replaceScene(scene);
}

struct Outcome {
    int code;
    std::string errors;
};

class HostTest : public testing::Test {
protected:
    TempFolder temp;

    // The options are taken by value because runHost() wants writable strings. The pointers lead
    // into them, so the vector must not change once they are collected. The first entry takes the
    // place of the program's name.
    Outcome run(std::vector<std::string> options, const HostedGame& game = {.start = openBoard}) {
        options.insert(options.begin(), "game");
        std::vector<char*> arguments;
        for (auto& option : options) arguments.push_back(option.data());
        testing::internal::CaptureStderr();
        const int code = runHost(int(arguments.size()), arguments.data(), game);
        return {code, testing::internal::GetCapturedStderr()};
    }
    Outcome play(const std::string& script, const HostedGame& game = {.start = openBoard}) {
        // The unnamed stream closes at the end of this line, so the script is complete on disk
        // before the host reads it.
        std::ofstream(temp.path + "script.play") << script;
        Board::notes.clear();
        // The data folder is the same for each run within a test, so what one run stores there is
        // found by the next.
        return run({"--headless", "--data", temp.path + "data", "--script", temp.path + "script.play"}, game);
    }
};

// Covers a name that isn't known, a word without dashes, a missing value, sizes that are
// incomplete, zero, followed by a letter or too large, and a headless run without a script.
TEST_F(HostTest, OddOptionsGetTheUsage) {
    const std::vector<std::string> cases[] = {
        {"--bogus"},           {"city"},          {"--data"},
        {"--size", "960"},     {"--size", "0x0"}, {"--size", "960x640p"},
        {"--size", "99999x2"}, {"--headless"}};
    for (const auto& options : cases) {
        const Outcome outcome = run(options);
        EXPECT_EQ(outcome.code, 2) << options.back();
        EXPECT_NE(outcome.errors.find("Usage:"), std::string::npos) << options.back();
    }
}

TEST_F(HostTest, AScriptDoesWhatAPlayerCan) {
    // The raw string is interrupted where the folder's path goes in. In the typed text the escaped
    // quote and the # belong to the text because they stand within quotes; the delete key then
    // takes the last character, which is why the text is expected to end in a blank.
    const Outcome outcome = play(R"(# comments and empty lines are no steps

        settle
        tap "确定"
        drag 10 20 110 70 0.5   # the end of a line may be one too
        press 400 10 1
        key back
        key menu
        key shake
        tap "名字"
        type 张三 "\"# 四"
        key delete
        expect "张三 \"# "
        key enter
        refuse "秘密"
        sent ActionId=1005 Name=张三
        shot )" + temp.path + R"(pictures/board.png
        tree )" + temp.path + "board.txt",
                                 {.start = openBoard, .sent = [](const Pairs& pairs) {
                                      // Compares the complete list, so the step passes only if
                                      // both pairs arrive in this order.
                                      return pairs == Pairs{{"ActionId", "1005"}, {"Name", "张三"}};
                                  }});
    EXPECT_EQ(outcome.code, 0) << outcome.errors;
    // A shake is followed by a rest, as from a device that is held still again. The tap on the
    // field is missing here because the field took it.
    EXPECT_EQ(Board::notes, "down 100,200 up 100,200 down 10,20 up 110,70 down 400,10 up 400,10 "
                            "back menu shake rest ");
    // The end of the drag, although a press at 400 10 came later: a press without a movement
    // leaves this point alone.
    EXPECT_EQ(Board::last, (Point{110, 70}));
    // The folder "pictures" isn't made by the test, so the step has to create it. The size tells a
    // real picture from an empty file.
    EXPECT_GT(std::filesystem::file_size(temp.path + "pictures/board.png"), 1000u);
    std::stringstream tree;
    tree << std::ifstream(temp.path + "board.txt").rdbuf();
    // Four blanks, because the label is a child of the board, which is itself a child of the
    // scene.
    EXPECT_NE(tree.str().find("\n    Label tag 7 at 100 200 size "), std::string::npos) << tree.str();
    EXPECT_EQ(tree.str().find("秘密"), std::string::npos) << tree.str();
}

TEST_F(HostTest, TapsCountInReadingOrderOnTheTopmostWindow) {
    const auto start = [](const Options&) {
        Scene* scene = Scene::create();
        Board* board = Board::create();
        scene->addChild(board);
        auto* window = make<CCModalLayer>(Size{480, 320});
        // The window covers the board but takes no touches, so the taps fall through and the board
        // can note where they went.
        window->setTouchEnabled(false);
        board->addChild(window, 1);
        const auto add = [](Node* parent, Point place) {
            put(parent, getCCSpriteByID(60155), place);
            addLabel(parent, "删除", place);
        };
        // It would come first in reading order, but it lies under the window and must not be
        // counted.
        add(board, {10, 300});
        // Added out of order on purpose. 200 and 202 are near enough to be one row, read from left
        // to right, so the order is 200,200, 300,202, 50,100 and 150,100; the one at height 900 is
        // off the screen. Without a number the tap takes the one added last, 150,100.
        for (const Point place : {Point{50, 100}, {300, 202}, {100, 900}, {200, 200}, {150, 100}})
            add(window, place);
        put(window, getCCSpriteByID(60169), {400, 300});
        Director::instance().replaceScene(scene);
    };
    const Outcome outcome = play(R"(tap picture 60155
                                    tap picture 60155 1
                                    tap picture 60155 2
                                    tap "删除" 3)",
                                 {.start = start});
    EXPECT_EQ(outcome.code, 0) << outcome.errors;
    EXPECT_EQ(Board::notes, "down 150,100 up 150,100 down 200,200 up 200,200 down 300,202 up 300,202 "
                            "down 50,100 up 50,100 ");
}

TEST_F(HostTest, ATabOutOfSightIsBroughtIntoSight) {
    for (const auto layout : {CCScrollMenu::Horizontal, CCScrollMenu::Vertical}) {
        const auto start = [layout](const Options&) {
            Scene* scene = Scene::create();
            // A tap on "9" must still go to the tab in the strip above it, even though that tab
            // has to be scrolled to first.
            addLabel(scene, "9", {400, 300}); // in sight, but further down
            // The strip is 170 by 70, too little for nine tabs in either direction. So 5 and 9
            // start out of sight, and 1 is out of sight once 9 has been reached.
            auto* strip = CCScrollMenu::CCScrollMenuWithFrame(layout, {50, 100, 170, 70});
            for (int i = 1; i <= 9; ++i) {
                auto* tab = CCScrollButton::buttonWithFiles({}, 60169, 60170);
                tab->setTitle(std::to_string(i));
                strip->addMenuItems({tab});
            }
            strip->setSelector([](CCScrollButton* tab) { Board::notes += tab->getTitle(); });
            scene->addChild(strip);
            Director::instance().replaceScene(scene);
        };
        const Outcome outcome = play("refuse 5\ntap \"5\"\ntap \"9\"\nrefuse 1\ntap \"1\"", {.start = start});
        EXPECT_EQ(outcome.code, 0) << outcome.errors;
        EXPECT_EQ(Board::notes, "591");
    }
}

TEST_F(HostTest, ScriptsIncludeOthersFromTheirOwnFolder) {
    // Resolved first, because the messages below give the resolved path and the temporary folder
    // may be reached through a link.
    const std::string folder = std::filesystem::canonical(temp.path) / "shared/";
    std::filesystem::create_directory(folder);
    std::ofstream(folder + "outer.play") << "open bag\ninclude inner.play";
    // 16777217 is 2^24 + 1, the first whole number that a float can't hold. It arrives intact only
    // if it is read as a whole number.
    std::ofstream(folder + "inner.play") << "open player 16777217";
    // A window opened without a number gets 0, hence "bag 0".
    const HostedGame game{.start = openBoard, .open = [](const std::string& name, int value) {
                              Board::notes += name + ' ' + std::to_string(value) + ' ';
                              return true;
                          }};
    // The inner script runs twice, once through the outer one and once directly: repeating a
    // script is allowed, as long as it isn't still running. The unknown step at the end gives a
    // line number of the main script.
    Outcome outcome = play("include shared/outer.play\ninclude shared/inner.play\ndance", game);
    EXPECT_EQ(Board::notes, "bag 0 player 16777217 player 16777217 ");
    EXPECT_TRUE(outcome.errors.starts_with("Line 3: dance\n")) << outcome.errors;

    // Now the two include each other, and by a roundabout path. The circle has to be noticed by
    // the file itself and not by the spelling, and the message names each step on the way in.
    std::ofstream(folder + "inner.play") << "\n\ninclude ../shared/outer.play";
    outcome = play("include shared/outer.play", game);
    EXPECT_EQ(outcome.code, 1);
    EXPECT_TRUE(outcome.errors.starts_with(
        "Line 1: include shared/outer.play\n" + folder + "outer.play, line 2: include inner.play\n" + folder +
        "inner.play, line 3: include ../shared/outer.play\nIt includes itself.\n"))
        << outcome.errors;
}

TEST_F(HostTest, AFailingStepTellsItsLineAndWhatIsOnTheScreen) {
    // The step "refuse 名" fails because a part of a text is enough to be found. The two labels
    // counted for "确定" are those in sight, out of five.
    const struct {
        const char *step, *reason;
    } cases[] = {
        {"tap \"秘密\"", "There is no such text."},
        {"expect \"秘密\"", "There is no such text."},
        {"refuse \"名\"", "It can be read."},
        {"type 张三", "No field has the keyboard."},
        {"key escape", "There is no such key."},
        {"sent ActionId=1", "The server has had no such request."},
        {"shot /dev/null/a.png", "The picture can't be written."},
        {"tap picture 60155", "There is no such picture."},
        {"tap \"确定\" 3", "Of this text there are 2."},
        {"tap \"确定\" 0", "The first one is 1."},
        {"tap picture 1.5", "No whole number: 1.5"},
        {"open bag", "There is no such window."},
        {"include /no/such.play", "Can't read /no/such.play"},
        {"include /", "Can't read /"},
        {"tap 1 two", "No number: two"},
        {"tap \"名字", "The closing quote is missing."},
        {"press 1 2", "Write: press X Y SECONDS"},
        {"dance", "There is no such step."},
    };
    for (const auto& [step, reason] : cases) {
        const Outcome outcome = play("settle\n" + std::string(step) + "\nshot never.png\n");
        EXPECT_EQ(outcome.code, 1) << step;
        EXPECT_TRUE(
            outcome.errors.starts_with("Line 2: " + std::string(step) + "\n" + reason + "\nOn the screen:\n"))
            << outcome.errors;
        // The list of what is on the screen includes the field's placeholder, at the place
        // openBoard() gave it.
        EXPECT_NE(outcome.errors.find("\"名字\" at 300 250"), std::string::npos) << outcome.errors;
    }
}

TEST_F(HostTest, GameTimeGoesByTheClockOnlyWhileARequestIsUnderWay) {
    using Clock = std::chrono::steady_clock;
    const auto elapsed = [](Clock::time_point since) {
        return std::chrono::duration<double>(Clock::now() - since).count();
    };
    const double gameStart = Director::instance().now();
    auto start = Clock::now();
    // Without a request nothing has to be waited for, so game time may run ahead of the clock: 60
    // seconds of it must pass in fewer than 10.
    EXPECT_EQ(play("wait 60").code, 0);
    EXPECT_NEAR(Director::instance().now() - gameStart, 60, 0.1);
    EXPECT_LT(elapsed(start), 10) << "a minute takes about a second";

    start = Clock::now();
    const double requestStart = Director::instance().now();
    double answered = 0;
    // Plays a request that takes 0.3 seconds by the clock and keeps the game time of the first
    // moment after it. If game time ran ahead meanwhile, a timeout counted in it would strike long
    // before the answer; 0.05 seconds are left for the last frames.
    const auto busy = [&] {
        if (elapsed(start) < 0.3) return true;
        if (answered == 0) answered = Director::instance().now();
        return false;
    };
    EXPECT_EQ(play("settle", {.start = openBoard, .waiting = busy, .busy = busy}).code, 0);
    EXPECT_LE(answered - requestStart, 0.35);
}

/** SDL's driver without a screen lets a window be pressed that nobody sees. */
TEST_F(HostTest, APressLandsWhereTheWindowShowsIt) {
    // This belongs to the whole process, so it is removed again below for the tests that follow.
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    const struct {
        const char* size;
        int x, y;
    } cases[] = {{"960x640", 200, 40}, {"480x640", 99, 180}, {"960x320", 339, 20}};
    // The press is only put into SDL's queue. The short wait gives the host frames in which to
    // take it out before the script ends.
    std::ofstream(temp.path + "script.play") << "open press\nwait 0.1";
    for (const auto& [size, x, y] : cases) {
        const auto press = [x = x, y = y](const std::string&, int) {
            for (const auto type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP}) {
                SDL_Event event{.type = type};
                event.button.button = SDL_BUTTON_LEFT;
                event.button.x = x;
                event.button.y = y;
                SDL_PushEvent(&event);
            }
            return true;
        };
        // run() doesn't clear the notes as play() does, and each size has to be judged by its own.
        Board::notes.clear();
        const Outcome outcome =
            run({"--size", size, "--data", temp.path + "data", "--script", temp.path + "script.play"},
                {.start = openBoard, .open = press});
        EXPECT_EQ(outcome.code, 0) << outcome.errors;
        EXPECT_EQ(Board::notes, "down 100,300 up 100,300 ") << size;
    }
    unsetenv("SDL_VIDEODRIVER");
}

TEST_F(HostTest, WhatIsMissingAtTheStartIsSaidInOneSentence) {
    std::ofstream(temp.path + "script.play") << "settle";
    std::filesystem::create_directories(temp.path + "app/iphone");
    // One value is present, one is too short with 5 characters instead of 8, and one is absent.
    // The message must name the last two together and leave out the first.
    std::ofstream(temp.path + "app/iphone/RetailConfig.plist")
        << "<plist><dict><key>SignSalt</key><string>pepper</string><key>PasswordKey</key><string>short</string>"
           "</dict></plist>";
    const auto start = [this](const std::string& assets) {
        return run({"--headless", "--script", temp.path + "script.play", "--data", temp.path + "data",
                    "--assets", temp.path + assets});
    };
    // A missing folder is told by itself, before there is talk of a file in it.
    Outcome outcome = start("nowhere");
    EXPECT_EQ(outcome.code, 2);
    EXPECT_EQ(outcome.errors, "--assets: There is no folder " + temp.path + "nowhere.\n");

    outcome = start("app");
    EXPECT_EQ(outcome.code, 2);
    EXPECT_EQ(outcome.errors, temp.path + "app/iphone/RetailConfig.plist lacks PasswordKey of 8 characters, "
                                          "DevicePassword: add it there, or set GAME_PASSWORDKEY, "
                                          "GAME_DEVICEPASSWORD.\n");
}

TEST_F(HostTest, TheDeviceStaysTheSame) {
    // This also writes the script that the direct calls of run() below use.
    play("settle");
    // Copies, since the next run writes its answers into the same place.
    const std::string account = platformAnswers.account, device = platformAnswers.deviceId;
    EXPECT_EQ(account.size(), 11u);
    EXPECT_EQ(device.size(), 16u);
    play("settle");
    EXPECT_EQ(platformAnswers.account, account);
    EXPECT_EQ(platformAnswers.deviceId, device);
    // The option replaces the account for this run but must leave the device alone.
    run({"--headless", "--data", temp.path + "data", "--script", temp.path + "script.play", "--account",
         "李四"});
    EXPECT_EQ(platformAnswers.account, "李四");
    EXPECT_EQ(platformAnswers.deviceId, device);

    const auto before = std::filesystem::current_path();
    // From here "data" means the same folder as before, so the device has to come out the same.
    // The former folder is restored at once, as it counts for the whole process.
    std::filesystem::current_path(temp.path);
    run({"--headless", "--data", "data", "--script", "script.play"});
    std::filesystem::current_path(before);
    EXPECT_EQ(platformAnswers.deviceId, device) << "by a relative name";
}

TEST_F(HostTest, TheGameMayCloseItsWindow) {
    const auto leave = [](const Options&) { platformAnswers.finishGame(); };
    // A game that ends itself is no failure as long as no step is left. With one still to do, the
    // same ending is an error.
    EXPECT_EQ(play("", {.start = leave}).code, 0);
    const Outcome outcome = play("wait 1", {.start = leave});
    EXPECT_EQ(outcome.code, 1);
    EXPECT_NE(outcome.errors.find("The game has ended."), std::string::npos);
}

} // namespace
