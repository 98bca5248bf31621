#pragma once

#include "GameUIs/goods/lines.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"

class CColorLabel;
class CScrollTextLabel;
class DetailFace;
struct CAdventMaskData;

struct CDetailLayerDelegate : virtual Trackable {
    /** A button without a function of its own has been pressed; then the popup closes. */
    virtual void btnClicked(CCButton* sender) = 0;
};

/** The popup that tells all about goods, a hero, a skill or a stage. As a list it is narrow, with picture and
 *  name on top; as a card it is wide, with a face on the left and the lines beside it.
 *
 *  Pages open it with one call (popups.h). It collects lines and buttons, and shows them with its next layout
 *  pass; so one that follows what happens takes new lines with `setLines` and is laid out again. */
class CDetailLayer : public Layer, public DetailLines {
public:
    /** Over all that is on its page, and over windows. */
    static constexpr int Z = 50002;

    /** Empty; a touch outside closes it. */
    static CDetailLayer* create();
    /** Pictures are numbers. The goods, if there are any, choose the frame or the face. */
    static CDetailLayer* initDetailLayer(const std::string& name, const std::string& pictureId,
                                         Color nameColor = TextColor::White, int goodsTypeId = 0);
    /** With a look-face the face is that hero's card. */
    static CDetailLayer* initCardDetailLayer(const std::string& name, const std::string& pictureId,
                                             Color nameColor = TextColor::White, int goodsTypeId = 0,
                                             int lookFaceId = 0, int cardLevel = 0);
    bool init() override;

    void setNameAndLookFace(const std::string& name, const std::string& pictureId, Color,
                            int goodsTypeId = 0);
    void setCardNameAndLookFace(const std::string& name, const std::string& pictureId, Color,
                                int goodsTypeId = 0, int lookFaceId = 0, int cardLevel = 0);

    void setLines(const DetailLines& value) { DetailLines::operator=(value); }
    /** Two stand in a row. The title may be a text key. */
    CCButton* addbtn(const std::string& title, int tag = 0, std::function<void()> pressed = {});
    /** In the order of adding, for a guide to point at; null when there are fewer. */
    CCButton* buttonAt(size_t index) const { return index < buttons.size() ? buttons[index].get() : nullptr; }
    /** Only a text, in place of all else. */
    void showTips(const std::string& text, int width);

    /** Lays the popup out as a list. */
    void resetPosition(int width = 0);
    /** Lays it out as a card. With a width the card is that narrow and has no face. */
    void setTipsPosition(int width = 0);
    /** Puts it into a lower corner of `parent`, or of the running scene. */
    void autoSetPosition(Node* parent = nullptr, bool left = false);

    // These add the lines of one thing, and lay the popup out.
    void showEquipDetail(const CGoodsDetailInfo& piece) { show(equipLines(piece, Form::list), Form::list); }
    void showItemsDetail(const CGoodsDetailInfo& item) { show(itemLines(item, Form::list), Form::list); }
    void showCardEquipDetail(const CGoodsDetailInfo& piece) {
        showOwned(piece, equipLines(piece, Form::card));
    }
    void showCardItemsDetail(const CGoodsDetailInfo& item) { showOwned(item, itemLines(item, Form::card)); }
    void showCardSourDetail(const CGoodsDetailInfo& soul) { showOwned(soul, soulLines(soul)); }
    void showCardShopsEquipDetail(int goodsTypeId, bool hidePrice = false);
    void showCardShopsItemDetail(int goodsTypeId, bool hidePrice = false);
    void showCardPetDetail(const CPetLookInfo& hero);
    // These bring name and picture along.
    void showSkillDetail(int skillId, int level) { showSkill(skillId, level, Form::list); }
    void showCardSkillDetail(int skillId, int level) { showSkill(skillId, level, Form::card); }
    void showMaskDetail(const CAdventMaskData& area, int stageId) { showStage(area, stageId, Form::list); }
    void showCardMaskDetail(const CAdventMaskData& area, int stageId) {
        showStage(area, stageId, Form::card);
    }
    void show(const DetailLines& more, Form form);

    PROPERTY(Weak<CDetailLayerDelegate>, Delegate)
    /** A touch outside closes it, and goes on to what lies there. */
    PROPERTY(bool, CloseSelfEnabled, false)
    /** A touch inside closes it. */
    PROPERTY(bool, IsClickRemoveSelef, false)
    /** Off: it keeps every touch on the screen, and stays. */
    PROPERTY(bool, IsCanTouched, true)

    /** What is drawn and takes touches, in its own space. */
    Rect panel() const { return background ? background->box() : Rect(); }
    void close() { removeFromParent(); }

    bool touchBegan(const Touch& touch) override;

private:
    void showOwned(const CGoodsDetailInfo& piece, const DetailLines& more);
    void showSkill(int skillId, int level, Form form);
    void showStage(const CAdventMaskData& area, int stageId, Form form);
    void setHead(const std::string& name, int picture, Form form);

    void setSize(Size size, const Rect& panel);
    /** Gives back how high they reach. */
    float placeButtons(float firstEdge, float secondEdge);
    void placeHead(float bottom);
    void showContent(Node* content, const Rect& frame);

    int textWidth = 150; // of a list
    bool placed = false; // by `autoSetPosition`
    Ref<Node> background;
    Weak<CColorLabel> nameLabel; // these two of a list,
    Weak<Node> lookFace;
    Weak<DetailFace> face; // this of a card
    Weak<CScrollTextLabel> scrollArea;
    std::vector<Ref<CCButton>> buttons;
};
