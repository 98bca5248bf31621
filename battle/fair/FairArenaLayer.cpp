/*
 * Shows an arena's tournament as a bracket, from which the player can look at line-ups and
 * battles, sign up and go on to their own line-up. What stays is put up once by init; all the rest
 * hangs on `drawing` and is rebuilt by show from each answer. The start, the end of the countdown
 * and signing up each fetch a new answer, and clicks look up their match in the last one. The
 * arena must be set before the start, since every request carries it.
 */
#include "battle/fair/FairArenaLayer.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/startBattle.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/windows/MenuWindow.h"
#include "GameUIs/windows/ModelUI.h"
#include "GameUIs/windows/WayBack.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "battle/fair/bracket.h"
#include "core/requests/BattleRequests.h"
#include "core/tables/HeroTables.h"
#include "engine/NineSlice.h"

constexpr Point TitlePlace{212.5f, 245}, CountdownPlace{212.5f, 215}, FinalButtonPlace{212.5f, 92.5f};
constexpr Point LineupPlace{172.5f, 40}, OwnBattlesPlace{252.5f, 40}, RulesPlace{172.5f, 10},
    SignUpPlace{252.5f, 10};
constexpr Rect ChampionPlate{178.5f, 151.5f, 68, 22}; // between the lines of the semi-finals
constexpr Point TrophyLabelOffset{0, -14};
constexpr Size EyeReach{28, 28};
constexpr float TitleWidth = 92, CountdownWidth = 200, CaptionGap = 5, LineWidth = 2;
constexpr float NameFont = 10, NameMargins = 8, TrophyScale = 0.8f;
constexpr int TitlePicture = 60190, NamePicture = 60158, ChampionPicture = 60708, TrophyPicture = 60846;
constexpr int DimLine = 60848, BrightLine = 60847, EyePicture = 60849;
constexpr Color RimColor{1, 1, 1};
// Where lines meet, the bright ones cover the dim ones; the buttons lie over both.
constexpr int BrightZ = 1, ButtonZ = 2;

constexpr int CountdownId = 3001;

// Null for an arena that the table lacks; the page then goes without its name, and the rules don't
// open.
static const CFairArenaCfgInfo* arenaRow(int arena) {
    return findBy(CFairArenaCfgData::instance()->arenas, &CFairArenaCfgInfo::fairId, arena);
}

bool FairArenaLayer::init() {
    ModelView::init();
    setContentSize(PageSize);
    put(this, getCCSpriteByID(TitlePicture), TitlePlace);
    drawing = put(this, Node::create(), {});

    const Point middle = bracket::matchPlace(bracket::Final);
    put(this, getCCSpriteByID(TrophyPicture), middle)->setScale(TrophyScale);
    auto* label =
        put(this, CCLabelExt::create(CCLocalizedString("S_LZ"), "Arial", 13), middle + TrophyLabelOffset);
    label->setColor(TextColor::Gold);
    label->setOutline(RimColor);

    put(this, textButton("S_CKZB", [this] { viewClick(bracket::Final); }), FinalButtonPlace);
    put(this, textButton("M_M_BZHEN", on(this, &FairArenaLayer::openLineup)), LineupPlace);
    put(this, textButton("S_WDZJ", on(this, &FairArenaLayer::showOwnBattles)), OwnBattlesPlace);
    put(this, textButton("S_LTGZ", on(this, &FairArenaLayer::showRules)), RulesPlace);
    // Draws the bare bracket from an empty record, so that the page has its shape before the first
    // answer.
    show({});
    return true;
}

void FairArenaLayer::startGameAction() {
    ModelView::startGameAction();
    reload();
}

void FairArenaLayer::timerEnd(CCTimerLabel*) {
    // A countdown can end while the page is hidden, and then no request is sent.
    if (isVisible()) reload();
}

// --- what the server answers

void FairArenaLayer::reload() { GameAction::Action1815(getFATypeID()).then(this, &FairArenaLayer::show); }

void FairArenaLayer::show(const CFairArenaData& answer) {
    // Kept as a copy, because viewClick searches its matches long after the answer has been
    // handled.
    tournament = answer;
    // This also takes away the old countdown, so that only the new one reports its end.
    drawing->removeAllChildren();
    drawHead();
    drawMatches();
    const char* title = tournament.signedUp ? "M_P_TB" : "M_P_GLEI";
    put(drawing.get(), textButton(title, on(this, &FairArenaLayer::signUp)), SignUpPlace);
}

void FairArenaLayer::drawHead() {
    if (const CFairArenaCfgInfo* arena = arenaRow(getFATypeID()))
        put(drawing.get(), shrinkToWidth(CCLabelExt::create(arena->fairName, "Arial", 15), TitleWidth),
            TitlePlace);

    // Timer and caption stand side by side on one node, so that they can be shrunk and centred
    // together. After a timer 60 wide the caption starts at 65; without a countdown it starts at
    // 0. The node is given their joint width below, as shrinkToWidth needs it.
    Node* line = put(drawing.get(), Node::create(), CountdownPlace);
    float width = 0;
    if (tournament.countdown > 0) {
        auto* timer = CCTimerLabel::initTimerLabel(CountdownId, float(tournament.countdown));
        put(line, timer, {0, -timer->contentSize().height / 2});
        timer->setLabelColor(TextColor::Green);
        timer->setDelegate(this);
        timer->startTimer();
        width = timer->contentSize().width + CaptionGap;
    }
    auto* caption = put(line, CCLabelExt::create(tournament.caption), {width, 0});
    caption->setAnchor(0, 0.5f);
    line->setContentSize({width + caption->contentSize().width, 0});
    shrinkToWidth(line, CountdownWidth)->setAnchor(0.5f, 0);
}

static void drawLine(Node* parent, const bracket::Line& line) {
    // Lines must be level or upright, since the length is taken along one axis only. The strip is
    // made lying, put on the middle of the line and turned by 90 degrees if upright; one 30 high
    // becomes 32 long.
    const Point way = line.to - line.from;
    // An upright one reaches into the corner.
    const float length = way.y == 0 ? std::abs(way.x) : std::abs(way.y) + LineWidth;
    Sprite* sprite = getCCSpriteByID(line.isBright ? BrightLine : DimLine, {length, LineWidth});
    put(parent, sprite, line.from + way * 0.5f, line.isBright ? BrightZ : 0)
        ->setRotation(way.y == 0 ? 0 : 90);
}

void FairArenaLayer::drawMatches() {
    using namespace bracket;
    for (const Line& line : linesOf(tournament)) drawLine(drawing.get(), line);
    // The final is left out, as init has given it a button with a title.
    for (int match = 1; match < Final; ++match) {
        auto* eye = CCButton::buttonWithFiles([this, match] { viewClick(match); }, EyePicture);
        put(drawing.get(), eye, matchPlace(match), ButtonZ)->setContentSize(EyeReach);
    }
    for (int match = 1; match <= FirstRound; ++match) {
        // A match without a record still gets its two plates, with empty entrants on them.
        const CFairArenaInfo* record = findBy(tournament.matches, &CFairArenaInfo::number, match);
        for (const int side : {0, 1}) {
            // namePlace gives the middle of a plate but Rect wants its corner, so half the size
            // comes off: a plate of 60 by 20 around 100, 50 starts at 70, 40.
            const Point corner = namePlace(match, side) - Rect({}, NameSize).center();
            drawName(record ? record->entrants[side] : FairEntrant{}, NamePicture, {corner, NameSize});
        }
    }
    drawName({.userId = tournament.championId, .name = tournament.championName}, ChampionPicture,
             ChampionPlate);
}

void FairArenaLayer::drawName(const FairEntrant& entrant, int picture, Rect place) {
    // The handler keeps a copy of the id, as the entrant may be a temporary that is gone before
    // the click. The button starts without a picture and gets a nine-slice one, which stretches to
    // the plate without distorting its corners.
    auto* button = CCButton::buttonWithFiles([this, userId = entrant.userId] { nameClick(userId); }, 0);
    button->setImageForState(NineSlice::create(getCCSpriteByID(picture)->frame(), place.size()),
                             CCButton::Normal);
    auto* name =
        shrinkToWidth(CCLabelExt::create(entrant.name, "Arial", NameFont), place.width - NameMargins);
    if (picture == ChampionPicture) name->setColor(TextColor::Gold);
    put(button, name, Rect({}, place.size()).center(), ButtonZ);
    put(drawing.get(), button, place.center(), ButtonZ);
}

// --- what the player does

void FairArenaLayer::nameClick(int userId) {
    // An id of 0 means that nobody stands on this plate, so there is no line-up to ask for.
    if (userId == 0) return;
    GameAction::Action1822(getFATypeID(), userId).then(this, [](const FairLineup& lineup) {
        showFairLineup(lineup);
    });
}

void FairArenaLayer::viewClick(int match) {
    // A match that isn't in the last answer has nothing to show, and the click does nothing.
    if (const CFairArenaInfo* record = findBy(tournament.matches, &CFairArenaInfo::number, match))
        showFairMatch(*record, watcher())->closeWith(this);
}

void FairArenaLayer::showOwnBattles() {
    GameAction::Action1823(getFATypeID()).then(this, [this](const CMyFairBattleData& own) {
        make<MyFairBattles>(own, watcher());
    });
}

/** Only a function window can be opened again after the battle. */
WatchBattle FairArenaLayer::watcher() const {
    // Settled now and captured as a plain flag, so that the handler doesn't need this page when a
    // battle is picked later.
    const bool comesBack = dynamic_cast<const ModelUI*>(parent()) != nullptr;
    return [comesBack](const std::string& id) { startBattle({id}, {.skip = true, .report = comesBack}); };
}

void FairArenaLayer::showRules() {
    const CFairArenaCfgInfo* arena = arenaRow(getFATypeID());
    if (!arena) return;
    auto* alert = CCAlertLayer::alert();
    alert->createScrollLb(CCLocalizedString("S_LTGZ"), arena->fairText);
    alert->initSureBtn();
}

/** Who is in already hands in the line-up anew. */
void FairArenaLayer::signUp() {
    const int arena = getFATypeID();
    // Already in: the line-up is only handed in again, and the page is fetched anew only if that
    // worked.
    if (tournament.signedUp == 1) {
        GameAction::Action1817(arena).then(this, [this](const StatusMessage& result) {
            notify(resultText(result.status == 1, result.message));
            if (result.status == 1) reload();
        });
        return;
    }
    const auto signedUp = [this](const StatusMessage& result) {
        reload();
        openLineup();
        notify(resultText(true, result.message)); // only now, or the new window would cover it
    };
    // The exchange is told to show no result itself, because signedUp does so once the line-up is
    // open.
    exchange(this, [arena](int phase) { return GameAction::Action1816(arena, phase); }, signedUp,
             {.anyStatus = true, .result = Exchange::NotAtAll});
}

// The line-up pages are built from the shared value, so it must be set before the page is left.
// The :: picks that one rather than this page's property of the same name.
void FairArenaLayer::openLineup() {
    ::FATypeID = getFATypeID();
    leaveFor(2, MenuWindow::FairLineup, WindowId::FairArena);
}
