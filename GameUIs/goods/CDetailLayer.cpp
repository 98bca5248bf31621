/*
 * Fills a popup with detail lines and lays it out in one of two forms. The `show` calls turn a
 * table row or an owned piece into lines, add them to those already there, and end in
 * `resetPosition` for a list or `setTipsPosition` for a card. Both place the buttons before the
 * text, because the buttons' height decides how much room the text gets. A layout replaces the
 * panel and the scroll area of the one before, so it may run again after lines or buttons change.
 */
#include "GameUIs/goods/CDetailLayer.h"

#include "GameUIs/goods/DetailFace.h"
#include "GameUIs/goods/detailContent.h"
#include "GameUIs/messages/glassPanel.h"
#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/Floating.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CAdventMaskData.h"
#include "core/data/CPetLookInfo.h"
#include "core/findBy.h"
#include "core/tables/rows.h"

namespace {

enum { BackgroundZ = 1, ButtonZ, ContentZ };
constexpr float Margin = 10, ScreenMargin = 20;
constexpr Color IndicatorColor{176, 138, 72};
constexpr float FirstButtonY = 20, ButtonRow = 25;

// The list
constexpr int StageWidth = 180, TwoColumnWidth = 330;
// A list up to 199 high is shown whole. A longer one is cut to 180 and scrolls: 190 stays 190,
// while 240 shows 180 of it.
constexpr float LongestUnscrolled = 199, ScrolledHeight = 180;
constexpr float HeadWithFace = 55, HeadWithout = 20, ListFaceSize = 38, ListPictureShare = 0.84f;
constexpr int PlainFrame = 60116, GlowFromFrame = 10;
constexpr int FirstStagePicture = 100; // a stage with less has a number instead

// The card
constexpr Size CardSize{300, 200};
constexpr float CardTextLeft = 120, CardButtonsWidth = 130, CardOverhang = 5, CardHeadroom = 3;
constexpr Point FaceCenter{68, 105};

// Text that doesn't start with a number gives 0, which counts as no picture.
int numberOf(const std::string& pictureId) { return int(std::strtol(pictureId.c_str(), nullptr, 10)); }

// The picture is a child of the frame and shrinks with it, so its own scale is reckoned in the
// frame's unscaled size. In a frame 76 wide, a picture 128 by 64 gets 0.84 * 76 / 128, about 0.5.
Node* framedPicture(int picture, int goodsTypeId) {
    const int quality = equipmentFrame(goodsRow(goodsTypeId));
    Sprite* frame = getCCSpriteByID(quality ? quality + GlowFromFrame : PlainFrame);
    const Size size = frame->contentSize();
    frame->setScale(ListFaceSize / size.width);
    if (picture > 0) {
        Sprite* sprite = put(frame, getCCSpriteByID(picture), {size.width / 2, size.height / 2});
        sprite->setScale(ListPictureShare * size.width /
                         std::max(sprite->contentSize().width, sprite->contentSize().height));
    }
    return frame;
}

} // namespace

CDetailLayer* CDetailLayer::create() {
    auto* popup = make<CDetailLayer>();
    popup->setCloseSelfEnabled(true);
    return popup;
}

// It has no size and no panel until the first layout, so lay it out before `autoSetPosition`
// measures it.
CDetailLayer* CDetailLayer::initDetailLayer(const std::string& name, const std::string& pictureId,
                                            Color nameColor, int goodsTypeId) {
    auto* popup = make<CDetailLayer>();
    popup->setNameAndLookFace(name, pictureId, nameColor, goodsTypeId);
    return popup;
}

CDetailLayer* CDetailLayer::initCardDetailLayer(const std::string& name, const std::string& pictureId,
                                                Color nameColor, int goodsTypeId, int lookFaceId,
                                                int cardLevel) {
    auto* popup = make<CDetailLayer>();
    popup->setCardNameAndLookFace(name, pictureId, nameColor, goodsTypeId, lookFaceId, cardLevel);
    return popup;
}

bool CDetailLayer::init() {
    if (!Layer::init()) return false;
    setContentSize({});
    setTouch(TouchMode::single, TouchPriority::Control);
    setTouchEnabled(true);
    closeAt(PageHides | PageEnds | SceneSwitches | LogOut, this, on(this, &CDetailLayer::close));
    return true;
}

// --- what it shows

void CDetailLayer::setNameAndLookFace(const std::string& name, const std::string& pictureId, Color color,
                                      int goodsTypeId) {
    // An empty name keeps the label that is there. `placeHead` moves a new one at the next layout,
    // and counts on the left anchor.
    if (!name.empty()) {
        if (nameLabel) nameLabel->removeFromParent();
        nameLabel = put(this, CColorLabel::initColorLb(name, color), {}, ContentZ);
        nameLabel->setAnchor(0, 0.5f);
    }
    if (!lookFace && numberOf(pictureId) > 0)
        lookFace = put(this, framedPicture(numberOf(pictureId), goodsTypeId), {}, ContentZ);
}

void CDetailLayer::setCardNameAndLookFace(const std::string& name, const std::string& pictureId, Color color,
                                          int goodsTypeId, int lookFaceId, int cardLevel) {
    // The old face goes first, so that a second call doesn't stack two.
    if (face) face->removeFromParent();
    face = put(this,
               lookFaceId != 0 ? DetailFace::ofHero(name, lookFaceId, cardLevel)
                               : DetailFace::ofGoods(name, color, numberOf(pictureId), goodsTypeId),
               FaceCenter, ContentZ);
    // The panel is as large as the card but starts at (5, 5), so it reaches 5 beyond the card at
    // the top and right.
    setSize(CardSize, {{CardOverhang, CardOverhang}, CardSize});
}

void CDetailLayer::setHead(const std::string& name, int picture, Form form) {
    if (form == Form::card) return setCardNameAndLookFace(name, std::to_string(picture), TextColor::White);
    setNameAndLookFace(name, std::to_string(picture), TextColor::White);
}

CCButton* CDetailLayer::addbtn(const std::string& title, int tag, std::function<void()> pressed) {
    CCButton* button = textButton(title, [this, pressed](CCButton* sender) {
        if (pressed)
            pressed();
        else if (getDelegate())
            getDelegate()->btnClicked(sender);
        close();
    });
    // `placeButtons` shows it. One that is added after the last layout stays unseen until the
    // next.
    button->setVisible(false);
    addChild(button, ButtonZ, tag != 0 ? tag : NoTag);
    buttons.push_back(button);
    return button;
}

void CDetailLayer::show(const DetailLines& more, Form form) {
    append(more);
    form == Form::card ? setTipsPosition() : resetPosition();
}

void CDetailLayer::showOwned(const CGoodsDetailInfo& piece, const DetailLines& more) {
    if (face) face->showOwned(piece);
    show(more, Form::card);
}

// An id without a row changes nothing, and no layout runs.
void CDetailLayer::showCardShopsEquipDetail(int goodsTypeId, bool hidePrice) {
    if (const auto* row = goodsRow(goodsTypeId)) show(equipLines(*row, Form::card, hidePrice), Form::card);
}

void CDetailLayer::showCardShopsItemDetail(int goodsTypeId, bool hidePrice) {
    if (const auto* row = goodsRow(goodsTypeId)) show(itemLines(*row, Form::card, hidePrice), Form::card);
}

void CDetailLayer::showCardPetDetail(const CPetLookInfo& hero) {
    if (face) face->showHero(hero);
    show(heroLines(hero, Form::card), Form::card);
}

void CDetailLayer::showSkill(int skillId, int level, Form form) {
    const CSkillCfgDetail* skill = skillRow(skillId);
    // Even without a row the popup is laid out, so that its buttons and the lines it has still
    // appear.
    if (!skill) return show({}, form);
    setHead(skill->skillName, skill->skillValues[2], form);
    show(skillLines(*skill, level, form), form);
}

void CDetailLayer::showStage(const CAdventMaskData& area, int stageId, Form form) {
    textWidth = StageWidth;
    const CAdventMaskDetail* stage = findBy(area.stages, &CAdventMaskDetail::stageId, stageId);
    if (!stage) return show({}, form);
    const bool isNumbered = stage->picture < FirstStagePicture;
    // Picture 7 is a number: the head gets 0 and so no picture, and a card's face shows the 7.
    // Picture 250 goes to the head as it is.
    setHead(stage->name, isNumbered ? 0 : stage->picture, form);
    if (face && isNumbered) face->showNumber(stage->picture);
    show(stageLines(*stage, area.stamina, form), form);
}

void CDetailLayer::showTips(const std::string& text, int width) {
    if (text.empty() || width <= 0) return;
    // For a width of 150 and a text 40 high the popup is 160 by 50, and its panel 170 by 60 from
    // (-5, -5): 5 beyond it on each side.
    auto* label = CCLabelExt::create(text, {float(width), 0}, Align::center);
    const Size size{width + Margin, label->contentSize().height + Margin};
    setSize(size, {-Margin / 2, -Margin / 2, size.width + Margin, size.height + Margin});
    put(this, label, {size.width / 2, size.height / 2}, ContentZ);
}

// --- layout

void CDetailLayer::setSize(Size size, const Rect& panel) {
    setContentSize(size);
    if (background) background->removeFromParent();
    background = put(this, glassPanel(panel.size()), panel.origin(), BackgroundZ);
}

// The order of the edges gives the direction. A list 150 wide passes 10 and 140, so the first
// button stands at the left; a card passes 290 and 160, so it stands at the right. The third
// begins a new row at y = 45. Without buttons the result is the bare margin of 10.
float CDetailLayer::placeButtons(float firstEdge, float secondEdge) {
    const float inwards = firstEdge < secondEdge ? 1 : -1;
    float top = Margin;
    for (int i = 0; i < std::ssize(buttons); ++i) {
        const Size half = buttons[i]->contentSize() * 0.5f;
        const float y = FirstButtonY + ButtonRow * float(i / 2);
        buttons[i]->setPosition(i % 2 ? secondEdge - inwards * half.width : firstEdge + inwards * half.width,
                                y);
        buttons[i]->setVisible(true);
        top = y + half.height;
    }
    return top;
}

void CDetailLayer::placeHead(float bottom) {
    const float middle = (bottom + contentSize().height) / 2 - (lookFace ? 2 : 4);
    if (lookFace) lookFace->setPosition(Margin + ListFaceSize / 2, middle);
    if (!nameLabel) return;
    const float left = lookFace ? ListFaceSize + Margin + 6 : Margin;
    nameLabel->setPosition(left, middle);
    fitName(nameLabel.get(), float(textWidth) - left - Margin / 2, nameColor);
}

void CDetailLayer::showContent(Node* content, const Rect& frame) {
    if (scrollArea) scrollArea->removeFromParent();
    scrollArea = CScrollTextLabel::CScrollTextLabelWithFrame(frame);
    addChild(scrollArea.get(), ContentZ);
    scrollArea->setContentLayerSize({frame.width, content->contentSize().height});
    scrollArea->getContentLayer()->addChild(content);
    scrollArea->setTouchDispatch(content->contentSize().height <= frame.height); // what fits stands still
    scrollArea->getVerticalScrollIndicator()->setColor(IndicatorColor);
}

void CDetailLayer::resetPosition(int width) {
    // A given width goes before the two columns, and these before the width set so far. The choice
    // stays in `textWidth` for the next layout.
    if (std::ranges::any_of(lines, [](const DetailLine& line) { return !line.secondColumn.empty(); }))
        textWidth = TwoColumnWidth;
    if (width != 0) textWidth = width;
    const auto wide = float(textWidth);
    const float bottom = placeButtons(Margin, wide - Margin) + Margin;

    Node* content = detailContent(*this, wide);
    const float height = content->contentSize().height;
    const float visible = height <= LongestUnscrolled ? height : ScrolledHeight;
    showContent(content, {0, bottom, wide - 2, visible});

    const Size size{wide, bottom + visible + (lookFace ? HeadWithFace : HeadWithout)};
    setSize(size, {{}, size});
    placeHead(bottom + visible);
    if (placed) setPosition(Director::instance().size().width - wide - Margin, Margin);
}

void CDetailLayer::setTipsPosition(int width) {
    const Size size{width != 0 ? float(width) : CardSize.width, CardSize.height};
    const float left = width != 0 ? 0 : CardTextLeft;
    if (width != 0)
        setSize(size, {0, 0, size.width, size.height + Margin});
    else
        setSize(size, {{CardOverhang, CardOverhang}, size});
    if (face) face->setVisible(width == 0);
    if (face && nameColor) face->setNameColor(*nameColor);

    const float right = size.width - Margin;
    const float top = size.height - CardHeadroom;
    // What the buttons leave for the text: with none 197 - 10 - 10 = 177, with one row of buttons
    // 20 high 197 - 30 - 10 = 157.
    const float room = top - placeButtons(right, right - CardButtonsWidth) - Margin;
    // The panel of a full card starts 5 up, and the buttons follow it. `placeButtons` has just set
    // them anew, so the shift doesn't add up over several layouts.
    for (const auto& button : buttons) button->setPosition(button->position() + Point{0, panel().y});
    Node* content = detailContent(*this, size.width - left);
    // The text hangs from the top: one 100 high fills y = 97 to 197, and one beyond the room is
    // cut to it and scrolls.
    const float visible = std::min(content->contentSize().height, room);
    showContent(content, {left, top - visible, size.width - left, visible});
}

void CDetailLayer::autoSetPosition(Node* parent, bool left) {
    if (!parent) parent = Director::instance().runningScene();
    if (!parent) return;
    placed = true;
    // Reckoned from the screen, so the parent has to cover it. A popup 150 wide on a screen of 960
    // stands at x = 960 - 20 - 150 = 790.
    const float right = Director::instance().size().width - ScreenMargin;
    put(parent, this, {left ? ScreenMargin : right - contentSize().width, ScreenMargin}, Z);
}

// --- touches

bool CDetailLayer::touchBegan(const Touch& touch) {
    if (!isShown()) return false;
    if (!getIsCanTouched()) return true;
    // The panel decides, not the popup's size, and with no panel each touch is outside. It's asked
    // before `close`, which takes the popup off its parent.
    const bool inside = background && background->isTouchedAt(touch.position);
    if (inside ? getIsClickRemoveSelef() : getCloseSelfEnabled()) close();
    return inside;
}
