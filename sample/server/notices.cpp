/*
 * Answers request 5009 with a fixed list of six announcements, each a text followed by its title;
 * neither the player nor the request changes anything in it.
 */
#include "sample/server/Answer.h"
#include "world/notices/CBulletinData.h"

/** What the game's makers want everybody to know. */
namespace sample {

// The colour, as three numbers, stands behind the text it applies to, and the text goes in
// unescaped.
static std::string red(const std::string& text) { return "<vuk><1>" + text + "<1/><2>254,60,40<2/><vuk/>"; }

static CBulletinData notices(const Request&) {
    return {
        .notices = {
            {"画中世界今日开卷。\n\n推开城门，便是" + red("青萝岭") +
                 "；沿水而下，可到莲影湖。城里的百炼坊、祈灵殿和集珍楼都已开张，演武场上也有人在等你。\n\n"
                 "祝诸位少侠一路顺风。",
             "开卷公告"},
            {"每日12点至15点，世界首领现身。每次出战都能领到金币，伤害越高，金币越多。", "首领讨伐"},
            {"本周起，好友之间互相写信，友好度增长加倍。", "鱼雁传书"},
            {"集雅街新到笔墨纸砚四件套，数量有限，售完为止。", "集雅街新货"},
            {"请勿把账号和密码告诉他人。客服不会向任何人索要密码。\n\n若有人自称客服并索要密码，请把他加入黑名单，再写信告诉我们。",
             "账号安全"},
            {"周四早上5点至9点维护，期间无法进入游戏。维护后每位少侠可领取30点体力。", "维护预告"},
        }};
}

static const Answer answers[] = {{5009, notices}};

} // namespace sample
