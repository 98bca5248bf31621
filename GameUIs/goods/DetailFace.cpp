/*
 * Puts together the face of a popup as one of two things, a hero's card or a plain card, and the
 * calls meant for the other kind return without effect. The factories choose the kind from the
 * tables. On a plain card `qualityFrame` and `hasIcon` are settled while it is built, and
 * `showOwned` later reads them to decide whether plate, bar and grade belong there.
 */
#include "GameUIs/goods/DetailFace.h"

#include "GameUIs/goods/CItemCard.h"
#include "GameUIs/goods/goodsWords.h"
#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CGoodsDetailInfo.h"
#include "core/data/CPetLookInfo.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

namespace {

constexpr float HeroScale = 0.85f, PictureScale = 0.8f, LargestPicture = 84, FramedLift = 15;
constexpr float NameMargins = 44;
constexpr int FirstFrame = 60106, LastFrame = 60110;
constexpr int FirstCorner = 30008; // each is followed by its emblem
constexpr int StageDigits = 60376, PlateDigits = 30051;
constexpr const char* PlateSheet = "30051@2x-30060.plist";

// From the plain card's lower left
constexpr Point BarCenter{69, 10}, GradeCenter{56, 38}, ValueOverBar{69, 20}, ValueAlone{56, 16};
constexpr float BarScale = 0.72f;

Point middleOf(const Node* node) { return {node->contentSize().width / 2, node->contentSize().height / 2}; }

/** The blue and the purple of qualities are too dark for a dark ground. */
Color readable(Color color) {
    // Moves a part two fifths of the way to 255: 0 becomes 102, and 100 becomes 162.
    const auto lighter = [](uint8_t part) { return uint8_t(part + (255 - part) * 2 / 5); };
    // Green weighs most and blue least. Pure blue sums to 255 and is lightened to 102, 102, 255;
    // pure red has 765 and stays. A lightened colour sums to at least 1020, so a second pass
    // leaves it alone.
    const bool isDark = 3 * color.r + 6 * color.g + color.b < 700;
    return isDark ? Color{lighter(color.r), lighter(color.g), lighter(color.b)} : color;
}

/** `zero` is the picture of that digit, and the others follow it. */
void addDigits(Node* parent, int number, Point center, int zero, const std::string& sheet = {}) {
    const std::string digits = std::to_string(std::max(number, 0));
    // Counts in digit widths from the centre: three digits start at -1 and go on to 0 and 1, two
    // stand at -0.5 and 0.5. The spacing is even only if the pictures are equally wide.
    float fromMiddle = (1 - float(digits.size())) / 2;
    for (const char digit : digits) {
        Sprite* sprite = getCCSprite(FIT_STR(std::to_string(zero + digit - '0'), "png"), sheet);
        put(parent, sprite, center + Point{fromMiddle++ * sprite->contentSize().width, 0});
    }
}

Node* inlayPlate(const CGoodsDetailInfo& piece) {
    const CShopGoodsDetail* inlaid = goodsRow(piece.inlayGoodsId);
    Sprite* plate = getCCSpriteByID(30018);
    plate->setAnchor(0, 0);
    // The last two decimal places of the inlaid goods' `subKind` are shown, so 1203 gives 3. With
    // no row for them the plate says 0.
    addDigits(plate, inlaid ? inlaid->subKind % 100 : 0, middleOf(plate), PlateDigits, PlateSheet);
    return plate;
}

Node* experienceBar(const CGoodsDetailInfo& piece) {
    Sprite* trough = getCCSpriteByID(30050);
    trough->setScale(BarScale, 1);
    // A maximum below 1 gives an empty bar instead of a division by zero; 30 of 120 fills 25
    // percent. The filling is a child of the trough and so shares its narrower scale.
    put(trough, Progress::create(getCCSpriteByID(30049)->frame(), Progress::Kind::bar), middleOf(trough))
        ->setPercent(piece.fsExpMax < 1 ? 0 : 100.f * float(piece.FS_Exp) / float(piece.fsExpMax));
    return trough;
}

} // namespace

// Zero stands for no frame, and the range check keeps the sum in `addCorner` within its five pairs
// of pictures.
int equipmentFrame(const CShopGoodsDetail* row) {
    const int frame = row && row->kind == GoodsKind::Equipment ? row->goodsIconFrame : 0;
    return frame >= FirstFrame && frame <= LastFrame ? frame : 0;
}

void fitName(CColorLabel* name, float width, std::optional<Color> color) {
    // Only ever shrinks: 200 wide in a width of 150 gives 0.75. The inner minimum of 1 avoids
    // dividing by the zero width of an empty text.
    name->setScale(std::min(1.f, width / std::max(1.f, name->contentSize().width)));
    if (color) name->setColorAtIndex(0, *color);
    name->setShowBlackBack(true);
    // Must come after the new colour is set, since it reads each piece's colour back and lightens
    // that.
    for (const Ref<Node>& piece : name->children()) piece->setColor(readable(piece->color()));
}

DetailFace* DetailFace::ofGoods(const std::string& name, Color nameColor, int picture, int goodsTypeId) {
    auto* face = make<DetailFace>();
    const CShopGoodsDetail* row = goodsRow(goodsTypeId);
    // For a hero's card `goodsEffect` is the key into the table of heroes, and that row's name is
    // shown instead of `name`. If the hero is lacking, the goods get a plain card.
    if (const CPetResInfoDetail* hero = row && row->isHeroCard() ? heroRow(row->goodsEffect) : nullptr) {
        face->addHeroCard(hero->heroCardPicture, hero->cardLevel(), hero->heroName);
        return face;
    }
    // Has to be known before the plain card is built, as the picture's height on it depends on
    // this. The corner follows because it is put on that card.
    face->qualityFrame = equipmentFrame(row);
    face->addPlainCard(name, nameColor, picture);
    if (face->qualityFrame != 0) face->addCorner();
    return face;
}

DetailFace* DetailFace::ofHero(const std::string& name, int lookFaceId, int cardLevel) {
    auto* face = make<DetailFace>();
    // The row found supplies picture, level and name. Without one, `lookFaceId` itself serves as
    // the picture's id.
    const CPetResInfoDetail* row = heroRowByFace(lookFaceId, cardLevel);
    if (row)
        face->addHeroCard(row->heroCardPicture, row->cardLevel(), row->heroName);
    else
        face->addHeroCard(lookFaceId, cardLevel, name);
    return face;
}

void DetailFace::addHeroCard(int picture, int cardLevel, const std::string& name) {
    heroCard = put(this, CItemCard::itemFightCardWithID(picture, cardLevel, name), {});
    // The factory puts the anchor at the lower left, and the face wants the card around its own
    // position.
    heroCard->setAnchor(0.5f, 0.5f);
    heroCard->setScale(HeroScale);
}

void DetailFace::addPlainCard(const std::string& name, Color nameColor, int picture) {
    plainCard = put(this, getCCSpriteByID(30007), {});
    const Point middle = middleOf(plainCard.get());
    nameLabel = put(plainCard.get(), CColorLabel::initColorLb(name, nameColor),
                    {middle.x + 11, 2 * middle.y - 12}, 2);
    nameLabel->setAnchor(0.5f, 0.5f);
    // The label has its colour already; this call is for the fitting, the rim and the lightening.
    setNameColor(nameColor);

    hasIcon = picture > 0;
    if (!hasIcon) return;
    Sprite* icon =
        put(plainCard.get(), getCCSpriteByID(picture), middle + Point{0, qualityFrame ? FramedLift : 0});
    const Size size = icon->contentSize();
    // The scale is 0.8 unless the longer side would then exceed 84: a side of 100 gets 0.8, one of
    // 120 gets 0.7.
    icon->setScale(std::min(PictureScale, LargestPicture / std::max(size.width, size.height)));
}

void DetailFace::addCorner() {
    // Corner and emblem come in pairs, so the step is two: frame 60108 gives corner 30012 and
    // emblem 30013.
    const int picture = FirstCorner + 2 * (qualityFrame - FirstFrame);
    Sprite* corner =
        put(plainCard.get(), getCCSpriteByID(picture), {4, plainCard->contentSize().height - 3}, 1);
    corner->setAnchor(0, 1);
    put(corner, getCCSpriteByID(picture + 1), middleOf(corner));
}

void DetailFace::setNameColor(Color color) {
    if (nameLabel) fitName(nameLabel, plainCard->contentSize().width - NameMargins, color);
}

void DetailFace::showOwned(const CGoodsDetailInfo& piece) {
    if (!plainCard) return;
    if (owned) owned->removeFromParent();
    // Everything that `showOwned` adds hangs on this one node, so a repeated call clears it in one
    // go.
    owned = put(plainCard.get(), Node::create(), {}, 2);
    const bool hasBar = qualityFrame != 0 && hasIcon;
    if (piece.soulValue != 0)
        put(owned, CCLabelExt::create(std::to_string(piece.soulValue), "Arial", hasBar ? 10 : 12),
            hasBar ? ValueOverBar : ValueAlone);
    // Other goods, and equipment without a picture, show at most their number.
    if (!hasBar) return;

    put(owned, inlayPlate(piece), {});
    put(owned, experienceBar(piece), BarCenter);
    const std::string grade = gradeWord(piece.quality);
    if (grade.empty()) return;
    auto* label = CColorLabel::initColorLb(strFormat(CCLocalizedString("M_A_XING"), grade, piece.effectValue),
                                           getColor(piece.quality));
    put(owned, label, GradeCenter)->setAnchor(0.5f, 0.5f);
    // No colour is passed, so the label keeps that of its quality, lightened if too dark.
    fitName(label, plainCard->contentSize().width - NameMargins, {});
}

void DetailFace::showHero(const CPetLookInfo& hero) {
    if (!heroCard) return;
    heroCard->setQualityLv(hero.qualityBadge, 1);
    heroCard->setStarLv(hero.starText);
    // Shows the tips button in its disabled state.
    heroCard->setGuid(0);
    heroCard->setProficiency(hero.potential);
    heroCard->setHp(hero.hp);
    heroCard->setHeroLv(hero.level, 1);
}

// The digits belong to the face and not to a card, so they are centred on the face's own position.
void DetailFace::showNumber(int number) { addDigits(this, number, {}, StageDigits); }
