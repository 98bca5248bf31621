/*
 * Asks the founder of a team for a level limit, a score limit and, if none was set beforehand, a
 * storey. The captions of the limits stand at once, while the menus wait for reply 8701, which is
 * kept in `offered`. Each selection is turned from a menu index into an id by way of `offered`,
 * and confirming sends these ids with 8702. If 8701 fails, the dialog closes.
 */
#include "battle/teams/CreateTeamLayer.h"

#include "GameUIs/Page.h"
#include "core/requests/BattleRequests.h"

constexpr Size BoxSize{320, 200};
constexpr const char* Captions[] = {"A_DJXZHI", "A_PFXZHI", "A_FBEN"};
constexpr Point FirstCaption{40, 130}, FirstChooser{165, 132};
constexpr float LineStep = 40;

bool CreateTeamLayer::init() {
    CCAlertLayer::init(BoxSize);
    setAlertLayer(CCLocalizedString("A_CJDW"), "");
    initSureBtnAndCanBtn("F_CJ");
    setHandler(on(this, &CreateTeamLayer::found));
    getSureBtn()->setDisable(true); // a storey's kind of team comes with the choices
    addCaption(Level);
    addCaption(Score);
    GameAction::Action8701().then(this, &CreateTeamLayer::showChoices).orElse(this, [this] { close(); });
    return true;
}

void CreateTeamLayer::addCaption(Line line) {
    auto* caption = CCLabelExt::create(CCLocalizedString(Captions[line]));
    put(getModalLayer(), caption, FirstCaption - Point{0, LineStep * float(line)}, 1)->setAnchor(0, 0);
}

void CreateTeamLayer::addChooser(Line line, const std::vector<std::string>& choices) {
    auto* menu = CSelectMenu::initCSelectMenu(choices);
    menu->setDelegate(this);
    menu->setTitle(Captions[line]);
    // The line serves as the menu's tag too, by which btnSelected tells the menus apart.
    put(getModalLayer(), menu, FirstChooser - Point{0, LineStep * float(line)}, 1, line);
}

// The entry for no limit comes first, so each limit stands one place later in the menu than in
// `limits`. btnSelected relies on this shift.
static std::vector<std::string> choicesOf(const std::vector<CLVLimitedInfo>& limits) {
    std::vector<std::string> choices = {CCLocalizedString("A_WXZHI")};
    for (const CLVLimitedInfo& limit : limits)
        choices.push_back(strFormat("%d~%d", limit.lower, limit.upper));
    return choices;
}

void CreateTeamLayer::showChoices(const CCreateTeamData& answer) {
    offered = answer;
    getSureBtn()->setDisable(false);
    addChooser(Level, choicesOf(offered.levelLimits));
    addChooser(Score, choicesOf(offered.scoreLimits));
    // A storey given through setcurMask must be set before this reply arrives, or the founder is
    // asked for one. With no storeys on offer the id stays 0.
    if (storeyId != 0 || offered.storeys.empty()) return;
    std::vector<std::string> names;
    for (const CTeamAdentInfo& storey : offered.storeys) names.push_back(storey.name);
    addCaption(Storey);
    addChooser(Storey, names);
    // The first storey counts as chosen until the menu reports another, so a founder who leaves
    // the menu alone still sends a storey from the list.
    storeyId = offered.storeys.front().storeyId;
}

void CreateTeamLayer::btnSelected(CSelectMenu* menu, int index) {
    // Index 0 is the entry for no limit and gives id 0; index 2 gives the id of limits[1].
    const auto limitOf = [index](const auto& limits) { return index == 0 ? 0 : limits[index - 1].limitId; };
    if (menu->tag() == Level) levelLimitId = limitOf(offered.levelLimits);
    if (menu->tag() == Score) scoreLimitId = limitOf(offered.scoreLimits);
    if (menu->tag() == Storey) storeyId = offered.storeys[index].storeyId;
}

void CreateTeamLayer::found() {
    // An id from setcurMask need not be among the storeys on offer; its kind of team is then sent
    // as 0.
    const auto* storey = findBy(offered.storeys, &CTeamAdentInfo::storeyId, storeyId);
    GameAction::Action8702(levelLimitId, scoreLimitId, storeyId, storey ? storey->teamType : 0);
}
