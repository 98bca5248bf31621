/*
 * Plays battle records on a BattleField and checks what a player sees, how long it takes and how
 * the figures end up. In the first test Chaos writes random records with impossible values in them
 * and notes what should show, while Spectator notes what does show, and the two are compared. The
 * other tests use stand to set up a quiet field and mostly act to run single deeds on it.
 * Attackers have role ids below 10 and defenders above, and the expectations rely on that.
 */
#include "SkeletonFramework/UIWrapper/CCMPlayer.h"
#include "battle/playback/choreography.h"
#include "core/tables/HeroTables.h"
#include "sample/world/dice.h"
#include "tests/battle/BattleTest.h"

#include <set>

namespace {

using Deed = FightGuoChengDetail;
using Hit = EffectRoleDetail;

/** Notes every number and speech once, when it first shows. */
struct Spectator {
    std::vector<Weak<Node>> known;
    std::multiset<int> numbers;
    std::vector<std::string> speeches;

    void look(const BattleField& field) {
        // Only weak references are kept, so watching does not prolong a text's life, and entries
        // whose text is gone are dropped on each look.
        std::erase_if(known, [](const Weak<Node>& each) { return !each; });
        for (Node* text : field.overlay()->children()) {
            const Rect box = text->box();
            EXPECT_TRUE(box.x > -0.1f && box.y > -0.1f && box.right() < 480.1f && box.top() < 320.1f);
            if (std::ranges::count(known, Weak(text))) continue;
            known.push_back(text);
            if (text->tag() == Overlay::NumberTag) numbers.insert(std::stoi(text->shownText()));
            if (text->tag() == Overlay::SpeechTag) speeches.push_back(text->children().back()->shownText());
        }
    }
};

/** Writes steps that no server should send, and notes what a player has to see of them. */
struct Chaos {
    sample::Dice dice;
    std::multiset<int> present;
    Spectator expected;
    bool isOver = false; // a side has gone

    int oneOf(std::vector<int> values) { return dice.pick(values); }
    uint8_t anybody() {
        // An empty field leaves nobody to pick, so that is tested first. The roll from 0 to 20 can
        // also yield ids that no figure has.
        return uint8_t(present.empty() || dice.chance(15) ? dice.roll(0, 20) : dice.pick(present));
    }
    int hpLeft() { return oneOf({-5, 0, 300, 700, 99999}); }
    // Draws one hp change for the record and, if a player has to see it, adds it to the expected
    // numbers. Zero shows no number. Call it exactly once for each value that goes into the
    // record, and only when isOver is up to date.
    int change(bool shows) {
        const int value = dice.chance(30) ? 0 : dice.roll(-9999, 3000);
        if (value != 0 && shows && !isOver) expected.numbers.insert(value);
        return value;
    }
    std::vector<ZhuangTaiInfo> statuses() {
        std::vector<ZhuangTaiInfo> list(oneOf({0, 0, 1, 8}));
        for (ZhuangTaiInfo& status : list) status.statusId = dice.roll(0, 12);
        return list;
    }

    void addHits(Deed& deed, bool acts) {
        for (int targets = oneOf({0, 1, 1, 2, 7}); targets > 0; --targets) {
            EffectRoleInfo effect = {dice.chance(15) ? deed.actorId : anybody(), statuses()};
            const bool shows = acts && present.contains(effect.roleId);
            for (int hits = oneOf({0, 1, 1, 2, 3}); hits > 0; --hits) {
                const auto kind = uint8_t(oneOf({0, 0, 0, 1, 2, 9}));
                // A braced list is evaluated from left to right, so a seed gives the same draws
                // with every compiler. The first change is the attacker's and is expected with
                // every kind of hit; the second is the target's and is expected only for Hit and
                // Blocked.
                effect.hits.push_back({kind, dice.chance(20), change(shows), hpLeft(),
                                       change(shows && (kind == Hit::Hit || kind == Hit::Blocked)), 10,
                                       hpLeft()});
            }
            deed.effects.push_back(effect);
        }
        for (int counters = oneOf({0, 0, 1, 2}); counters > 0; --counters) {
            const uint8_t from = anybody(), to = anybody();
            // Neither number of a counter-attack is expected unless both figures are on the field.
            const bool shows = acts && present.contains(from) && present.contains(to);
            deed.counterAttacks.push_back({from, change(shows), hpLeft(), to, change(shows), hpLeft()});
        }
    }
    Deed deed() {
        // The speech is the number of speeches expected so far. If four are expected and the actor
        // is absent, this deed says 4 and so does the next one, since an unseen deed adds nothing
        // to the count.
        Deed deed = {.actorId = anybody(),
                     .speech = std::to_string(expected.speeches.size()),
                     .storyKind = uint8_t(oneOf({0, 0, 0, 0, 0, 0, 0, 1, 2, 3, 8})),
                     .storyTargetId = anybody(),
                     .attackKind = uint8_t(oneOf({0, 1, 2, 2, 2, 7})),
                     .skillId = oneOf({-1, -1, 0, 1, 2, 3, 4, 5, 6, 1101, 1201})};
        const bool attacks = deed.storyKind == Deed::Attacks, acts = present.contains(deed.actorId);
        // The battle is over once an attack finds a side gone: nobody left, the lowest id above 10
        // or the highest below it. This has to be settled before the speech and the hits are
        // noted, as neither is expected after that.
        isOver |= attacks && (present.empty() || *present.begin() > 10 || *present.rbegin() < 10);
        if (acts && !isOver) expected.speeches.push_back(deed.speech);
        addHits(deed, attacks && acts);
        if (deed.storyKind == Deed::Leaves) present.erase(deed.actorId);
        return deed;
    }
    void addSteps(CFightData& battle) {
        for (auto* side : {&battle.attackers, &battle.defenders})
            for (FightRoleAttackDetail& figure : *side) {
                figure.place = uint8_t(dice.roll(0, 10));
                figure.shownAtStart = dice.chance(80);
                figure.maxHp = oneOf({-1, 0, 1000, 1000, 1000});
                figure.cardScale = int16_t(oneOf({-50, 0, 100, 100, 300}));
                figure.proficiency = int16_t(dice.roll(-1, 7));
                figure.cardKind = dice.roll(0, 4);
                if (dice.chance(10)) figure.portraitId = 1;
                // Nothing is expected of a figure drawn at place 0 or 10, so only places 1 to 9
                // count as present.
                if (figure.place >= 1 && figure.place <= 9) present.insert(figure.roleId);
            }
        battle.steps.resize(dice.roll(0, 3));
        // Steps and their actions are written in playing order, because present and isOver carry
        // over from one to the next.
        for (FightBuZouDetail& step : battle.steps) {
            for (int i = dice.roll(0, 3); i > 0; --i) {
                const uint8_t id = anybody();
                step.members.push_back({id, change(present.contains(id)), hpLeft(), statuses()});
                step.spValues.push_back({anybody(), dice.roll(-10, 200)});
            }
            for (int i = dice.roll(0, 6); i > 0; --i) step.actions.push_back(deed());
        }
    }
    /** Skills 1 to 5; 6 has no row. */
    void addSkills() {
        // Empty and unreadable phases stand beside numbers, so the playback has to get past a
        // phase that leads nowhere.
        std::vector<std::string> phases = {"-1", "", "x", "0", "2", "12", "7", "123"};
        auto& rows = CSkillEffectInfo::instance()->effects;
        std::erase_if(rows, [](const CSkillEffectDetail& row) { return row.effectValue1 < 10; });
        for (int id = 1; id <= 5; ++id)
            rows.push_back({id, oneOf({9100001, 9100003, 77}), dice.roll(0, 5), dice.roll(-1, 3),
                            dice.roll(0, 6), 0, dice.pick(phases), dice.pick(phases), dice.pick(phases), 0,
                            dice.roll(0, 3)});
    }
};

class PlaybackTest : public BattleTest {
protected:
    /** A field on which the cards stand, and nothing happens by itself. */
    BattleField* stand(const CFightData& battle) {
        auto* made = make<BattleField>(battle);
        Director::instance().runningScene()->addChild(made);
        for (CBattleRole* figure : made->figures()) figure->setPosition(figure->home());
        return made;
    }
    // Needs a field made by stand. The extra frame makes up for cutting the length to whole
    // frames: 1.04 seconds are 62.4 frames, so 63 are run.
    static void act(const Deed& deed) {
        const Cues cues = perform(field(), deed);
        field()->run(cues.action());
        frames(int(cues.now() * 60) + 1);
    }
};

// 650 is not what a full 1000 less 300 would leave, so a bar that did its own sums instead of
// taking hpLeft would be found out.
constexpr Hit Wound{.hpChange = -300, .hpLeft = 650}, Heal{.hpChange = 50, .hpLeft = 1000};

} // namespace

TEST_F(PlaybackTest, NoRecordHangsItOrShowsAnythingTwice) {
    size_t seen = 0;
    for (int seed = 1; seed <= 60; ++seed) {
        SCOPED_TRACE(seed);
        Chaos chaos{sample::Dice(seed)};
        // A reference, so the record, the touches and the skip draw from one stream and a seed
        // repeats the whole run.
        sample::Dice& dice = chaos.dice;
        CFightData battle = sides(dice.roll(0, 9), dice.roll(0, 7));
        chaos.addSkills();
        chaos.addSteps(battle);
        watch(battle);

        Spectator spectator;
        // Every fourth seed skips at some frame up to 500; the others get -1, which no frame
        // equals.
        const int skipsAt = seed % 4 == 0 ? dice.roll(0, 500) : -1;
        for (int frame = 0; BattleField* shown = field(); ++frame) {
            ASSERT_LT(frame, 20000);
            spectator.look(*shown);
            if (dice.chance(2)) touch(Speed);
            if (dice.chance(1)) touch({float(dice.roll(0, 480)), float(dice.roll(40, 320))});
            if (frame == skipsAt) touch(Skip);
            frames(1);
        }
        frames(90);
        EXPECT_EQ(all<FightResult>().size(), 1u);
        Node* area = MainSceneController::instance()->getArea();
        EXPECT_TRUE(all<Particles>(area).empty() && all<CCMPlayer>(area).empty());
        if (skipsAt >= 0) {
            // A skip may leave numbers out, but none may appear that was not expected.
            EXPECT_TRUE(std::ranges::includes(chaos.expected.numbers, spectator.numbers));
            continue;
        }
        EXPECT_EQ(spectator.numbers, chaos.expected.numbers);
        EXPECT_EQ(spectator.speeches, chaos.expected.speeches);
        seen += spectator.numbers.size();
    }
    // Without this the test would pass even if no number ever showed.
    EXPECT_GT(seen, 200u);
}

TEST_F(PlaybackTest, ActionsTakeTheirTime) {
    CSkillEffectInfo::instance()->effects = {{1, 9100001, 1, 1, 3, 0, "0", "1", "2"},
                                             {2, 9100001, 2, 3, 3, 0, "", "1", "12"},
                                             {3, 9100001, 0, 1, 3, 0, "0", "x", "7"}};
    constexpr float Launch = 6 * 0.085f, Impact = 7 * 0.085f, Cast = 0.24f, After = 0.24f + 0.5f;
    const auto skill = [](int id, std::vector<EffectRoleInfo> effects) {
        return Deed{.actorId = 1, .attackKind = Deed::Skill, .skillId = id, .effects = effects};
    };
    const std::vector<EffectRoleInfo> one = {{11, {}, {Wound}}};
    // The times are sums of the parts above. For the farthest target, 17, that is 0.24 + 0.65 of
    // flight + 0.595 + 0.74, or 2.225 seconds, and the nearer target adds nothing. A second round
    // adds one second to the total.
    const std::tuple<const char*, Deed, float> cases[] = {
        {"nobody acts", {.actorId = 77, .effects = one}, 0.3f},
        {"nobody is hit", {.actorId = 1, .effects = {{77, {}, {Wound}}}}, 0.3f},
        {"story", {.actorId = 1, .storyKind = Deed::Reveals}, 1},
        {"blow", {.actorId = 1, .effects = one}, 0.24f + 0.8f},
        {"uneven hits",
         {.actorId = 1, .effects = {{11, {}, {Wound, Wound}}, {12, {}, {Wound}}}},
         0.48f + 0.8f},
        {"an archer heals", {.actorId = 1, .skillId = -1, .effects = {{2, {}, {Heal}}}}, 0.24f + 1.5f},
        {"shot", {.actorId = 1, .skillId = -1, .effects = one}, 0.54f + 1.2f},
        {"the archer answers with a shot",
         {.actorId = 11, .effects = {{1, {}, {Wound}}}, .counterAttacks = {{1, 0, 0, 11}, {77, 0, 0, 11}}},
         0.48f + 0.54f + 0.8f},
        {"skill without a row", skill(9, one), Cast + After},
        {"the farthest target counts", skill(1, {{17, {}, {Wound}}, one[0]}),
         Cast + 2 * 260 / 800.f + Impact + After},
        {"two rounds", skill(1, {{11, {}, {Wound, Wound}}}), Cast + 1 + 2 * 120 / 800.f + Impact + After},
        {"three times", skill(2, one), Cast + 3 * (0.3f + Impact) + After},
        {"what is missing takes no time", skill(3, one), Cast + Launch + After},
    };
    BattleField* shown = stand(sides(9, 9));
    // The cues are only laid out here and not run; now() tells where the last one ends.
    for (const auto& [name, deed, seconds] : cases)
        EXPECT_NEAR(perform(shown, deed).now(), seconds, 0.001) << name;
}

TEST_F(PlaybackTest, ABarMovesWithANumberAndItsFigureFallsAndRises) {
    CBattleRole* victim = stand(sides(1, 2))->figure(11);
    // Only the first hit moves the bar. The second has no change and the third is dodged, so hp
    // stays at 650.
    act({.actorId = 1,
         .effects = {
             {11, {{1}}, {Wound, {.hpChange = 0, .hpLeft = 0}, {.hitKind = Hit::Dodged, .hpChange = -9}}}}});
    EXPECT_EQ(victim->getHp(), 650);

    // The attacker loses hp by its own blow as well, so both fall, and the extra second lets them
    // vanish before they are looked for.
    act({.actorId = 1,
         .effects = {{11, {}, {{.hitKind = Hit::Blocked, .attackerHpChange = -1, .hpChange = -1}}}}});
    frames(60);
    EXPECT_FALSE(victim->isVisible() || field()->figure(1)->isVisible());
    EXPECT_FALSE(field()->figureAt(victim->cardBox().center()));

    act({.actorId = 11, .storyKind = Deed::Revives});
    EXPECT_EQ(victim->getHp(), 1000);
    EXPECT_EQ(std::ranges::count_if(all<NineSlice>(victim), &Node::isShown), 2);
    for (Sprite* piece : all<Sprite>(victim)) EXPECT_EQ(piece->opacity(), 255);
}

TEST_F(PlaybackTest, AHiddenFigureWithoutHpCanStillBeRevealed) {
    CFightData battle = sides(1, 2);
    battle.defenders[1].shownAtStart = 0;
    battle.defenders[1].hp = 0;
    const CBattleRole* hidden = stand(battle)->figure(12);
    act({.actorId = 1, .effects = {{11, {}, {Wound}}}});
    EXPECT_FALSE(hidden->isVisible());
    act({.actorId = 1, .storyKind = Deed::Reveals, .storyTargetId = 12});
    EXPECT_TRUE(hidden->isVisible());
    // A hit on its neighbour must not make the revealed figure fall, although it began with an hp
    // of 0; only a hit of its own does.
    act({.actorId = 1, .effects = {{11, {}, {Wound}}}});
    EXPECT_FALSE(hidden->hasFallen()) << "nobody has hit it";
    act({.actorId = 1, .effects = {{12, {}, {{.hpChange = -5}}}}});
    EXPECT_TRUE(hidden->hasFallen());
}

TEST_F(PlaybackTest, NumbersTellWhatTheyAreAndCoverNoOther) {
    stand(sides(1, 2));
    const Hit critical{
        .critical = 1, .attackerHpChange = -7, .attackerHpLeft = 9, .hpChange = -1234, .hpLeft = 5};
    const Deed deed = {
        .actorId = 1,
        .effects = {{11, {}, {Wound, critical}}, {12, {}, {{.critical = 1, .hpChange = 50, .hpLeft = 9}}}}};
    act(deed);
    frames(6);
    // Only the middle 70 per cent of a number's height is compared, so the boxes may overlap a
    // little above and below that.
    const auto digitsOf = [](const Node* number) {
        const Rect line = number->box();
        return Rect(line.x, line.y + line.height * 0.15f, line.width, line.height * 0.7f);
    };
    std::string told;
    const auto numbers = field()->overlay()->children();
    for (Node* number : numbers) {
        const Color color = number->color();
        told += number->shownText() +
                (color == Red     ? " red"
                 : color == Green ? " green"
                                  : " yellow") +
                (number->scale() > 1.5f ? " large, " : ", ");
        for (Node* other : numbers)
            EXPECT_TRUE(other == number || !digitsOf(number).overlaps(digitsOf(other)));
    }
    // Rounds run across the targets: -300 and +50 belong to the first, -1234 and the attacker's
    // own -7 to the second. Critical numbers are large, and a critical loss is yellow while a
    // critical heal stays green.
    EXPECT_EQ(told, "-300 red, +50 green large, -1234 yellow large, -7 red, ");
}
