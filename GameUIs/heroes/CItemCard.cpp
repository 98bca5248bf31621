/*
 * Builds the card as layers placed by the size of the frame picture, which is also the node's
 * size: the portrait lowest, the frame over it, the name on top, and between frame and name a
 * quality badge that can be exchanged later by its tag.
 */
#include "GameUIs/heroes/CItemCard.h"

#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "core/data/HistoryData.h"

constexpr int PortraitTag = 100001, FrameTag = 100002, QualityTag = 9300;
constexpr int FirstFrame = 30000;
constexpr float PortraitDrop = 5, NameDepth = 10, BadgeInset = 2;
constexpr Color NameColors[] = {
    {254, 254, 254}, {190, 255, 190}, {180, 228, 255}, {255, 180, 235}, {255, 240, 125}};

/** Large pictures without transparency, for which 16 bits do. */
static Sprite* portraitFrom(const std::string& file) {
    HistoryData& session = *HistoryData::instance();
    // The format is set on the shared session, so it must be put back right after the load, or
    // later pictures would get it too.
    session.setDefaultAlphaPixelFormat(PixelFormat::bits16);
    Sprite* portrait = getCCSprite(file);
    session.setDefaultAlphaPixelFormatToLast();
    return portrait;
}

bool CItemCard::init(const std::string& file, int cardLevel, const std::string& name) {
    const int level = std::clamp(cardLevel, 1, 5);
    // Level 3 takes picture 30002 and NameColors[2]; the clamp keeps both within their five.
    Sprite* frame = getCCSpriteByID(FirstFrame + level - 1);
    const Size size = frame->contentSize();
    const Point center = Rect({}, size).center();
    setContentSize(size);
    setAnchor(0.5f, 0.5f);

    Sprite* portrait = portraitFrom(file);
    portrait->setPosition(center - Point{0, PortraitDrop});
    addChild(portrait, 1, PortraitTag);
    frame->setPosition(center);
    // It has the portrait's z, so only being added later puts it over the portrait.
    addChild(frame, 1, FrameTag);

    auto* label = CColorLabel::initColorLb(name, NameColors[level - 1], "linxin.TTF", 11);
    label->setShowBlackBack(true);
    label->setAnchor(0.5f, 0.5f);
    label->setPosition(center.x, size.height - NameDepth);
    addChild(label, 4);
    return true;
}

void CItemCard::setQualityLv(int picture, float scale) {
    // Goes first, so that a second call replaces the badge and 0 just takes it away.
    removeChildByTag(QualityTag);
    if (picture == 0) return;
    Sprite* badge = getCCSpriteByID(picture);
    badge->setScale(scale);
    const Size size = badge->box().size();
    badge->setPosition(size.width / 2 + BadgeInset, contentSize().height - size.height / 2 - BadgeInset);
    addChild(badge, 3, QualityTag);
}
