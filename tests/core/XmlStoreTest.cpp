/*
 * Checks the key-value store behind the CCXMLManage singleton on real files in two temporary
 * folders, one of them writable, the other holding what the app brings along. Values go in through
 * store() and the file is closed; restartAndOpen() then drops the singleton, so what is read
 * afterwards has to come from disk. A getter's default differs from the stored value, so that a
 * lost value can't pass.
 */
#include "core/files/CCXMLManage.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"

#include <fstream>

class XmlStoreTest : public testing::Test {
protected:
    XmlStoreTest() { engine::Files::instance().setWritableFolder(saved.path); }
    static CCXMLManage& store() { return *CCXMLManage::sharedInstance(); }
    static bool restartAndOpen(const std::string& name) {
        CCXMLManage::destoryInstance();
        return store().openXMLFile(name);
    }

    // shipped has to stand before assets, which is built from its path.
    TempFolder saved, shipped;
    const AssetFolders assets{shipped.path};
};

TEST_F(XmlStoreTest, KeepsEveryTypeOverARestart) {
    // The folder in the name is dropped: the file lands directly in the writable folder.
    ASSERT_TRUE(store().createXMLFile("somewhere/kept.xml", "root"));
    EXPECT_EQ(store().getCurrentFullPath(), saved.path + "kept.xml");
    const std::string texts[] = {" <张三> & \"李四\"\n", " ", ""};
    for (int i = 0; i < 3; ++i) store().setStringForKey("texts/t" + std::to_string(i), texts[i]);
    store().setIntegerForKey("a/b", 4);
    store().setIntegerForKey("a/b", -5);
    store().setBoolForKey("a", true); // it has an element, but no text yet
    store().setDoubleForKey("a/c/d", 1234567.125);
    store().setFloatForKey("e", 0.5f);
    // None of these is a path of valid element names. They must not spoil the file, which has to
    // open again below.
    for (const char* key : {"", "a//b", "a/no name", "1st"}) store().setIntegerForKey(key, 1);
    store().isXMLFileExist("other.xml");
    store().closeXmlFile();
    store().setIntegerForKey("late", 1);

    ASSERT_TRUE(restartAndOpen("kept.xml"));
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(store().getStringForKey("texts/t" + std::to_string(i), "?"), texts[i]);
    EXPECT_EQ(store().getIntegerForKey("a/b", 0), -5);
    EXPECT_FALSE(store().getBoolForKey("a/b", true));
    EXPECT_TRUE(store().getBoolForKey("a", false));
    EXPECT_EQ(store().getDoubleForKey("a/c/d", 0), 1234567.125);
    EXPECT_EQ(store().getFloatForKey("e", 0), 0.5f);
    EXPECT_EQ(store().getStringForKey("e", ""), "0.500000");
    for (const char* key : {"", "late", "a/c", "a/b/x"})
        EXPECT_EQ(store().getIntegerForKey(key, 7), 7) << key;
}

TEST_F(XmlStoreTest, BeginsWithTheAppsFileAndThenKeepsToItsCopy) {
    std::ofstream(shipped.path + "first.xml") << "<root><level>3</level></root>";
    ASSERT_TRUE(store().openXMLFile("first.xml"));
    store().setIntegerForKey("level", store().getIntegerForKey("level", 0) + 1);
    store().closeXmlFile();
    // Creating a file that exists succeeds but keeps its content: the level is 3 + 1 = 4
    // afterwards.
    EXPECT_TRUE(store().createXMLFile("first.xml", "other"));

    ASSERT_TRUE(restartAndOpen("first.xml"));
    EXPECT_EQ(store().getIntegerForKey("level", 0), 4);
    EXPECT_FALSE(restartAndOpen("missing.xml"));
}

TEST_F(XmlStoreTest, AFileThatIsNoXmlLeavesNoDocumentAndStaysAsItIs) {
    store().createXMLFile("good.xml", "root");
    for (const std::string content : {"<root><a>", "plain words", "<!-- no root -->"}) {
        std::ofstream(saved.path + "bad.xml") << content;
        EXPECT_FALSE(store().openXMLFile("bad.xml")) << content;
        EXPECT_EQ(store().getCurrentDocument(), nullptr);
        // Without a document a write has no effect, a read gives the default, and closing leaves
        // the file alone.
        store().setIntegerForKey("a", 1);
        EXPECT_EQ(store().getIntegerForKey("a", 7), 7);
        store().closeXmlFile();
        EXPECT_EQ(engine::Files::instance().read(saved.path + "bad.xml"), content);
    }
}
