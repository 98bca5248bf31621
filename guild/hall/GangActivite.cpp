/*
 * Runs the page of guild activities: a board of icons, and beside it a panel rebuilt from what the
 * server answers. Choosing an icon sets `chosen` and asks through `polling`; `ask` picks the
 * request by it, and the handler drops an answer whose activity is no longer the chosen one. What
 * the panel shows hangs under `detail`, split into `facts` and the buttons, so that the ranking
 * can take the place of the facts while its button stays. A countdown that ends leads back into
 * polling, and the next answer sets the pace again.
 */
#include "guild/hall/GangActivite.h"

#include "GameUIs/areas/MainSceneController.h"
#include "GameUIs/areas/startBattle.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "SkeletonFramework/UIWrapper/DecoratedBox.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/GuildRequests.h"
#include "guild/hall/rows.h"

// On the right panel.
constexpr Point PicturePlace{36, 190}, ButtonPlace{122, 16};
// The width left for a line is `RightEdge` less its x: a name at x 73 has 244 - 73 = 171.
constexpr float PictureHeight = 56, RightEdge = 244, WordGap = 4;
constexpr Color ClosedColor{254, 30, 30};
constexpr int CountdownId = 10086, HeadlineTag = 1;

namespace Five {
constexpr Point Name{73, 205}, Middle{122, 75};
constexpr Rect Description{68, 160, 178, 45};
constexpr int FigurePicture = 60244, BoxPicture = 60158;
constexpr Size FigureSize{225, 162}, IconSize{38, 38};
constexpr Point FigureRise{0, 3};
/** From the middle, against the clock. */
constexpr Point Places[] = {{56, 20}, {0, 59}, {-58, 15}, {-37, -48}, {38, -46}};
constexpr float BoxSize = 50, PollTime = 15;
} // namespace Five

namespace Trial {
constexpr Point Name{73, 200}, BestEver{73, 180}, BestToday{73, 160};
// The ranking begins at y 36, above the buttons' places at y 16, because the button that opened it
// also has to close it.
constexpr Rect Description{4, 40, 238, 112}, Ranking{0, 36, 245, 185};
constexpr Point RankingButton{42, 16}, RewardButton{202, 16};
// On a row of the ranking.
constexpr Size RowSize{Ranking.width, 44};
constexpr Point Player{46, 22}, Level{46, 6}, Guild{148, 22}, Waves{148, 6};
constexpr float PlayerRoom = 98, GuildRoom = 90;
constexpr Color ValueColor{255, 255, 0};
} // namespace Trial

namespace Boss {
constexpr Point Name{73, 183};
} // namespace Boss

static std::string waves(int count) { return strFormat(CCLocalizedString("B_P_BOSHU"), count); }

bool GangActivite::init() {
    ModelView::init();
    setContentSize(PageSize);
    board = put(this, make<IconBoard>(IconBoard::OnePage, on(this, &GangActivite::choose)), {});
    detail = put(this, Node::create(), IconBoard::DetailOrigin, 2);
    return true;
}

// `chosen` already starts as the five elements, so on the first opening `choose` finds no change,
// clears nothing and goes straight on to asking.
void GangActivite::startGameAction() {
    ModelView::startGameAction();
    GameAction::Action2816().then(this, &GangActivite::showList);
    choose(GuildActivity::FiveElements);
}

// Keeps the chosen activity, unlike `startGameAction`, which goes back to the five elements.
void GangActivite::lookAgain() {
    GameAction::Action2816().then(this, &GangActivite::showList);
    reload();
}

void GangActivite::hideGameAction() {
    ModelView::hideGameAction();
    clear();
    polling.stop();
}

/** Its countdown goes with it. */
void GangActivite::clear() {
    detail->removeAllChildren();
    // Other methods test these pointers to learn what is on the panel: `ask` and `timerEnd` look
    // for the list, `showRanking` for the button, `showWuXing` for the facts. They must be null
    // once the nodes are gone.
    facts = rankingList = nullptr;
    rankingButton = nullptr;
}

void GangActivite::choose(int activityId) {
    // `exchange` hands back the old id, so pressing the icon already chosen only asks again and
    // leaves the panel standing meanwhile.
    if (std::exchange(chosen, activityId) != activityId) {
        clear();
        // `showWuXing` reads a running poll as a reason to go on polling, so one left over from
        // another activity has to end here.
        polling.stop();
    }
    board->choose(chosen);
    reload();
}

// --- what the server answers

Sent GangActivite::ask(bool quietly) {
    if (quietly && rankingList) return {}; // the player reads it, and the answer would close it
    // `show` is `auto` because each answer has a type, and so a handler, of its own.
    const auto send = [&](const GameAction::Question<>& request, auto show) {
        return Polling::send(quietly, request).then(this, show);
    };
    switch (chosen) {
    case GuildActivity::FiveElements:
        return send(GameAction::Action2822, &GangActivite::showWuXing);
    case GuildActivity::Trial:
        return send(GameAction::Action2825, &GangActivite::showWuji);
    case GuildActivity::Boss:
        return send(GameAction::Action2833, &GangActivite::showBoss);
    default:
        // The ids on the board come from the server, so one without a case here can be chosen.
        // Nothing is asked then, and the panel stays as `choose` cleared it.
        return {};
    }
}

/** The answer tells whether to go on asking. */
void GangActivite::timerEnd(CCTimerLabel*) {
    // An open ranking would make the quiet question below return without asking, so it is closed
    // first.
    if (rankingList) toggleRanking();
    polling.every(OverduePause);
    polling.ask(true);
}

void GangActivite::showList(const CGangActivityData& list) {
    std::vector<IconBoard::Icon> icons;
    for (const CGangActivityDetail& each : list.activities)
        icons.push_back({each.activityId, each.picture, each.name, TextColor::White});
    // Only the board is filled here; the panel gets its content from the separate answers to
    // `ask`.
    board->showIcons(icons);
}

/** What all activities show; one that is closed also the button that opens it. */
void GangActivite::showActivity(const ActivityState& activity, const Layout& layout, float pollTime) {
    clear();
    // `facts` must exist before `showTime`, which puts the headline into it.
    facts = put(detail.get(), Node::create(), {});
    put(facts.get(), emblemOf(activity.picture, PictureHeight), PicturePlace);
    showTime(activity, layout.name, pollTime);
    auto* description = CScrollTextLabel::CScrollTextLabelWithFrame(layout.description);
    description->setContent(activity.description);
    facts->addChild(description);
    // The button goes into `detail`, not `facts`, and one level higher. For the five elements it
    // lies in the middle of the figure that `showWuXing` adds to the facts.
    if (!activity.isOpen())
        put(detail.get(), textButton("B_P_HDKQ", on(this, &GangActivite::open)), layout.button, 1);
}

/** In place of the first line before. */
void GangActivite::showTime(const ActivityState& activity, Point place, float pollTime) {
    // Each answer sets the pace anew and so replaces the one `timerEnd` chose. An overdue activity
    // is asked about at `OverduePause`, whatever its usual poll time.
    polling.every(activity.isOverdue() ? OverduePause : pollTime);
    // The tag finds the old headline alone, so the description keeps its place while the time is
    // refreshed. Right after `showActivity` has made new facts there is none to remove.
    facts->removeChildByTag(HeadlineTag);
    put(facts.get(), shrinkToWidth(headline(activity), RightEdge - place.x), place, 0, HeadlineTag);
}

/** The name, whether it is open, and for how long. */
Node* GangActivite::headline(const ActivityState& activity) {
    Node* line = Node::create();
    const auto append = [line](Node* piece) {
        const float x = line->contentSize().width;
        put(line, piece, {x, 0});
        line->setContentSize({x + piece->contentSize().width + WordGap, piece->contentSize().height});
    };
    const auto appendWord = [&](const char* key, Color color) {
        append(CColorLabel::initColorLb(CCLocalizedString(key), color));
    };
    append(CColorLabel::initColorLb(activity.name, TextColor::White));
    // Closed comes first, since time left matters only for an open activity. Of the open ones,
    // only those with an end get a countdown.
    if (!activity.isOpen()) {
        appendWord("B_P_WKQ", ClosedColor);
    } else if (activity.secondsLeft == ActivityState::WithoutEnd) {
        appendWord("B_P_YJKQ", TextColor::Green);
    } else {
        appendWord("B_P_YKQ", TextColor::Green);
        auto* countdown = CCTimerLabel::initTimerLabel(CountdownId, float(activity.secondsLeft));
        // The end of the countdown reaches `timerEnd` through this.
        countdown->setDelegate(this);
        // When overdue, the countdown is shown but stands still; asking again is then up to the
        // pace set in `showTime`, not to `timerEnd`.
        if (!activity.isOverdue()) countdown->startTimer();
        append(countdown);
        appendWord("B_P_XXHJS", TextColor::White);
    }
    return line;
}

void GangActivite::showWuXing(const CFiveDropData& event) {
    using namespace Five;
    if (chosen != GuildActivity::FiveElements) return;
    // Somebody may open it again at any time.
    const float pollTime = event.activity.isOpen() || polling.isOn() ? PollTime : 0;
    // The time left differs from answer to answer, so it is evened out before comparing. With 120
    // seconds stored and 105 told now, but all else alike, the two count as equal and only the
    // headline is replaced.
    CFiveDropData before = std::exchange(fiveElements, event);
    before.activity.secondsLeft = event.activity.secondsLeft;
    // The player may be reading, or pressing the button.
    if (facts && event == before) return showTime(event.activity, Name, pollTime);
    // The button to open takes the same place as the one to join below. They never meet: one is
    // for a closed activity, the other for an open one.
    showActivity(event.activity, {Name, Description, Middle}, pollTime);
    put(facts.get(), getCCSpriteByID(FigurePicture, FigureSize), Middle + FigureRise);
    if (!event.activity.isOpen()) return;

    // All five boxes are drawn, however many elements there are. With three elements, the boxes at
    // 3 and 4 stay empty; a sixth element would not be shown.
    for (size_t i = 0; i < std::size(Places); ++i) {
        put(facts.get(), DecoratedBox::decoratedBoxWithFile(BoxPicture, BoxSize, BoxSize),
            Middle + Places[i]);
        if (i < event.elements.size())
            put(facts.get(), fitInto(getCCSpriteByID(event.elements[i].icon), IconSize), Middle + Places[i]);
    }
    // Asking again after joining brings the changed elements; an unchanged answer would leave the
    // panel alone.
    const auto join = [this] { askThenDo(GameAction::Action2823, on(this, &GangActivite::reload)); };
    put(detail.get(), textButton("B_P_JRWX", join), Middle);
}

void GangActivite::showWuji(const CEndlessData& trial) {
    using namespace Trial;
    if (chosen != GuildActivity::Trial) return;
    showActivity(trial.activity, {Name, Description, ButtonPlace});
    // The name and both records start at x 73, so one width of 171 serves the two facts.
    const float room = RightEdge - Name.x;
    putFact(facts.get(), "B_P_LSZJCJ", waves(trial.bestEver), TextColor::Gold, BestEver, room);
    putFact(facts.get(), "B_P_JRZJCJ", waves(trial.bestToday), TextColor::Green, BestToday, room);
    // While closed, `rankingButton` stays null, so a ranking that arrives late is dropped, and
    // `ButtonPlace` belongs to the button that opens the trial.
    if (!trial.activity.isOpen()) return;

    rankingButton =
        put(detail.get(), textButton("B_P_WJHJPH", on(this, &GangActivite::toggleRanking)), RankingButton);
    put(detail.get(), textButton("W_S_TZ", on(this, &GangActivite::challenge)), ButtonPlace);
    // Nothing on the panel is refreshed after this, hence the empty follow-up.
    put(detail.get(), textButton("T_TAKE", [this] { askThenDo(GameAction::Action2828, [] {}); }),
        RewardButton);
}

// The state comes by value because its time is changed before it is shown: 30 seconds left count
// down from 31. Zero stays zero, and INT32_MAX is left out because adding one would overflow.
void GangActivite::showBoss(ActivityState boss) {
    if (chosen != GuildActivity::Boss) return;
    // A second late, so that it is over on the server too when the countdown asks again.
    if (boss.secondsLeft > 0 && boss.secondsLeft < INT32_MAX) ++boss.secondsLeft;
    showActivity(boss, {Boss::Name, Trial::Description, ButtonPlace});
    if (boss.isOpen())
        put(detail.get(), textButton("A_CJIA", on(this, &GangActivite::goToBoss)), ButtonPlace);
}

// --- the trial's ranking

void GangActivite::toggleRanking() {
    // Opening only sends the question, and `showRanking` builds the list when the answer comes;
    // closing needs no server. While the list exists, so do the facts and the button, since
    // `clear` drops all three together.
    if (!rankingList) return void(GameAction::Action2826().then(this, &GangActivite::showRanking));
    std::exchange(rankingList, nullptr)->removeFromParent();
    facts->setVisible(true);
    rankingButton->setTitleForState(CCLocalizedString("B_P_WJHJPH"), CCButton::Normal);
}

void GangActivite::showRanking(const CEndlessRankData& reply) {
    // The button is gone if the panel was cleared in the meantime, and the list is there already
    // if two presses brought two answers.
    if (!rankingButton || rankingList) return;
    // Stored before the list is created, because `rowCount` and `rowNode` read from it.
    ranking = reply.ranking;
    facts->setVisible(false); // not removed: its countdown runs on
    rankingList =
        put(detail.get(), engine::ListView::create(Trial::Ranking.size(), this), Trial::Ranking.origin());
    rankingButton->setTitleForState(CCLocalizedString("B_P_HDXXI"), CCButton::Normal);
}

Node* GangActivite::rowNode(engine::ListView*, int index) {
    using namespace Trial;
    // The place shown is the position in the reply plus one, so index 0 becomes 1.
    const CEndlessRankDetail& entry = ranking[index];
    Node* row = portraitRow(RowSize, entry.portrait, index + 1);
    putFact(row, "M_C_WJMZHI", entry.name, ValueColor, Player, PlayerRoom);
    putFact(row, "M_H_FBDJI", std::to_string(entry.level), ValueColor, Level, PlayerRoom);
    putFact(row, "M_J_BANGP", entry.gangName, ValueColor, Guild, GuildRoom);
    putFact(row, "B_P_ZJCJ", waves(entry.bestWaves), ValueColor, Waves, GuildRoom);
    return row;
}

// --- what the player does

void GangActivite::askThenDo(Exchange::Request request, std::function<void()> then) {
    // The common way for opening, joining and taking the reward: `then` runs once the exchange has
    // succeeded, and an empty question from the server counts as a refusal.
    exchange(this, std::move(request), std::move(then),
             {.title = "A_TSHI", .emptyQuestion = Exchange::Refused});
}

void GangActivite::open() {
    // The id is copied when the button is pressed, so every phase of the exchange names the same
    // activity even if the player chooses another in between.
    askThenDo([id = chosen](int phase) { return GameAction::Action2824(id, phase); },
              on(this, &GangActivite::reload));
}

void GangActivite::challenge() {
    // Hands the battles on in the order of the reply, by their ids.
    const auto watch = [](const TrialChallenge& reply) {
        std::vector<std::string> ids;
        for (const TrialChallenge::Battle& battle : reply.battles) ids.push_back(battle.id);
        startBattle(ids);
    };
    // The server may fight without asking.
    const auto judge = [](const TrialChallenge& reply, Exchange::Verdict usual) {
        // Battles in the reply mean it is done, whatever the usual verdict. Without this, a reply
        // with fights but no question would fall under `emptyQuestion` and be refused.
        return reply.battles.empty() ? usual : Exchange::Done;
    };
    exchange(this, GameAction::Action2827, watch, {.emptyQuestion = Exchange::Refused, .judge = judge});
}

void GangActivite::goToBoss() {
    MainSceneController::instance()->replaceMainScene(SceneId::GuildBoss, false);
    closeWindow();
}
