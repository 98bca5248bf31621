#pragma once

#include "core/game.h"

class CColorLabel;
class CItemCard;
struct CGoodsDetailInfo;
struct CPetLookInfo;
struct CShopGoodsDetail;

/** The left side of a detail popup in its card form, around its position: a hero's card, or a plain card with
 *  a name and a picture. That of equipment has a corner in the colour of its quality. */
class DetailFace : public Node {
public:
    /** Goods that are a hero's card show that hero. */
    static DetailFace* ofGoods(const std::string& name, Color nameColor, int picture, int goodsTypeId);
    /** `name` is for a hero whom the table lacks. */
    static DetailFace* ofHero(const std::string& name, int lookFaceId, int cardLevel);

    void setNameColor(Color color);
    /** What only a piece that somebody owns has: its number, and on equipment plate, bar and grade. */
    void showOwned(const CGoodsDetailInfo& piece);
    void showHero(const CPetLookInfo& hero);
    /** In place of a picture. */
    void showNumber(int number);

private:
    void addHeroCard(int picture, int cardLevel, const std::string& name);
    void addPlainCard(const std::string& name, Color nameColor, int picture);
    void addCorner();

    Ref<CItemCard> heroCard;
    Ref<Node> plainCard, owned;
    Ref<CColorLabel> nameLabel;
    int qualityFrame = 0;
    bool hasIcon = false;
};

/** The picture of the frame that tells the quality of equipment; 0 for other goods, and without a row. */
int equipmentFrame(const CShopGoodsDetail* row);

/** Shrinks a popup's name to `width`, gives it a dark rim, and lightens a colour that couldn't be read there. */
void fitName(CColorLabel* name, float width, std::optional<Color> color);
