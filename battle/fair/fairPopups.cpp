#include "battle/fair/fairPopups.h"

#include "GameUIs/Page.h"
#include "GameUIs/goods/popups.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/matchBattles.h"

constexpr Point ScorePlace{150, 145}, BattlesPlace{40, 42};
constexpr MatchBattlesLook Battles{.size = {220, 86}, .rowHeight = 26, .buttonScale = 0.8f};
constexpr float ScoreWidth = 250;
constexpr Color LostColor{254, 110, 90};

std::vector<std::string> picturesIn(const std::string& list) {
    std::vector<std::string> pictures;
    size_t begin = 0;
    for (size_t end; (end = list.find('|', begin)) != std::string::npos; begin = end + 1)
        if (end > begin) pictures.push_back(list.substr(begin, end - begin));
    if (begin == 0 && !list.empty()) pictures.push_back(list);
    return pictures;
}

void showFairLineup(const FairLineup& lineup) {
    DetailLines lines;
    lines.addLabel(std::to_string(lineup.rating), CCLocalizedString("S_ZPF"), TextColor::Green);
    lines.addLabel(lineup.server, CCLocalizedString("S_FWQ"), TextColor::Green);
    lines.addLabel(CCLocalizedString("S_CZCW"));
    lines.images = picturesIn(lineup.pictures);
    showLinesPopup(lineup.name, lineup.portrait, lines, {.list = true});
}

CCAlertLayer* showFairMatch(const CFairArenaInfo& match, const WatchBattle& watch) {
    auto* alert = CCAlertLayer::alert();
    alert->setAlertLayer(CCLocalizedString("M_P_GKAN"), "");
    alert->initSureBtn();

    std::vector<MatchBattle> battles;
    int wins[2] = {};
    for (const CFairArenaDetail& battle : match.battles) {
        const auto choose = [alert, watch, id = battle.battleId] {
            alert->close();
            watch(id);
        };
        battles.push_back({.number = int(battles.size()) + 1, .watch = on(alert, choose)});
        if (battle.winnerSide != FairSide::First && battle.winnerSide != FairSide::Second) continue;
        const int side = battle.winnerSide - FairSide::First;
        battles.back().winner = match.entrants[side].name;
        ++wins[side];
    }
    const std::string score = strFormat(CCLocalizedString("S_AVSD"), match.entrants[0].name,
                                        match.entrants[1].name, wins[0], wins[1]);
    Node* box = alert->getModalLayer();
    put(box, shrinkToWidth(CCLabelExt::create(score, "Arial", 15), ScoreWidth), ScorePlace, 1);
    put(box, matchBattles(battles, Battles), BattlesPlace, 1);
    return alert;
}

bool MyFairBattles::init(const CMyFairBattleData& own, const WatchBattle& watch) {
    Content content{.title = "S_WDZJ",
                    .columns = {{"S_CCI", 80}, {"S_DSHOU", 95}, {"S_ZJI", 45}},
                    .whenEmpty = "S_ZANWZB",
                    .footer = own.footer};
    for (auto battle = own.battles.rbegin(); battle != own.battles.rend(); ++battle) {
        const Cell result = battle->isWon ? Cell{CCLocalizedString("M_P_SLI"), TextColor::Green}
                                          : Cell{CCLocalizedString("M_P_SBAI"), LostColor};
        const auto choose = [this, watch, id = battle->battleId] {
            close();
            watch(id);
        };
        content.rows.push_back(
            {{{battle->round}, {battle->opponent, TextColor::Gold}, result}, on(this, choose)});
    }
    return PopupList::init(content);
}
