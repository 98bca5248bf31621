#include "GameUIs/Registry.h"
#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/PageRegistry.h"
#include "SkeletonFramework/UIWrapper/CCScrollMenu.h"
#include "core/data/CPublicData.h"
#include "core/text/strFormat.h"
#include "guild/home/HomeUIModel.h"
#include "host/Screen.h"
#include "sample/world/tables.h"
#include "tests/whole/WholeGame.h"

/** The sample's roles, as they are, get everywhere by tapping. */
namespace {

/** What is tapped from the own city on: texts in quotes, or pictures by their numbers. */
using Taps = std::vector<std::string>;
Taps::value_type text(const std::string& shown) { return '"' + shown + '"'; }
Taps::value_type picture(int id) { return "picture " + std::to_string(id); }

constexpr int Building = 1, Button = 2;
struct WindowWay {
    int type, page;
    Taps taps;
};
const Taps::value_type Enter = text("进入"), GuildButton = picture(60468);
const WindowWay WindowWays[] = {
    {Building, 5001, {text("演武场"), Enter}},
    {Building, 5002, {text("探幽塔"), Enter}},
    {Building, 5003, {text("百炼坊"), Enter}},
    {Building, 5004, {text("祈灵殿"), Enter}},
    {Building, 5005, {text("集珍楼"), Enter}},
    {Building, 5102, {text("霜叶城"), text("百草堂"), Enter}},
    {Button, 2, {picture(60051)}},
    {Button, 4, {picture(60053)}},
    {Button, 5, {picture(60176)}},
    {Button, 6, {picture(60055)}},
    {Button, 7, {picture(60057)}},
    {Button, 10, {picture(60442)}},
    {Button, 11, {picture(60458)}},
    {Button, 12, {picture(60057), picture(11130) + " 1"}},
    {Button, 19, {text("集雅街"), text("长风驿"), text("押镖")}},
    {Button, 20, {picture(60329)}},
    {Button, 25, {picture(60050)}},
    {Button, 26, {picture(60058)}},
    {Button, 27, {picture(60206)}},
    {Button, 29, {GuildButton}},
    {Button, 30, {picture(60059)}},
    {Button, 31, {picture(60059), text("布阵")}},
    {Button, 32, {picture(60059), text("布阵"), text("技能")}},
};

const std::pair<int, Taps> AreaWays[] = {
    {1001, {text("点睛台")}},
    {SceneId::WorldBoss, {picture(60467)}},
    {SceneId::WorldMap, {text("飞鸢驿"), Enter, text("前往") + " 1"}},
    {SceneId::Guild, {text("霜叶城"), text("听雨巷"), text("战盟驻地")}},
};
const Taps HomeWay = {text("霜叶城"), text("听雨巷"), text("林深见鹿") + " 2", text("我的家园")};

/** To pages that no row of the server's table puts into a window. */
const Taps PageWays[] = {
    {text("英雄手册")},
    {text("飞鸢驿"), Enter},
    {text("集雅街"), text("长风驿"), text("青萝关")},
    {text("集雅街"), text("分类搜索")},
    {picture(60329), text("账号绑定")},
};

/** The plots of the home land lead to planting, which `home.play` tries, and nothing to the pets' equipment or to
 * what the event log points to. */
constexpr int LogPlaces = 18, LogFunctions = 19;
const std::set<int> WithoutWay = {HomePage::Planting, HomePage::HeroPlanting, OwnPage::PetEquipment,
                                  LogPlaces, LogFunctions};

class Ways : public WholeGame {
protected:
    void follow(const Taps& taps) {
        for (const std::string& tap : taps) play("wait 0.5\ntap " + tap + "\nsettle");
    }

    /** On the strip of tabs, or in the list that drops from it. */
    void tapTitle(const std::string& title) {
        const auto place = reachTopmost([&](const Node& node) {
            if (node.shownText() != title) return false;
            for (const Node* above = &node; above; above = above->parent())
                if (dynamic_cast<const CCScrollMenu*>(above)) return true;
            return false;
        });
        ASSERT_TRUE(place) << "No tab " << title;
        follow({strFormat("%d %d", place->x, place->y)});
    }

    void leafThrough(const WindowWay& way) {
        SCOPED_TRACE(way.page);
        follow(way.taps);
        std::map<int, std::string> titles; // by tab; it reads as the page that was chosen last
        for (const CPageInfo& row : sample::tables::pages) {
            if (row.windowType != way.type || row.windowPage != way.page) continue;
            titles.emplace(row.tabNo, row.title);
            noteShownPage();
            if (reached.contains(row.interfaceId)) continue;
            tapTitle(titles[row.tabNo]);
            if (!findPage(row.interfaceId)->press) tapTitle(titles[row.tabNo] = row.title);
            noteShownPage();
        }
        backToCity();
    }
    /** A page's tag is its interface id. */
    void noteShownPage() {
        reachTopmost([this](const Node& node) {
            if (dynamic_cast<const ModelView*>(&node)) reached.insert(node.tag());
            return false;
        });
    }

    std::set<int> reached;
};

TEST_F(Ways, LeadToEveryPageAndArea) {
    start("three");
    play("settle\ntap \"进入\"\ntap \"林深见鹿.Lv52\"\nexpect \"百炼坊\"\nsettle");
    for (const WindowWay& way : WindowWays) leafThrough(way);
    for (const auto& [sceneId, taps] : AreaWays) {
        follow(taps);
        EXPECT_EQ(CPublicData::instance()->getCurId(), sceneId);
        backToCity();
    }
    follow(HomeWay);
    for (const Taps& taps : {Taps{text("掠夺")},
                             {text("材料行")},
                             {text("谷仓")},
                             {text("建筑")},
                             {picture(17530), text("近况")}}) {
        follow(taps);
        noteShownPage();
        closeWindows();
    }
    for (const Taps& taps : PageWays) {
        backToCity();
        follow(taps);
        noteShownPage();
    }

    start("one"); // in no guild
    play("include shared/login.play");
    leafThrough({Button, 28, {GuildButton}});

    for (const std::string& id : AnyRegistry::keysOf("page"))
        EXPECT_TRUE(reached.contains(std::stoi(id)) || WithoutWay.contains(std::stoi(id)))
            << "No way to page " << id;
}

} // namespace
