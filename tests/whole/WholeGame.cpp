/*
 * Opens whatever the game has registered, one thing at a time, and brings the test back to the own
 * city between visits. Logging in first prepares the role and then starts the game with it. The
 * list of destinations holds closures, so nothing is opened until a visit runs one and plays until
 * the game has settled. The way back closes the windows before it replaces the area, and logs in
 * anew if there is no area to replace.
 */
#include "tests/whole/WholeGame.h"

#include "GameUIs/Registry.h"
#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/OtherUIModel.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/WayBack.h"
#include "GameUIs/windows/Windows.h"
#include "core/data/CAdventureSceneData.h"
#include "core/data/CLookUserInfo.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/findBy.h"
#include "sample/server/guilds.h"
#include "sample/world/fight.h"
#include "sample/world/tables.h"

#include <filesystem>

constexpr int Level = 60, OtherPlayer = 901, FairArena = 1, FirstStation = 1, SecondCity = 2015, Smith = 1;
constexpr int FirstAdventures = 6001, AdventureMap = 16001, StationLevel = 20;

/** For the windows that need a number. */
static const std::map<std::string, int> windowValues = {
    {"building", 5003}, {"fairHeroes", FairArena}, {"loading", SecondCity},
    {"npc", Smith},     {"player", OtherPlayer},
};

// Reads the top level of the folder, without its subfolders, and asks the texture cache for each
// picture by its bare file name, which is also the key.
std::map<std::string, Ref<Texture>> allPictures() {
    std::map<std::string, Ref<Texture>> pictures;
    for (const auto& file : std::filesystem::directory_iterator(ArtFolder + "/iphone")) {
        const std::string name = file.path().filename();
        if (name.ends_with(".png") || name.ends_with(".jpg") || name.ends_with(".ccz"))
            pictures[name] = TextureCache::instance().texture(name);
    }
    return pictures;
}

// Can be called again without harm: the level is raised to 60 but never lowered, and a role that
// has a guild stays in it. Otherwise the first of the sample's guilds takes it in, so there must
// be one.
sample::Player& WholeGame::veteran() {
    sample::Player& player = sample::rolesOf("one").front();
    player.main.level = std::max<int>(player.main.level, Level);
    if (!sample::findGuild(player))
        sample::worldPart<sample::Guilds>().all.front().admit(player, sample::Post::Deputy);
    return player;
}

void WholeGame::logIn() {
    veteran();
    start("one");
    play("include shared/login.play");
}

/** What pages and windows expect from whoever opens them. */
static void leaveHints() {
    USERID = CLookUserInfo::instance()->userId = OtherPlayer;
    FATypeID = FairArena;
    CityLv = StationLevel;
    // The scene table must have a row for 6001, as the pointer is followed at once.
    const CSmallSceneDetail& area =
        *findBy(sample::tables::scenes, &CSmallSceneDetail::sceneId, FirstAdventures);
    CAdventureSceneData::instance()->scenes = {
        {.sceneId = area.sceneId, .name = area.sceneName, .picture = AdventureMap}};
}

static void openPage(int interfaceId) {
    leaveHints();
    // A page with a row in the table opens in the window the row names. For the others a single
    // row is made up, in which the carts get station 1 as their extra and the rest 0.
    if (const CPageInfo* row = findBy(sample::tables::pages, &CPageInfo::interfaceId, interfaceId))
        make<ModelUI>(row->windowType, row->windowPage, interfaceId, true, row->title);
    else
        make<OtherUIModel>(std::vector<CPageInfo>{
            {.interfaceId = interfaceId, .pageExtra = interfaceId == OwnPage::Carts ? FirstStation : 0}});
}

static void openArea(int sceneId) {
    // A battle needs a fight to show, so the sample fights it first, and its id is what starts the
    // scene.
    if (sceneId == SceneId::Battle) {
        const sample::Lineup own = sample::lineupOf(sample::rolesOf("one").front());
        const sample::Lineup others = sample::lineupOf(*sample::findPlayer(OtherPlayer));
        return startBattle({sample::fight(own, others, {.gold = 200, .experience = 40}).battleId});
    }
    MainSceneController::instance()->replaceMainScene(sceneId, true);
}

std::vector<Destination> WholeGame::destinations() {
    std::vector<Destination> all;
    for (const std::string& id : AnyRegistry::keysOf("page"))
        all.push_back({"page-" + id, [id] { openPage(std::stoi(id)); }});
    for (const std::string& name : AnyRegistry::keysOf("window")) {
        const int value = windowValues.contains(name) ? windowValues.at(name) : 0;
        // Name and value are captured by copy, as the closure outlives this loop. The hints are
        // left anew at each opening, since an earlier visit may have changed them.
        all.push_back({"window-" + name, [name, value] {
                           leaveHints();
                           openWindow(name, value);
                       }});
    }
    std::vector<std::string> areas = AnyRegistry::keysOf("area");
    // These keys are types, not scenes: a type stands for as many areas as the table has scenes of
    // it.
    for (const std::string& type : AnyRegistry::keysOf("area of scene type"))
        for (const CSmallSceneDetail& scene : sample::tables::scenes)
            if (scene.sceneType == std::stoi(type)) areas.push_back(std::to_string(scene.sceneId));
    for (const std::string& id : areas) all.push_back({"area-" + id, [id] { openArea(std::stoi(id)); }});
    return all;
}

void WholeGame::visit(const Destination& destination) {
    destination.open();
    play("settle");
    // Goes on while a scene is still reported as current, but for 50 rounds at most, so that a
    // transition that doesn't end can't hang the test.
    for (int i = 0; i < 50 && MainSceneController::instance()->getCurSceneId() != SceneId::None; ++i)
        play("settle");
}

std::vector<Ref<CCModalLayer>> WholeGame::windows() {
    std::vector<Ref<CCModalLayer>> all;
    if (Scene* scene = Director::instance().runningScene())
        for (const auto& child : scene->children())
            if (auto* window = dynamic_cast<CCModalLayer*>(child.get())) all.emplace_back(window);
    return all;
}

void WholeGame::closeWindows() {
    CPublicData& state = *CPublicData::instance();
    state.setWindowsID(WindowId::None);
    ModelUIView::closeAllModelUI();
    // The list is a copy that holds references, so a window may leave the scene while the loop
    // runs. It is made after the model windows were closed and has what is left.
    for (const auto& window : windows()) window->dimiss(0);
    state.setCurInterface({});
}

void WholeGame::jumpToCity() {
    closeWindows();
    MainSceneController::instance()->replaceMainScene(CMainSceneInfo::instance()->mainSceneId, true);
}

void WholeGame::backToCity() {
    if (!MainSceneController::instance()->getArea()) return logIn();
    jumpToCity();
    play("settle");
}

// Walks the whole tree and keeps the first frame met of each texture; later frames of the same
// sheet add nothing. A sprite without a frame is passed over, but its children aren't.
static void keep(const Node& node, auto& kept) {
    if (const auto* sprite = dynamic_cast<const Sprite*>(&node); sprite && sprite->frame())
        kept.try_emplace(sprite->frame()->texture(), sprite->frame());
    for (const auto& child : node.children()) keep(*child, kept);
}

void WholeGame::keepPictures() { keep(*Director::instance().runningScene(), keptPictures); }
