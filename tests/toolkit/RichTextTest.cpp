/*
 * Follows marked-up text from parsing to the screen: markup becomes cells, cells are measured and
 * laid out as a label, and the label draws itself, types itself out, reports taps or scrolls in a
 * frame. The parser cuts text into single characters, each a cell with its own colour, size and
 * link data. Heights are worked out both before and after a label exists, and the two must agree.
 * Drawing is checked by reading pixels from a screen in memory.
 */
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "engine/MemoryScreen.h"
#include "tests/AssetFolders.h"
#include "tests/engine/Stage.h"

namespace {

/** Each cell with what sets it apart: colour, underline, size, tag, payload. */
std::string describe(const std::vector<_CSringHTML>& cells) {
    std::ostringstream all;
    for (const _CSringHTML& cell : cells) {
        all << (cell.picture ? "picture " : "") << cell.text;
        // White is the default and is left out, so an expected text names just what the markup
        // changed.
        const Color color = cell.color;
        if (color != White) all << '(' << int(color.r) << ',' << int(color.g) << ',' << int(color.b) << ')';
        if (cell.underline) all << '_';
        if (cell.fontSize) all << '@' << cell.fontSize;
        if (cell.tag) all << '#' << cell.tag;
        const std::string& payload = cell.payload;
        if (!payload.empty()) all << '"' << payload << '"';
    }
    return all.str();
}

CStringHTMLCache& parser() { return *CStringHTMLCache::shareStringHTMLCache(); }

struct Reader : CCLabelExtHTMLDelegate {
    std::string heard;
    void ccLabelExtHTMLTouchedBegin(CCLabelExtHTML*, const _CSringHTML&) override { heard += "began "; }
    void ccLabelExtHTMLTouchedCanceled(CCLabelExtHTML*, const _CSringHTML&) override {
        heard += "cancelled ";
    }
    void ccLabelExtHTMLTouchedEnded(CCLabelExtHTML* label, const _CSringHTML& cell) override {
        // The cell is read after the label has changed its text, so it has to stay valid when the
        // label's own cells are replaced.
        label->setUrlString("another text"); // a listener may well do that
        heard += "tapped " + describe({cell});
    }
    void ccLabelExtHTMLIniteEnd(CCLabelExtHTML*) override { heard += "written "; }
    std::string take() { return std::exchange(heard, ""); }
};

} // namespace

class RichTextTest : public Stage {};

// A section runs from <vuk> to <vuk/> and holds numbered fields: 1 the text, 2 the colour, 4
// underline, 5 the size, 6 the tag, 7 the payload, 8 marks a picture. Sizes come out doubled, 12
// as 24. Fields take effect after the text they belong to, so a colour ahead of its text is lost.
// A picture does not keep its tag.
TEST(RichText, ReadsMarkup) {
    // Odd input has fixed results. Of the colour "12,34" just the 12 is taken and the rest stays
    // 255; 300 wraps to 300 - 256 = 44. A size of 5000 is capped at 192 and a negative one is
    // dropped. A section that is empty or never closed stays as plain text.
    const std::pair<const char*, const char*> cases[] = {
        {"x<vuk><1>剑A<1/><2>255,0,0<2/><vuk/>y", "x剑(255,0,0)A(255,0,0)y"},
        {"<vuk><1>剑<1/><2>254,100,100<2/><6>7<6/><7>id<7/><4>1<4/><5>12<5/><vuk/>",
         "剑(254,100,100)_@24#7\"id\""},
        {"<vuk><1>60215<1/><8>1<8/><6>7<6/><vuk/>", "picture 60215"},
        // colours
        {"<vuk><1>a<1/><2>12,34<2/><vuk/>", "a(12,255,255)"},
        {"<vuk><1>a<1/><2>300,0,0<2/><vuk/>", "a(44,0,0)"},
        {"<vuk><2>1,2,3<2/><1>a<1/><vuk/>", "a"},
        // sizes that other players may ask for
        {"<vuk><1>a<1/><5>5000<5/><vuk/>", "a@192"},
        {"<vuk><1>a<1/><5>-5<5/><vuk/>", "a"},
        // what isn't well formed
        {"", ""},
        {"<vuk><vuk/>", "<vuk><vuk/>"},
        {"<vuk>a<vuk/>", "a"},
        {"<vuk><1>a<1/>b<1/><vuk/>", "a<1/>b"},
        {"<vuk/>a<vuk><1>b<1/><2>1,2,3<2/><vuk/>", "<vuk/>ab(1,2,3)"},
        {"a<vuk><1>b<1/>", "a<vuk><1>b<1/>"},
        {"a<1/><2>1,2,3<2/>", "a<1/><2>1,2,3<2/>"},
    };
    for (const auto& [markup, cells] : cases)
        EXPECT_EQ(describe(parser().creatLabelExtHTML(markup)), cells) << markup;
}

// Tables ask for a row's height before they make its label. A Chinese character of 12 points is 12 wide and
// 15 high.
TEST_F(RichTextTest, HeightsAreKnownBeforehand) {
    MemoryScreen screen;
    const AssetFolders assets{ArtFolder + "/iphone"};
    // Sixteen characters are 192 wide and fit into 200; a seventeenth would need 204 and starts a
    // new line.
    const std::string sixteen = "一二三四五六七八九十一二三四五六", face = "<vuk><1>60215<1/><8>1<8/><vuk/>";
    // A width of 0 means no wrapping, and a character wider than the line still gets one. In the
    // fourth row substr(3) drops one character of three bytes: comma and 15 others would just fill
    // a second line, but a comma may not begin one, so a sixteenth character moves down with it
    // and pushes the last onto a third line. A picture 46 high sets the height of its whole line.
    const struct {
        std::string markup;
        float width, height;
    } cases[] = {
        {sixteen, 200, 15},
        {sixteen + "七", 200, 30},
        {sixteen + "七", 0, 15},
        {sixteen + "，" + sixteen.substr(3), 200, 45}, // the comma takes a character along
        {"宽", 5, 15},
        {"\n", 200, 15},
        {"一\n\n二", 0, 45},
        {"“一”, 1280 x…" + sixteen, 200, 30},
        {"一" + face + "二", 200, 46},
        {sixteen + face, 200, 15 + 46},
    };
    for (const auto& [markup, width, height] : cases) {
        SCOPED_TRACE(markup);
        // The same height has to come from the markup, from the parsed cells and from the finished
        // label, or rows in a table would overlap or gape.
        EXPECT_EQ(parser().getStringHeightByWidth(markup, "Arial", 12, width), height);
        const auto cells = parser().creatLabelExtHTML(markup);
        EXPECT_EQ(parser().getVectorHeightByWidth(cells, "Arial", 12, width), height);
        EXPECT_EQ(CCLabelExtHTML::create(cells, {width, 0}, Align::left)->contentSize().height, height);
    }
    EXPECT_EQ(CCLabelExtHTML::create(sixteen)->contentSize().width, 16 * 12);
}

TEST_F(RichTextTest, ReportsTapsOnLinks) {
    Reader reader;
    const auto tap = [&](Point start, Point end) {
        auto& touches = director.touches();
        touches.began(0, start);
        touches.moved(0, end);
        touches.ended(0, end);
        return reader.take();
    };
    // Each call makes a fresh label, because the reader replaces the text of a label that was
    // tapped.
    const auto show = [&] {
        auto* label =
            CCLabelExtHTML::create("看<vuk><1>宝剑<1/><6>7<6/><7>id<7/><vuk/>", {60, 0}, Align::right);
        label->setPosition(100, 100);
        label->setDelegate(&reader);
        scene->removeAllChildren();
        scene->addChild(label);
        director.step();
        return label;
    };
    show();
    // Three characters of 12 fill the right 36 of the label's 60 points: plain text from 124, the
    // link from 136 to 160, and nothing at 110.
    const Point word{130, 105}, link{142, 105}, beside{110, 105};
    EXPECT_EQ(tap(beside, beside), "");
    EXPECT_EQ(tap(link, link + Point{0, 16}), "began ");
    // Where the finger lifts decides: it began on the plain character and ended on the link, which
    // is the cell reported.
    EXPECT_EQ(tap(word, link), "began tapped 宝@24#7\"id\"");
    EXPECT_EQ(tap(word, word), "") << "a second tap in the same frame";
    show()->setVisible(false);
    EXPECT_EQ(tap(link, link), "");
}

TEST_F(RichTextTest, TypewriterAlwaysEnds) {
    // Each character takes six frames and a line break counts as one, so "\n字" needs 12. An empty
    // text still takes six, so its listener hears the end as well.
    for (const auto& [text, frames] : {std::pair("三个字", 18), {"", 6}, {"\n字", 12}}) {
        SCOPED_TRACE(text);
        Reader reader;
        auto* label = CCLabelExtHTML::create(text, {200, 0}, Align::left, "Arial", 12, White, true);
        scene->addChild(label);
        label->setDelegate(&reader);
        // The loop's own frames hides the method of that name, hence this->.
        this->frames(frames - 1);
        EXPECT_EQ(reader.take(), "");
        // Many more frames bring no second report.
        this->frames(100);
        EXPECT_EQ(reader.take(), "written ");
    }
}

TEST_F(RichTextTest, DrawsInkRimAndUnderline) {
    MemoryScreen screen;
    auto cells = parser().creatLabelExtHTML("<vuk><1>一<1/><2>255,0,0<2/><4>1<4/><5>40<5/><vuk/>");
    cells[0].shadow = true;
    auto* label = CCLabelExtHTML::create(cells, {}, Align::left);
    label->setPosition(100, 100);
    scene->addChild(ColorLayer::create(Blue));
    scene->addChild(label);
    /** The clear colours from the label's bottom upwards. */
    const auto column = [&] {
        screen.draw();
        std::string colors;
        for (float y = 100.25f; y < 150; y += 0.5f) {
            const Color c = screen.at({120, y});
            // Blended pixels at the edges match none of the three and are skipped, and runs of one
            // colour shrink to a letter.
            const char now = c == Red ? 'r' : c == Blue ? 'b' : c.r + c.b < 50 ? 'd' : ' ';
            if (now != ' ' && !colors.ends_with(now)) colors += now;
        }
        return colors;
    };
    // From below: red underline, blue ground, dark rim, red stroke, dark rim, blue ground.
    EXPECT_EQ(column(), "rbdrdb");
    // The label now hides its text until startDisplay is called, so the column is blue throughout.
    label->setDisplayWithTime(0.1f);
    EXPECT_EQ(column(), "b");
    label->startDisplay();
    frames(6);
    EXPECT_EQ(column(), "rbdrdb");
}

TEST_F(RichTextTest, ScrollsOnlyWhatIsLongerThanItsFrame) {
    auto* area = CScrollTextLabel::CScrollTextLabelWithFrame({0, 0, 100, 60});
    scene->addChild(area);
    const auto textTop = [&] {
        return area->getMainLabel()->windowPoint({0, area->getMainLabel()->contentSize().height}).y;
    };
    // Moves the finger up by 40 in slow steps, then gives the text 60 frames to settle before its
    // top is measured.
    const auto drag = [&] {
        auto& touches = director.touches();
        touches.began(0, {50, 10});
        for (float y = 20; y < 60; y += 10) frames(10), touches.moved(0, {50, y});
        frames(10);
        touches.ended(0, {50, 50});
        frames(60);
        return textTop();
    };
    area->setContent("一\n二\n三");
    // Three lines of 15 make 45, less than the frame's 60, so the text is back where it was.
    EXPECT_EQ(drag(), 57);
    area->setContent("一\n二\n三\n四\n五");
    EXPECT_EQ(textTop(), 57);
    // Five lines are 75 high. The text stops with its top at 75 and its last line on the frame's
    // lower edge, having moved 18 of the finger's 40 points.
    EXPECT_EQ(drag(), 75);
    area->setContent("一");
    EXPECT_EQ(textTop(), 57) << "a new text is read from its beginning";
}
