/*
 * Answers with the same three lists for every player, whatever the request says: places to visit,
 * functions to try, and news. The numbers 1 to 3 in the reply tell them apart.
 */
#include "core/data/LogInfoData.h"
#include "sample/server/Answer.h"

/** What the event log points every player to. */
namespace sample {

// Two lines, the scene or the function, and a picture.
static LogInfoData logEntries(const Request&) {
    const std::vector<LogInfoDetail> places = {
        {"洗砚城", "细雨不歇，百炼坊的炉火正旺。", 2014, 14001},
        {"霜叶城", "枫叶红时，醉枫轩新酒开坛。", 2015, 14001},
        {"点睛台", "画中的英雄，在等一笔点睛。", 1001, 14002},
        {"听雨巷", "去邻家的园子里走一走。", 4001, 14004},
        {"集雅街", "摊位上常有意想不到的好货。", 4003, 14006},
        {"长风驿", "镖车已经套好，只等启程。", 4002, 14007},
    };
    // The third value is the number of a function here, not of a scene. The last entry has no
    // picture and leaves that field at its default.
    const std::vector<LogInfoDetail> functions = {
        {"强化装备", "好兵器是一锤一锤敲出来的。", 1, 40001},
        {"打造装备", "备齐材料，打一件趁手的。", 2, 40031},
        {"押镖", "一路平安，便有重谢。", 11, 14007},
        {"英雄卡合成", "多余的英雄卡也有用处。", 3, 40048},
        {"英雄合成", "两位英雄，合为一位更强的。", 4, 13201},
        {"祈灵", "九色之灵在祭坛边等你。", 5, 40071},
        {"货币交易", "金币与晶币，各取所需。", 6, 13005},
        {"派遣", "让闲着的英雄出门历练。", 7, 13002},
        {"英雄鉴定", "看看这位英雄的来历。", 8, 40063},
        {"仓库", "背包满了，就存一些进来。", 10},
    };
    // News are just two lines of text and lead nowhere.
    const std::vector<LogInfoDetail> news = {
        {"城门口的告示", "把礼包码 DANQING 报给赵校尉，有一份见面礼。"},
        {"茶馆里的闲话", "听竹林已经三天没有风声了。"},
    };
    return {.types = {{1, places}, {2, functions}, {3, news}}};
}

static const Answer answers[] = {{9200, logEntries}};

} // namespace sample
