/*
 * Handles the life of guilds: listing them, founding and dissolving, applications, posts and
 * notices. Most deeds reach doDeed, which bundles guild, doer and target into a Deed and passes it
 * to one function per kind; each of these checks the doer's right before it changes anything. An
 * application is recorded both with the player and in the guild's list of applicants. Officers can
 * answer it there, or answerApplication settles it once its time is up. Posts are numbers in which
 * a lower one ranks higher.
 */
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "sample/server/guilds.h"
#include "sample/server/mail.h"
#include "sample/server/role.h"
#include "sample/server/shops.h"
#include "sample/world/people.h"
#include "sample/world/tables.h"

/** Finding, founding and running a guild. */
namespace sample {

constexpr int FoundingToken = 40080;
constexpr int AnswerTime = 15;      // of an application
// The first promotion from Common costs 200, the next 400, and so on.
constexpr int PromotionPrice = 200; // in contribution, for each post above the lowest

namespace {
struct Application {
    int guildId = 0; // 0: none waits
    int64_t answeredAt = 0;
};
} // namespace

// A std::list, so a Guild& stays valid while other guilds are founded or dissolved.
static std::list<Guild>& guilds() { return worldPart<Guilds>().all; }

// Throws instead of returning null, so callers can use the result unchecked even if the guild was
// dissolved since the client saw it.
static Guild& namedGuild(const Request& request) {
    for (Guild& guild : guilds())
        if (guild.id == request.number("SID")) return guild;
    throw Refusal{"这个战盟已经解散了"};
}

static bool onlyAsks(const Request& request) { return request.number("DoType") == 0; }

// --- Looking

static CGangListData listGuilds(const Request& request) {
    std::vector<CGangListDetail> rows;
    for (const Guild& guild : guilds())
        rows.push_back({.gangId = guild.id,
                        .name = guild.name,
                        .emblem = guild.emblem,
                        .leaderName = guild.leader().main.roleName,
                        .level = guild.level,
                        .memberCount = int(guild.members.size()),
                        .memberLimit = guild.memberLimit()});
    return {.pageCount = pageCount(rows, request),
            .pageIndex = request.pageIndex(),
            .guilds = pageOf(rows, request)};
}

static CGangInfoData describeGuild(const Request& request) {
    const Guild& guild = namedGuild(request);
    CGangInfoData info = {.gangId = guild.id,
                          .name = guild.name,
                          .level = guild.level,
                          .experience = guild.experience,
                          .experienceNeeded = 1000 * guild.level,
                          .leaderId = guild.leader().main.userId,
                          .leaderName = guild.leader().main.roleName,
                          .memberCount = int(guild.members.size()),
                          .memberLimit = guild.memberLimit(),
                          .ranking = 1,
                          .notice = guild.notice};
    // One plus the number of guilds of a higher level, so equals share a rank: levels 5, 3, 3 rank
    // 1, 2, 2.
    for (const Guild& other : guilds()) info.ranking += other.level > guild.level;
    for (const auto& [userId, post] : guild.members)
        info.roster.push_back({.userId = userId, .name = findPlayer(userId)->main.roleName, .postId = post});
    return info;
}

static CGangMemberList listMembers(const Request& request) {
    const Guild& guild = namedGuild(request);
    // A copy, so that sorting leaves the guild's own order alone. Ascending posts put the leader
    // first, and equals stay in the guild's order.
    std::vector<Guild::Member> members = guild.members;
    std::ranges::stable_sort(members, {}, &Guild::Member::post);
    CGangMemberList list = {.pageCount = pageCount(members, request),
                            .ownPostId = guild.postOf(playerOf(request))};
    for (const auto& [userId, post] : pageOf(members, request)) {
        Player& member = *findPlayer(userId);
        list.members.push_back({userId, member.main.roleName, member.main.level, ratingOf(member),
                                member.part<Purse>().contribution, post, portraitOf(member)});
    }
    return list;
}

static CGangAplicaData listApplicants(const Request& request) {
    CGangAplicaData list;
    for (int userId : namedGuild(request).applicants) {
        Player& player = *findPlayer(userId);
        // The rank is taken among people, not among the applicants: with two of them at a higher
        // level it is 3.
        const auto isAhead = [&](const CFriendDetailData& other) { return other.level > player.main.level; };
        list.applicants.push_back({.userId = userId,
                                   .name = player.main.roleName,
                                   .level = player.main.level,
                                   .rating = ratingOf(player),
                                   .portrait = portraitOf(player),
                                   .ranking = 1 + int(std::ranges::count_if(people, isAhead))});
    }
    return list;
}

static CGangEventData readLog(const Request& request) {
    std::vector<CGangEventDetail> events;
    for (const Guild::Entry& entry : namedGuild(request).log)
        if (entry.kind == request.number("Type")) events.push_back({entry.text, dateOf(entry.time)});
    return {.pageCount = pageCount(events, request), .events = pageOf(events, request)};
}

// --- Founding and dissolving

static FoundingResult found(const Request& request) {
    Player& player = playerOf(request);
    const std::string name = request.text("Name");
    // Settles an application whose time is up before the checks below, since it may make the
    // player a member, or free them to found a guild if it came to nothing.
    answerApplication(player);
    if (findGuild(player)) return {0, "你已经有战盟了"};
    if (player.part<Application>().guildId) return {0, "你的入盟申请还没有答复，请稍后再创建战盟"};
    if (name.empty()) return {0, "战盟总得有个名字"};
    if (std::ranges::count(guilds(), name, &Guild::name)) return {0, "已经有叫“" + name + "”的战盟了"};
    const Bundle price = {.goods = {{FoundingToken}}};
    // Asking only looks whether the token is there, while the real request takes it in this very
    // condition. Whatever could still refuse must therefore stand above. On a lack the reply
    // carries the shop's offer for the token, so that the client can sell it.
    if (auto lack = onlyAsks(request) ? lackOf(player, price) : pay(player, price)) {
        const Offer offer = offerOf(FoundingToken);
        return {0, lack.message, offer.goodsId, offer.price, uint8_t(offer.currency), offer.id};
    }
    if (onlyAsks(request)) return {1, "花费" + price.text() + "，创建战盟“" + name + "”吗？"};

    guilds().push_back({.id = newId(), .name = name, .emblem = request.number("Hair")});
    // The leader has to be admitted at once, because listings read guild.leader() of each guild.
    guilds().back().admit(player, Post::Leader);
    guilds().back().note(GuildLog::System, player.main.roleName + "创建了" + name);
    return {1, "“" + name + "”今日竖起了大旗！"};
}

static FoundingResult dissolve(const Request& request) {
    Guild& guild = namedGuild(request);
    const std::string name = guild.name;
    if (guild.postOf(playerOf(request)) != Post::Leader) return {0, "只有盟主才能解散战盟"};
    if (onlyAsks(request)) return {1, "解散之后无法恢复，确定解散“" + name + "”吗？"};
    while (!guild.members.empty()) guild.release(*findPlayer(guild.members.back().userId));
    // The id is copied into the lambda because guild refers to the element being removed; for the
    // same reason the name was copied earlier.
    guilds().remove_if([id = guild.id](const Guild& each) { return each.id == id; });
    return {1, "“" + name + "”已经解散"};
}

static FoundingResult foundOrDissolve(const Request& request) {
    return request.number("Type") == GuildCharter::Found ? found(request) : dissolve(request);
}

// --- Coming and going

namespace {
/** What a player does in a guild, to somebody who may be themselves. */
struct Deed {
    Guild& guild;
    Player &doer, &target;
    bool onlyAsks;

    const std::string& name() const { return target.main.roleName; }
    // True for the given post and those above it. Outsiders are excluded explicitly, since their
    // None is no rank to compare.
    bool isDoerAtLeast(int post) const {
        return guild.postOf(doer) != Post::None && guild.postOf(doer) <= post;
    }
};
} // namespace

static int& postIn(Guild& guild, const Player& member) {
    // The player must be a member, as the lookup isn't checked. The reference points into the
    // member list and lasts until that list changes.
    return findBy(guild.members, &Guild::Member::userId, member.main.userId)->post;
}

static Lack lackOfSeat(const Guild& guild) {
    return {std::ssize(guild.members) < guild.memberLimit() ? "" : "战盟已经满员了"};
}

// Shared by officers and the timed answer. Both conditions are tested again here, because time has
// passed since the application was made.
static Lack accept(Guild& guild, Player& player) {
    if (findGuild(player)) return {"“" + player.main.roleName + "”已经有战盟了"}; // founded meanwhile
    if (auto lack = lackOfSeat(guild)) return lack;
    guild.admit(player);
    guild.note(GuildLog::System, player.main.roleName + "加入了战盟");
    deliver(player, {.theme = "欢迎加入" + guild.name,
                     .content = "你的入盟申请已经通过。从今天起，你就是“" + guild.name + "”的一员了！"});
    return {};
}

static StatusMessage applyToJoin(const Deed& deed) {
    Application& application = deed.doer.part<Application>();
    if (findGuild(deed.doer)) return {0, "你已经有战盟了"};
    // One application at a time. It blocks others until answerApplication clears it, even if an
    // officer has refused it in the meantime.
    if (application.guildId) return {0, "你已经提交过申请，请等候答复"};
    if (auto lack = lackOfSeat(deed.guild)) return {0, lack.message};
    application = {deed.guild.id, now() + AnswerTime};
    deed.guild.applicants.push_back(deed.doer.main.userId);
    return {1, "已提交申请"};
}

void answerApplication(Player& player) {
    auto& [guildId, answeredAt] = player.part<Application>();
    // Does nothing without an application or before its 15 seconds are over, so it may be called
    // at any time.
    if (guildId == 0 || secondsUntil(answeredAt) > 0) return;
    // Cleared before anything else, so the application is over whether the guild is full, has been
    // dissolved or no longer lists the player.
    const int askedId = std::exchange(guildId, 0);
    for (Guild& guild : guilds())
        if (guild.id == askedId && std::erase(guild.applicants, player.main.userId))
            (void)accept(guild, player); // the guild may be full by now
}

static StatusMessage answerApplicant(const Deed& deed, bool accepts) {
    if (!deed.isDoerAtLeast(Post::Elder)) return {0, "长老以上才能审核申请"};
    // Catches an applicant whom another officer or the timed answer has dealt with already.
    if (!std::ranges::count(deed.guild.applicants, deed.target.main.userId))
        return {0, "这份申请已经处理过了"};
    if (deed.onlyAsks) return {1, (accepts ? "同意“" : "拒绝“") + deed.name() + "”加入战盟吗？"};
    if (accepts) {
        const Lack lack = accept(deed.guild, deed.target);
        // The status is 1 only without a lack; otherwise the reason for it is passed on.
        return {!lack, lack ? lack.message : "“" + deed.name() + "”加入了战盟"};
    }
    std::erase(deed.guild.applicants, deed.target.main.userId);
    deed.guild.note(GuildLog::System, deed.doer.main.roleName + "婉拒了" + deed.name() + "的申请");
    return {1, "已拒绝“" + deed.name() + "”"};
}

static StatusMessage expel(const Deed& deed) {
    // The doer must be a deputy or higher and rank strictly above the target. Taking one off the
    // target's post rules out equals, and so the doer too.
    if (!deed.isDoerAtLeast(Post::Deputy) || !deed.isDoerAtLeast(deed.guild.postOf(deed.target) - 1))
        return {0, "你无权开除“" + deed.name() + "”"};
    if (deed.onlyAsks) return {1, "确定把“" + deed.name() + "”逐出战盟吗？"};
    deed.guild.release(deed.target);
    deed.guild.note(GuildLog::System, deed.name() + "被" + deed.doer.main.roleName + "逐出了战盟");
    return {1, "已开除“" + deed.name() + "”"};
}

static StatusMessage quit(const Deed& deed) {
    if (!deed.isDoerAtLeast(Post::Common)) return {0, "你不在这个战盟里"};
    // The leader has to hand over first, so that a guild with members keeps somebody in that post.
    if (deed.isDoerAtLeast(Post::Leader)) return {0, "盟主要先禅让，才能退出"};
    if (deed.onlyAsks) return {1, "确定退出“" + deed.guild.name + "”吗？"};
    deed.guild.release(deed.doer);
    deed.guild.note(GuildLog::System, deed.doer.main.roleName + "退出了战盟");
    return {1, "你退出了“" + deed.guild.name + "”"};
}

// --- Running it

/** The two change posts. */
static StatusMessage handOver(const Deed& deed) {
    if (!deed.isDoerAtLeast(Post::Leader)) return {0, "只有盟主才能禅让"};
    if (deed.guild.postOf(deed.target) <= Post::Leader) return {0, "只能禅让给其他成员"};
    if (deed.onlyAsks) return {1, "确定把盟主之位让给“" + deed.name() + "”吗？"};
    // Swapping keeps exactly one leader, and the former one takes the post that the target held.
    std::swap(postIn(deed.guild, deed.doer), postIn(deed.guild, deed.target));
    deed.guild.note(GuildLog::Posts, deed.doer.main.roleName + "把盟主之位让给了" + deed.name());
    return {1, "“" + deed.name() + "”成为了新的盟主"};
}

static StatusMessage changeNotice(const Deed& deed, const std::string& notice) {
    if (!deed.isDoerAtLeast(Post::Deputy)) return {0, "只有盟主和副盟主才能修改公告"};
    if (deed.onlyAsks) return {1, "确定发布这份公告吗？"};
    deed.guild.notice = notice;
    deed.guild.note(GuildLog::System, deed.doer.main.roleName + "修改了公告");
    return {1, "公告已发布"};
}

static StatusMessage doDeed(const Request& request) {
    // The guild is looked up first, so a request about a dissolved one ends here with a Refusal,
    // whatever its type.
    const Deed deed = {namedGuild(request), playerOf(request), lookedAt(request, "UserID"),
                       onlyAsks(request)};
    switch (request.number("Type")) {
    case GuildDeed::Apply:
        return applyToJoin(deed);
    case GuildDeed::Accept:
        return answerApplicant(deed, true);
    case GuildDeed::Refuse:
        return answerApplicant(deed, false);
    case GuildDeed::HandOver:
        return handOver(deed);
    case GuildDeed::ChangeNotice:
        return changeNotice(deed, request.text("Param2"));
    case GuildDeed::Expel:
        return expel(deed);
    case GuildDeed::Quit:
        return quit(deed);
    default:
        return {0, "盟约里没有这一条"};
    }
}

static StatusMessage rise(const Request& request) {
    Player& player = playerOf(request);
    Guild& guild = guildOf(player);
    // A reference into the member list, used again after the payment; nothing in between may add
    // or remove members.
    int& post = postIn(guild, player);
    // Deputy is the highest post to be had for contribution. Leader is reached by handOver or by
    // founding.
    if (post <= Post::Deputy) return {0, "已经不能再升职了"};
    // The post above is one number lower, and the table must have a row for it. The title refers
    // to that row, so it stays right after the post changes.
    const std::string& title = findBy(tables::guildPosts, &CGangPostDetail::postId, post - 1)->postName;
    // Computed from the old post. From Common the factor is 1, one post higher it is 2.
    const Bundle price = {.contribution = PromotionPrice * (Post::Common + 1 - post)};
    if (request.number("OptionType") == 0) return {1, "花费" + price.text() + "，升任" + title + "吗？"};
    if (auto lack = pay(player, price)) return {0, lack.message};
    --post;
    guild.note(GuildLog::Posts, player.main.roleName + "升任" + title);
    return {1, "恭喜你升任" + title};
}

static const Answer answers[] = {
    {2801, foundOrDissolve}, {2802, listGuilds}, {2803, doDeed}, {2804, listMembers},
    {2806, listApplicants},  {2809, readLog},    {2810, rise},   {2815, describeGuild}};

} // namespace sample
