/*
 * Checks the game as a whole in two ways. The first test compares the registries with the ids and
 * window names that are in use, the latter gathered from the source code itself. The second visits
 * each destination from the city, saves a picture, and looks for flawed texts, for places that
 * don't open and for complaints on stderr.
 */
#include "GameUIs/Registry.h"
#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/messages/CTipsLayer.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "host/Screen.h"
#include "tests/whole/WholeGame.h"

#include <filesystem>

namespace {

namespace fs = std::filesystem;

class Everything : public WholeGame {};

/** The names in all calls like `openWindow("settings")`. */
std::set<std::string> windowsAskedFor() {
    const std::string call = "openWindow(\"";
    std::set<std::string> names;
    for (const char* folder :
         {"GameUIs", "login", "world", "items", "battle", "heroes", "guild", "social", "commerce"})
        for (const auto& file : fs::recursive_directory_iterator(folder)) {
            if (file.path().extension() != ".cpp") continue;
            const std::string code = Files::instance().read(fs::absolute(file)).value();
            // Each round moves past the call to the name and reads up to the closing quote, then
            // searches on from there. Only names written out as literals are found.
            for (size_t place = code.find(call); place != code.npos; place = code.find(call, place)) {
                place += call.size();
                names.insert(code.substr(place, code.find('"', place) - place));
            }
        }
    return names;
}

TEST_F(Everything, IsInItsRegistry) {
    enter("one");
    constexpr int LastKnownToServers = 99;
    for (int interfaceId = 1; interfaceId <= LastKnownToServers; ++interfaceId)
        EXPECT_TRUE(findPage(interfaceId)) << "No page " << interfaceId;

    using namespace SceneId;
    for (int id :
         {Password, WorldBoss, Gold, Escort, Arena, Battle, WorldMap, Residents, Guild, HomeLand, GuildBoss})
        EXPECT_TRUE(findArea(id)) << "No area " << id;
    // An exact comparison, unlike the loops above: an additional key fails here too.
    EXPECT_EQ(AnyRegistry::keysOf("area of scene type"), (std::vector<std::string>{"0", "2", "3", "5", "6"}));

    const std::set<std::string> windows = windowsAskedFor();
    // Guards the loop below, which would pass without checking anything if the search found no
    // names.
    EXPECT_TRUE(windows.contains("settings"));
    for (const std::string& name : windows) EXPECT_TRUE(hasWindow(name)) << "No window " << name;
}

/** What a player must never read: a text's key, a placeholder that nobody has filled, or an excuse. */
bool isFlaw(const std::string& text) {
    for (const char* flaw : {NotOpenYet, "示例服务器没有请求", "%d", "%s", "<vuk"})
        if (text.find(flaw) != text.npos) return true;
    // A capital before an underscore gives away a key such as A_QUEDING. Starting at 1 keeps i - 1
    // within the text.
    for (size_t i = 1; i < text.size(); ++i)
        if (text[i] == '_' && text[i - 1] >= 'A' && text[i - 1] <= 'Z') return true;
    return false;
}

std::set<std::string> readable() {
    std::set<std::string> texts;
    for (const ScreenText& shown : textsOnScreen()) texts.insert(shown.text);
    return texts;
}

/** Leaves a picture of each in everything/ of the build folder. */
TEST_F(Everything, OpensWithAllItsTextsAndPictures) {
    const fs::path pictures = fs::path(ArtFolder).parent_path() / "everything";
    fs::create_directories(pictures);
    logIn();
    for (const Destination& destination : destinations()) {
        SCOPED_TRACE(destination.name);
        CTipsLayer::clearTipsLayer(); // the welcome after a login
        // Read after the tips are cleared; if the welcome were included, its disappearance alone
        // would look as if something had opened.
        const std::set<std::string> city = readable();
        testing::internal::CaptureStderr();
        visit(destination);
        play("wait 0.6\nsettle");
        EXPECT_TRUE(stage.save(pictures / (destination.name + ".jpg")));
        keepPictures();
        for (const std::string& text : readable()) EXPECT_FALSE(isFlaw(text)) << text;
        // A place counts as open when its set of texts differs from the city's; area-2014 is
        // exempt.
        EXPECT_TRUE(readable() != city || destination.name == "area-2014") << "Nothing has opened.";
        // Still within the capture, so complaints on the way back count against this destination
        // as well.
        backToCity();
        EXPECT_EQ(testing::internal::GetCapturedStderr(), ""); // where missing pictures and sounds are named
    }
}

} // namespace
