/*
 * Builds a figure out of its record and animates it. The node itself stays at the figure's place
 * while `body`, a child, moves, turns and scales, so `cardBox` and the effects placed by it stay
 * steady during a move. `dress` makes the children and has to run before the HP or SP is set;
 * `revive` runs it again after a fall. `fallen` ties the rest together: while it is set, statuses,
 * light, wobble and new SP digits are held back. Changes of HP, SP and statuses are reported
 * through `onChange`.
 */
#include "battle/playback/CBattleRole.h"

#include "GameUIs/goods/DetailLines.h"
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "battle/playback/Clip.h"
#include "battle/playback/timing.h"
#include "core/findBy.h"
#include "core/tables/cultivation.h"
#include "core/tables/rows.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

namespace {

constexpr float CardScale = 0.47f, BadgeScale = 1.5f, NameScale = 1.5f, SpScale = 2;
constexpr float ActorScale = 1.16f, LightScale = 1.08f;
constexpr int CardZ = 2, CardTag = 100002, LightPicture = 30042;

constexpr int TroughPicture = 30046, FillPictures[] = {30047, 30048};
constexpr float BarScale = 0.4f, BarHeight = 15, BarRim = 3,
                ShortestFill = 4; // the last three before that scale

constexpr const char* ProficiencyFile = "9000010";
constexpr int ProficiencyTags[2][2] = {{100, 101}, {110, 111}};
constexpr float ProficiencyScale = 0.8f, ProficiencyRise = 20, ProficiencyPitch = 18;

constexpr float StatusInset = 2; // the icons stand in a column at the card's right edge
constexpr float BumpReach = 15, WobbleAngle = 10, DodgeReach = 28.2f, FallAngle = 14, FallDepth = 10;
// Two tags, so that a wobble and a bump can run together, while a new move replaces an unfinished
// one of its own kind.
constexpr int MoveTag = 1, WobbleTag = 2;

} // namespace

// --- making

bool CBattleRole::init(const FightRoleAttackDetail& record, Side side, Point home) {
    detail = record;
    ownSide = side;
    homePlace = home;
    // Needs `detail` and `ownSide`, and makes the `fill` and `card` that the next two calls write
    // to.
    dress();
    setHpBox(record.hp);
    setSpBox(record.sp);
    setVisible(record.shownAtStart == 1);
    return true;
}

void CBattleRole::dress() {
    const CPetResInfoDetail* kind = heroRow(detail.heroResId);
    card = CItemCard::itemFightCardWithFile(FIT_STR(std::to_string(detail.portraitId), "jpg"),
                                            kind ? kind->cardLevel() : 1, detail.name);
    card->setHeroLv(detail.level, BadgeScale);
    card->setQualityLv(detail.quality, BadgeScale);
    card->setNameScale(NameScale);
    if (detail.cardKind == detail.BossCard) card->setBossCard();
    // `cardScale` is a percentage: 100 draws the card at 0.47 and 150 at 0.705, while a negative
    // one counts as 0. The content size follows from it, and bar, badges and icons are laid out by
    // that.
    card->setScale(CardScale * std::max<int>(detail.cardScale, 0) / 100);
    setContentSize(card->contentSize() * card->scale());

    removeAllChildren();
    statuses.clear();
    // In the middle of the card, so that it turns and grows about its centre. `fittings` goes back
    // down by the same half height, so its y counts from the lower edge.
    body = put(this, Node::create(), {0, contentSize().height / 2});
    light = put(body, getCCSpriteByID(LightPicture), {});
    light->setScale(card->scale() * LightScale);
    light->setVisible(false);
    put(body, card.get(), {}, CardZ, CardTag);
    fittings = put(body, Node::create(), {0, -contentSize().height / 2}, CardZ);
    addBar();
    addBadge(detail.proficiency, 0);
    addBadge(detail.secondProficiency, 1);
}

void CBattleRole::addBar() {
    // Anchored at the left end, so that a shorter fill loses its right end on both sides of the
    // field.
    const auto piece = [&](int picture, float inset) {
        auto* slice = make<NineSlice>();
        slice->setFrame(getCCSpriteByID(picture)->frame());
        slice->setContentSize({contentSize().width / BarScale, BarHeight});
        slice->setScale(BarScale);
        slice->setAnchor(0, 0.5f);
        return put(fittings, slice, {inset - contentSize().width / 2, 0});
    };
    piece(TroughPicture, -BarRim * BarScale)
        ->setContentSize({contentSize().width / BarScale + 2 * BarRim, BarHeight + 2 * BarRim});
    fill = piece(FillPictures[ownSide], 0);
}

// Grade 1 plays animation 0, and a grade of 0 or less has no badge. The first badge sits 20 above
// the card's middle, the second 18 lower, at 2.
void CBattleRole::addBadge(int grade, int which) {
    CCMPlayer* badge = grade > 0 ? Clip{ProficiencyFile, grade - 1}.play(true) : nullptr;
    if (!badge) return;
    badge->setScale(ProficiencyScale);
    const float y = contentSize().height / 2 + ProficiencyRise - which * ProficiencyPitch;
    put(fittings, badge, {-contentSize().width / 2, y}, 1, ProficiencyTags[ownSide][which]);
}

Rect CBattleRole::cardBox() const { return {position() - Point{contentSize().width / 2, 0}, contentSize()}; }

int CBattleRole::chestHeight() const {
    // A height of 200 gives 80. The 150 stands in when the result is 0, as for a card scaled to
    // nothing.
    const int height = int(0.4f * contentSize().height);
    return height != 0 ? height : 150;
}

// --- what it shows

void CBattleRole::changed() const {
    if (onChange) onChange();
}

void CBattleRole::setHpBox(int left) {
    // Takes whatever comes: above the maximum it is full, below 0 it is empty, and a negative
    // maximum counts as 0. So `maxHp` is above 0 wherever it divides below.
    hp = std::clamp(left, 0, std::max(0, detail.maxHp));
    fill->setVisible(hp > 0);
    if (hp > 0) {
        const float whole = contentSize().width / BarScale;
        // With little HP left the fill still keeps 4, drawn 1.6 wide, so that an empty bar always
        // means 0.
        fill->setContentSize({std::max(ShortestFill, whole * hp / detail.maxHp), BarHeight});
    }
    changed();
}

void CBattleRole::setSpBox(int value) {
    sp = std::clamp(value, 0, std::max<int>(0, detail.maxSp));
    if (!fallen) card->setSp(sp, SpScale); // new digits would show on a card that has faded
    changed();
}

void CBattleRole::setStatuses(const std::vector<ZhuangTaiInfo>& list) {
    if (fallen) return;
    // Also lifts the grey, which is then set again if one of the new statuses calls for it.
    removeRoleState();
    const auto& table = CSkillBattleData::instance()->statuses;
    for (const ZhuangTaiInfo& status : list)
        if (const auto* row = findBy(table, &CSkillBattleDetail::battleStatusId, status.statusId))
            upDateStatus(row->battleStatusName, row->battleStatusValue1, row->battleStatusValue2);
}

void CBattleRole::upDateStatus(const std::string& name, int iconId, int value) {
    auto* added = CBattleStatus::statusWithConfigure(name, iconId, value);
    added->creatIcon();
    fittings->addChild(statuses.emplace_back(added), 2);
    if (added->turnsGrey()) card->showFightGraySprite(true);

    const auto [width, height] = contentSize();
    constexpr float Side = CBattleStatus::Width;
    // The icons move closer once they would not fit: 6 statuses on a card 60 high stand 60 / 6 =
    // 10 apart instead of 15. Statuses without an icon count here too.
    const float pitch = std::min(Side, height / statuses.size());
    Point place{width / 2 + Side / 2 - StatusInset, height - Side / 2};
    for (CBattleStatus* status : statuses) {
        status->setPosition(place);
        // One without an icon takes no room, so the next one gets its place.
        if (status->iconId > 0) place.y -= pitch;
    }
    changed();
}

void CBattleRole::removeRoleState() {
    if (statuses.empty()) return;
    // The exchanged list holds its references until the loop ends, while `statuses` is already
    // empty.
    for (CBattleStatus* status : std::exchange(statuses, {})) status->removeFromParent();
    card->showFightGraySprite(false);
    changed();
}

void CBattleRole::setActing(bool on) {
    on = on && !fallen;
    // Without this each `feature` would start the scaling anew for figures whose state stays the
    // same.
    if (on == light->isVisible()) return;
    light->setVisible(on);
    body->run(scaleTo(BattleTime::Leg, on ? ActorScale : 1));
}

DetailLines CBattleRole::details() const {
    DetailLines lines;
    lines.addLabel(strFormat("Lv%d", detail.level), TextColor::Gold);
    lines.addLabel(std::to_string(detail.potential), "潜能:", TextColor::Green);
    // -1 in both means that there is no cultivation to show; if the table has no row, the line is
    // left out as well.
    if (detail.xiuWeiA != -1 || detail.xiuWeiB != -1)
        if (const auto* row = cultivationRow(detail.xiuWeiA, detail.xiuWeiB, CultivationRows::Reached))
            lines.addLabel(row->xiuWeiName, "修为:", TextColor::Green);
    lines.addLabel(strFormat("%d/%d", hp, detail.maxHp), "HP:", TextColor::Green);
    lines.addLabel(strFormat("%d/%d", sp, detail.maxSp), "SP:", TextColor::Green);
    std::string names;
    for (const CBattleStatus* status : statuses) names += (names.empty() ? "" : "、") + status->name;
    lines.addDescribeLb("状态:" + (names.empty() ? CCLocalizedString("M_A_W") : names), TextColor::White);
    return lines;
}

// --- moves

using namespace BattleTime;

void CBattleRole::bump() {
    // The stops are fixed points around the place of rest, not steps from where the body is, so a
    // bump that cuts off another still ends at rest. On the left x goes to -15, 15 and 0, on the
    // right to 15, -15 and 0.
    const Point rest{0, contentSize().height / 2}, reach{BumpReach * forward(), 0};
    body->stopActionByTag(MoveTag);
    body->run(sequence({moveTo(Leg, rest - reach), moveTo(Leg, rest + reach), moveTo(Leg, rest)})
                  ->withTag(MoveTag));
}

void CBattleRole::wobble() {
    if (fallen) return;
    body->stopActionByTag(WobbleTag);
    body->run(sequence({rotateTo(Leg, WobbleAngle), rotateTo(Leg, -WobbleAngle), rotateTo(Leg, 0)})
                  ->withTag(WobbleTag));
}

void CBattleRole::dodge() {
    // Away from the enemy: -28.2 on the left, 28.2 on the right. The first delay lets the attack
    // begin before the figure gives way.
    const Point rest{0, contentSize().height / 2}, away{-DodgeReach * forward(), 0};
    body->stopActionByTag(MoveTag);
    body->run(
        sequence({delay(DodgeLeg), moveTo(DodgeLeg, rest + away), delay(DodgeLeg), moveTo(DodgeLeg, rest)})
            ->withTag(MoveTag));
}

void CBattleRole::reveal() {
    if (fallen || isVisible()) return;
    // Keeps `letFall` from taking a figure that appears without HP, until `changeHp` clears it.
    isUntouched = true;
    setVisible(true);
    body->setScale(0);
    body->run(scaleTo(Reveal, 1));
}

void CBattleRole::fall() {
    // A second call does nothing. The flag is set first, so that no status or light comes back
    // during the fall.
    if (std::exchange(fallen, true)) return;
    removeRoleState();
    setActing(false);
    fittings->setVisible(false);
    card->runCardAction(Death);
    // A wobble still running would turn the card upright again.
    body->stopActionByTag(WobbleTag);
    body->run(sequence(
        {together({easeOut(rotateTo(Death, -FallAngle * forward())), moveBy(Death, {0, -FallDepth})}),
         call([this] { setVisible(false); })}));
}

void CBattleRole::revive() {
    // The old card has faded and its body is turned and lowered, so all children are made anew.
    // The flag has to be cleared before `setSpBox`, which otherwise leaves out the digits.
    if (std::exchange(fallen, false)) dress();
    setVisible(true);
    setHpBox(detail.maxHp);
    // Draws the SP that was stored, but not shown, while the figure lay fallen.
    setSpBox(sp);
    body->setScale(0, 1);
    body->run(easeOut(scaleTo(Rise, 1, 1)));
}
