#pragma once

#include "SkeletonFramework/UIWrapper/Handler.h"
#include "core/game.h"
#include "core/property.h"

/** The small picture that stands for goods, a skill or a card, with the frames that tell its quality. It is
 *  drawn and touched around its position, and what lies below it gets the touch too.
 *
 *      auto* icon = put(this, CItemSprite::itemSpriteWithID(row.goodsIcon), place);
 *      icon->setScale(0.7f);                     // first: a frame's size depends on it
 *      icon->setEquipBackGroud(row.goodsId);
 *      icon->itemId = stack.id;
 *      icon->setIsCantouch(true);
 *      icon->setHandler(on(this, &Bag::itemClick));
 *
 *  For goods of the table `GoodsIcon` does all this in one call. */
class CItemSprite : public Node {
public:
    enum FrameStyle { GlowAndFrame = 1, GlowingFrame, Border };
    enum Tag { SkillFrameTag = 99, FrameTag = 100, GlowTag = 200, PictureTag = 100001, ShineTag = 100100 };

    /** Without such a picture the icon is empty. */
    static CItemSprite* itemSpriteWithID(int pictureId);
    static CItemSprite* itemSpriteWithFile(const std::string& file, const std::string& sheet = {});
    /** One that `setScale9Size` stretches. */
    static CItemSprite* createWithScale9Sprite(int pictureId);
    bool init() override;

    void setScale9Size(Size size);
    /** Of the picture alone, not of its frames. */
    void setSriteScale(float scale);

    /** 60096 to 60100, from white to orange; any other is white. */
    void setCardPictureBYLE(int frameId);
    void setCardPicture(int goodsTypeId);
    /** 60106 to 60110, from white to orange; any other is white. */
    void setEquipBackGroudByLE(int frameId, int style = GlowAndFrame);
    /** A hero card gets a card's frame, whatever the style. */
    void setEquipBackGroud(int goodsTypeId, int style = GlowAndFrame);
    void setBackGroundAnimation(int frameId);
    void setisEquipBackGroundVisable(bool glow, bool frame);
    /** Kind 0: the skill's own, from its table. */
    void setBoxTypeBySkillID(int skillId, int kind = 0);
    /** A light that runs round the icon; 0 to 3 choose its colour. */
    void setBGShineAnimation(int phase);

    void setIsCantouch(bool on) { isCantouch = on; }
    void setHandler(Handler<CItemSprite> value) { handler = std::move(value); }
    /** Without a handler, a tap then shows what the table says of these goods, at the screen's right or left.
     */
    void setShowShopTips(int goodsTypeId, bool atLeft = false);

    PROPERTY(Weak<NineSlice>, ScaleSprite)
    PROPERTY(Weak<Sprite>, Sprite)

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;

    // What the icon stands for. Its page writes these and reads them back.
    std::string name, extraText;
    int pictureId = 0, goodsTypeId = 0, kind = 0;
    int itemId = 0, itemType = 0, detailValue = 0, extraValue = 0;
    int cellIndex = 0, slotIndex = 0, hostCode = 0;
    bool isEquipped = false;

protected:
    void setPicture(int id);
    /** What a tap does when there is no handler. */
    virtual void showPopup();

private:
    void addPicture(Node* picture, int z);
    void addFrame(int picture, int z, int tag);
    void addBorder(int frameId);
    bool isHitAt(Point window) const;

    Handler<CItemSprite> handler;
    bool isCantouch = false, tapPending = false;
    int tipsGoodsTypeId = 0;
    bool tipsAtLeft = false;
};
