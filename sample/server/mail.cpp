/*
 * Keeps each player's mails, the newest first, and lets the client list, read, empty, delete and
 * write them. New mail comes in through `deliver`, which numbers it and refreshes the unread count
 * that the main scene shows. `read` remembers which mail lies open, and `take` depends on that for
 * parcels with a price; asking for the list closes it again. Paid parcels and gifts of money move
 * their sums through the same `Bundle` as other goods.
 */
#include "sample/server/mail.h"

#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "core/text/strFormat.h"
#include "sample/server/rewards.h"
#include "sample/world/monsters.h"
#include "sample/world/people.h"
#include "sample/world/tables.h"

/** Mail: from the game, from other players, from the game masters, and reports of battles. */
namespace sample {

using enum MailState;

static std::vector<Mail>& mailsOf(Player& player) { return player.part<Mailbox>().mails; }

static void countUnread(Player& player) {
    player.main.unreadMail = int(std::ranges::count(mailsOf(player), Unread, &Mail::state));
}

int deliver(Player& receiver, Mail mail) {
    Mailbox& box = receiver.part<Mailbox>();
    // Ids count up within each box and aren't used again after a deletion, so a late request can't
    // hit a different mail. The id must be set before the mail is copied into the box.
    mail.id = ++box.lastId;
    box.mails.insert(box.mails.begin(), mail);
    countUnread(receiver);
    return mail.id;
}

// --- What the first account finds

/** The oldest first. */
static std::vector<Mail> firstMails() {
    // Shorthand for mails that keep the default kind and sender.
    const auto notice = [](const char* theme, const char* content, Bundle gifts = {},
                           MailState state = Unread) {
        return Mail{.theme = theme, .content = content, .gifts = gifts, .state = state};
    };
    return {
        notice("欢迎入画", "山河已经铺开，笔墨也已备好。愿少侠此行尽兴。", {}, Taken),
        notice("防骗提醒", "客服<vuk><1>不会<1/><2>254,60,60<2/><vuk/>向您索要密码，请勿轻信他人。", {},
               Read),
        {MailKind::GameMaster,
         GameMasterName,
         "回复：背包满了",
         "少侠好：用不上的物品可以出售，也可以存进仓库。",
         {},
         0,
         Read},
        notice("修缮补偿", "昨夜画卷修缮，耽误了少侠赶路，特备薄礼致歉。",
               {.gold = 2000, .goods = {{40041, 2}}}, Read),
        {MailKind::Player, "沈砚", "听竹林见", "明早去听竹林，带上你那位使弓的朋友。\n我带酒。", {}, 0, Read},
        notice("灯会将至", "上元夜集雅街有灯谜，猜中的都有彩头。"),
        notice("百炼坊谢礼", "多谢照顾生意，这几块矿石拿去用。——老周", {.goods = {{40031, 10}, {40032, 3}}}),
        {MailKind::Player, "苏小小", "还你的钱", "上回借的盘缠，一文不少。", {.gold = 500}},
        notice("论剑赏金", "少侠本周论剑名列前茅，赏金请查收。", {.gold = 5000, .premium = 20}),
        {MailKind::Report, SystemName, "山道遇袭"},
        {MailKind::Player,
         "叶知秋",
         "你要的雪莲",
         "在山顶蹲了三天才采到，收你八百金币，不算贵吧？",
         {.goods = {{40036, 2}}},
         800},
        notice("三十五级贺礼",
               "恭喜少侠升到<vuk><1>35级<1/><2>254,200,10<2/><vuk/>！前路更远，带上这些再出发。",
               {.gold = 3500, .premium = 35, .goods = {{40039, 10}, {40042, 3}, {40056}, {40053}}}),
    };
}

void Mailbox::begin(Player& player) {
    // Only the veteran role of account `one` starts with mail; other boxes stay empty.
    if (!player.isVeteran || player.main.passportId != "one") return;
    const std::vector<Mail> first = firstMails();
    // Spreads the mails over the past days, 6 hours 47 minutes apart. With twelve of them the
    // count starts 84 hours ago, and the last one arrived 2 hours 36 minutes ago. Delivering the
    // oldest first leaves the newest on top.
    int64_t time = now() - std::ssize(first) * 7 * Hour;
    for (Mail mail : first) {
        mail.time = time += 7 * Hour - 13 * Minute;
        // `deliver` asks for the `Mailbox` part again while it is still beginning, so `part` must
        // already find this box by then.
        deliver(player, mail);
    }
}

/** Its battles are fought when it is first read. */
static std::string ambushReport(Player& player) {
    const auto ambush = [&](int kind) {
        const MonsterKind& robber = monsterKinds()[kind];
        // Only the id of the battle is kept; the text below carries both ids, parted by a bar, for
        // the link that replays them.
        return fight(lineupOf(player), {monster(robber, 25, 1), monster(robber, 25, 3)}).battleId;
    };
    const std::string first = ambush(0), second = ambush(1);
    return "少侠在山道上接连遇到两伙妖怪，双方大战一场。\n<vuk><1>[观看战斗]<1/><2>1,254,1<2/><4>1<4/><6>1<6/"
           "><7>" +
           first + "|" + second + "<7/><vuk/>";
}

// --- Reading

static CEmailListData list(const Request& request) {
    // Back at the list no mail is open, so a paid parcel has to be read again before it can be
    // taken.
    playerOf(request).part<Mailbox>().openedId = 0;
    std::vector<CEmailListDetail> rows;
    // `Type` is one higher than the number of the mail's kind.
    for (const Mail& mail : mailsOf(playerOf(request)))
        if (int(mail.kind) + 1 == request.number("Type"))
            rows.push_back(
                {mail.id, mail.theme, dateOf(mail.time), 0, mail.sender, mail.hasGifts(), mail.state});
    return {.pageCount = pageCount(rows, request),
            .pageIndex = request.pageIndex(),
            .mails = pageOf(rows, request)};
}

/** Those of the request's ids that the player has. */
static std::vector<Mail*> named(const Request& request) {
    // `Guid` holds one id or several with commas between. Unknown ids are skipped, and the result
    // follows the order of the box, not of the request. The pointers lead into the box itself and
    // are good only until a mail is added or erased.
    const std::vector<std::string> ids = SplitString(request.text("Guid"), ',');
    std::vector<Mail*> found;
    for (Mail& mail : mailsOf(playerOf(request)))
        if (std::ranges::count(ids, std::to_string(mail.id))) found.push_back(&mail);
    return found;
}

static CEmailDetail read(const Request& request) {
    Player& player = playerOf(request);
    const std::vector<Mail*> found = named(request);
    if (found.empty()) throw Refusal{"这封邮件已经不在了"};
    Mail& mail = *found.front();
    // The report is stored in the mail, so reading it again shows the same two battles instead of
    // fighting new ones.
    if (mail.kind == MailKind::Report && mail.content.empty()) mail.content = ambushReport(player);
    if (mail.state == Unread) mail.state = Read;
    player.part<Mailbox>().openedId = mail.id;
    countUnread(player);

    CEmailDetail detail = {.mailId = mail.id,
                           .theme = mail.theme,
                           .content = mail.content,
                           .sender = mail.sender,
                           .gold = int(mail.gifts.gold),
                           .premium = int(mail.gifts.premium),
                           .price = mail.price};
    // Each gift must have a row in `tables::goods`, and there may be no more gifts than the reply
    // has slots: `at` throws beyond them.
    for (size_t slot = 0; const auto& [goodsId, count] : mail.gifts.goods) {
        const auto* row = findBy(tables::goods, &CShopGoodsDetail::goodsId, goodsId);
        detail.attachments.at(slot++) = {row->goodsName, row->goodsIcon, count};
    }
    return detail;
}

// --- Taking and deleting

/** A sum of money and goods names each of them once. */
static void addTo(Bundle& sum, const Bundle& gifts) {
    sum.gold += gifts.gold;
    sum.premium += gifts.premium;
    for (const GoodsCount& each : gifts.goods) {
        // Ten of one ore from one mail and five from another become a single entry of fifteen.
        GoodsCount* same = findBy(sum.goods, &GoodsCount::goodsId, each.goodsId);
        if (same)
            same->count += each.count;
        else
            sum.goods.push_back(each);
    }
}

/** The list doesn't tell the client of a price, so only the mail that lies open may cost something. A page
 *  of a single mail is asked for in the same words. */
static StatusMessage take(const Request& request) {
    Player& player = playerOf(request);
    // Compares the whole list of ids: with mail 12 open, "12" matches but "12,13" doesn't, so a
    // paid parcel is passed over when several are taken together.
    const bool isOpened = request.text("Guid") == std::to_string(player.part<Mailbox>().openedId);
    Bundle gains;
    std::string obstacle;
    for (Mail* mail : named(request)) {
        if (!mail->hasGifts()) continue;
        if (mail->price > 0 && !isOpened) {
            // One mail that can't be taken doesn't stop the rest. Only the latest obstacle is
            // told.
            obstacle = "付费包裹请打开后单独收取";
        } else if (const Lack lack = buy(player, {.gold = mail->price}, mail->gifts)) {
            obstacle = lack.message;
        } else {
            // The seller is paid only after `buy` has succeeded. If no player bears the sender's
            // name, the money goes to nobody.
            if (Player* seller = playerNamed(mail->sender)) give(*seller, {.gold = mail->price});
            // Emptying the gifts in the same step keeps a mail from being taken twice, as
            // `hasGifts` then skips it.
            addTo(gains, std::exchange(mail->gifts, {}));
            mail->price = 0;
            mail->state = Taken;
        }
    }
    countUnread(player);
    // With no gains the obstacle is the whole answer; with some, the request counts as a success
    // and the obstacle follows on a second line.
    if (gains.text().empty()) return {0, obstacle.empty() ? "没有可以收取的附件" : obstacle};
    return {1, "获得" + gains.text() + (obstacle.empty() ? "" : "\n" + obstacle)};
}

static MailDeletion remove(const Request& request) {
    Player& player = playerOf(request);
    // Marked first and erased in one sweep, because erasing one by one would invalidate the
    // remaining pointers. Gifts not yet taken are lost with their mail.
    for (Mail* mail : named(request)) mail->id = 0;
    const size_t removed = std::erase_if(mailsOf(player), [](const Mail& mail) { return mail.id == 0; });
    countUnread(player);
    return {removed > 0};
}

// --- Writing

static StatusMessage send(const Request& request) {
    Player& player = playerOf(request);
    const std::string name = request.text("Name"), theme = request.text("Theme");
    // Letters to the game masters are answered at once into the writer's own box. This comes
    // before the payment, so money sent along isn't taken.
    if (name == GameMasterName) {
        countActivity(player, Activity::Letter);
        deliver(player,
                {MailKind::GameMaster, GameMasterName, "回复：" + (theme.empty() ? "您的来信" : theme),
                 "少侠好：来信已经收到，我们会尽快查明。祝游戏愉快！"});
        return {1, ""};
    }
    Player* receiver = playerNamed(name);
    // A negative sum counts as 0; paying it would otherwise add money to the sender.
    const Bundle gold = {.gold = std::max(0, request.number("Money"))};
    if (!receiver) return {0, "画中没有叫“" + name + "”的人"};
    // Paid after the receiver is known and before the mail goes out, so neither a wrong name nor
    // an empty purse moves any money. The sum travels as a gift without a price.
    if (const Lack lack = pay(player, gold)) return {0, lack.message};
    deliver(*receiver, {MailKind::Player, player.main.roleName, theme.empty() ? "一封来信" : theme,
                        request.text("Message"), gold});
    countActivity(player, Activity::Letter);
    return {1, ""};
}

static const Answer answers[] = {{2301, list}, {2302, send}, {2303, take}, {2304, remove}, {2305, read}};

} // namespace sample
