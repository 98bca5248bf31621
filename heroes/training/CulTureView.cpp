/*
 * Lets the player roll new values for a hero and then save or cancel them. Each answer to
 * `askAbout` replaces `culture`, from which the rows, the type boxes and the buttons are drawn. A
 * roll only fills in `culture.pending`, while a decision reloads the hero from the server. The
 * save button's visibility doubles as the state that `pointOnwards` reads to place the guide, so
 * `showValues` must run before it.
 */
#include "heroes/training/CulTureView.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/HeroRequests.h"
#include "heroes/training/parts.h"

constexpr int MostHeroes = 800;
constexpr Point CardPlace{16, 67}, GroundPlace{287, 177}, OldHeading{235, 239}, NewHeading{365, 239};
constexpr Size GroundSize{280, 150};
constexpr int GroundPicture = 60371, RulePicture = 60165, TickedPicture = 60471, UntickedPicture = 60472;
constexpr Point RollPlace{310, 15}, CancelPlace{360, 15}, SavePlace{240, 15};

// Of the first row.
constexpr Point NamePlace{178, 215}, BarPlace{255, 215}, NewPlace{322, 208};
constexpr Point RulePlaces[] = {{210, 203}, {365, 203}};
constexpr float RowStep = 30, BarWidth = 99, LeastShare = 0.1f, NewWidth = 100;
// Each member pointer reads the same field from the present values and from the pending changes,
// so a row can't mix two attributes.
constexpr struct {
    const char* key;
    int32_t CultureValues::* value;
} Rows[] = {{"M_A_LL", &CultureValues::strength},
            {"M_A_TL", &CultureValues::physique},
            {"M_A_ZL", &CultureValues::intelligence},
            {"M_A_MJ", &CultureValues::agility}};

// Titles go by a type's place in the list, colours by its id.
constexpr const char* TypeTitles[] = {"S_X_PTPY", "S_X_JQPY", "S_X_BJPY", "S_X_HJPY", "S_X_ZZPY"};
constexpr Point FirstType{125, 70}, TypeStep{150, -20};
// Indexed by column: 76 for the left boxes, 60 for the right ones.
constexpr float CostWidths[] = {76, 60}; // up to the next box, and to the page's edge
constexpr Color PremiumCost{255, 215, 0};
constexpr struct TypeLook {
    int typeId;
    Color title, cost;
} TypeLooks[] = {{1, White, White},
                 {2, TextColor::Green, PremiumCost},
                 {3, TextColor::Green, PremiumCost},
                 {4, TextColor::Green, PremiumCost},
                 {5, Orange, PremiumCost}};

enum Moment { CanRoll, Rolling, CanSave, Saved, NotSaved, Closed };
constexpr int CultureGuide = 6;
// Has one row for each `Moment`.
const GuideStep Steps[] = {
    {{CultureGuide}, CanRoll, 2, Guide::Control},
    {{CultureGuide}, Rolling, 2, Guide::Nothing},
    {{CultureGuide}, CanSave, 3, Guide::Control},
    {{CultureGuide}, Saved, 4, Guide::CloseButton, Guide::Report},
    {{CultureGuide}, NotSaved, Guide::SameStep, Guide::Nothing, Guide::Unmark},
    {{CultureGuide}, Closed, 5, Guide::Handbook, Guide::End},
};

bool CulTureView::init() {
    ModelView::init();
    // Comes first because `showValues`, at the end of `init`, calls `heroId`, which reads the
    // carousel.
    addCarousel(CardPlace);
    put(this, NineSlice::create(FIT_STR(std::to_string(GroundPicture), "png"), GroundSize), GroundPlace, -1)
        ->setOpacity(70);
    put(this, CCLabelExt::create(CCLocalizedString("S_X_YSX")), OldHeading);
    put(this, CCLabelExt::create(CCLocalizedString("S_X_XSX")), NewHeading)->setColor(TextColor::Gold);
    values = put(this, Node::create(), {});
    types = put(this, Node::create(), {});

    rollButton = put(this, textButton("S_X_PY", on(this, [this] { roll(false); })), RollPlace);
    cancelButton = put(this, textButton("A_QUXIAO", on(this, [this] { decide(Cancel); })), CancelPlace);
    saveButton = put(this, textButton("S_X_BCUN", on(this, [this] { decide(Save); })), SavePlace);
    showValues(false);
    return true;
}

void CulTureView::startGameAction() {
    ModelView::startGameAction();
    askForHeroes(MostHeroes);
}

void CulTureView::endGameAction() {
    ModelView::endGameAction();
    // Reported only if a save has gone through with the guide during this visit.
    if (hasLearnt) guideAt(this, Steps, Closed);
}

// --- what the server answers

Sent CulTureView::askAbout(int id) {
    return GameAction::Action5400(id).then(this, [this, id](const CCultureData& reply) {
        // Must precede `showValues`: until the hero is described, `heroId` may still be 0 and the
        // rows would lack their numbers.
        describe(id, reply.card);
        culture = reply;
        // Pending changes equal to the default mean that no roll is waiting, so the roll button
        // shows. Otherwise an earlier roll can still be saved or cancelled.
        showValues(culture.pending != CultureValues{});
        showTypes();
        pointOnwards();
    });
}

// A first roll that succeeds with a message turns the message into a question, and agreeing rolls
// again with `isRepeat` set. The message of a repeat is merely notified, so one press of the
// button leads to one question at most. A first roll that fails notifies and leaves the guide
// where it is.
void CulTureView::rolled(const CCultureResult& result, bool isRepeat) {
    const bool isDone = result.status == 1;
    if (isDone) {
        culture.pending = result.changes;
        showValues(true);
        UIViewControll::updataAllData();
    }
    if (isDone && !isRepeat && !result.message.empty()) {
        // The guide waits for the answer: its mark would lock the player out of the question.
        ask(result.message, {})
            ->setHandler(on(this, [this] { roll(true); }), on(this, &CulTureView::pointOnwards));
        return;
    }
    if (!result.message.empty()) notify(result.message);
    if (isDone || isRepeat) pointOnwards(); // there is a result to save, whether or not it is the latest
}

// Shows either the roll button or the save and cancel pair, then rebuilds the rows. With value
// 120, maximum 400 and change 15, the bar reads "120/400" and the right side " 120 +15". If
// nothing is pending, the right side has only the attribute's name.
void CulTureView::showValues(bool isPending) {
    rollButton->setVisible(!isPending);
    saveButton->setVisible(isPending);
    cancelButton->setVisible(isPending);

    values->removeAllChildren();
    Point drop;
    for (const auto& [key, member] : Rows) {
        Node* row = put(values, Node::create(), drop);
        // Places within a row are those of the first one, and each further row node is shifted
        // down by 30.
        drop.y -= RowStep;
        for (const Point place : RulePlaces) put(row, getCCSpriteByID(RulePicture), place);
        put(row, CCLabelExt::create(CCLocalizedString(key)), NamePlace);

        const int value = culture.values.*member, change = culture.pending.*member;
        const float share = shareOf(value, culture.maximum);
        // A small share is drawn as a tenth so that it can be seen: 10 of 1000 gives 0.1 instead
        // of 0.01. A share of zero stays empty.
        put(row, filledBar(BarWidth, share > 0 ? std::max(share, LeastShare) : 0), BarPlace);
        if (heroId()) put(row, CCLabelExt::create(strFormat("%d/%d", value, culture.maximum)), BarPlace);

        auto* after = put(row, CColorLabel::initColorLb(CCLocalizedString(key), TextColor::Gold), NewPlace);
        if (!isPending) continue;
        after->setColorLabel(strFormat(" %d ", value), TextColor::White);
        // The sign is always printed, so a loss shows as "-5". An unchanged value gets no second
        // number.
        if (change) after->setColorLabel(strFormat("%+d", change), TextColor::Green);
        shrinkToWidth(after, NewWidth);
    }
}

void CulTureView::showTypes() {
    types->removeAllChildren();
    // Types beyond the five titles are not shown.
    for (int i = 0; i < std::min(std::ssize(culture.types), std::ssize(TypeTitles)); ++i) {
        auto* type = CSwitchButton::initSwitchButton(CCLocalizedString(TypeTitles[i]));
        // Two columns, filled row by row: the fourth type (i = 3) lies at {275, 50}. Its tag is
        // its place from 1, which `stateSwitch` stores and `roll` sends.
        put(types, type, FirstType + Point{i % 2 * TypeStep.x, i / 2 * TypeStep.y}, 0, i + 1);
        type->setImageSwitchImage(TickedPicture, UntickedPicture);
        type->setIsSelect(cultureType == i + 1);
        type->setDelegate(static_cast<CSwitchButtonDelegate*>(this));
        // A type whose id isn't in the list keeps the default colour and shows no cost.
        if (const TypeLook* look = findBy(TypeLooks, &TypeLook::typeId, culture.types[i].typeId)) {
            type->setLabelColor(look->title);
            type->addLabelAndColor(culture.types[i].costText, look->cost, CostWidths[i % 2]);
        }
    }
}

void CulTureView::pointOnwards() {
    const bool canSave = saveButton->isVisible();
    if (!hasLearnt) guideAt(this, Steps, canSave ? CanSave : CanRoll, canSave ? saveButton : rollButton);
}

// --- what the player does

void CulTureView::stateSwitch(Object* sender) {
    cultureType = static_cast<CSwitchButton*>(sender)->tag();
    // Makes the boxes exclude one another. The cast relies on `types` holding nothing but switch
    // buttons.
    for (Node* type : types->children()) static_cast<CSwitchButton*>(type)->setIsSelect(type == sender);
}

void CulTureView::roll(bool isRepeat) {
    constexpr int AtOnce = 1;
    // Also stops a roll while the carousel shows one hero and the values are still another's.
    if (!heroId()) return;
    if (!hasLearnt) guideAt(this, Steps, Rolling);
    GameAction::Action5401(heroId(), cultureType, AtOnce)
        .then(this, [this, isRepeat](const CCultureResult& result) { rolled(result, isRepeat); });
}

void CulTureView::decide(Decision decision) {
    if (!heroId()) return;
    // The decision is sent as its enum number, Save as 0 and Cancel as 1, so the order of
    // `Decision` is part of the request.
    GameAction::Action5402(heroId(), decision).then(this, [this, decision](const StatusMessage& result) {
        if (result.status == 0) notify(result.message);
        const bool isDone = result.status == 1;
        if (isDone && decision == Cancel) UIViewControll::updataAllData();
        if (decision == Save && !hasLearnt)
            hasLearnt = guideAt(this, Steps, isDone ? Saved : NotSaved) && isDone;
        // Runs whatever the status, so that values, pending changes and buttons again match what
        // the server holds.
        reload();
    });
}
