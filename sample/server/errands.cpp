/*
 * Trades gold and right answers for hero experience. The state is one Errands part for a player,
 * reached through errandsOf, which renews the day's counts before they are read. A dispatch
 * records the hero and the time of return; putRiddle needs that absence and keeps the number of
 * the riddle it picks, and judge accepts an answer to that number only. Experience is given at
 * departure, so nothing has to run when the hero comes back.
 */
#include "heroes/errands/records.h"
#include "sample/server/tries.h"
#include "sample/world/clock.h"
#include "sample/world/dice.h"
#include "sample/world/tables.h"

/** Dispatches: one hero at a time is away, gains experience, and meanwhile puts riddles to the player. */
namespace sample {

namespace {

constexpr int DailyDispatches = 5, DailyQuizzes = 5, QuizRest = 20;
constexpr int Gold = 200, Minutes = 2, Experience = 500; // of one dispatch; further modes bring more
constexpr int QuizExperience = 300;

struct Riddle {
    const char* question;
    std::array<std::string, 4> options;
    int answer; // A is 1
};
const Riddle riddles[] = {
    {"路遇一位老画师，他问：“文房四宝”是笔、墨、纸，还有什么？", {"印", "砚", "镇尺", "笔洗"}, 2},
    {"山门上刻着“岁寒三友”，守门的童子问：哪一位不在其中？", {"松", "竹", "菊", "梅"}, 3},
    {"渡口的船家出了上句“远看山有色”，下一句是什么？",
     {"近听水无声", "春去花还在", "人来鸟不惊", "月落满江星"},
     1},
    {"茶棚里有人争论：“画龙点睛”说的是哪一位画家？", {"顾恺之", "吴道子", "阎立本", "张僧繇"}, 4},
};

struct Errands {
    int day = 0;
    int dispatches = 0, quizzes = 0;
    int heroId = 0; // who is away
    int64_t backAt = 0, nextQuizAt = 0;
    int riddleId = 0; // the one that is put, from 1

    // heroId stays set after the return, so the time has to be checked too.
    bool isAway(int id) const { return id == heroId && secondsUntil(backAt) > 0; }
};

Errands& errandsOf(Player& player) {
    Errands& errands = player.part<Errands>();
    // The day starts as 0, so a player's first request counts as a new day and fills both counts.
    if (std::exchange(errands.day, today()) != today()) {
        // Dispatches beyond the daily five are kept overnight: 7 stay 7, while 2 become 5. Quizzes
        // simply go back to five.
        errands.dispatches = std::max(errands.dispatches, DailyDispatches);
        errands.quizzes = DailyQuizzes;
    }
    return errands;
}

CPetAdentData overview(const Request& request) {
    Player& player = playerOf(request);
    const Errands& errands = errandsOf(player);
    CPetAdentData reply = {secondsUntil(errands.backAt),
                           secondsUntil(errands.nextQuizAt),
                           errands.dispatches,
                           errands.quizzes,
                           {},
                           {Gold, Minutes, Experience}};
    for (const Hero& hero : heroesOf(player))
        reply.heroes.push_back({.pictureId = hero.row().heroValue2,
                                .name = hero.name,
                                .petId = hero.id,
                                .hasQuiz = errands.isAway(hero.id) && errands.quizzes > 0});
    return reply;
}

StatusMessage dispatch(const Request& request) {
    Player& player = playerOf(request);
    Hero& hero = heroOf(player, request.number("EudID"));
    Errands& errands = errandsOf(player);
    const int mode = request.number("Model"), count = request.number("Num");
    if (mode < 0 || mode >= std::ssize(tables::heroAdventures)) return {0, "没有这个去处"};
    if (secondsUntil(errands.backAt) > 0) return {0, "上一次派遣还没有结束"};
    // Counts below 1 are refused as well, which keeps the price, the experience and the time
    // positive.
    if (count < 1 || count > errands.dispatches) return {0, "派遣次数不足"};

    const Bundle price = {.gold = Gold * count};
    const bool asks = request.number("Type") == 0;
    // With Type 0 the price is only compared with what the player has; otherwise it is paid here.
    // All other refusals come earlier, so nobody pays for a dispatch that doesn't start.
    if (auto lack = asks ? lackOf(player, price) : pay(player, price)) return {0, lack.message};
    const std::string errand = tables::heroAdventures[mode].adventName + std::to_string(count) + "次";
    if (asks) return {1, "要花费" + price.text() + "，派" + hero.name + "去" + errand + "吗？"};

    // Each mode adds half of the basic experience. Three dispatches in mode 1 bring 500 * 3 * 3 /
    // 2 = 2250; multiplying before halving keeps odd modes exact.
    const int gained = Experience * count * (2 + mode) / 2;
    hero.gainExperience(gained);
    errands.dispatches -= count;
    errands.heroId = hero.id;
    errands.backAt = now() + Minutes * Minute * count;
    return {1, hero.name + "动身了，此行获得" + std::to_string(gained) + "经验"};
}

StatusMessage buyDispatch(const Purchase& purchase) {
    // Going through errandsOf puts the day's refill first, so that the bought dispatch comes on
    // top of it.
    return purchase.of("1次派遣", {.premium = 10}, [&] { ++errandsOf(purchase.player).dispatches; });
}

/** Closing the quiz doesn't bring another riddle. */
QuizQuestion putRiddle(const Request& request) {
    Errands& errands = errandsOf(playerOf(request));
    if (!errands.isAway(errands.heroId)) return {0, "没有英雄在外派遣"};
    if (errands.quizzes < 1) return {0, "今天的答题次数用完了"};
    if (secondsUntil(errands.nextQuizAt) > 0) return {0, "下一道题还在路上"};
    // A riddle that is still open is put again. The number starts at 1 because 0 stands for none.
    if (!errands.riddleId) errands.riddleId = dice().roll(1, std::size(riddles));
    const Riddle& riddle = riddles[errands.riddleId - 1];
    return {1, "", riddle.question, riddle.options, errands.riddleId};
}

StatusMessage judge(const Request& request) {
    Player& player = playerOf(request);
    Hero& hero = heroOf(player, request.number("EudID"));
    Errands& errands = errandsOf(player);
    // The test for 0 comes first, or an answer to riddle 0 would match when none is open and the
    // index below would be -1.
    if (!errands.riddleId || errands.riddleId != request.number("AnswerID") || hero.id != errands.heroId)
        return {0, "这道题已经过去了"};
    // The riddle is closed before the answer is looked at, so it can be answered once, rightly or
    // wrongly. Either way it uses up a quiz and starts the rest of 20 seconds.
    const Riddle& riddle = riddles[std::exchange(errands.riddleId, 0) - 1];
    --errands.quizzes;
    errands.nextQuizAt = now() + QuizRest;
    if (request.number("Answer") != riddle.answer)
        return {0, "答错了，正确答案是“" + riddle.options[riddle.answer - 1] + "”"};
    hero.gainExperience(QuizExperience);
    return {1, "答对了！" + hero.name + "获得" + std::to_string(QuizExperience) + "经验"};
}

const TriesOnSale onSale[] = {{2, buyDispatch}};
const Answer answers[] = {{8018, overview}, {8019, dispatch}, {8020, putRiddle}, {8021, judge}};

} // namespace

} // namespace sample
