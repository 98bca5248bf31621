/*
 * Checks how text is broken into lines, measured, drawn and cached, with widths that can be worked
 * out by hand. The first tests call the text functions directly. Those on the Stage fixture put
 * labels into its scene, draw them into memory and look at single pixels. The y axis points up, so
 * a text's first line lies highest. Sizes are in points, and the glyph and bitmap font tests count
 * two pixels to a point.
 */
#include "engine/MemoryScreen.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"
#include "tests/engine/Stage.h"

#include <SDL_image.h>
#include <fstream>

using namespace engine;

// Ends every line with a bar so that empty lines show: "一", "" and "二三" become "一||二三|", while no
// lines at all give "".
static std::string joined(const std::vector<TextLine>& lines) {
    std::string all;
    for (const auto& line : lines) all += line.text + '|';
    return all;
}

// A Chinese character of 12 points is 12 points wide.
TEST(Text, BreaksIntoLines) {
    // Width 0 sets no limit. At 36 three characters fit, but a comma may not begin a line, so 三
    // goes down with it. At 12 there is no room for that and 》 and 。 stand alone. Even at 5, less
    // than one character, each line takes one. A last line break leaves an empty line, and the cut
    // UTF-8 bytes come back unchanged.
    const struct {
        const char* text;
        float width;
        const char* lines;
    } cases[] = {
        {"", 50, ""},
        {"一二三四五六七", 0, "一二三四五六七|"},
        {"一二三四五六七", 36, "一二三|四五六|七|"},
        {"一二三，四", 36, "一二|三，四|"},
        {"一二》。", 12, "一|二|》|。|"},
        {"一\n\n二三\r\n", 36, "一||二三||"},
        {"得到Sword 2把", 48, "得到|Sword 2|把|"},
        {"to be or", 36, "to be|or|"},
        {"一Abcdefghij", 24, "一A|bcd|efg|hij|"},
        {"一二", 5, "一|二|"},
        {"\xE4\xB8", 36, "\xE4\xB8|"},
    };
    for (const auto& [text, width, lines] : cases)
        EXPECT_EQ(joined(breakText(text, "Arial", 12, width)), lines) << text;
}

TEST(Text, FontFilesOfTheAssetsWin) {
    const TempFolder temp;
    const std::string& folder = temp.path;
    std::filesystem::create_symlink("/usr/share/fonts/truetype/arphic/ukai.ttc", folder + "Narrow.TTF");
    std::ofstream(folder + "Torn.TTF") << "torn";
    const AssetFolders assets{folder};

    testing::internal::CaptureStderr();
    EXPECT_EQ(textSize("W", "Narrow.TTF", 12).width, 6);
    EXPECT_GT(textSize("W", folder + "Narrow.TTF", 12).width, 6) << "only names, never paths";
    // Two sizes of the torn font fall back to Arial, yet the log below holds one message: the
    // report goes by file, not by size.
    for (const float size : {12.f, 13.f})
        EXPECT_EQ(textSize("W", "Torn.TTF", size), textSize("W", "Arial", size));
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "Broken font: " + folder + "Torn.TTF\n");
}

class LabelTest : public Stage {};

TEST_F(LabelTest, KnowsItsSizeAtOnce) {
    const float line = lineHeight(12);
    EXPECT_EQ(line, 15);
    Label* plain = Label::create("一二三");
    EXPECT_EQ(plain->contentSize(), (Size{36, line}));
    // The widest line sets the width: 二三四 is 3 x 12 = 36.
    plain->setText("一\n二三四");
    EXPECT_EQ(plain->contentSize(), (Size{36, 2 * line}));
    plain->setFont("Helvetica", 24);
    EXPECT_EQ(plain->contentSize(), (Size{72, 2 * lineHeight(24)}));
    plain->setText("");
    EXPECT_EQ(plain->contentSize(), Size{});

    // Two characters of 12 fit into 30, so five make three lines. The given 30 counts as the
    // width, not the 24 in use, and height 0 means as high as the text.
    Label* wrapped = Label::create("一二三四五", {30, 0}, Align::right);
    EXPECT_EQ(wrapped->contentSize(), (Size{30, 3 * line}));
    wrapped->setDimensions({30, 20});
    EXPECT_EQ(wrapped->contentSize(), (Size{30, 20}));
}

// A full block fills its line's whole width and most of its height.
TEST_F(LabelTest, DrawsInItsColors) {
    MemoryScreen screen;
    Label* label = Label::create("█", {100, 60}, Align::right, "Arial", 30);
    label->setPosition(100, 100);
    scene->addChild(label);
    // The label spans x from 50 to 150. Aligned right, the block covers about 120 to 150, with
    // 118.5 in reach of a 2 point outline. Aligned left, it covers the point at 60.
    const Point letter{135, 115}, rim{118.5f, 115}, empty{60, 115};
    const auto colors = [&] {
        screen.draw();
        return std::vector{screen.at(letter), screen.at(rim), screen.at(empty)};
    };
    EXPECT_EQ(colors(), (std::vector{White, Black, Black}));
    label->setColor(Green);
    label->setOutline(Red, 2);
    EXPECT_EQ(colors(), (std::vector{Green, Red, Black}));
    label->setAlign(Align::left);
    EXPECT_EQ(colors(), (std::vector{Black, Black, Green}));
    label->setText("");
    EXPECT_EQ(colors(), (std::vector{Black, Black, Black}));
}

TEST_F(LabelTest, AHugeTextIsCutAndNotSqueezed) {
    // The spaces make the first line, and the line breaks the height, larger than the 4096 pixels
    // a picture may have on a side.
    const std::string huge = "█" + std::string(1000, ' ') + "█" + std::string(200, '\n');
    const Surface picture = drawText(breakText(huge, "Arial", 30), "Arial", 30);
    EXPECT_EQ(picture->w, 4096);
    EXPECT_EQ(picture->h, 4096);

    MemoryScreen screen;
    Label* label = Label::create(huge, "Arial", 30);
    label->setAnchor(0, 1);
    label->setPosition(100, 200);
    scene->addChild(label);
    for (const float rim : {0.f, 1.f}) {
        label->setOutline(Red, rim);
        screen.draw();
        // With its upper left corner at (100, 200), an unscaled block reaches to about (130, 170).
        // The next two points lie right of it and below its line, and must stay empty.
        EXPECT_EQ(screen.at({115, 185}), White) << rim;
        EXPECT_EQ(screen.at({140, 185}), Black) << rim;
        EXPECT_EQ(screen.at({115, 155}), Black) << rim;
    }
}

TEST_F(LabelTest, GlyphsAreSharedUntilNobodyUsesThem) {
    MemoryScreen screen;
    Glyphs& glyphs = Glyphs::instance();
    const Ref<Frame> used = glyphs.glyph("我", "Arial", 24);
    EXPECT_EQ(used->size(), (Size{12, lineHeight(12)}));
    EXPECT_EQ(glyphs.size("\n", "Arial", 24), (Size{0, lineHeight(12)}));
    const Weak<Frame> unused = glyphs.glyph("你", "Arial", 24);
    EXPECT_EQ(unused->texture(), used->texture()) << "drawn in one go";
    // Copied now, because the weak reference is empty once the glyph is gone.
    const Rect place = unused->source();
    director.step();
    EXPECT_TRUE(unused);
    glyphs.removeUnused();
    director.step();
    EXPECT_FALSE(unused);
    EXPECT_EQ(glyphs.glyph("他", "Arial", 24)->source(), place) << "takes the room of the one that went";
    EXPECT_EQ(glyphs.glyph("我", "Arial", 24), used);
}

TEST_F(LabelTest, BitmapFonts) {
    const TempFolder temp;
    const std::string& folder = temp.path;
    const Surface page = clearSurface(40, 40);
    SDL_FillRect(page.get(), nullptr, 0xFFFFFFFF);
    ASSERT_EQ(IMG_SavePNG(page.get(), (folder + "digits.png").c_str()), 0);
    std::ofstream(folder + "digits.fnt")
        << "info face=\"Some Font\" size=40\n"
           "common lineHeight=40 base=30 scaleW=40 scaleH=40 pages=1\n"
           "page id=0 file=\"digits.png\"\n"
           "chars count=2\n"
           "char id=49 x=0 y=0 width=20 height=30 xoffset=2 yoffset=10 xadvance=24\n"
           "char id=22825 x=0 y=0 width=40 height=40 xoffset=0 yoffset=0 xadvance=40\n";
    std::ofstream(folder + "broken.fnt") << "char id=";

    MemoryScreen screen;
    auto* label = BitmapLabel::create("1天x", folder + "digits.fnt");
    // Advances of 24 and 40 pixels make 32 points, and the line height of 40 makes 20. The x is
    // not in the font and adds nothing.
    EXPECT_EQ(label->contentSize(), (Size{32, 20}));
    label->setText("1");
    EXPECT_EQ(label->contentSize(), (Size{12, 20}));
    label->setAnchor(0, 0);
    label->setColor(Yellow);
    scene->addChild(label);
    screen.draw();
    // The glyph begins 10 pixels, or 5 points, below the line's top at 20. It is 15 points high
    // and so covers y from 0 to 15: 13 is inside, 17 above.
    EXPECT_EQ(screen.at({5, 13}), Yellow);
    EXPECT_EQ(screen.at({5, 17}), Black);

    const Size plain = Label::create("1天x", "Arial", 14)->contentSize();
    testing::internal::CaptureStderr();
    // The missing file stays silent and the broken one is named once, though asked for twice. Both
    // fall back to a plain label of the given size.
    for (const char* file : {"missing.fnt", "broken.fnt", "broken.fnt"})
        EXPECT_EQ(BitmapLabel::create("1天x", folder + file, 14)->contentSize(), plain);
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "Broken bitmap font: " + folder + "broken.fnt\n");
}
