/*
 * Keeps one log of messages and one of shouts for all players, and hands each client what it has
 * not had yet. A client sends the index it has reached and gets back the new end of the log, so
 * entries must be appended and never removed or reordered. Talking checks the channel, the guild,
 * the receiver and the price before it writes to the log; polling decides who may see a line.
 */
#include "sample/server/chat.h"

#include "core/findBy.h"
#include "core/text/strFormat.h"
#include "sample/server/guilds.h"
#include "sample/world/belongings.h"
#include "sample/world/people.h"
#include "sample/world/tables.h"
#include "social/chat/ChatReplies.h"

/** The chat server, and the game server's loudspeaker. */
namespace sample {

constexpr int Private = 1, World = 2, Guildmates = 3, Announcements = 4;
constexpr int OnTop = 1, OverTheChat = 2; // where a shout runs

static std::string face(int picture) { return strFormat("<vuk><1>%d<1/><8>1<8/><vuk/>", picture); }

// In the opening lines, kind 2 goes with the id of a stack and kind 1 with the id of a hero.
static std::string link(const std::string& name, const char* color, int kind, int id) {
    return strFormat("<vuk><1>[%s]<1/><2>%s<2/><6>%d<6/><7>%d<7/><4>1<4/><vuk/>", name, color, kind, id);
}

// Counts on the sample's players: 906 must have a first hero who wears something, and 903 at least
// one hero, since front and back are taken unchecked.
void ChatLog::begin() {
    Player& swordsman = *findPlayer(906);
    const Stack& piece = *stacksOf(swordsman).wornBy(heroesOf(swordsman).front().id).front();
    const Hero& hero = heroesOf(*findPlayer(903)).back();
    say(0, Announcements, "画中江湖，以和为贵。请勿轻信陌生人的交易消息。");
    say(902, World, "今天的日常都做完啦" + face(60705));
    say(906, World, link(piece.row().goodsName, "61,254,22", 2, piece.id) + "刚强化好，诸位掌掌眼。");
    say(903, World, link(hero.row().heroName, "254,100,100", 1, hero.id) + "总算招到了，该怎么培养？");
    say(911, Guildmates, "晚上一起打首领，莫要迟到。" + face(60761));
    shouts = {
        {"", "云中君", "广收天下豪杰，有意者私下详谈。", OnTop},
        {"", "铁算盘", "高价收购各色矿石，童叟无欺。", OnTop},
        {"", "半夏", "初来乍到，有人肯带我闯一闯吗？", OverTheChat},
    };
}

// A sender whom findPlayer doesn't know gets an empty name. A receiver other than 0 marks the
// message as private.
void ChatLog::say(int senderId, int channel, const std::string& markup, int receiverId) {
    const Player* sender = findPlayer(senderId);
    lines.push_back({{.kind = receiverId != 0,
                      .senderId = senderId,
                      .senderName = sender ? sender->main.roleName : "",
                      .content = markup,
                      .channel = uint8_t(channel)},
                     receiverId});
}

/** What is said in a guild stays there. */
static bool areGuildmates(const Player* one, const Player* other) {
    // The guild is tested before it is compared, or two players without one would pass as
    // guildmates.
    return one && other && findGuild(*one) && findGuild(*one) == findGuild(*other);
}

/** Announcements are for everybody: nobody can tick their channel. */
static ChatNews poll(const Request& request) {
    const std::vector<ChatLog::Line>& lines = worldPart<ChatLog>().lines;
    const std::vector<std::string> named = SplitString(request.text("Channel"), ',');
    const Player* listener = findPlayer(request.number("SendUserID"));
    ChatNews news = {.index = int32_t(lines.size())};
    for (int i = std::max(0, request.number("GIndex")); i < news.index; ++i) {
        const auto& [message, receiverId] = lines[i];
        // A private line goes to its receiver alone; the sender doesn't get it back from here.
        if (receiverId != 0 && receiverId != request.number("SendUserID")) continue;
        if (message.channel == Guildmates && !areGuildmates(listener, findPlayer(message.senderId))) continue;
        if (message.channel == Announcements || std::ranges::count(named, std::to_string(message.channel)))
            news.messages.push_back(message);
    }
    return news;
}

static ChatReceipt talk(const Request& request) {
    Player& player = playerOf({.pairs = {{"SessionID", request.text("SID")}}});
    const int userId = player.main.userId, receiverId = request.number("ReceiveUserID");
    const std::string markup = request.text("Content1");
    const auto* channel = findBy(tables::chatChannels, &CChatCfgDetail::channelId, request.number("Channel"));
    if (!channel || !channel->channelShown) return {0, "这个频道不能发言"};
    if (channel->channelId == Guildmates && !findGuild(player)) return {0, "你还没有加入战盟"};
    const bool isPrivate = channel->channelId == Private;
    if (isPrivate && !findPlayer(receiverId)) return {0, "画中没有这个人"};
    // Payment comes after all the other refusals, so a message that is turned down costs nothing.
    if (auto lack = pay(player, {.premium = channel->price})) return {0, lack.message};

    ChatLog& log = worldPart<ChatLog>();
    log.say(userId, channel->channelId, markup, isPrivate ? receiverId : 0);
    // A message in a channel with a price also runs as a shout.
    if (channel->price > 0) log.shouts.push_back({"", player.main.roleName, markup, OnTop});
    // One of the `people` answers a player's first private message and no later one: emplace
    // reports true only for a new pair. The answer is logged after the message, so it is read in
    // that order.
    if (isPrivate && findBy(people, &CFriendDetailData::userId, receiverId) &&
        log.answered.emplace(receiverId, userId).second)
        log.say(receiverId, Private, "正在闯关，回头找你喝茶" + face(60709), userId);
    return {.status = 1};
}

static SpeakerInfoData shouts(const Request& request) {
    const std::vector<SpeakerSysData>& all = worldPart<ChatLog>().shouts;
    // The clamp keeps an index from outside the list from reaching beyond it. With 3 shouts, an
    // Index of 1 brings the last two and 5 brings none.
    const int heard = std::clamp(request.number("Index"), 0, int(all.size()));
    return {.index = int32_t(all.size()), .messages = {all.begin() + heard, all.end()}};
}

static const Answer answers[] = {{30000, poll}, {30001, talk}, {9100, shouts}};

} // namespace sample
