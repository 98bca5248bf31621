/*
 * Sets up both sides of a battle on their places and turns its events into moves of the figures,
 * effects and numbers. `init` has to come first, since it makes the figures, the shade and the
 * text layer; the cues of `leadCard` then bring the cards from their decks to their places.
 * `present` is shared by nearly everything here: bare pointers to children, ordered by side and
 * then by place, an order that `figureAt` and `hasBothSides` lean on. Effects get a common tag in
 * `addEffect`, by which `clearEffects` finds them.
 */
#include "battle/playback/BattleField.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "battle/playback/CBattleSkill.h"
#include "battle/playback/Overlay.h"
#include "battle/playback/timing.h"

namespace {

using Side = CBattleRole::Side;

constexpr int Places = 9;
constexpr float FrontX[] = {180, 300}, ColumnPitch = 70, TopDepth = 100, RowPitch = 90;
constexpr Point Decks[] = {{100, -15}, {380, -15}};
// 8 points at the scale of a card. The 0.47 repeats `CardScale` in CBattleRole.cpp, so the two
// have to change together.
constexpr float DeckPitch = 8 * 0.47f;

constexpr int EmptyMarker = 30043, TakenMarkers[] = {30044, 30045}, FadedMarker = 50;
constexpr uint8_t TakenOpacity = 90; // any brighter, and they would drown the bars
constexpr Point MarkerShift{0, -7};

constexpr int EffectTag = 7000;
constexpr float SwingReach = 30, SparksScale = 0.7f, ShotCoreScale = 1.8f;
constexpr Color ShadeColor{12, 6, 20};
constexpr uint8_t ShadeOpacity = 150;

// Place 1 gets 9 and place 9 gets 1, so a front figure covers those behind it, and the results
// stay between `Markers` and `Shade`.
int depthOf(int place) { return Places + 1 - place; }

/** A meteor that is small and dense enough to be followed across bright ground. */
ParticleStyle shotStyle() {
    ParticleStyle style = ParticleStyle::meteor("fire.png", 70);
    style.speed = {150};
    style.life = {0.12f, 0.04f};
    style.startSize = {30, 4};
    style.endSize = {8};
    style.keepsSize = false;
    style.startTint = {{{1}, {0.5f, 0.15f}, {0.05f}, {1}}};
    style.endTint = {{{0.75f}, {0.05f}, {0}, {0.7f}}};
    style.blend = Blend::normal;
    return style;
}

} // namespace

// --- setting up

Point BattleField::placeOf(Side side, int place) {
    // Place 8 gives column 2 and row 1: x is 180 - 140 = 40 on the left or 300 + 140 = 440 on the
    // right, and y is 100 + 90 = 190 below the top of the screen.
    const int column = (place - 1) / 3, row = (place - 1) % 3;
    return {FrontX[side] + (side == Side::Left ? -ColumnPitch : ColumnPitch) * column,
            Director::instance().size().height - TopDepth - RowPitch * row};
}

Sprite* BattleField::background() {
    const Size screen = Director::instance().size();
    Sprite* picture = getCCSprite(FIT_STR("2004900", "jpg"));
    // Fitted by height alone, so the sides may be cut off or left bare. The 1 prevents a division
    // by 0.
    picture->setScale(screen.height / std::max(1.f, picture->contentSize().height));
    picture->setPosition(Rect({}, screen).center());
    return picture;
}

bool BattleField::init(const CFightData& battle) {
    const bool hasBoss = std::ranges::any_of(
        battle.defenders, [](const FightRoleDefineDetail& each) { return each.cardKind == each.BossCard; });
    // The attackers have to be added first, as `hasBothSides` compares the two ends of the list.
    // One boss among the defenders takes the markers from both sides.
    addSide(battle.attackers, Side::Left, !hasBoss);
    addSide(battle.defenders, Side::Right, !hasBoss);
    shade = put(this, ColorLayer::create(ShadeColor, 0), {}, FieldZ::Shade);
    shade->setVisible(false);
    texts = put(this, make<Overlay>(), {}, FieldZ::Overlay);
    return true;
}

void BattleField::addSide(const std::vector<FightRoleAttackDetail>& records, Side side, bool hasMarkers) {
    Point deck = Decks[side];
    // Going by place puts `present` in that order, whatever the order of the records. Records that
    // share a place each get a figure there; one whose place is outside 1 to 9 gets none.
    for (int place = 1; place <= Places; ++place) {
        const size_t before = present.size();
        for (const FightRoleAttackDetail& record : records) {
            if (record.place != place) continue;
            auto* figure = make<CBattleRole>(record, side, placeOf(side, place));
            present.push_back(put(this, figure, deck, depthOf(place)));
            deck.x -= DeckPitch * figure->forward();
        }
        if (!hasMarkers) continue;
        const bool isTaken = present.size() > before;
        Sprite* marker = getCCSpriteByID(isTaken ? TakenMarkers[side] : EmptyMarker);
        marker->setAnchor(0.5f, 0);
        put(this, marker, placeOf(side, place) + MarkerShift, FieldZ::Markers);
        if (isTaken)
            marker->setOpacity(TakenOpacity);
        else
            emptyMarkers.push_back(marker);
    }
}

// Cards are counted per side, so both sides are dealt at once; the third card of a side sets off
// at BeforeDeal + 2 * BetweenCards. The cues keep bare pointers, so the figures have to stay until
// these have run.
Cues BattleField::leadCard() {
    using namespace BattleTime;
    Cues cues;
    int dealt[2] = {};
    for (CBattleRole* figure : present)
        cues.at(BeforeDeal + BetweenCards * dealt[figure->side()]++,
                [figure] { figure->run(moveTo(CardFlight, figure->home())); });
    // The fuller side decides: with 5 cards against 3 this is BeforeDeal + 5 * BetweenCards, one
    // gap after the last card has set off.
    cues.wait(BeforeDeal + BetweenCards * std::max(dealt[0], dealt[1]));
    cues.then([this] {
        for (const Weak<Node>& marker : std::exchange(emptyMarkers, {}))
            marker->run(sequence({fadeTo(MarkersFade, FadedMarker), removeSelf()}));
    });
    cues.wait(AfterDeal);
    return cues;
}

// --- figures

CBattleRole* BattleField::figure(int roleId) const {
    for (CBattleRole* each : present)
        if (each->record().roleId == roleId) return each;
    return nullptr;
}

// Where cards of a side overlap, the lower place wins, which is also the one drawn on top at rest.
CBattleRole* BattleField::figureAt(Point point) const {
    for (CBattleRole* each : present)
        if (each->isVisible() && each->cardBox().contains(point)) return each;
    return nullptr;
}

bool BattleField::hasBothSides() const {
    return !present.empty() && present.front()->side() != present.back()->side();
}

// Figures not yet revealed, and those whose fall is over, are invisible and passed over. One that
// is still falling may be met again, which `fall` ignores.
void BattleField::letFall() {
    for (CBattleRole* each : present)
        if (each->isVisible() && each->getHp() == 0 && !each->isUntouched) each->fall();
}

// It has to leave the list too, or later loops would reach a figure that is gone. As this changes
// `present`, don't call it from a loop over `figures()`.
void BattleField::remove(CBattleRole* figure) {
    std::erase(present, figure);
    figure->removeFromParent();
}

void BattleField::feature(CBattleRole* actor, const Figures& targets, bool dims) {
    // All go back to their own depth first, so that those raised by the last action sink below the
    // shade again. The actor is raised last and stays on top even if it is among its own targets.
    for (CBattleRole* each : present) {
        each->setActing(each == actor);
        each->setZ(depthOf(each->record().place));
    }
    for (CBattleRole* target : targets) target->setZ(FieldZ::Featured);
    actor->setZ(FieldZ::Actor);
    if (!dims) return;
    // The fade of an earlier `rest` may still be running, and its `hide` would take the new shade
    // away.
    shade->stopAllActions();
    shade->run(sequence({show(), fadeTo(BattleTime::Dimming, ShadeOpacity)}));
}

// Raised figures keep their depth; the next `feature` resets it.
void BattleField::rest() {
    for (CBattleRole* each : present) each->setActing(false);
    shade->stopAllActions();
    shade->run(sequence({fadeTo(BattleTime::Dimming, 0), hide()}));
}

// --- effects

void BattleField::addEffect(Node* effect, Point place, int z) { put(this, effect, place, z, EffectTag); }

void BattleField::clearEffects() {
    while (Node* effect = childByTag(EffectTag)) effect->removeFromParent();
    // Emptied separately, because the numbers are children of the overlay and not of the field.
    texts->removeAllChildren();
    rest();
}

// Not mirrored for the right side as in `flash`, or a word would read backwards.
void BattleField::announce(const std::string& key, const CBattleRole* figure, float scale) {
    const PropertyList entry = CBattleSkill::entryOf(key);
    CBattleSkill* effect = CBattleSkill::showWithDictionary(entry);
    if (!effect) return;
    effect->setScale(scale);
    addEffect(effect, CBattleSkill::setPlayerPosition(figure, entry.integer("POSITION")), FieldZ::Words);
}

void BattleField::flash(const std::string& key, const CBattleRole* figure, Point shift) {
    const PropertyList entry = CBattleSkill::entryOf(key);
    CBattleSkill* effect = CBattleSkill::showWithDictionary(entry, true);
    if (!effect) return;
    effect->setSKillFace(figure->side());
    addEffect(effect, CBattleSkill::setPlayerPosition(figure, entry.integer("POSITION")) + shift);
}

void BattleField::sparks(const char* file, const CBattleRole* figure) {
    Particles* particles = Particles::create(file);
    particles->setScale(SparksScale);
    addEffect(particles, figure->cardBox().center());
    particles->run(sequence({delay(BattleTime::Sparks), removeSelf()}));
}

void BattleField::swing(CBattleRole* actor) {
    actor->bump();
    flash("attack", actor, {SwingReach * actor->forward(), 0});
}

void BattleField::shoot(const CBattleRole* actor, const CBattleRole* target) {
    Particles* shot = Particles::create(shotStyle());
    // A child of the shot, so it flies along and goes with it.
    put(shot, getCCSprite("fire.png"), {})->setScale(ShotCoreScale);
    addEffect(shot, actor->cardBox().center());
    shot->run(sequence({moveTo(BattleTime::Shot, target->cardBox().center()), removeSelf()}));
}

void BattleField::cast(CBattleRole* actor) {
    actor->bump();
    sparks("ExplodingRing.plist", actor);
}

void BattleField::beHit(CBattleRole* target, const CBattleRole* actor) {
    target->wobble();
    // For a `lookId` of 12 this is "attacked12"; an actor without such an entry gets the common
    // "attacked".
    const std::string own = actor ? "attacked" + std::to_string(actor->record().lookId) : "";
    flash(CBattleSkill::entryOf(own).isEmpty() ? "attacked" : own, target);
    sparks("attackParticle3.plist", target);
}

void BattleField::changeHp(CBattleRole* figure, int change, int left, bool critical) {
    if (change == 0) return;
    // Before `setHpBox`, because `revive` fills the bar: a figure with 500 at most and 120 left
    // goes to 500 and then to 120.
    if (figure->hasFallen() && left > 0) figure->revive();
    texts->hpAnimation(figure, change, critical);
    figure->setHpBox(left);
    figure->isUntouched = false;
}
