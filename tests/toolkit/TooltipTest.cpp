/*
 * Checks goods tooltips in two halves. TooltipTexts replaces the tables with a handful of rows,
 * has readGoodsInfo and readEquipInfo fill a _TipsInfo, and compares the result line by line in
 * the short notation of spelled(). TooltipPanel hands ready-made _TipsInfo to the one shared
 * EquipShowInfo and checks its size, place, buttons, fading and removal. Because that panel is
 * shared, something set for one showing, such as the delegate, can still count in the next.
 */
#include "GameUIs/goods/EquipShowInfo.h"
#include "GameUIs/goods/tooltipTexts.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/tables/rows.h"
#include "core/text/strFormat.h"
#include "tests/GameTest.h"
#include "tests/engine/PictureTest.h"

namespace {

using Lines = std::vector<std::string>;
using namespace GoodsKind;

/** Pieces that aren't white bear their colour; a separator is "-". */
std::string spelled(const _ColorLineInfo& piece) {
    const Color color = piece.color;
    if (color == Color{254, 254, 254}) return piece.text;
    if (color == Color{1, 254, 1}) return "green(" + piece.text + ")";
    if (color == Color{255, 0, 153}) return "pink(" + piece.text + ")";
    // Other colours are told in hex, so {254, 200, 10} becomes fec80a(...).
    return strFormat("%02x%02x%02x(%s)", color.r, color.g, color.b, piece.text);
}

/** The title first. */
Lines spelled(const _TipsInfo& tips) {
    // Tips that nothing has filled give one empty line, which is how the tests recognise an id
    // without a row.
    Lines lines{spelled(tips.title)};
    for (const _ColorLine& line : tips.lines) {
        // The segments decide first: a line without them is a separator even if it is marked to
        // wrap.
        lines.emplace_back(line.segments.empty() ? "-" : line.wrap ? "wrap " : "");
        for (const _ColorLineInfo& piece : line.segments) lines.back() += spelled(piece);
    }
    return lines;
}

class TooltipTexts : public GameTest {
protected:
    static constexpr int Sword = 1, Pack = 2, Strike = 7, Title = 8;

    TooltipTexts() {
        enter("one");
        CShopGoodsDetail sword, pack;
        // Equipment is compared with these: a life of 500 over 450 shows +50, and a physHit of
        // 1150 over 1000 shows 10.00% and +1.50%.
        sword.numbers() = {.kind = Equipment, .physAttack = 90, .life = 450, .physHit = 1000};
        sword.goodsId = Sword;
        pack.numbers() = {.kind = Item, .subType = 15};
        pack.goodsId = Pack, pack.goodsName = "包", pack.goodsText = "述";
        CShopGoodsCfgInfo::instance()->goods = {sword, pack};
        // The tips show just the quoted part of a skill's text, so one text has quotes and the
        // other has none.
        CSkillCfgData::instance()->skills = {{Strike, 1, "掌", 1, 0, {0, 0, 41001}, "前\"烈火\"后", 2},
                                             {Title, 2, "仙", 3, 0, {}, "无引号", 2}};
        // Both skills have a row for level 1 alone: from level 0 there is a next level to show,
        // from level 1 there isn't.
        CSkillLevelInfo::instance()->levels = {{Strike, 500, 2, 10, 1}, {Title, 9, 0, 30, 1}};
        // Level comes before quality: a soul of level 2 and quality 3 finds this row, one of level
        // 3 and quality 2 doesn't.
        CSoulExpInfoData::instance()->souls = {{2, 3, 600, 60}};
    }

    // Row 0 matches none of the goods above, so by default nothing is compared. The progress of 5
    // comes back as a soul's experience or as an item's remaining uses.
    static Lines goods(const GoodsNumbers& numbers, int effect = 3, int row = 0, int bindState = 0) {
        CGoodsDetailInfo piece;
        piece.numbers() = numbers;
        piece.name = "名", piece.description = "述", piece.progress = 5;
        piece.effectValue = effect, piece.goodsTypeId = row, piece.bindState = bindState;
        _TipsInfo tips;
        readGoodsInfo(piece, tips);
        return spelled(tips);
    }
    static Lines read(int id, int kind, int level = 1) {
        _TipsInfo tips;
        readEquipInfo(std::to_string(id), kind, tips, level);
        return spelled(tips);
    }
};

TEST_F(TooltipTexts, EquipmentShowsWhatItHasOverItsRow) {
    // The attack of 80 is below the row's 90 and is shown without any difference; the speed of -1
    // gets no line. restrictMask is still 0, which brings the bans on both trading and storing.
    GoodsNumbers numbers{.kind = Equipment, .subType = 2, .quality = 4, .sectReq = 9, .soulValue = 77};
    numbers.durability = 8, numbers.maxDurability = 10;
    numbers.life = 500, numbers.physAttack = 80, numbers.speed = -1, numbers.physHit = 1150;
    EXPECT_EQ(goods(numbers, 3, Sword, 1),
              (Lines{"0066ff(名)", "门派要求：通用", "评分：77", "-", "fec80a(灵兽也可佩戴)",
                     "品质：0066ff(通明3星)", "fe1e1e(已绑定)", "生命：450pink( +50)", "物理攻击：green(80)",
                     "物理命中：10.00%pink( +1.50%)", "-", "fe1e1e(已绑定)", "不可交易", "不可存入仓库",
                     "耐久：8/10", "wrap green(述)"}));

    // The fifth part is told in percentages, and compared with nothing.
    numbers.subType = 5, numbers.restrictMask = 3;
    // Values are now hundredths of a percent: 500 gives 5.00% and 80 gives 0.80%. The same quality
    // 4 has another name and colour than above, and a bindState of 2 adds no line.
    EXPECT_EQ(goods(numbers, 3, Sword, 2),
              (Lines{"00e09e(名)", "评分：77", "-", "品质：00e09e(优质)", "生命：green(5.00%)",
                     "物理攻击：green(0.80%)", "物理命中：green(11.50%)", "-", "可交易", "wrap green(述)"}));

    // Neither a row nor a known quality
    EXPECT_EQ(goods({.kind = Equipment, .subType = 4, .quality = 16, .restrictMask = 3, .magDodge = 1234}),
              (Lines{"名", "评分：0", "-", "魔法闪避：green(12.34%)", "-", "可交易", "耐久：0/0",
                     "wrap green(述)"}));
}

TEST_F(TooltipTexts, ItemsSayWhatTheyAreFor) {
    // The 3 in these lines is the default effect of goods(), the 5 its progress. Category 99 is
    // unknown and leaves just the name.
    const struct {
        int category, subKind;
        Lines head;
    } cases[] = {
        {2, 0, {"名", "恢复生命：green(3)"}},
        {3, 0, {"名", "材料"}},
        {10, 2, {"名", "英雄洗点道具", "重置体质：3"}},
        {9, 5, {"名", "人物洗点道具"}},
        {12, 2, {"ffcc00(名)", "品质：ffcc00(2星)", "剩余次数：5"}},
        {99, 0, {"名"}},
    };
    // Taken by value, because the cases are const and the common tail is appended to each head.
    for (auto [category, subKind, lines] : cases) {
        lines.insert(lines.end(), {"-", "不可交易", "可叠加", "wrap green(述)"});
        // 10 is 8 + 2, and the goods stack but can't be traded; the skill book below has 3, which
        // is 2 + 1, and gets the opposite of both.
        EXPECT_EQ(goods({.kind = Item, .subType = category, .subKind = subKind, .restrictMask = 10}), lines);
    }
}

TEST_F(TooltipTexts, ASoulShowsItsExperience) {
    EXPECT_EQ(
        goods({.kind = Soul, .quality = 3, .level = 2, .restrictMask = 3}),
        (Lines{"名", "-", "元神", "经验：5/600", "吞噬可得经验：green(60)", "可交易", "wrap green(述)"}));
    // Without a row both lines about experience are left out, rather than shown with zeros.
    EXPECT_EQ(goods({.kind = Soul, .quality = 2, .level = 3, .restrictMask = 3}),
              (Lines{"名", "-", "元神", "可交易", "wrap green(述)"}));
}

TEST_F(TooltipTexts, ASkillNamesWhatItsNextLevelTakes) {
    // A skill at level 0 is described by its row for level 1: 2 rounds, 500 gold, level 10.
    Lines unlearned{"fefe01(掌)",
                    "主动技能",
                    "攻击类",
                    "门派：green(昆仑)",
                    "技能等级：green( 1)",
                    "持续回合：green( 2)",
                    "效果：",
                    "wrap green(\"烈火\")",
                    "-",
                    "升级条件：",
                    "消耗金币：green( 500)",
                    "需要等级：green( 10)"};
    EXPECT_EQ(read(Strike, _TipsInfo::Skill, 0), unlearned);
    // The table has no level 2, so the sect stays unnamed and nothing follows the heading of the
    // conditions.
    const Lines highest = read(Strike, _TipsInfo::Skill, 1);
    EXPECT_EQ(highest[3], "门派：green()");
    EXPECT_EQ(highest.back(), "升级条件：");
    // A title shows no level, rounds or gold, although its row holds a 9 where the other has its
    // 500. Its text has no quotes, so the effect is empty.
    EXPECT_EQ(read(Title, _TipsInfo::Skill, 0),
              (Lines{"fefe01(仙)", "称号", "加成类", "效果：", "wrap green()", "需要等级：green( 30)"}));

    // Its book begins with the same, under its own name.
    unlearned[0] = "名";
    unlearned.insert(unlearned.end(), {"-", "可交易", "不可叠加", "wrap green(述)"});
    // For a skill book the effect is the id of the skill, in place of the usual 3.
    EXPECT_EQ(goods({.kind = Item, .subType = 1, .restrictMask = 3}, Strike), unlearned);
}

TEST_F(TooltipTexts, ShopGoodsAndWhatNoTableHolds) {
    EXPECT_EQ(read(Pack, _TipsInfo::Shop), (Lines{"fec80a(包)", "礼包", "-", "wrap green(述)"}));
    EXPECT_EQ(read(99, _TipsInfo::Shop), Lines{""});
    EXPECT_EQ(read(99, _TipsInfo::Skill), Lines{""});
    // Pack has a row, but it isn't read under kind 4.
    EXPECT_EQ(read(Pack, 4), Lines{""});

    showShopTooltip(Pack);
    // Proves that the popup is up; otherwise the refusal below would pass even if nothing had ever
    // been shown.
    play("expect \"礼包\"");
    showSkillTooltip(99, 1); // the last one mustn't pass for it
    play("refuse \"礼包\"");
}

class TooltipPanel : public engine::PictureTest, public EquipShowDelegate {
protected:
    void SetUp() override {
        PictureTest::SetUp();
        writePicture("60193@2x.png", 102, 48, [](int, int) { return 0xffffffff; });
    }
    void EquipShowDele(int button) override { heard += std::to_string(button) + " "; }

    static _TipsInfo withRows(int count) {
        _TipsInfo tips;
        // Solid blocks instead of letters, so that a pixel sampled within a row hits the text and
        // not a gap.
        tips.lines.assign(count, {{{.text = "████"}}});
        return tips;
    }
    static EquipShowInfo* show(const _TipsInfo& tips) {
        EquipShowInfo::instance()->equipShow(tips);
        return EquipShowInfo::instance();
    }
    void wait(double seconds) {
        // A step stands for a sixtieth of a second, so 1.9 seconds are 114 steps.
        for (int i = 0; i < seconds * 60; ++i) Director::instance().step();
    }
    void tap(Point place) {
        // Buttons take two hasty presses for one, so half a second passes before each tap.
        wait(0.5);
        Director::instance().touches().began(0, place);
        Director::instance().touches().ended(0, place);
    }

    std::string heard;
};

TEST_F(TooltipPanel, GrowsWithItsRowsUpToTheScreen) {
    const auto height = [](const _TipsInfo& tips) { return show(tips)->box().height; };
    // Nine rows still fit into the least height of 180, and the tenth adds 15. At that rate thirty
    // would need 180 + 21 * 15 = 495, so the screen's 320 is the limit.
    EXPECT_EQ(height({}), 180);
    EXPECT_EQ(height(withRows(9)), 180);
    EXPECT_EQ(height(withRows(10)), 195);
    EXPECT_FLOAT_EQ(height(withRows(30)), 320);

    _TipsInfo tips = withRows(9);
    tips.extraPictures = {1, 0, 0, 0, 1};
    tips.buttonTitles = {"一", "二", "三"};
    // This makes 310, which is below 320, so the limit can't hide a wrong sum.
    EXPECT_EQ(height(tips), 180 + 6 * 15 + 2 * 20);

    tips = withRows(9);
    tips.lines.push_back({.segments = {{.text = "一\n二\n三"}}, .wrap = true});
    // Measured instead of written as a number, since it depends on the font. The panel may round
    // it up by no more than one row of 15.
    const float text = CCLabelExt::create("一\n二\n三")->contentSize().height;
    EXPECT_GT(height(tips), 180 + text);
    EXPECT_LE(height(tips), 180 + text + 15);
}

TEST_F(TooltipPanel, StandsWhereItIsTold) {
    // Modes 1 and 2 have y = 320 - 180 = 140, which lets a panel of the least height reach the
    // top. In the last case a given position overrides mode 2, whereas mode 3 ignores the one it
    // gets.
    const struct {
        int mode;
        Point given, expected;
    } cases[] = {{0, {}, {0, 0}},     {1, {}, {0, 140}},   {2, {}, {300, 140}},    {3, {0, 50}, {300, 0}},
                 {4, {}, {240, 160}}, {5, {}, {240, 160}}, {2, {20, 50}, {20, 50}}};
    for (const auto& [mode, given, expected] : cases)
        EXPECT_EQ(show({.positionMode = mode, .position = given})->position(), expected) << mode;
    // Seven showings leave one panel, since they all share it.
    EXPECT_EQ(scene->children().size(), 1);
}

TEST_F(TooltipPanel, ButtonsReportTheirNumber) {
    EquipShowInfo* panel = show({.buttonTitles = {"一"}});
    panel->setDelegate(this);
    panel->onPress = [this] { heard += "own "; };
    // A single button answers at just one of these three places, and onPress is heard before the
    // delegate.
    for (const Point place : {Point{45, 20}, {85, 20}, {125, 20}}) tap(place);
    EXPECT_EQ(std::exchange(heard, ""), "own 100 ");

    // Neither callback is set again. The delegate still hears the buttons, but onPress has gone
    // with the earlier showing, so no "own" appears.
    show({.buttonTitles = {"一", "二", "三"}});
    for (const Point place : {Point{45, 20}, {125, 20}, {45, 45}, {125, 45}}) tap(place);
    EXPECT_EQ(heard, "100 101 102 ");
}

TEST_F(TooltipPanel, FadesWholeUnlessItIsAskedForAgain) {
    const Point text{20, 137 + 20}, button{65, 20};
    _TipsInfo tips = withRows(1);
    tips.buttonTitles = {"一"};
    tips.autoHideSeconds = 2;
    EquipShowInfo::instance()->equipShow(tips);
    wait(1.9);
    // The panel is almost gone after 1.9 of its 2 seconds. Text and button are both sampled, as
    // either could stay behind while the rest fades.
    EXPECT_LT(drawn(text).r, 60);
    EXPECT_LT(drawn(button).r, 60);

    // Asking for instance() is enough to call off the fading: 3 seconds later the panel is still
    // there and bright again.
    const Weak<EquipShowInfo> panel = EquipShowInfo::instance();
    wait(3);
    EXPECT_GT(drawn(text).r, 200);
    EXPECT_GT(drawn(button).r, 200);

    panel->equipShow(tips);
    // Nobody asks for instance() this time, so the panel is freed after 2 seconds and the weak
    // pointer, which doesn't keep it alive, becomes empty.
    wait(2.1);
    EXPECT_FALSE(panel);
}

TEST_F(TooltipPanel, LeavesItsOwnParentWithItsPage) {
    Node* page = Node::create();
    scene->addChild(page);
    for (const Occasion occasion : {PageHides, PageEnds, EmptyPlace, SceneSwitches, LogOut}) {
        // Puts the panel up without a parent first, so that the next showing has to move it onto
        // the page.
        show({});
        show({.parent = page})->setDelegate(this);
        EXPECT_EQ(page->children().size(), 1);
        closeFloating(occasion);
        EXPECT_TRUE(page->children().empty()) << occasion;
        // A delegate left behind would hear the presses meant for whoever shows the panel next.
        EXPECT_FALSE(EquipShowInfo::instance()->getDelegate());
    }
}

} // namespace
