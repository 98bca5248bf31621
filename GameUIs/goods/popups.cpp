/*
 * Builds a detail popup for goods, a hero, a skill, a stage or plain lines, and keeps one of them
 * open at a time. A show function first looks up the row or stage it depends on, if it has one.
 * Then `begin` creates the layer with the page's buttons and own lines, the function adds the
 * lines of its subject, and `present` places the result. Filling has to come before `present`,
 * which measures the panel to find its place. The one state kept between calls is `shown`, through
 * which the next popup closes the last.
 */
#include "GameUIs/goods/popups.h"

#include "GameUIs/goods/CDetailLayer.h"
#include "GameUIs/goods/CItemSprite.h"
#include "GameUIs/goods/PopupGround.h"
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CAdventMaskData.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPetLookInfo.h"
#include "core/findBy.h"
#include "core/tables/rows.h"

namespace {

using As = PopupOptions::As;
constexpr float Gap = 3, CornerMargin = 15;

// Doesn't own the popup: the node tree does, and the popup may go by itself. That is why
// `closeDetailPopup` tests it before use.
Weak<CDetailLayer> shown;

Form formOf(const PopupOptions& options) { return options.list ? Form::list : Form::card; }

// --- where it stands

Node* parentFor(const PopupOptions& options) {
    if (options.page) return options.page;
    // The search starts at the node itself and goes up, so the nearest ground or modal window
    // wins. With neither above it, the popup goes to the running scene.
    for (Node* node = options.beside; node; node = node->parent())
        if (dynamic_cast<PopupGround*>(node) || dynamic_cast<CCModalLayer*>(node)) return node;
    return Director::instance().runningScene();
}

/** The page, in its own space; or the screen, in a direction in which the page is too small. */
Rect roomOn(const Node* page, Size needed) {
    // The window's rectangle is taken into the page's own space, so that it can be compared with
    // the page even when the page is moved or scaled.
    const Rect screen = page->toWindow().inverse().bounds({{}, Director::instance().size()});
    Rect room = Rect({}, page->contentSize()).intersection(screen);
    // Each direction is decided alone. On a page of 300 x 200 that lies wholly on a larger screen,
    // a panel of 350 x 150 gets the screen's width but still the page's height.
    if (room.width < needed.width) room.x = screen.x, room.width = screen.width;
    if (room.height < needed.height) room.y = screen.y, room.height = screen.height;
    return room;
}

/** Where a node can be seen, in the space of `page`. Icons and such are drawn around their origin. */
Rect seenOn(const Node* page, const Node* node) {
    const Size size = node->contentSize();
    // A sprite of 40 x 40 covers -20 to 20 around its origin. Taken from 0 to 40, it would seem to
    // lie half its size too far right and up.
    const bool isCentred = dynamic_cast<const CItemSprite*>(node);
    const Point corner = isCentred ? Point{-size.width / 2, -size.height / 2} : Point{};
    return (page->toWindow().inverse() * node->toWindow()).bounds({corner, size});
}

/** Of the panel's lower left, before it is kept inside the room. */
Point wantedPlace(const PopupOptions& options, const Node* page, const Rect& panel, const Rect& room) {
    // `present` takes the panel's origin off again, so the origin of the popup itself lands on
    // `at`, unless the panel has to be pushed back into the room.
    if (options.at) return *options.at + panel.origin();
    if (!options.beside)
        return {options.left ? room.x + CornerMargin : room.right() - CornerMargin - panel.width,
                room.y + CornerMargin};
    const Rect node = seenOn(page, options.beside);
    // The side with more space wins, and the right one on a tie. In a room from 0 to 480, a node
    // from 300 to 340 has 140 on its right and 300 on its left, so the panel ends at 297.
    const bool toTheRight = room.right() - node.right() >= node.x - room.x;
    return {toTheRight ? node.right() + Gap : node.x - Gap - panel.width, node.center().y - panel.height / 2};
}

CDetailLayer* present(CDetailLayer* popup, const PopupOptions& options) {
    Node* page = parentFor(options);
    if (!page) return nullptr;
    // The size is read here once; lines added later would not be counted when the panel is kept
    // inside the room.
    const Rect panel = popup->panel(), room = roomOn(page, panel.size());
    const Point wanted = wantedPlace(options, page, panel, room);
    // The upper limit is applied first, the lower one last. A panel 200 wide that wants x = 343 in
    // a room from 0 to 480 moves to 280; one larger than the room keeps its left and lower edges
    // visible and runs over at the others.
    const Point place{std::max(room.x, std::min(wanted.x, room.right() - panel.width)),
                      std::max(room.y, std::min(wanted.y, room.top() - panel.height))};
    // This must come before `shown` changes, or it would close the new popup. It also comes after
    // the test for a page, so that a popup without a parent leaves the old one open.
    closeDetailPopup();
    shown = popup;
    return put(page, popup, place - panel.origin(), CDetailLayer::Z);
}

// --- what it has

/** With all that the page adds. */
CDetailLayer* begin(const PopupOptions& options) {
    CDetailLayer* popup = CDetailLayer::create();
    for (const auto& [title, pressed] : options.buttons) popup->addbtn(title, 0, pressed);
    // Goes in before the caller adds lines of its own, which is what puts the page's lines on top.
    popup->append(options.before);
    return popup;
}

CDetailLayer* begin(const std::string& name, int picture, int goodsTypeId, const PopupOptions& options) {
    CDetailLayer* popup = begin(options);
    if (options.list)
        popup->setNameAndLookFace(name, std::to_string(picture), options.nameColor, goodsTypeId);
    else
        popup->setCardNameAndLookFace(name, std::to_string(picture), options.nameColor, goodsTypeId);
    return popup;
}

// An explicit choice beats the kind of the piece. Without one, whatever is neither item nor soul
// counts as equipment.
As linesFor(const CGoodsDetailInfo& detail, As wanted) {
    if (wanted != As::itsKind) return wanted;
    return detail.kind == GoodsKind::Item   ? As::item
           : detail.kind == GoodsKind::Soul ? As::soul
                                            : As::equipment;
}

} // namespace

CDetailLayer* showGoodsPopup(const CGoodsDetailInfo& detail, const PopupOptions& options) {
    CDetailLayer* popup = begin(detail.name, detail.pictureId, detail.goodsTypeId, options);
    const As as = linesFor(detail, options.as);
    if (as == As::item)
        options.list ? popup->showItemsDetail(detail) : popup->showCardItemsDetail(detail);
    else if (as == As::soul)
        options.list ? popup->show(soulLines(detail), Form::list) : popup->showCardSourDetail(detail);
    else
        options.list ? popup->showEquipDetail(detail) : popup->showCardEquipDetail(detail);
    return present(popup, options);
}

CDetailLayer* showGoodsPopup(int goodsTypeId, const PopupOptions& options) {
    const CShopGoodsDetail* row = goodsRow(goodsTypeId);
    // Tested before a popup is made, so an unknown id leaves the popup that is open alone.
    if (!row) return nullptr;
    CDetailLayer* popup = begin(row->goodsName, row->goodsIcon, goodsTypeId, options);
    // The table has just two sets of lines here: a choice of `As::soul` gives those of equipment,
    // unlike for a piece that somebody owns.
    const bool isEquipment =
        options.as == As::itsKind ? row->kind == GoodsKind::Equipment : options.as != As::item;
    const Form form = formOf(options);
    popup->show(isEquipment ? equipLines(*row, form, options.hidePrice)
                            : itemLines(*row, form, options.hidePrice),
                form);
    return present(popup, options);
}

CDetailLayer* showHeroPopup(const CPetLookInfo& hero, const PopupOptions& options) {
    CDetailLayer* popup = begin(options);
    if (options.list) {
        popup->setNameAndLookFace(hero.name, std::to_string(hero.lookFaceId), options.nameColor);
        popup->append(heroLines(hero, Form::list));
        popup->resetPosition(200);
    } else {
        // A card gets the hero's face by its id and level, so the picture text stays empty; the
        // list above passes the same id as its picture.
        popup->setCardNameAndLookFace(hero.name, "", options.nameColor, 0, hero.lookFaceId, hero.cardLevel);
        popup->showCardPetDetail(hero);
    }
    return present(popup, options);
}

CDetailLayer* showSkillPopup(int skillId, int level, const PopupOptions& options) {
    if (!skillRow(skillId)) return nullptr;
    CDetailLayer* popup = begin(options);
    options.list ? popup->showSkillDetail(skillId, level) : popup->showCardSkillDetail(skillId, level);
    return present(popup, options);
}

CDetailLayer* showStagePopup(const CAdventMaskData& area, int stageId, const PopupOptions& options) {
    // Only tests that the stage exists; the layer gets the area and the id and not the stage found
    // here.
    if (!findBy(area.stages, &CAdventMaskDetail::stageId, stageId)) return nullptr;
    CDetailLayer* popup = begin(options);
    options.list ? popup->showMaskDetail(area, stageId) : popup->showCardMaskDetail(area, stageId);
    return present(popup, options);
}

CDetailLayer* showLinesPopup(const std::string& name, int picture, const DetailLines& lines,
                             const PopupOptions& options) {
    CDetailLayer* popup = begin(name, picture, 0, options);
    popup->append(lines);
    options.list ? popup->resetPosition(options.width) : popup->setTipsPosition(options.width);
    return present(popup, options);
}

CDetailLayer* showTextPopup(const std::string& text, int width, const PopupOptions& options) {
    if (text.empty() || width <= 0) return nullptr;
    // Made without `begin`, so buttons, `before`, `list` and the name's colour have no effect
    // here. Only the options about the place count.
    CDetailLayer* popup = CDetailLayer::create();
    popup->showTips(text, width);
    return present(popup, options);
}

void closeDetailPopup() {
    if (shown) shown->close();
}
