#pragma once

#include "GameUIs/goods/DetailLines.h"

class CDetailLayer;
struct CAdventMaskData;
struct CGoodsDetailInfo;
struct CPetLookInfo;

/** One call makes a detail popup, fills it and shows it:
 *
 *      showGoodsPopup(goodsId, {.beside = icon});
 *      showGoodsPopup(detail, {.beside = icon, .buttons = {{"M_A_CSHOU", on(this, &Bag::sell)}}});
 *      showSkillPopup(skillId, level, {.page = this, .left = true, .list = true});
 *
 *  The popup keeps what it shows, closes the one before it, and goes with a touch outside, with one of its
 *  buttons, or with its page. So the caller need not remember it. */
struct PopupOptions {
    // Where it stands. It always lies inside its page, or inside the screen where the page is too small.
    Node* beside = nullptr;  // left or right of this node, on the page or window that the node is on
    Node* page = nullptr;    // what it is added to; without this and `beside` the running scene
    std::optional<Point> at; // its lower left on the page
    bool left = false;       // without `beside` and `at`: at the lower left, not the lower right

    bool list = false; // narrow, with the name on top; else a card on the left and the lines on its right
    int width = 0;     // for lines of the page's own, if not the usual one; a card then has no face
    Color nameColor = TextColor::White;

    /** A button calls its function, then the popup closes. */
    struct Button {
        std::string titleKey;
        std::function<void()> pressed;
    };
    std::vector<Button> buttons;

    // For goods
    enum class As { itsKind, equipment, item, soul } as = As::itsKind;
    bool hidePrice = false; // of goods from the table
    DetailLines before;     // the page's own lines, above the others
};

/** A piece that somebody owns. Items and souls have their own lines, all others those of equipment. */
CDetailLayer* showGoodsPopup(const CGoodsDetailInfo& detail, const PopupOptions& options = {});
/** Goods from the table: equipment has its own lines, all others those of items. Null without a row. */
CDetailLayer* showGoodsPopup(int goodsTypeId, const PopupOptions& options = {});
CDetailLayer* showHeroPopup(const CPetLookInfo& hero, const PopupOptions& options = {});
/** Null without a row. */
CDetailLayer* showSkillPopup(int skillId, int level, const PopupOptions& options = {});
/** Null when the area has no such stage. */
CDetailLayer* showStagePopup(const CAdventMaskData& area, int stageId, const PopupOptions& options = {});

/** With lines of the page's own. The name may be empty, the picture 0. */
CDetailLayer* showLinesPopup(const std::string& name, int picture, const DetailLines& lines,
                             const PopupOptions& options = {});
/** Only a text, wrapped to `width`. Null without a text. */
CDetailLayer* showTextPopup(const std::string& text, int width, const PopupOptions& options = {});

/** Closes the popup that one of these has opened, if it is still there. */
void closeDetailPopup();
