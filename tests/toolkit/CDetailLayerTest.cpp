/*
 * Opens the detail popup in its several forms, for plain lines, goods and heroes, and checks its
 * layout, its place and what closes it. The tests find labels, buttons and bars by searching the
 * popup's tree with first() and compare them in window coordinates through onScreen(). Goods and
 * hero tests fill the shared tables first, since the popup takes its contents from there. Where
 * closing should also free the popup, a Weak pointer shows it.
 */
#include "GameUIs/goods/CDetailLayer.h"

#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/popups.h"
#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPetLookInfo.h"
#include "core/tables/rows.h"
#include "tests/toolkit/ServerStage.h"

namespace {

/** The first node in the tree that is such a one. */
template <class Kind>
Kind* first(Node* node, const std::string& text = {}) {
    // Looks at the node itself, then goes depth first through its children, so the earliest match
    // wins. An empty text accepts a node of the kind with whatever it shows; no match gives null.
    if (auto* found = dynamic_cast<Kind*>(node); found && (text.empty() || node->shownText() == text))
        return found;
    for (const auto& child : node->children())
        if (Kind* found = first<Kind>(child.get(), text)) return found;
    return nullptr;
}

Rect onScreen(const Node* node) { return node->toWindow().bounds({{}, node->contentSize()}); }

DetailLines numbered(int count) {
    DetailLines lines;
    for (int i = 1; i <= count; ++i) lines.addLabel("line " + std::to_string(i));
    return lines;
}

class CDetailLayerTest : public ServerStage, public CDetailLayerDelegate {
protected:
    void btnClicked(CCButton* sender) override { notes += std::to_string(sender->tag()) + " "; }
    void dragUp(Point from) {
        director.touches().began(0, from);
        // The finger rests before it moves, which makes this a slow drag and not a flick.
        frames(60);
        director.touches().moved(0, from + Point{0, 30});
        director.touches().ended(0, from + Point{0, 30});
        frames(1);
    }
};

TEST_F(CDetailLayerTest, AListScrollsFromItsTopOnceItHas200Points) {
    // A line takes 15 points and 5 are added: 12 lines make 185, which is shown whole, and 13 make
    // 200. From there on 180 are visible, so 20 remain to scroll, and the drag of 30 has to end at
    // those 20.
    for (const auto& [count, visible, moves] :
         {std::tuple{12, 185.f, 0.f}, {13, 180.f, 20.f}}) { // 185 and 200
        CDetailLayer* popup = showLinesPopup("name", 0, numbered(count), {.list = true});
        const Rect area = onScreen(first<CScrollTextLabel>(popup));
        const Label* line = first<Label>(popup, "line 1");
        EXPECT_EQ(area.height, visible);
        EXPECT_EQ(popup->contentSize().height, 10 + visible + 30);
        EXPECT_EQ(onScreen(line).top(), area.top());
        dragUp(area.center());
        frames(60);
        EXPECT_NEAR(onScreen(line).top(), area.top() + moves, 0.01);
    }
}

TEST_F(CDetailLayerTest, AWideLineWrapsAndPushesTheNextOneDown) {
    const std::string wide = "一二三四五六七八九十一二三四五六七八九十一二三四五";
    DetailLines lines;
    lines.addLabel(wide, "标题：", White);
    lines.addLabel("next");
    for (const bool list : {false, true}) {
        CDetailLayer* popup = showLinesPopup("name", 0, lines, {.list = list});
        const Rect text = onScreen(first<Label>(popup, wide));
        EXPECT_LE(text.right(), onScreen(first<CScrollTextLabel>(popup)).right());
        // The lower edge of the wrapped text is the limit, so the next line has to make room for
        // all its rows.
        EXPECT_LE(onScreen(first<Label>(popup, "next")).top(), text.y);
    }
}

TEST_F(CDetailLayerTest, ATouchOutsideClosesItAndPressesWhatLiesThere) {
    scene->addChild(button("below"));
    Weak<CDetailLayer> popup = showLinesPopup("name", 0, numbered(2), {.at = Point{100, 60}});
    tap({240, 160});
    EXPECT_EQ(take(), "");
    ASSERT_TRUE(popup && popup->parent());

    popup->setPosition(260, 0);
    // While this is off, a tap outside neither closes the popup nor reaches the button below.
    popup->setIsCanTouched(false);
    tap({240, 160});
    EXPECT_EQ(take(), "");
    popup->setIsCanTouched(true);
    tap({240, 160});
    EXPECT_EQ(take(), "below ");
    EXPECT_FALSE(popup);
}

TEST_F(CDetailLayerTest, ButtonsAppearWithTheNextPassAndTellBeforeItCloses) {
    Weak<CDetailLayer> popup = CDetailLayer::initDetailLayer("name", "");
    popup->setDelegate(this);
    popup->autoSetPosition();
    CCButton* buttons[3];
    for (int i = 0; i < 3; ++i) buttons[i] = popup->addbtn("b", 81 + i);
    // New buttons stay hidden until resetPosition() has laid them out.
    EXPECT_FALSE(buttons[0]->isVisible());
    popup->resetPosition();
    // Two buttons share a row, so the third stands over the first, 25 points higher.
    EXPECT_EQ(buttons[2]->position(), (buttons[0]->position() + Point{0, 25}));
    tap(onScreen(buttons[1]).center());
    EXPECT_EQ(take(), "82 ");
    EXPECT_FALSE(popup);

    // Takes popup by reference because it is assigned after this is written; it is read when the
    // button is pressed. The parent then tells whether the popup is still open.
    const auto pressed = [&] { notes += popup->parent() ? "open" : "closed"; };
    popup = showLinesPopup("name", 0, numbered(30), {.buttons = {{"b", pressed}}});
    tap(onScreen(first<CCButton>(popup.get())).center());
    EXPECT_EQ(take(), "open");
    EXPECT_FALSE(popup);
}

TEST_F(CDetailLayerTest, ItGoesWithItsPageOrTheNextPopup) {
    // Each round opens two popups: the second must push out the first, and the occasion must close
    // the second.
    for (const Occasion occasion : {PageHides, PageEnds, SceneSwitches, LogOut}) {
        const CDetailLayer* older = showTextPopup("older", 100);
        const CDetailLayer* popup = showTextPopup("text", 100);
        EXPECT_FALSE(older->parent());
        EXPECT_EQ(popup->parent(), scene.get());
        closeFloating(occasion);
        EXPECT_FALSE(popup->parent());
    }
}

TEST_F(CDetailLayerTest, ItStandsBesideAnIconAndInsideThePage) {
    // The page is set off from the scene's corner, so a mix-up of page and scene coordinates would
    // show in the gap. The two places are near opposite corners and leave room on different sides.
    auto* page = put(scene.get(), make<ModelView>(), {27, 20});
    for (const Point place : {Point{30, 20}, {395, 250}}) {
        auto* icon = put(page, CItemSprite::itemSpriteWithID(40001), place);
        icon->setScale(0.5f);
        const CDetailLayer* popup = showLinesPopup("name", 0, {}, {.beside = icon});
        const Rect panel = popup->toParent().bounds(popup->panel());
        // The distance to the side on which the panel stands is the larger one, as the other is
        // negative. At half scale, half of the icon's width is a quarter of its content size, and
        // taking that off leaves the gap.
        const float gap =
            std::max(panel.x - place.x, place.x - panel.right()) - icon->contentSize().width / 4;
        EXPECT_EQ(popup->parent(), page);
        EXPECT_NEAR(gap, 3, 0.01);
        EXPECT_EQ(panel.intersection({{}, page->contentSize()}), panel);
    }
}

TEST_F(CDetailLayerTest, TheFaceShowsItsOwnRecordAndNoneFromTheTable) {
    CShopGoodsDetail row;
    row.kind = GoodsKind::Equipment, row.goodsId = 1, row.goodsIcon = 40001, row.goodsIconFrame = 60107;
    CShopGoodsCfgInfo::instance()->goods = {row};
    CGoodsDetailInfo piece;
    piece.goodsTypeId = 1, piece.pictureId = 40001, piece.quality = 2, piece.effectValue = 3;
    // 30 of 120 fills a quarter, 500 of 120 stops at 100, and a maximum of 0 gives an empty bar
    // instead of a division by zero.
    for (const auto& [exp, most, percent] : {std::tuple{30, 120, 25.f}, {500, 120, 100.f}, {30, 0, 0.f}}) {
        piece.FS_Exp = exp, piece.fsExpMax = most;
        CDetailLayer* popup = showGoodsPopup(piece);
        EXPECT_TRUE(first<Label>(popup, "化形3星"));
        EXPECT_EQ(first<Progress>(popup)->percent(), percent);
    }
    *CGoodsDetailInfo::instance() = piece;
    // Opened by number, the popup has no bar even though the shared record now holds these values.
    // Number 2 has no row, so there is no popup.
    EXPECT_FALSE(first<Progress>(showGoodsPopup(1)));
    EXPECT_FALSE(showGoodsPopup(2));
}

TEST_F(CDetailLayerTest, AHeroCardBearsTheNameOfItsRow) {
    CPetResInfoData::instance()->heroRes = {
        {.heroResId = 7, .heroName = "司夜", .heroByte1 = 3, .heroValue2 = 5, .heroCardPicture = 20105}};
    CShopGoodsDetail card;
    card.kind = GoodsKind::Item, card.subType = GoodsNumbers::heroCardCategory, card.goodsId = 1,
    card.goodsEffect = 7;
    // The card's goodsEffect 7 leads to the row with heroResId 7.
    CShopGoodsCfgInfo::instance()->goods = {card};
    EXPECT_TRUE(first<Label>(showGoodsPopup(1), "司夜"));

    CPetLookInfo hero;
    hero.name = "无名", hero.lookFaceId = 5, hero.cardLevel = 3;
    // The hero's lookFaceId 5 agrees with heroValue2 of the row, so the row's name replaces the
    // hero's own. With 6 no row fits and the own name stays.
    EXPECT_TRUE(first<Label>(showHeroPopup(hero), "司夜"));
    hero.lookFaceId = 6;
    EXPECT_TRUE(first<Label>(showHeroPopup(hero), "无名"));
}

} // namespace
