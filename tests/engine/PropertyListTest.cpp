/*
 * Reads property lists from strings and files, and finds files through an ordered list of folders.
 * The values are chosen where reading easily goes astray: foreign decimal signs, numbers too
 * large, absent keys and values of another type. Broken lists must give nothing and be logged once
 * per file, while missing ones stay silent.
 */
#include "engine/PropertyList.h"
#include "engine/Files.h"
#include "tests/TempFolder.h"

#include <climits>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <locale>

using namespace engine;

/** As in countries that write 2,5. */
struct DecimalComma : std::numpunct<char> {
    char do_decimal_point() const override { return ','; }
};

TEST(PropertyList, ReadsNestedValues) {
    // From here on new C++ streams expect a decimal comma, and 2.5 must be read all the same. The
    // locale owns the facet and deletes it. The old locale is put back at the end, as this setting
    // holds for the whole process.
    const std::locale before = std::locale::global(std::locale({}, new DecimalComma));
    const auto list = PropertyList::parse(R"(<?xml version="1.0" encoding="UTF-8"?>
        <!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
        <plist version="1.0"><dict>
          <key>name</key><string>张三 &amp; 李四</string>
          <key>level</key><integer>-12</integer>
          <key>picture</key><integer>9000000</integer>
          <key>speed</key><real>2.5</real>
          <key>asText</key><string>40</string>
          <key>huge</key><real>1e30</real>
          <key>empty</key><string></string>
          <key>on</key><true/>
          <key>frames</key><dict><key>a.png</key><dict><key>width</key><integer>7</integer></dict></dict>
          <key>steps</key><array><integer>1</integer><string>二</string><array/></array>
        </dict></plist>)");
    ASSERT_TRUE(list);
    EXPECT_EQ(list->text("name"), "张三 & 李四");
    EXPECT_EQ(list->integer("level"), -12);
    EXPECT_EQ(list->text("level"), "-12");
    // A detour through a float and a stream would turn this into 9e+06.
    EXPECT_EQ(list->text("picture"), "9000000");
    EXPECT_FLOAT_EQ(list->number("speed"), 2.5f);
    EXPECT_EQ(list->integer("asText"), 40);
    // 1e30 fits no int, and converting it unchecked is undefined, so the value stops at the
    // largest int.
    EXPECT_EQ(list->integer("huge"), INT_MAX);
    EXPECT_TRUE(list->has("empty"));
    // The fallback stands in for a missing key, not for an empty text.
    EXPECT_EQ(list->text("empty", "fallback"), "");
    EXPECT_TRUE(list->flag("on"));
    EXPECT_EQ(list->dictionary("frames").dictionary("a.png").integer("width"), 7);
    ASSERT_EQ(list->list("steps").size(), 3u);
    EXPECT_EQ(list->list("steps")[1].text(), "二");

    EXPECT_EQ(list->integer("missing", 9), 9);
    // The name is a string, so asking for it as a dictionary gives an empty one and no error.
    EXPECT_TRUE(list->dictionary("name").isEmpty());
    EXPECT_TRUE(list->list("missing").empty());
    std::locale::global(before);
}

TEST(PropertyList, BrokenFilesAreNamedOnceAndMissingOnesNever) {
    const TempFolder temp;
    const std::string& folder = temp.path;
    // In turn: nothing, no markup, tags left open, a key without a value, and values without a
    // key.
    const char* broken[] = {"", "no markup", "<plist><dict><key>a</key>",
                            "<plist><dict><key>a</key></dict></plist>",
                            "<plist><dict><string>a</string><string>b</string></dict></plist>"};
    for (const char* text : broken) EXPECT_FALSE(PropertyList::parse(text)) << text;
    std::ofstream(folder + "broken.plist") << broken[2];

    testing::internal::CaptureStderr();
    for (int i = 0; i < 3; ++i) {
        EXPECT_FALSE(PropertyList::read(folder + "broken.plist"));
        EXPECT_FALSE(PropertyList::read(folder + "missing.plist"));
    }
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "Broken property list: " + folder + "broken.plist\n");
}

TEST(Files, EarlierFoldersWin) {
    const TempFolder temp;
    const std::string& root = temp.path;
    for (const char* folder : {"first", "second/pictures"})
        std::filesystem::create_directories(root + folder);
    std::ofstream(root + "first/a.txt") << "first";
    std::ofstream(root + "second/a.txt") << "second";
    // The length is given because the text begins with a zero byte, at which a plain literal would
    // end.
    std::ofstream(root + "second/pictures/b.txt") << std::string("\0b", 2);

    Files files;
    // One folder comes without its final slash and one with it; both must lead to proper paths.
    files.setSearchPath({root + "first", root + "second/"});
    for (const char* name : {"a.txt", "./a.txt"}) EXPECT_EQ(files.read(name), "first") << name;
    EXPECT_EQ(files.fullPath("pictures/b.txt"), root + "second/pictures/b.txt");
    EXPECT_EQ(files.read("pictures/b.txt"), std::string("\0b", 2));
    EXPECT_EQ(files.read(root + "second/a.txt"), "second");
    // A folder is not a file, so "pictures" doesn't exist here although the directory is there.
    for (const char* name : {"", "pictures", "c.txt", "/no/such.txt"})
        EXPECT_FALSE(files.exists(name)) << name;
    EXPECT_FALSE(files.read("pictures"));

    // Neither new nor new/data exists yet. Both are created, and the path gets its final slash.
    files.setWritableFolder(root + "new/data");
    EXPECT_EQ(files.writableFolder(), root + "new/data/");
    EXPECT_TRUE(std::filesystem::is_directory(root + "new/data"));
}
