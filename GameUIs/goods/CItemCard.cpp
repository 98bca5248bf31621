/*
 * Builds a hero card from a portrait under a frame, and adds numbers, stars and badges as its
 * setters ask for them. The setters for numbers make their sprites on the first call and put them
 * under a tag; later calls find them by that tag and change what they show. So their places, and
 * the lift of a battle card, are settled at the first call. Later changes of `hp` and `sp` are
 * drawn by an action, while the fields hold the new value at once. Fading out goes by the same
 * tags.
 */
#include "GameUIs/goods/CItemCard.h"

#include "GameUIs/goods/CNumSprite.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/HistoryData.h"
#include "core/tables/rows.h"

namespace {

namespace Tag {
constexpr int Portrait = 100001, Frame = 100002, Quality = 9300, Tips = 30039;
constexpr int HpBar = 5059, Hp = 5060, SpBar = 1561, Sp = 1562, LevelBadge = 9399, Level = 9400;
constexpr int Proficiency = 9600, Group = 60260, GroupStep = 60261;
constexpr int Evolution = 9500, BossMark = Evolution; // a boss shows no evolution
} // namespace Tag

namespace Picture {
constexpr int FirstFrame = 30000, BossFrame = 30005, BossBadge = 30024, BossMark = 30025;
constexpr int Bar = 30030, Hp = 30031, Sp = 30033, Proficiency = 30040, Star = 30041, Tips = 30039;
constexpr int LevelBadge = 30035, LevelDigits = 30036, Evolution = 30037, EvolutionPlate = 30038;
constexpr int FirstGroup = 60500, PerGroup = 20; // a group's badge, then its steps
} // namespace Picture

constexpr const char* CardFont = "linxin.TTF";
// One colour for each card level. Their number also limits the level in `init`: a sixth colour
// would take picture 30005, the boss's frame.
constexpr Color NameColors[] = {
    {254, 254, 254}, {190, 255, 190}, {180, 228, 255}, {255, 180, 235}, {255, 240, 125}};
constexpr float PortraitDrop = 5, NameDepth = 10, StarsDepth = 25, BossMarkDepth = 35;
constexpr float CornerInset = 2, Margin = 5, FirstStarX = 37, EvolutionY = 50;
constexpr float NumberScale = 1.3f, BattleLift = 5, BattleLevelLift = 20;
constexpr Point GroupPlace{20, 100}, GroupStepPlace{30, 100};
constexpr int MostStars = 5, Groups = 3;

std::string fileOf(int picture, const char* extension = "png") {
    return FIT_STR(std::to_string(picture), extension);
}

/** Large pictures without transparency, for which 16 bits do. */
Sprite* portraitFrom(const std::string& file) {
    // The format is a setting of the whole session, so it goes back right after the load; else
    // later pictures would get 16 bits too.
    HistoryData& session = *HistoryData::instance();
    session.setDefaultAlphaPixelFormat(PixelFormat::bits16);
    Sprite* portrait = getCCSprite(file);
    session.setDefaultAlphaPixelFormatToLast();
    return portrait;
}

Point halfOf(const Node* node) { return Rect({}, node->box().size()).center(); }

/** One that is too long for its card gets smaller. */
void showNumber(CNumSprite* number, int value, float scale) {
    // The text comes first, as the width follows from it, and the number must have a parent by
    // now. At x = 10 on a card 110 wide the room is 110 - 5 - 10 = 95; a number 80 wide then gets
    // 95 / 80, about 1.19, in place of 1.3.
    number->setSpriteNum(value);
    const float room = number->parent()->contentSize().width - Margin - number->position().x;
    number->setScale(std::min(scale, room / number->contentSize().width));
}

/** Of several changes within a frame only the last is drawn. */
void changeNextFrame(CNumSprite* number, int value, float scale) {
    constexpr int Change = 1;
    // The waiting change goes even when no new one follows: after 100, 90 and 100 again in one
    // frame, the 90 must not be drawn late.
    number->stopActionByTag(Change);
    if (number->shownText() != std::to_string(value))
        number->run(call([=] { showNumber(number, value, scale); })->withTag(Change));
}

} // namespace

// --- making

CItemCard* heroCard(int kindId, const std::string& name, int picture) {
    // Null for an unknown kind, so callers have to check. Picture 0 and an empty name stand for
    // those of the hero's row.
    const CPetResInfoDetail* kind = heroRow(kindId);
    if (!kind) return nullptr;
    return CItemCard::itemCardWithFile(fileOf(picture ? picture : kind->heroCardPicture, "jpg"),
                                       kind->cardLevel(), name.empty() ? kind->heroName : name);
}

CItemCard* CItemCard::itemCardWithID(int picture, int cardLevel, const std::string& name) {
    return make<CItemCard>(getCCSprite(fileOf(picture, "jpg")), cardLevel, name, false);
}

CItemCard* CItemCard::itemFightCardWithID(int picture, int cardLevel, const std::string& name) {
    return make<CItemCard>(getCCSprite(fileOf(picture, "jpg")), cardLevel, name, true);
}

// Counts as a battle card for the layer of its name and the indent of `sp`, but its numbers aren't
// lifted.
CItemCard* CItemCard::itemCardWithFile(const std::string& file, int cardLevel, const std::string& name) {
    auto* card = make<CItemCard>(portraitFrom(file), cardLevel, name, true);
    card->setAnchor(0.5f, 0.5f);
    return card;
}

CItemCard* CItemCard::itemFightCardWithFile(const std::string& file, int cardLevel, const std::string& name) {
    CItemCard* card = itemCardWithFile(file, cardLevel, name);
    // This has to come before any number is set, as the lift is read only when a sprite is made.
    card->numbersOffset = BattleLift;
    return card;
}

bool CItemCard::init(Sprite* picture, int cardLevel, const std::string& name, bool fights) {
    // Level 0 or less becomes 1, and 6 or more becomes 5. Level 3 takes frame 30002 and the third
    // colour.
    const int level = std::clamp(cardLevel, 1, int(std::size(NameColors)));
    isFightCard = fights;
    frame = getCCSpriteByID(Picture::FirstFrame + level - 1);
    fitToFrame();
    // Portrait and frame share a layer, so the order of adding puts the frame on top.
    portrait = put(this, picture, frame->position() - Point{0, PortraitDrop}, 1, Tag::Portrait);
    addChild(frame, 1, Tag::Frame);
    if (name.empty()) return true;

    auto* label = CColorLabel::initColorLb(name, NameColors[level - 1], CardFont, 11);
    label->setShowBlackBack(true);
    label->setAnchor(0.5f, 0.5f);
    label->setCascadesOpacity(true);
    nameLabel = put(this, label, {frame->position().x, contentSize().height - NameDepth}, fights ? 4 : 3);
    return true;
}

void CItemCard::fitToFrame() {
    setContentSize(frame->contentSize());
    frame->setPosition(halfOf(frame));
}

// --- numbers

/** A number behind its caption, on a dark bar. */
struct CItemCard::Row {
    int caption;
    Point start;  // the middle of the bar's left edge
    float indent; // of the caption
    int barTag, numberTag;
};

void CItemCard::addRow(const Row& row, int value, float scale) {
    const Point start = row.start + Point{0, numbersOffset};
    Sprite* bar = getCCSpriteByID(Picture::Bar);
    put(this, bar, start + Point{halfOf(bar).x, 0}, 2, row.barTag);

    auto* number = CNumSprite::spriteWithFile(fileOf(row.caption), CNumSprite::digitSheet());
    number->setAnchor(0, 0.5f);
    put(this, number, start + Point{row.indent, 0}, 3, row.numberTag);
    showNumber(number, value, scale);
}

void CItemCard::setHp(int value) {
    hp = value;
    if (auto* number = childByTag<CNumSprite>(Tag::Hp)) return changeNextFrame(number, hp, NumberScale);
    addRow({Picture::Hp, {10, 40}, 0, Tag::HpBar, Tag::Hp}, hp, NumberScale);
}

void CItemCard::setSp(int value, float scale) {
    sp = value;
    if (auto* number = childByTag<CNumSprite>(Tag::Sp)) return changeNextFrame(number, sp, scale);
    addRow({Picture::Sp, {0, 20}, isFightCard ? 10.f : 40.f, Tag::SpBar, Tag::Sp}, sp, scale);
}

void CItemCard::setProficiency(int value) {
    proficiency = value;
    if (auto* number = childByTag<CNumSprite>(Tag::Proficiency))
        return showNumber(number, value, NumberScale);
    // This row lies at the height of the `sp` row: a card with both would draw one over the other.
    addRow({Picture::Proficiency, {5, 20}, 35, NoTag, Tag::Proficiency}, value, NumberScale);
}

void CItemCard::setHeroLv(int level, float scale) {
    heroLv = level;
    // Badge and number are made once, so scale and lift count only at the first call. A lifted
    // card raises them by 5 + 20 = 25.
    if (!childByTag(Tag::Level)) {
        Sprite* badge = getCCSpriteByID(Picture::LevelBadge);
        badge->setScale(scale);
        const float lift = numbersOffset > 0 ? numbersOffset + BattleLevelLift : 0;
        put(this, badge, halfOf(badge) + Point{Margin, Margin + lift}, 3, Tag::LevelBadge);
        auto* number = CNumSprite::spriteWithFile("", fileOf(Picture::LevelDigits));
        put(this, number, badge->position() - Point{0, 3}, 3, Tag::Level)->setScale(scale);
    }
    childByTag<CNumSprite>(Tag::Level)->setSpriteNum(level);
}

void CItemCard::setEvolutionLv(int level) {
    evolutionLv = level;
    // On a boss card the mark holds this tag: nothing is made, and as the mark is no label, no
    // number is written either.
    if (!childByTag(Tag::Evolution)) {
        Sprite* badge = getCCSpriteByID(Picture::Evolution);
        const float radius = halfOf(badge).y;
        put(this, badge, {Margin + radius, EvolutionY + radius + numbersOffset}, 4);
        Sprite* plate = getCCSpriteByID(Picture::EvolutionPlate);
        put(this, plate, badge->position() + halfOf(plate), 3);
        put(this, CCLabelExt::create("", CardFont, 12), plate->position(), 3, Tag::Evolution);
    }
    if (auto* label = childByTag<Label>(Tag::Evolution)) label->setText(std::to_string(std::max(level, 0)));
}

// --- badges

void CItemCard::setQualityLv(int picture, float scale) {
    // The old badge goes in any case, so an id without a picture clears it.
    removeChildByTag(Tag::Quality);
    if (!hasPicture(picture)) return;
    Sprite* badge = getCCSpriteByID(picture);
    badge->setScale(scale);
    const Point inset = halfOf(badge) + Point{CornerInset, CornerInset};
    put(this, badge, {inset.x, contentSize().height - inset.y}, 3, Tag::Quality);
}

void CItemCard::setStarLv(const std::string& value) {
    for (const auto& star : std::exchange(stars, {})) star->removeFromParent();
    // Each begun half counts as one star, up to five: "1.5" gives 3, "1.2" gives 2.4 halves and so
    // 3 as well, "4" gives 5. Text that is no number gives none.
    const double halves = 2 * std::strtod(value.c_str(), nullptr);
    for (int i = 0; i < MostStars && i < halves; ++i) {
        Sprite* star = getCCSpriteByID(Picture::Star);
        const Point place{FirstStarX + i * star->contentSize().width, contentSize().height - StarsDepth};
        stars.push_back(put(this, star, place, 3));
    }
}

void CItemCard::setGroupBadge(int group, int step) {
    removeChildByTag(Tag::Group);
    removeChildByTag(Tag::GroupStep);
    if (group < 1 || group > Groups) return;
    // Group 2 with step 3 takes 60500 + 20 = 60520 and 60523. Step 20 would be the next group's
    // badge, hence the limit.
    const int badge = Picture::FirstGroup + (group - 1) * Picture::PerGroup;
    put(this, getCCSpriteByID(badge), GroupPlace, 100, Tag::Group);
    if (step > 0 && step < Picture::PerGroup)
        put(this, getCCSpriteByID(badge + step), GroupStepPlace, 100, Tag::GroupStep);
}

void CItemCard::setGuid(int value) {
    guid = value;
    if (!childByTag(Tag::Tips)) {
        auto* tips = CCButton::buttonWithFiles([this] { showGuidTips(); }, Picture::Tips, 0, Picture::Tips);
        tips->setCascadesOpacity(true);
        const Point corner{contentSize().width - CornerInset, contentSize().height - CornerInset};
        put(this, tips, corner - halfOf(tips), 3, Tag::Tips);
    }
    childByTag<CCButton>(Tag::Tips)->setDisable(guid == 0);
}

void CItemCard::showGuidTips() {
    if (getCardDelegate()) getCardDelegate()->didClickEvloution(this, getPetId());
}

// --- in a battle

void CItemCard::setBossCard() {
    frame->setFrame(getCCSpriteFrame(fileOf(Picture::BossFrame)));
    // The new frame may have another size, and the badges below are placed from the card's edges,
    // so the card is fitted first.
    fitToFrame();
    setQualityLv(Picture::BossBadge, 1);
    // This also takes an earlier boss mark, which has the same tag, so a second call doesn't add
    // another.
    removeChildByTag(Tag::Evolution);
    const Point place{frame->position().x, contentSize().height - BossMarkDepth};
    put(this, getCCSpriteByID(Picture::BossMark), place, 1, Tag::BossMark)->setScale(1.5f);
}

void CItemCard::setNameScale(float factor) {
    if (!nameLabel) return;
    nameLabel->setScale(factor);
    // A name that grows keeps its left end, clear of the badge.
    const bool givesWay = factor > 1 && childByTag(Tag::Quality);
    // The label grows from its middle, so it moves right by half of what it gains: 60 wide at 1.5
    // gives 0.5 * 60 / 2 = 15. The quality badge has to be set by now. Repeated calls don't add
    // up, as the shift starts from the card's middle.
    const float shift = givesWay ? (factor - 1) * nameLabel->contentSize().width / 2 : 0;
    nameLabel->setPosition(contentSize().width / 2 + shift, nameLabel->position().y);
}

void CItemCard::showFightGraySprite(bool on) {
    for (Sprite* piece : {portrait.get(), frame.get()}) {
        piece->setVisible(true);
        piece->stopAllActions();
        Action* back = fadeTo(0.1f, 255);
        // One pulse takes 2 + 0.3 + 0.1 = 2.4 seconds. Switching off brings the pieces back to
        // full within 0.1.
        piece->run(on ? repeatForever(sequence({fadeTo(2, 0), delay(0.3f), back})) : back);
    }
}

void CItemCard::runCardAction(float seconds) {
    portrait->stopAllActions(); // the pulse would bring them back
    frame->stopAllActions();
    if (nameLabel) nameLabel->run(fadeTo(seconds, 0));
    // Pieces that this card lacks are skipped, and a boss mark fades under the tag of the
    // evolution. The card itself isn't removed: that is left to the caller.
    for (const int tag : {Tag::Portrait, Tag::Frame, Tag::HpBar, Tag::Hp, Tag::SpBar, Tag::Sp, Tag::Quality,
                          Tag::LevelBadge, Tag::Level, Tag::Evolution, Tag::Tips})
        if (Node* piece = childByTag(tag)) piece->run(fadeTo(seconds, 0));
}
