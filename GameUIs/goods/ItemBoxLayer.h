#pragma once

#include "GameUIs/goods/ItemBoxLayerDelegate.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/ColorLineInfo.h"

/** What a cell shows. */
struct _ItemBox {
    struct Button {
        std::string title; // empty: there is no button
        bool enabled = true;
        std::function<void()> press;
    };
    std::string data; // this and the id go to the delegate
    int id = 0;
    int count = 0; // shown above 0
    _ColorLineInfo nameLine;
    bool mark1 = false;           // a padlock
    bool mark2 = false;           // the child that the page has added under `Mark2Tag`
    int price1 = -1, price2 = -1; // in gold and in crystals; below 0: none
    _ColorLineInfo extraLine;     // the heading: a text, or a node for one of several colours
    Button buttons[2];
    bool stamp = false;
};

/** A cell in a grid of goods, skills, stages or players: a heading, a name, prices, an icon with a count, and
 *  up to two buttons. Its position is its centre.
 *
 *      auto* cell = put(this, ItemBoxLayer::ItemBoxWithFile(), place);
 *      cell->reloadData({.nameLine = {row.goodsName},
 *                        .price1 = row.price,
 *                        .buttons = {{CCLocalizedString("M_S_GOUMAI"), true, [this, id] { buy(id); }}}});
 *      cell->setIcon(GoodsIcon::create(id));
 *
 *  A record replaces all that the cell has shown, so the icon and another currency are set after it. */
class ItemBoxLayer : public Sprite {
public:
    enum Background { NoBackground = 0, GoodsBackground = 60171, StageBackground = 60370 };
    enum Style { Usual = 1, WithHeader };
    static constexpr int Mark2Tag = 108;

    /** Null without such a picture. A cell with no background has the given size, and is hidden while empty.
     */
    static ItemBoxLayer* ItemBoxWithFile(int background = GoodsBackground, Size cellSize = {},
                                         int style = Usual) {
        return make<ItemBoxLayer>(background, cellSize, style);
    }
    bool init(int background, Size cellSize, int style);

    void reloadData(const _ItemBox& box);
    void releaseData();
    void freeData() { releaseData(); }
    /** Under the texts, and made smaller where they leave it too little room. It is one that is drawn around
     * its position, or null. */
    void setIcon(Node* icon);

    /** The first price is in another currency, which has a picture or a word. */
    void setGoldLookface(int pictureId);
    void setGoldName(const std::string& name, float widthFactor = 1);
    void setGoldNameAndPrice(const std::string& name, int price);

    /** 0 or 1; null for any other. */
    CCButton* getButton(int index) const;
    void setButtonState(int index, bool enabled, const std::string& title = {});
    PROPERTY(Weak<ItemBoxLayerDelegate>, Delegate)

private:
    void addButtons(float firstX);
    void showButtons();
    void press(int button);
    bool hasHeading() const;
    void showHeading();
    void showNameAndPrices();
    Node* priceRow() const;
    Rect headRoom() const;

    _ItemBox record;
    Ref<Node> currency; // of the first price
    bool hasBackground = false;
    Point buttonHome;
    Weak<Label> name, count, heading;
};
