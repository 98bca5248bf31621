/*
 * Opens the detail popups for goods, heroes, skills, stages and free text, as cards on one page
 * and as lists on the other. Sample records start from table rows and are then changed where a
 * popup should have something to show. A table of functions ties button titles to popups, and both
 * pages are built from it. The options made at a press carry the button and the list flag through
 * to the popup.
 */
#include "GameUIs/goods/popups.h"

#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CAdventMaskData.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPetLookInfo.h"
#include "core/tables/rows.h"
#include "tests/gallery/Gallery.h"

namespace {

/** A piece that is just as its row. */
CGoodsDetailInfo owned(int goodsTypeId) {
    // The row is dereferenced unchecked, so the id must be in the goods table.
    const CShopGoodsDetail& row = *goodsRow(goodsTypeId);
    CGoodsDetailInfo piece;
    // Copies the shared figures in one go; the fields below have other names in the row and are
    // copied singly.
    piece.numbers() = row;
    piece.name = row.goodsName;
    piece.description = row.goodsText;
    piece.effectValue = row.goodsEffect;
    piece.pictureId = row.goodsIcon;
    piece.goodsTypeId = goodsTypeId;
    return piece;
}

CGoodsDetailInfo halberd() {
    CGoodsDetailInfo piece = owned(40004);
    piece.bindState = 1;
    // Added to the row's own value, so the piece is 86 better than its kind.
    piece.physAttack += 86;
    piece.physHit = 250;
    piece.effectValue = 7;
    piece.soulValue = 1280;
    piece.FS_Exp = 60, piece.fsExpMax = 100;
    // The count of 2 equals the first level below and falls short of the second, at 4.
    piece.inlayGoodsId = 40063, piece.inlayCount = 2, piece.inlayMax = 4;
    piece.inlayName = "惊鸿照影";
    piece.inlayLevels = {{2, {{"物理攻击提高一成"}}}, {4, {{"每次暴击之后，下一次攻击必定命中"}}}};
    return piece;
}

CGoodsDetailInfo pauldron() {
    CGoodsDetailInfo piece = owned(40016);
    // Six worse than its row, the opposite case to the halberd.
    piece.magDefence -= 6;
    piece.durability = 37;
    return piece;
}

CGoodsDetailInfo tea() {
    CGoodsDetailInfo item = owned(40041);
    // Comes to 2 hours, 3 minutes and 4 seconds, so no unit is zero.
    item.remainSeconds = 7384;
    // Bits 1 to 3 are set and bit 0 is clear.
    item.restrictMask = 0b1110;
    return item;
}

CGoodsDetailInfo soul() {
    CGoodsDetailInfo soul = owned(40072);
    soul.soulValue = 360;
    soul.progress = 45;
    soul.attrTips = {{2, 2, 18}, {3, 19, 250, 2}, {3, 5, 120, 5}};
    return soul;
}

CPetLookInfo hero() {
    // As with goods, the hero must have a row; name, face, card level and badge come from it, the
    // rest is made up.
    const CPetResInfoDetail& row = *heroRow(102);
    CPetLookInfo hero;
    hero.name = row.heroName;
    hero.lookFaceId = row.heroValue2, hero.cardLevel = row.heroByte1, hero.qualityBadge = row.heroInts2[0];
    hero.level = 24, hero.rating = 3180, hero.potential = 420, hero.hp = 2650, hero.starText = "2";
    hero.talents = {1240, 860, 730, 910, 1500, 640};
    hero.skills = {{1101}, {1201}, {1212}, {1502}};
    hero.resonances = {{1}};
    return hero;
}

CAdventMaskData area() {
    CAdventMaskData area;
    area.stamina = 5;
    // The ids 1 and 2 are what the two stage buttons ask for.
    area.stages = {{1, 0, "青萝岭·山门", 0, 12, 1, 120, 300,
                    "山门外的石阶上，坐着一只不肯让路的<vuk><1>墨猴<1/><2>254,200,10<2/><vuk/>。"},
                   {2, 0, "青萝岭·藤王", 0, 41009, 0, 480, 1200, "整座山的藤蔓都听它的。"}};
    return area;
}

// Mixes the kinds of line in one popup: text, text with an icon, a number and a run of pictures.
DetailLines ownLines() {
    DetailLines lines;
    lines.addLabel("3180", "评分：", TextColor::Green);
    lines.addLabel("山外青山楼外楼，一区二服", "来自：", TextColor::Green);
    lines.addLabelWithIcon(40001, "青锋剑：120分");
    lines.addLabel(0.125, "暴击率：", TextColor::Gold, 1);
    for (const char* picture : {"41001", "41002", "41003", "41004"}) lines.addImage(picture);
    return lines;
}

// Takes the options by value, so the width set here stays out of the caller's copy.
void showPotentials(PopupOptions options) {
    DetailLines lines;
    for (const CPotanilDescribe& row : CPotanilAddData::instance()->potentials)
        lines.addLabel(row.potentialText, "潜能" + std::to_string(row.potentialId) + "：", TextColor::Gold);
    options.width = 160;
    showLinesPopup("", 0, lines, options);
}

PopupOptions withButtons(PopupOptions options, std::vector<std::string> titles) {
    for (const std::string& title : titles)
        options.buttons.push_back({title, [title] { say("按了" + title); }});
    return options;
}

using Options = const PopupOptions&;
// A record is made anew at each press, so one popup cannot change what the next one shows. Goods
// are given either as a piece or as a bare id.
const std::pair<const char*, void (*)(Options)> Kinds[]{
    {"名器", [](Options at) { showGoodsPopup(halberd(), withButtons(at, {"穿上", "修理", "出售"})); }},
    {"旧甲", [](Options at) { showGoodsPopup(pauldron(), at); }},
    {"货品", [](Options at) { showGoodsPopup(40006, withButtons(at, {"购买"})); }},
    {"道具", [](Options at) { showGoodsPopup(tea(), withButtons(at, {"使用", "拆分"})); }},
    {"一张卡", [](Options at) { showGoodsPopup(40052, at); }},
    {"元神", [](Options at) { showGoodsPopup(soul(), at); }},
    {"侠客", [](Options at) { showHeroPopup(hero(), at); }},
    {"招式", [](Options at) { showSkillPopup(1101, 1, at); }},
    {"小关", [](Options at) { showStagePopup(area(), 1, at); }},
    {"大关", [](Options at) { showStagePopup(area(), 2, at); }},
    {"自定", [](Options at) { showLinesPopup("陆砚青", 20103, ownLines(), at); }},
    {"无名", [](Options at) { showPotentials(at); }},
    {"短句", [](Options at) { showTextPopup("力量天赋越高，每一点力量带来的物理攻击越多。", 150, at); }},
};

/** A column of buttons at each side, which open the popups beside them. */
void build(Node* page, bool list) {
    for (int place = 0; const auto& [title, open] : Kinds) {
        // The function pointer and the flag are copied in, since the handler outlives the loop.
        const auto pressed = [list, open = open](CCButton* button) {
            open({.beside = button, .list = list});
        };
        // Seven buttons go left and the other six right; place 8 is at 445, 245.
        put(page, textButton(title, pressed), {place < 7 ? 35.f : 445.f, 285.f - 40 * float(place % 7)});
        ++place;
    }
}

GalleryPage cards("详情卡片", [](Node* page) { build(page, false); });
GalleryPage lists("详情列表", [](Node* page) { build(page, true); });

} // namespace
