/*
 * Drives UIViewControll with replies made by hand and listens to what it tells its pieces. The
 * fixture registers Piece for two places of the display, and what a piece is told goes into the
 * shared string heard, which take() reads and empties. Time passes only in seconds(), while
 * requests() waits for the network and counts what the server got. The tests cover the polling,
 * the figures and news of a reply, and the loudspeaker messages.
 */
#include "GameUIs/areas/UIViewControll.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "core/data/CPublicData.h"
#include "core/data/SpeakerInfoData.h"
#include "tests/toolkit/ServerStage.h"

namespace {

// Shared by all pieces, so it shows their calls in order but not which piece was called.
std::string heard;

struct Piece : DisplayPiece {
    void updateData(const CMainSceneInfo& before) override {
        // The record has already been replaced when a piece is told, so the old figures come only
        // from the argument. A fall from 100 to 0 is noted as "100>0 ".
        const CMainSceneInfo& now = *CMainSceneInfo::instance();
        heard += std::to_string(before.gold) + ">" + std::to_string(now.gold) + " ";
    }
    void startSpeaker() override { heard += "news "; }
};

class DisplayTest : public ServerStage {
protected:
    void SetUp() override {
        ServerStage::SetUp();
        // Both objects outlive a test, so a display or a battle flag left by the one before would
        // change this one.
        UIViewControll::freeInstance();
        CPublicData::freeInstance();
        *CMainSceneInfo::instance() = {.level = 5, .gold = 100};
        addDisplayPieces({{GoldValue, make<Piece>, 1}, {Loudspeaker, make<Piece>, 1}});
        heard.clear();
    }
    void TearDown() override {
        UIViewControll::freeInstance();
        ServerStage::TearDown();
    }
    static std::string take() { return std::exchange(heard, ""); }
    // At 60 frames a second, 8.9 seconds are 534 frames. Rounding keeps a product that falls just
    // short of a whole number from losing a frame.
    void seconds(double count) { frames(int(std::lround(count * 60))); }

    /** How many such requests there were since the last call. */
    int requests(const char* action) {
        // No frame runs while this waits, so the half-minute timer does not move on during a
        // count.
        while (NetService::Instance()->busy()) {
            NetService::Instance()->handleLoop(0);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        // A request that has been found is used up, which is what ends the loop and lets the next
        // call start from zero.
        int count = 0;
        while (server.sent({{"ActionId", action}})) ++count;
        return count;
    }
    int polls() { return requests("1005"); }
    template <class Record>
    static ByteArray reply(int action, const Record& record) {
        // A reply starts with the action and a zero, 16 bits each, and the record follows. The tag
        // carries the action as well.
        ByteArray packet;
        packet.tag = action;
        packet.write_int16(int16_t(action));
        packet.write_int16(0);
        writeRecord(packet, record);
        return packet;
    }
    template <class Record>
    static void answer(int action, const Record& record) {
        // The packet goes straight to the handler, so the reply takes effect before this returns
        // and needs no request.
        ByteArray packet = reply(action, record);
        UIViewControll::instance()->cmdHandle(&packet);
    }
    /** The texts that fly up. */
    size_t tips() const {
        const Node* layer = scene->childByTag(SceneTag::Tips);
        return layer ? layer->children().size() : 0;
    }

    const DisplayFlags money{0, 0, 1};
};

} // namespace

TEST_F(DisplayTest, AsksAtOnceAndThenEveryHalfMinute) {
    UIViewControll::instance()->showView(scene, money);
    seconds(1);
    EXPECT_EQ(polls(), 1);
    seconds(20);
    UIViewControll::updataAllData();
    EXPECT_EQ(polls(), 1);
    // The request made by hand at 21 seconds does not restart the timer: 1 + 20 + 8.9 is 29.9
    // seconds, still too early, and 0.2 more passes the half minute.
    seconds(8.9);
    EXPECT_EQ(polls(), 0);
    seconds(0.2);
    EXPECT_EQ(polls(), 1);

    CPublicData::instance()->setIsInBattle(true);
    seconds(31);
    UIViewControll::updataAllData();
    EXPECT_EQ(polls(), 0);
    CPublicData::instance()->setIsInBattle(false);
    // The call without a display must send nothing either; the count at the end would include it.
    UIViewControll::freeInstance();
    UIViewControll::updataAllData();
    UIViewControll::instance()->showView(scene, {0, 1, 0, 0, 0, 1, 1, 1, 0, 1});
    seconds(31);
    EXPECT_EQ(polls(), 0) << "nothing of what is shown can change";
}

TEST_F(DisplayTest, ShowsThePlayersFiguresAndNews) {
    UIViewControll::updateMoney(50);
    EXPECT_EQ(CMainSceneInfo::instance()->gold, 100) << "without a display nothing changes";
    UIViewControll::instance()->showView(scene, money);
    // 100 - 300 would be -200, but the sum stops at 0.
    UIViewControll::updateMoney(-300);
    EXPECT_EQ(take(), "100>0 ");

    answer(1005, CMainSceneInfo{.level = 5, .gold = 7, .messages = {{"a"}, {""}, {"b"}}});
    EXPECT_EQ(take(), "0>7 0>7 ");
    EXPECT_EQ(tips(), 1u);
    seconds(2);
    EXPECT_EQ(tips(), 2u) << "one after another";
    seconds(5);
    answer(1005, CMainSceneInfo{.level = 5, .messages = {{"c"}}, .guideIndex = 3});
    EXPECT_EQ(CPublicData::instance()->getMainSceneList().size(), 1u);
    EXPECT_EQ(tips(), 0u) << "the guide has the word";

    // Counted just before the reply, so that the one extra child can only come from it.
    const size_t nodes = scene->children().size();
    answer(1005, CMainSceneInfo{.level = 7});
    EXPECT_EQ(scene->children().size(), nodes + 1) << "the figure of a new level";
    seconds(5);
    EXPECT_EQ(scene->children().size(), nodes);

    answer(1005, CMainSceneInfo{.level = 7, .messages = {{"told"}}});
    seconds(5);
    take();
    CPublicData::instance()->setIsInBattle(true);
    answer(1005, CMainSceneInfo{.level = 9, .messages = {{"d"}}});
    EXPECT_EQ(take(), "");
    EXPECT_EQ(scene->children().size(), nodes);
    // A reply without messages, still in battle, must not wipe out the "d" that is waiting.
    answer(1005, CMainSceneInfo{.level = 9});
    CPublicData::instance()->setIsInBattle(false);
    answer(1005, CMainSceneInfo{.level = 9, .messages = {{"e"}}});
    // Had the earlier news stayed in the list, this would read "toldde".
    std::string told;
    for (const CMainSceneMsgInfo& news : CPublicData::instance()->getMainSceneList()) told += news.text;
    EXPECT_EQ(told, "de") << "what came during the battle has waited";
}

TEST_F(DisplayTest, EverySeventhAnswerAsksForTheLoudspeakers) {
    UIViewControll::instance()->showView(scene, money);
    // Any seven answers in a row contain one seventh, wherever the count stands. From 4 they are 5
    // to 11 with one request at 7, and the next 21, 12 to 32, ask at 14, 21 and 28.
    const auto answers = [](int count) {
        while (count-- > 0) answer(1005, CMainSceneInfo{});
    };
    answers(7); // the count goes on from the last display
    EXPECT_EQ(requests("9100"), 1);
    answers(21);
    EXPECT_EQ(requests("9100"), 3);
    // The answers above were heard too; without this the empty string expected below would fail.
    take();

    SpeakerInfoData news;
    news.index = 12;
    // Messages with 1 go to the speaker list, where the later "B" comes first, and the one with 2
    // goes to the other list. The index 12 must come back in the next request.
    news.messages = {{"", "", "A", 1}, {"", "", "chat", 2}, {"", "", "B", 1}};
    answer(9100, SpeakerInfoData{});
    EXPECT_EQ(take(), "");
    answer(9100, news);
    EXPECT_EQ(take(), "news ");
    EXPECT_EQ(SpeakerInfoData::instance()->speakerList().at(0).content, "B");
    EXPECT_EQ(SpeakerInfoData::instance()->otherList().size(), 1u);
    UIViewControll::instance()->Action9100();
    EXPECT_TRUE(sent({{"ActionId", "9100"}, {"Index", "12"}}));
}
