/*
 * Supplies fixed rows for pages, buttons, beginners' guides, tips, statuses, colours and chat. The
 * rows are plain data without logic, and they refer to each other by number. A guide's messages
 * carry its id, and a chat channel carries the id of its colour, so renumbering one table means
 * changing the other.
 */
#include "sample/world/tables.h"

namespace sample::tables {

// Row, window type and window, title, interface, extra, tab, order in the tab, least level, least VIP level.
const std::vector<CPageInfo> pages = {
    {1, 2, 20, "奖励", 35, 0, 1, 1, 1, 0},
    {2, 2, 20, "签到", 36, 0, 2, 1, 1, 0},
    {3, 1, 5001, "强化", 1, 0, 1, 1, 1, 0},
};

const std::vector<CButtonCfgDetail> buttons = {{1, 1}, {2, 3}, {1000, 30}, {5003, 5}};

const std::vector<CBeginGuidInfo> guides = {
    {
        .guideId = 1000,
        .guideName = "初到青云城",
        .guideExtra1 = 1,
        .guideText = "去铁匠铺看看，把第一把兵器打磨锋利。",
        .guideTaskType = 1,
        .guideText2 = "铁剑 x1",
        .guideExtra4 = 1,
    },
};

// The second number is the `guideId` above, and the third puts the messages of that guide in
// order.
const std::vector<CBeginGuidMessInfo> guideMessages = {
    {1, 1000, 1, "点击铁匠铺"},
    {2, 1000, 2, "选择要强化的兵器"},
};

const std::vector<CLoadingInfo> loadingTips = {
    {1, "赵将军", 0, 20101, "赵将军镇守边关二十年，最擅长以少胜多。"},
    {2, "宝箱", 1, 40054, "打开宝箱需要一把旧钥匙，城外的山贼身上常常带着。"},
};

const std::vector<CHelpTipsDetail> helpTips = {{1, "布阵时把血厚的英雄放在前排。"}};

const std::vector<CAllUIInfoDetail> uiTexts = {{1, "在这里可以用金币换取晶币，价格由玩家自己决定。"}};

const std::vector<CStatusDataDetail> statuses = {
    {1, "双倍经验", 42012, "战斗获得的经验加倍"},
    {2, "财源广进", 42011, "战斗获得的金币增加一半"},
};

const CEmailCfgData settings = {
    .mailValues = {20, 200}, .battleSpeed = 20000, .secondSetting = 20, .huntGodLevel = 30};

// The channels below pick a colour by its first number: channel 2 uses 1, which is white.
const std::vector<CColorInfoDetail> colours = {
    {1, "白", 0, "255,255,255"},
    {2, "粉", 0, "255,120,200"},
    {3, "金", 0, "254,200,10"},
};

// Channel, name, shown, colour, price.
const std::vector<CChatCfgDetail> chatChannels = {
    {1, "私聊", 1, 2, 0},
    {2, "世界", 1, 1, 0},
    {4, "公告", 0, 3, 0},
};

const std::vector<CSpeakSenstiveInfo> sensitiveWords = {{"外挂"}, {"代练"}};

} // namespace sample::tables
