/*
 * Shows a contest between servers for one area: its champion or countdown, choosers for season and
 * round, and one pairing of the chosen round at a time. A reply is kept whole in `table`, and
 * everything drawn is read from there, so changing the round or the pairing needs no request while
 * changing the season does. What depends on the reply as a whole hangs under `head`, the pairing
 * under `foot`, and each is emptied before it is drawn again. The buttons at the side ask for the
 * player's own battles, bets and the standings. The area must be set before anything is asked for.
 */
#include "battle/crossServer/BattleFieldLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/goods/ItemBoxLayer.h"
#include "GameUIs/messages/Exchange.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/crossServer/contestPopups.h"
#include "battle/matchBattles.h"
#include "core/requests/BattleRequests.h"

constexpr float Middle = ModelView::PageSize.width / 2;

constexpr Point BannerPlace{Middle, 190}, OrnamentPlace{Middle, 250}, SeasonPlatePlace{Middle, 226};
constexpr int BannerPicture = 2007000, OrnamentPicture = 60453, SeasonPlatePicture = 60454;
constexpr int BannerOpacity = 110; // texts stand on it
// Each button stands 29 below the last: the four are at 233, 204, 175 and 146.
constexpr Point FirstButtonPlace{55, 233}, ButtonStep{0, -29};
constexpr int ButtonPicture = 60190;

constexpr Point SeasonPlace = SeasonPlatePlace - Point{8, 0}, SeasonChooserPlace{Middle + 8, 226};
constexpr Size SeasonChooserReach{45, 24};
constexpr Point RoundChooserPlace{367, 146};
constexpr Point ChampionPlace{Middle, 186}, RibbonPlace{Middle, 152}, ChampionNamePlace{Middle, 135};
constexpr float ChampionScale = 0.85f, CaptionWidth = 190;
// The ribbons follow one another by area, so area 2 uses 60457.
constexpr int FirstRibbon = 60455;
constexpr Point CaptionPlace{Middle, 188}, CountdownPlace{Middle, 166};
constexpr Color CaptionColor{254, 254, 100}, CountdownColor{1, 254, 254};
constexpr int CountdownId = 1120;

constexpr Point PlayerPlaces[] = {{90, 60}, {335, 60}}, PortraitOffset{0, 10}, ValueOffset{0, -20};
constexpr float PortraitScale = 0.72f, ValueWidth = 108;
constexpr Point PreviousPlace{15, 60}, NextPlace{ModelView::PageSize.width - 15, 60};
constexpr int ArrowPicture = 60366, PressedArrowPicture = 60367;
constexpr Point ScorePlace{Middle, 110}, BattlesPlace{153, 0};
constexpr MatchBattlesLook Battles{.size = {123, 100}};

constexpr const char *WonEntry = "%s对【%s】 胜", *LostEntry = "%s对【%s】 败", *Myself = "我";

static void watch(const std::string& battleId) { startBattle({battleId}, {.skip = true}); }

static void putMarkup(Node* parent, const std::string& markup, float fontSize, Color color, Point place,
                      float width = CaptionWidth) {
    // The label is shrunk to the width and then anchored in its middle, so `place` is the centre
    // of the text however long it is.
    auto* label = CCLabelExtHTML::create(markup, "Arial", fontSize, color);
    put(parent, shrinkToWidth(label, width), place, 1)->setAnchor(0.5f, 0.5f);
}

bool BattleFieldLayer::init(int ownArea) {
    ModelView::init();
    setContentSize(PageSize);
    area = ownArea;
    CPublicData::instance()->backToTower = false;

    put(this, getCCSpriteByID(BannerPicture), BannerPlace)->setOpacity(BannerOpacity);
    put(this, getCCSpriteByID(OrnamentPicture), OrnamentPlace);
    put(this, getCCSpriteByID(SeasonPlatePicture), SeasonPlatePlace);
    const std::pair<const char*, std::function<void()>> buttons[] = {
        {"S_WDZJ", [this] { showOwnBattles(); }},
        {"S_BSGZ", [this] { showAreaRules(area); }},
        {"S_WDXZ", [this] { showBets(); }},
        {"S_SJPH", [this] { showStandings(); }},
    };
    for (Point place = FirstButtonPlace; const auto& [title, press] : buttons) {
        put(this, CCButton::buttonWithFiles(press, ButtonPicture), place, 1)
            ->setTitleForState(CCLocalizedString(title), CCButton::Normal);
        place = place + ButtonStep;
    }
    // Two separate parents let showPairing() clear and redraw the lower part without touching the
    // choosers and the countdown above.
    head = put(this, Node::create(), {}, 1);
    foot = put(this, Node::create(), {}, 1);
    return true;
}

void BattleFieldLayer::startGameAction() {
    ModelView::startGameAction();
    // Without an area there is nothing to ask for yet; setCuIndex() sets it and then asks itself.
    if (area != NoArea) reload();
}

void BattleFieldLayer::endGameAction() {
    CPublicData::instance()->setAdentMapId(0);
    CPublicData::instance()->setAdentNum(0);
    ModelView::endGameAction();
}

void BattleFieldLayer::setCuIndex(int index) {
    area = index;
    reload();
}

void BattleFieldLayer::timerEnd(CCTimerLabel*) {
    // A page that isn't visible sends no request when its countdown ends.
    if (isVisible()) reload();
}

// --- what the server answers

/** A season counts from its answer on, or a bet could name a pairing of another one. */
void BattleFieldLayer::askFor(int wanted) {
    GameAction::Action1803(area, wanted).then(this, [this, wanted](const CServerPkData& answer) {
        // A copy, because the choosers, arrows and buttons go on reading it long after the reply
        // has been handled.
        table = answer;
        // A wanted season of 0 leaves the choice to the server, and the first one listed is taken
        // as the current one. If none is listed, the season stays 0.
        season = wanted == 0 && !table.seasons.empty() ? table.seasons.front().season : wanted;
        // The first answer that has rounds selects the last of them; with 5 rounds that is index
        // 4. An answer without rounds doesn't use up this one chance, as the flag is only set once
        // rounds exist. Later answers keep the selected round, so a reload doesn't throw the
        // player back.
        if (!table.rounds.empty() && !std::exchange(hasChosenRound, true)) round = table.rounds.size() - 1;
        initAreaData();
    });
}

// A champion takes precedence over a countdown, and with neither the middle stays empty. The
// pairing is shown by its kept index, so that after a bet or a reload the player still sees the
// same place in the round.
void BattleFieldLayer::initAreaData() {
    head->removeAllChildren();
    if (table.hasChampion)
        drawChampion();
    else if (table.countdown > 0)
        drawCountdown();
    if (!table.seasons.empty()) drawChoosers();
    showPairing(pairingIndex);
}

void BattleFieldLayer::drawChampion() {
    put(head.get(), framedPortrait(table.championPicture, ChampionScale), ChampionPlace);
    // A champion without a name gets the portrait alone, without ribbon or text.
    if (table.championName.empty()) return;
    put(head.get(), getCCSpriteByID(FirstRibbon + area), RibbonPlace);
    putMarkup(head.get(), table.championName, 14, TextColor::Green, ChampionNamePlace);
}

void BattleFieldLayer::drawCountdown() {
    putMarkup(head.get(), table.caption, 12, CaptionColor, CaptionPlace);
    auto* timer = CCTimerLabel::initTimerLabel(CountdownId, float(table.countdown));
    // Placed by its lower left, hence half its size is taken off to centre it.
    put(head.get(), timer, CountdownPlace - Rect({}, timer->contentSize()).center());
    timer->setLabelColor(CountdownColor);
    // At zero, timerEnd() asks for the table again. The timer hangs under `head` and goes with it
    // at the next redraw.
    timer->setDelegate(this);
    timer->startTimer();
}

CSelectMenu* BattleFieldLayer::addChooser(const std::vector<std::string>& choices, const char* heading,
                                          Size titleBox) {
    auto* chooser = CSelectMenu::initCSelectMenuWithTitleSize(titleBox, choices);
    chooser->setTitle(heading);
    chooser->setDelegate(this);
    // Choosers belong to `head`, so each new answer removes them and they must be built again from
    // the new table.
    return put(head.get(), chooser, {}, 1);
}

void BattleFieldLayer::drawChoosers() {
    put(head.get(), CCLabelExt::create(strFormat(CCLocalizedString("S_SEASON"), season), "Arial", 16),
        SeasonPlace)
        ->setColor(TextColor::Green);
    std::vector<std::string> choices;
    for (const CServerPkYearDetail& each : table.seasons) choices.push_back(std::to_string(each.season));
    seasons = addChooser(choices, "S_XZJS", SeasonChooserReach);
    // The chooser works with positions, so the season is looked up among the texts. For seasons 7,
    // 6 and 5 with 6 chosen, the index is 1.
    seasons->setTitileByIndex(int(std::ranges::find(choices, std::to_string(season)) - choices.begin()));
    // Must follow the selection by index, which would otherwise leave its own text beneath the
    // large label.
    seasons->setTitleLabel(" "); // the large label on it tells the season
    // Taking off the button's place within the chooser puts the button, not the chooser's origin,
    // on the wanted point.
    seasons->setPosition(SeasonChooserPlace - seasons->buttonPlace());

    if (table.rounds.empty()) return;
    choices.clear();
    for (const CServerPkCountDetail& each : table.rounds)
        choices.push_back(strFormat(CCLocalizedString("S_XJNN"), season, each.number));
    rounds = addChooser(choices, "S_XZLC", {});
    putOnPlate(rounds.get(), RoundChooserPlace);
    // If the kept round can't be selected, as when this season has fewer rounds, the heading
    // stands in its place.
    if (!rounds->setTitileByIndex(int(round))) rounds->setTitleLabel(CCLocalizedString("S_XZLC"));
}

// --- the pairing

void BattleFieldLayer::showPairing(size_t index) {
    pairingIndex = index;
    // Emptied before the checks, so that a round or index that doesn't exist leaves the lower part
    // blank instead of showing the previous pairing.
    foot->removeAllChildren();
    // The round is kept from one season to the next and may lie beyond the rounds of this one.
    if (table.seasons.empty() || round >= table.rounds.size()) return;
    const std::vector<CServerPkCountInfo>& pairings = table.rounds[round].pairings;
    if (index >= pairings.size()) return;

    for (const int side : {0, 1}) drawPlayer(pairings[index], side);
    drawBattles(pairings[index]);
    const auto arrowTo = [this](size_t other, Point place) {
        const auto turn = [this, other] { showPairing(other); };
        return put(foot.get(), CCButton::buttonWithFiles(turn, ArrowPicture, PressedArrowPicture), place);
    };
    // An arrow appears only where there is a neighbour: of three pairings the first has just the
    // right arrow, the second both, the last just the left one.
    if (index > 0) arrowTo(index - 1, PreviousPlace);
    // Written as index + 1 rather than size - 1, which would wrap round for an empty list of
    // unsigned size. The right arrow is the left one's picture turned by half.
    if (index + 1 < pairings.size()) arrowTo(index + 1, NextPlace)->setRotation(180);
}

void BattleFieldLayer::drawPlayer(const CServerPkCountInfo& pairing, int side) {
    const Contestant& player = pairing.players[side];
    const Point place = PlayerPlaces[side];
    // The ids are copied now, so a press bets on the pairing that was drawn even if `table` is
    // replaced later.
    const auto betOnThem = [this, id = pairing.id, userId = player.userId] { bet(id, userId); };
    put(foot.get(), ItemBoxLayer::ItemBoxWithFile(ItemBoxLayer::StageBackground), place)
        ->reloadData({.extraLine = {.text = player.name, .color = TextColor::Gold},
                      .buttons = {{CCLocalizedString("S_CK"), true, [player] { showContestant(player); }},
                                  {CCLocalizedString("S_XZHU"), true, betOnThem}}});
    put(foot.get(), framedPortrait(player.picture, PortraitScale), place + PortraitOffset);
    putMarkup(foot.get(), CCLocalizedString("S_WJSJ") + pairing.values[side], 10, TextColor::White,
              place + ValueOffset, ValueWidth);
}

void BattleFieldLayer::drawBattles(const CServerPkCountInfo& pairing) {
    std::vector<MatchBattle> battles;
    int wins[2] = {};
    for (const CServerPkBaDetail& battle : pairing.battles) {
        // The winner is a side, 0 or 1, and serves as index for both the score and the names.
        // Winners 0, 1, 0 give a score of 2:1.
        const int winner = pairing.winnerOf(battle);
        ++wins[winner];
        battles.push_back(
            {battle.number, pairing.players[winner].name, [id = battle.battleId] { watch(id); }});
    }
    put(foot.get(), CCLabelExt::create(strFormat("%d:%d", wins[0], wins[1]), "Arial", 15), ScorePlace);
    put(foot.get(), matchBattles(battles, Battles), BattlesPlace);
}

// --- what the player does

void BattleFieldLayer::btnSelected(CSelectMenu* menu, int index) {
    // One handler serves three menus, told apart by their address. The index is a position in the
    // list that the menu was filled from, so those lists must keep their order while the menu
    // stands.
    if (ownBattles == menu) {
        watch(ownBattleIds[index]);
    } else if (rounds == menu) {
        // All rounds came with the season, so a new round is drawn from the table at once,
        // beginning with its first pairing.
        round = index;
        showPairing(0);
    } else if (seasons == menu) {
        seasons->setTitleLabel(" ");
        // Resets the kept index before asking, so that the answer for the new season opens on its
        // first pairing. Until then the old table stays in use.
        showPairing(0);
        askFor(table.seasons[index].season);
    }
}

// A bet takes two requests. The first brings the terms or a refusal; with the terms the player is
// asked for a number of votes, and that number goes out with the second.
void BattleFieldLayer::bet(const std::string& pairingId, int userId) {
    // The season is copied along with the ids, so that choosing another one while the question is
    // open can't move the bet to it.
    const auto place = [this, season = season, pairingId, userId](int votes) {
        const auto request = [=](int phase) {
            return GameAction::Action1808(season, pairingId, userId, phase, votes);
        };
        // The phase is left open for the exchange to fill in, and the reload is handed over with
        // it so that the page can show what the bet changed.
        exchange(this, request, &BattleFieldLayer::reload);
    };
    GameAction::Action1805(season, pairingId, userId).then(this, [this, place](const BetTerms& terms) {
        // Status 0 means that no bet is possible; the server's message tells why and no question
        // is opened.
        if (terms.status == 0)
            notify(resultText(false, terms.message));
        else
            askForVotes(terms, on(this, place))->closeWith(this);
    });
}

void BattleFieldLayer::showOwnBattles() {
    GameAction::Action1804(area).then(this, &BattleFieldLayer::listOwnBattles);
}

void BattleFieldLayer::listOwnBattles(const OwnContestBattles& own) {
    // The menu of an earlier press is removed first, or each press would add another one to the
    // page.
    if (ownBattles) ownBattles->removeFromParent();
    // Ids and entries are filled side by side, so the index of a chosen entry finds its battle.
    // Ids left over from an earlier list would shift them.
    ownBattleIds.clear();
    std::vector<std::string> entries;
    for (const OwnContestBattle& battle : own.battles) {
        ownBattleIds.push_back(battle.battleId);
        // The two places in the text take the player first and the opponent second.
        entries.push_back(strFormat(battle.isWon ? WonEntry : LostEntry, Myself, battle.opponent));
    }
    if (entries.empty()) return void(notify(CCLocalizedString("S_ZANWZB")));
    ownBattles = put(this, CSelectMenu::initCSelectMenu(entries), {});
    // The menu itself stays hidden, as the button at the side has already been pressed for it; its
    // own press is triggered below, once title and delegate are set.
    ownBattles->setVisible(false);
    ownBattles->setTitle("S_WDZJ");
    ownBattles->setDelegate(this);
    ownBattles->btnEvent();
}

/** If not, the player is told. */
bool BattleFieldLayer::hasSeason() const {
    if (table.seasons.empty()) CCAlertLayer::showTips(CCLocalizedString("Q_NOFUZHAN"));
    return !table.seasons.empty();
}

void BattleFieldLayer::showBets() {
    // The season is only known after an answer, so without one there is nothing to ask about.
    if (!hasSeason()) return;
    GameAction::Action1806(season).then(this, [](const CServerMyPollData& own) { make<MyPollLayer>(own); });
}

void BattleFieldLayer::showStandings() {
    if (!hasSeason()) return;
    // Unlike the bets, the standings are asked for by area as well, and the popup is given that
    // area too.
    GameAction::Action1807(season, area).then(this, [this](const CServerSocialStatusData& standings) {
        make<MyPollLayer>(standings, area);
    });
}
