/*
 * Plays through the errands window: sending heroes out, buying further dispatches, answering the
 * quiz and following the guide. Each window test sets flags, clock or guide where it needs them,
 * opens the window and then checks texts, requests and the player's money. Most go through
 * confirm(), which expects the dispatch dialog to be open already. The record tests only read
 * hand-written bytes.
 */
#include "GameUIs/guide/BeginnersGuide.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "core/text/strFormat.h"
#include "heroes/errands/records.h"
#include "host/Screen.h"
#include "sample/world/belongings.h"
#include "sample/world/clock.h"
#include "sample/world/tables.h"
#include "tests/GameTest.h"
#include "tests/core/bytes.h"

namespace {

class ErrandTest : public GameTest {
protected:
    ErrandTest() { sample::tables::load(); }
    void open() {
        OtherUIModel::showPetAdventure();
        play("settle");
    }
    /** Confirms the dialog, the question and the result. */
    void confirm() {
        // Two presses are needed, one for the dialog and one for the question it leads to. The
        // tests find Type=0 in the request after the first press and Type=1 after the whole
        // sequence.
        play(R"(tap "确定"
                expect "吗？"
                settle
                tap "确定"
                expect "动身了"
                settle
                wait 4)");
    }

    const std::string dispatchFirst = "tap \"派遣\" 2\n"; // the first is the tab
    sample::Player& me = enter("one");
    sample::Hero& hero = sample::heroesOf(me).front();
    // A reference to the one shared object, so the flags set here are those the window works with.
    CMainSceneInfo& shown = *CMainSceneInfo::instance();
};

} // namespace

TEST(ErrandRecords, AreReadFieldByField) {
    // The packet begins with 8018 in little-endian order. A text is its length in bytes and then
    // two bytes for each letter, so 02 00 41 00 gives "A". Values rise from 1 to 11, and 7 is not
    // compared.
    ByteArray packet = packetOf("52 1F 00 00  01 00 00 00  02 00 00 00  03 00 00 00  04 00 00 00  01 00 "
                                "05 00 00 00  02 00 41 00  06 00 00 00  07 08  01 00 EE "
                                "09 00 00 00  0A 00 00 00  0B 00 00 00");
    const auto list = readReply<CPetAdentData>(packet);
    const CPetAdentDetail& hero = list.heroes.at(0);
    EXPECT_EQ(std::tuple(list.dispatchSeconds, list.quizSeconds, list.dispatchesLeft, list.quizzesLeft,
                         hero.pictureId, hero.name, hero.petId, int(hero.hasQuiz), list.terms),
              std::tuple(1, 2, 3, 4, 5, "A", 6, 8, std::array{9, 10, 11}));

    // After the header come the success byte and an empty message, then the question, four options
    // and the id. Comparing the first and the last option shows that all four were passed over
    // correctly.
    packet =
        packetOf("54 1F 00 00  01  00 00  02 00 51 00  02 00 41 00  02 00 42 00  02 00 43 00  02 00 44 00 "
                 "07 00 00 00");
    const auto quiz = readReply<QuizQuestion>(packet);
    EXPECT_EQ(std::tuple(quiz.question, quiz.options[0], quiz.options[3], quiz.questionId),
              std::tuple("Q", "A", "D", 7));
}

TEST_F(ErrandTest, PrivilegesDecideWhatIsOfferedAndTheModeIsItsPositionInTheMenu) {
    // This replaces all flags and leaves only bit 8, before the window is opened.
    shown.flags = 1 << 8;
    open();
    play("tap 114 246\nsettle"); // where the buy button would be
    EXPECT_FALSE(server.sent({{"ActionId", "1701"}}));
    play(dispatchFirst + R"(refuse "派遣次数"
                            tap "山中采药"
                            refuse "水底寻珠"
                            tap "夜探古墓"
                            wait 0.5)");
    confirm();
    // Model counts the entries offered, from 0: 山中采药 is 0 and 夜探古墓 is 1.
    play(strFormat("sent ActionId=8019 EudID=%d Type=1 Model=1 Num=1", hero.id));
}

TEST_F(ErrandTest, TheKeptCountIsBroughtIntoRangeAndABoughtDispatchCounts) {
    const int gold = me.main.gold, premium = me.main.premium;
    open();
    // Four dispatches are chosen at once and cost 800 gold, 200 each. The 4 is kept for the next
    // dialog, but after one purchase only two are left, so the last request has Num=2.
    play(dispatchFirst + "tap \"1\"\ntap \"4\"\nwait 0.5");
    confirm();
    EXPECT_EQ(me.main.gold, gold - 800);

    play(R"(tap picture 60358
            expect "购买1次派遣吗"
            settle
            sent ActionId=1701 Type=2 DoType=1
            tap "确定"
            expect "已购买"
            settle
            wait 4)");
    EXPECT_EQ(me.main.premium, premium - 10);
    play(dispatchFirst + R"(tap "确定"
                            expect "还没有结束"
                            sent ActionId=8019 Type=0 Num=2)");
}

TEST_F(ErrandTest, TheQuizWaitsForADispatchAndForItsCountdown) {
    // With the sample clock stopped, waiting in a script doesn't bring the sample world forward,
    // so the test decides when a time is over.
    sample::stopClock();
    open();
    // Before any dispatch the quiz button stays silent, without even a message.
    play("tap \"答题\" 1\nsettle\nrefuse \"没有英雄\"\n" + dispatchFirst);
    confirm();
    play(strFormat(R"(tap "答题" 1
                      settle
                      tap "选择" 4
                      settle
                      sent ActionId=8021 Answer=4 EudID=%d
                      sent ActionId=8018
                      wait 4
                      refuse "D、"
                      tap "答题" 1
                      settle)",
                   hero.id));
    // The quiz already answered had a request of its own. This looks for a later one, which the
    // second tap must not cause during the countdown.
    EXPECT_FALSE(server.sent({{"ActionId", "8020"}}));
    const auto countdowns = [] { return inReadingOrder(showsText("冷却：")).size(); };
    EXPECT_EQ(countdowns(), 2u) << "one for the dispatch, one for the quiz";
    // Both clocks have to pass: the sample world's is moved, and the page waits until its own
    // countdown runs out and it asks for the list again.
    sample::moveClock(20);
    play("wait 23\nsettle\nsent ActionId=8018");
    EXPECT_EQ(countdowns(), 1u);

    sample::moveClock(sample::Hour); // the hero is back, unknown to the page
    play("tap \"答题\" 1\nexpect \"没有英雄在外\"\nsettle\nwait 4\n" + dispatchFirst + "expect \"英雄派遣\"");
}

TEST_F(ErrandTest, TheGuideLeadsFromTheQuizToTheCloseButton) {
    open();
    play(dispatchFirst);
    confirm();
    BeginnersGuide::setGuideIndex(7);
    // While the guide points at the close button, the dispatch button must not open its dialog.
    // Only the last tap ends the guide.
    play("tap \"答题\" 1\nsettle\ntap picture 60160\nwait 0.5\n" + dispatchFirst + "refuse \"英雄派遣\"");
    play("tap picture 60160\nsettle\nrefuse \"跳过\"");
    EXPECT_FALSE(server.sent({{"ActionId", "3102"}})) << "the player hasn't skipped anything";
}
