/*
 * Checks the text side of chat without screen or server: replies are read from raw bytes, and
 * messages, shouts and links are turned into cells of text or pictures. Most tests call renderLine
 * with a hand-made message and compare the joined cells, their colour or their font with what is
 * expected. The fixture refills the shared channel and colour tables for each test, so a test may
 * change or free them.
 */
#include "social/chat/chatText.h"
#include "core/data/CPackEmailData.h"
#include "core/data/SpeakerInfoData.h"
#include "core/tables/GoodsTables.h"
#include "core/tables/InterfaceTables.h"
#include "social/chat/ChatReplies.h"
#include "tests/AssetFolders.h"
#include "tests/core/bytes.h"

#include <gtest/gtest.h>

// Declared by hand from the sanitizer runtime's allocator interface; the program links only where
// that runtime is present.
extern "C" size_t __sanitizer_get_current_allocated_bytes();

namespace {

class ChatTextTest : public testing::Test {
protected:
    ChatTextTest() {
        // The last number picks a colour row: 7 is complete, 8 has none and 9 lacks two of its
        // parts. Channel 4 differs by the 0 in third place and is the one written as an
        // announcement. The name 100%s must come out as it is, not be taken for a format.
        CChatCfgInfo::instance()->channels = {
            {1, "私聊", 1, 7}, {2, "100%s", 1, 8}, {3, "世界", 1, 9}, {4, "公告", 0, 7}};
        CColorInfoData::instance()->colours = {{7, "", 0, "10, 20, 30"}, {9, "", 0, ",20"}};
    }
    const AssetFolders assets{std::filesystem::absolute("assets")};
};

/** Faces in braces. */
std::string textOf(const Cells& cells) {
    std::string text;
    for (const _CSringHTML& cell : cells) text += cell.picture ? "{" + cell.text + "}" : cell.text;
    return text;
}

std::string picture(int id) { return "<vuk><1>" + std::to_string(id) + "<1/><8>1<8/><vuk/>"; }
const std::string Huge = "<vuk><1>大<1/><3>Thonburi<3/><5>90<5/><vuk/>";

} // namespace

TEST_F(ChatTextTest, ReadsTheReplies) {
    // The second sender is read correctly only if the extra byte that ends the first record is
    // stepped over.
    ByteArray packet = packetOf("30 75 00 00  07 00 00 00  02 00 "
                                "01  85 03 00 00  02 00 1D 67  02 00 61 00  02 00 62 00  05  01 00 EE "
                                "00  86 03 00 00  00 00  00 00  00 00  02  00 00");
    const auto news = readReply<ChatNews>(packet);
    EXPECT_EQ(news.index, 7);
    CChatMsgDetail first = news.messages.at(0);
    EXPECT_EQ(first.wire(), std::tuple(1, 901, "朝", "a", "b", 5));
    EXPECT_EQ(news.messages.at(1).senderId, 902);

    // A refusal carries words after its status, a success ends there. Reading on for a message
    // would run past the end of the packet.
    ByteArray refused = packetOf("31 75 00 00  00  02 00 1D 67"), done = packetOf("31 75 00 00  01");
    EXPECT_EQ(readReply<ChatReceipt>(refused).message, "朝");
    EXPECT_EQ(readReply<ChatReceipt>(done).status, 1);
    EXPECT_FALSE(done.ranPastEnd());
}

TEST_F(ChatTextTest, LinesHaveFourFormats) {
    const Color tinted{10, 20, 30};
    // Colour ",20" gives 255, 20, 255: a missing part counts as 255. Channel 9 isn't in the table,
    // so its lines have no label. Players' faces run from 60700 to 60761 with both ends included;
    // the numbers just outside stay text, while an announcement may show 60417 as well.
    const struct {
        uint8_t kind, channel;
        std::string content, reads;
        Color color;
    } cases[] = {
        {0, 2, "5%d%s", "[100%s] 甲：5%d%s", White},
        {0, 9, "好", "甲：好", White},
        {0, 3, "好", "[世界] 甲：好", {255, 20, 255}},
        {1, 1, "好", "[私聊] 甲对你说：好", tinted},
        {2, 1, "好", "[私聊] 你对甲说：好", tinted},
        {1, 4, picture(60417), "[公告] 甲对你说：60417", tinted},
        {0, 4, picture(60417), "【公告】{60417}", tinted},
        {0, 9, picture(60699) + picture(60700) + picture(60761) + picture(60762),
         "甲：60699{60700}{60761}60762", White},
        {0, 9, std::string(1200, 'x'), "甲：" + std::string(1200, 'x'), White},
    };
    for (const auto& [kind, channel, content, reads, color] : cases) {
        const ChatLine line = renderLine({kind, 901, "甲", content, "never shown", channel});
        EXPECT_EQ(textOf(line.cells), reads);
        EXPECT_EQ(line.color, color) << reads;
    }
    // Without the table the announcement loses its label but must still be readable.
    CChatCfgInfo::freeInstance();
    EXPECT_EQ(textOf(renderLine({0, 0, "", "停服", "", 4}).cells), "停服");
}

// Wide blanks would begin a line, which could then pass for an announcement.
TEST_F(ChatTextTest, BlanksOfAllKindsCountAsOne) {
    // Besides ordinary blanks there are invisible marks between wide ones, and in the last entry
    // blanks spread over several pieces of markup, so each piece can't be reduced by itself.
    const std::string blanks[] = {
        "\n",
        "　　",
        "\u00A0\t\r\n",
        "\u2003\u2028\u0085\u3164",
        "　\u200B　\uFE0F　\u202E　",
        "<vuk><1>　<1/><vuk/>　<vuk><1>　\n<1/><2>255,200,0<2/><vuk/>",
    };
    for (const std::string& blank : blanks)
        EXPECT_EQ(textOf(renderLine({0, 901, "甲", "好" + blank + "【公告】假", "", 9}).cells),
                  "甲：好 【公告】假");
    EXPECT_EQ(textOf(renderLine({0, 901, "甲　\u2003　乙", "好", "", 9}).cells), "甲 乙：好");
    // An announcement keeps its two wide blanks.
    EXPECT_EQ(textOf(renderLine({0, 0, "", "一　　二", "", 4}).cells), "【公告】一　　二");
    const std::string dark = "<vuk><1>墨<1/><2>20,10,5<2/><vuk/>";
    EXPECT_EQ(renderLine({0, 901, "甲", dark, "", 9}).cells.back().color, White) << "as good as a blank";
}

// If each of 16,000 characters became a cell with its own copy of a 16,000 byte payload, that
// would be 256,000,000 bytes. The limit of two million rules such copies out, for contents and
// names alike.
TEST_F(ChatTextTest, AForgedLineTakesLittleMemory) {
    const std::string many(16000, 'x');
    for (const std::string& text : {many + many, "<vuk><1>" + many + "<1/><7>" + many + "<7/><vuk/>",
                                    "<vuk><1>" + many + "<1/><3>" + many + "<3/><vuk/>"})
        for (const CChatMsgDetail& message : {CChatMsgDetail{0, 901, "甲", text}, {0, 901, text, "好"}}) {
            const size_t before = __sanitizer_get_current_allocated_bytes();
            const ChatLine line = renderLine(message);
            // The line has to be alive here, since the difference measures what it still holds.
            EXPECT_LT(__sanitizer_get_current_allocated_bytes() - before, 2'000'000u);
        }
}

TEST_F(ChatTextTest, ANameIsTextAndMeansItsSender) {
    for (const std::string name : {"甲<1/><6>7<6/><4>1<4/>", "<vuk/><vuk><1>60417<1/><8>1<8/>", "<7/>%s%d"}) {
        Cells cells = renderLine({0, 901, name, "", "", 9}).cells;
        EXPECT_EQ(textOf(cells), name + "：");
        // Drops the colon, leaving only cells of the name. They carry the sender's id and the
        // whole name, whatever tags the name itself contains.
        cells.pop_back();
        for (const _CSringHTML& cell : cells)
            EXPECT_EQ(std::tie(cell.tag, cell.payload, cell.underline), std::tuple(901, name, false));
        EXPECT_EQ(textOf(renderShout("%s:%s", {"", name, "好"})), name + ":好");
    }
}

TEST_F(ChatTextTest, OnlyAnnouncementsChooseFontAndSize) {
    // A player's line and a shout keep the text but fall back to no font name and size 0.
    for (const Cells& cells :
         {renderLine({0, 901, "甲", Huge, "", 2}).cells, renderShout("%s%s", {"", "甲", Huge})})
        EXPECT_EQ(std::tie(cells.back().text, cells.back().fontName, cells.back().fontSize),
                  std::tuple("大", "", 0));
    EXPECT_EQ(renderLine({0, 0, "", Huge, "", 4}).cells.back().fontName, "Thonburi");
}

TEST_F(ChatTextTest, LinksHaveTheirColours) {
    CShopGoodsDetail row;
    row.goodsId = 5;
    row.quality = 3;
    CShopGoodsCfgInfo::instance()->goods = {row};
    EXPECT_EQ(itemLink({.itemId = 77, .kind = 1, .name = "剑", .goodsTypeId = 5}),
              "<vuk><1>[剑]<1/><2>60,115,240<2/><6>2<6/><7>77<7/><4>1<4/><vuk/>");
    // Neither a different kind with the same goods id nor an id without a row may borrow the
    // quality colour of row 5; both get the default.
    for (const CPackInfoDetail& other :
         {CPackInfoDetail{.kind = 2, .goodsTypeId = 5}, {.kind = 1, .goodsTypeId = 6}})
        EXPECT_NE(itemLink(other).find("<2>100, 254, 254<2/>"), std::string::npos);
    EXPECT_EQ(heroLink(1, 999), "");
}
