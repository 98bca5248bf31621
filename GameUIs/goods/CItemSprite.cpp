/*
 * Builds an icon out of child nodes and turns touches on it into taps. The picture comes first: it
 * gives the icon its size, and the card frame and the border take their position from it. Glow,
 * goods frame, skill frame and shine each have a tag, by which a later call finds and replaces
 * them. A touch arms `tapPending`, too long a way disarms it, and a release over the icon calls
 * the handler or, without one, `showPopup`.
 */
#include "GameUIs/goods/CItemSprite.h"

#include "GameUIs/goods/popups.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/tables/rows.h"

/** Each set of frames has five pictures, from white to orange. */
constexpr int CardFrames = 60096, GoodsFrames = 60106, Glows = 60116, Qualities = 5;
constexpr float FrameHeight = 64, FullSizeFrameHeight = 40;
constexpr float GlowScale = 3.5f, GlowingFrameScale = 3, BorderGrowth = 5;

// Both tables are indexed by one decimal digit, so they need all ten entries.
constexpr int FramesByHundreds[] = {60107, 60107, 60106, 60106, 60106, 60109, 60109, 60109, 60110, 60110};
constexpr int FramesByUnits[] = {60110, 60107, 60106, 60109, 60109, 60109, 60109, 60110, 60110, 60110};
constexpr int NoSkillFrame = 60160;

constexpr const char* ShineSheet = "9000017";
constexpr int FirstShine = 60065, LastShine = 60095, ShineColors = 4;
constexpr float ShineTime = 0.2f;

constexpr int PictureZ = 2, ShineZ = 99, SkillFrameZ = 100;
constexpr float TapSlack = 5;

CItemSprite* CItemSprite::itemSpriteWithID(int pictureId) {
    auto* icon = make<CItemSprite>();
    icon->setPicture(pictureId);
    return icon;
}

CItemSprite* CItemSprite::itemSpriteWithFile(const std::string& file, const std::string& sheet) {
    auto* icon = make<CItemSprite>();
    icon->addPicture(getCCSprite(file, sheet), PictureZ);
    return icon;
}

// If no picture can be made, the icon stays empty and `setScale9Size` does nothing.
CItemSprite* CItemSprite::createWithScale9Sprite(int pictureId) {
    auto* icon = make<CItemSprite>();
    NineSlice* picture = NineSlice::create(FIT_STR(std::to_string(pictureId), "png"));
    icon->setScaleSprite(picture);
    if (picture) icon->addPicture(picture, 0);
    return icon;
}

bool CItemSprite::init() {
    setTouch(TouchMode::single, TouchPriority::Control, false);
    setTouchEnabled(true);
    return true;
}

void CItemSprite::setPicture(int id) {
    pictureId = id;
    addPicture(getCCSpriteByID(id), PictureZ);
}

// The size taken here is the picture's own, before any scale; the tap area and the shine are
// measured by it.
void CItemSprite::addPicture(Node* picture, int z) {
    addChild(picture, z, PictureTag);
    setContentSize(picture->contentSize());
}

void CItemSprite::setScale9Size(Size size) {
    if (!getScaleSprite()) return;
    getScaleSprite()->setContentSize(size);
    setContentSize(size);
}

// The icon's content size stays as it was, so the area that takes taps doesn't change with the
// picture.
void CItemSprite::setSriteScale(float scale) {
    if (Node* picture = childByTag(PictureTag)) picture->setScale(scale);
}

// --- frames

static int oneOf(int frames, int frameId) {
    // Anything outside the five ids becomes the first: with 60106 as `frames`, 60110 stays and
    // 60111 turns into 60106.
    return frameId >= frames && frameId < frames + Qualities ? frameId : frames;
}

// Glows are numbered in step with the goods frames: 60108 gives 60118.
static int glowOf(int frameId) { return frameId - GoodsFrames + Glows; }

// This frame has no tag, so `setisEquipBackGroundVisable` doesn't reach it. Without a picture
// there is no place for it and none is added.
void CItemSprite::setCardPictureBYLE(int frameId) {
    if (const Node* picture = childByTag(PictureTag))
        put(this, getCCSpriteByID(oneOf(CardFrames, frameId)), picture->position(), PictureZ);
}

// The table holds the id of a goods frame, which is moved to the same place among the card frames:
// 60109 becomes 60099.
void CItemSprite::setCardPicture(int goodsTypeId) {
    const CShopGoodsDetail* row = goodsRow(goodsTypeId);
    setCardPictureBYLE(row ? row->goodsIconFrame - GoodsFrames + CardFrames : CardFrames);
}

// The id is brought into range first because `glowOf` only shifts it. Glow and frame get separate
// tags so that each can be hidden alone; the other two styles use the frame's tag. An unknown
// style adds nothing.
void CItemSprite::setEquipBackGroudByLE(int frameId, int style) {
    frameId = oneOf(GoodsFrames, frameId);
    if (style == GlowAndFrame) {
        removeChildByTag(GlowTag);
        put(this, getCCSpriteByID(glowOf(frameId)), {}, 0, GlowTag)->setScale(GlowScale);
        addFrame(frameId, 0, FrameTag);
    } else if (style == GlowingFrame) {
        setBackGroundAnimation(frameId);
    } else if (style == Border) {
        addBorder(frameId);
    }
}

void CItemSprite::setEquipBackGroud(int goodsTypeId, int style) {
    const CShopGoodsDetail* row = goodsRow(goodsTypeId);
    if (row && row->isHeroCard()) return setCardPicture(goodsTypeId);
    setEquipBackGroudByLE(row ? row->goodsIconFrame : GoodsFrames, style);
}

// Expects the id of a goods frame and doesn't check it. The glow takes the frame's tag, so it
// replaces a frame or a border.
void CItemSprite::setBackGroundAnimation(int frameId) {
    removeChildByTag(FrameTag);
    put(this, getCCSpriteByID(glowOf(frameId)), {}, 0, FrameTag)->setScale(GlowingFrameScale);
}

void CItemSprite::addFrame(int picture, int z, int tag) {
    removeChildByTag(tag);
    Sprite* frame = put(this, getCCSpriteByID(picture), {}, z, tag);
    // The height is in the icon's own units, and the icon's scale comes on top. A frame picture 80
    // high gets 64 / 80 = 0.8 in an icon scaled to 0.7, but 40 / 80 = 0.5 in one at full size.
    frame->setScale((scale() >= 1 ? FullSizeFrameHeight : FrameHeight) / frame->contentSize().height);
}

// The border is stretched to 5 more than the picture each way, so 60 by 60 gives 65 by 65. It lies
// one level below and shares position and anchor, which leaves only its rim in sight.
void CItemSprite::addBorder(int frameId) {
    const Node* picture = childByTag(PictureTag);
    if (!picture) return;
    removeChildByTag(FrameTag);
    const Size inner = picture->contentSize();
    Sprite* border = getCCSpriteByID(frameId, {inner.width + BorderGrowth, inner.height + BorderGrowth});
    put(this, border, picture->position(), picture->z() - 1, FrameTag)->setAnchor(picture->anchor());
}

void CItemSprite::setisEquipBackGroundVisable(bool glow, bool frame) {
    if (Node* node = childByTag(GlowTag)) node->setVisible(glow);
    if (Node* node = childByTag(FrameTag)) node->setVisible(frame);
}

/** A digit of its id tells a skill's quality. */
static int skillFrame(int skillId, int kind) {
    // Kind 1 reads the hundreds and kinds 2 and 3 the units: skill 1234 gives digit 2 and frame
    // 60106 for kind 1, digit 4 and frame 60109 for kind 2. A negative id can leave a negative
    // remainder, which must not reach the tables.
    const int digit = (kind == 1 ? skillId / 100 : skillId) % 10;
    if (kind < 1 || kind > 3 || digit < 0) return NoSkillFrame;
    return kind == 1 ? FramesByHundreds[digit] : FramesByUnits[digit];
}

void CItemSprite::setBoxTypeBySkillID(int skillId, int kind) {
    // If the skill has no row, kind stays 0 and `skillFrame` answers with `NoSkillFrame`.
    if (const CSkillCfgDetail* row = kind == 0 ? skillRow(skillId) : nullptr) kind = row->skillShort2;
    addFrame(skillFrame(skillId, kind), SkillFrameZ, SkillFrameTag);
}

void CItemSprite::setBGShineAnimation(int phase) {
    removeChildByTag(ShineTag);
    // A phase out of range, such as -1, just takes the shine away. The check also ensures that
    // `frames` has a first element below.
    if (phase < 0 || phase >= ShineColors) return;
    std::vector<Ref<Frame>> frames;
    // The colours take turns in the numbering, so each uses every fourth picture: phase 0 runs
    // from 60065 to 60093 in eight frames, phase 3 from 60068 to 60092 in seven.
    for (int id = FirstShine + phase; id <= LastShine; id += ShineColors)
        frames.push_back(getCCSpriteFrame(FIT_STR(std::to_string(id), "png"), FIT_STR(ShineSheet, "plist")));
    Sprite* shine = put(this, Sprite::create(frames.front().get()), {}, ShineZ, ShineTag);
    shine->setScale(contentSize().height / shine->contentSize().height * scale());
    shine->run(repeatForever(animate(ShineTime, frames)));
}

// --- taps

void CItemSprite::setShowShopTips(int goodsTypeId, bool atLeft) {
    // Tips make the icon touchable by themselves, without a call of `setIsCantouch`.
    isCantouch = true;
    tipsGoodsTypeId = goodsTypeId;
    tipsAtLeft = atLeft;
}

// The icon's origin is its middle, so half the size counts to either side: 60 wide takes x between
// -30 and 30. The comparison is strict, hence an icon of size zero is never hit.
bool CItemSprite::isHitAt(Point window) const {
    const Point own = ownPoint(window);
    const Size half = contentSize() * 0.5f;
    return std::abs(own.x) < half.width && std::abs(own.y) < half.height && isShown() &&
           isUnclippedAt(window);
}

bool CItemSprite::touchBegan(const Touch& touch) {
    tapPending = isCantouch && isHitAt(touch.position);
    return tapPending;
}

void CItemSprite::touchMoved(const Touch& touch) {
    // The way is measured from the start and on each axis alone: 4 across and 4 up is still a tap,
    // 6 across is not. Coming back doesn't arm it again.
    const Point way = touch.position - touch.start;
    if (std::abs(way.x) > TapSlack || std::abs(way.y) > TapSlack) tapPending = false;
}

void CItemSprite::touchEnded(const Touch& touch) {
    // The flag is cleared before the handler runs, and nothing here uses the icon after the
    // handler returns.
    if (!std::exchange(tapPending, false) || !isHitAt(touch.position)) return;
    if (handler) return handler(this);
    showPopup();
}

void CItemSprite::showPopup() { showGoodsPopup(tipsGoodsTypeId, {.left = tipsAtLeft}); }
