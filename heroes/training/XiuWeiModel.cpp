/*
 * Lists what the hero in the carousel can cultivate and lets the player feed it pills or break
 * through. askAbout fetches the entries, showEntries keeps those with a row in the table, and
 * showSelection ties the frame and the button to one entry of the current page. The button opens a
 * dialog that leads to eat, makePills or breakThrough, and a success asks the server again. Along
 * the way, guide reports moments to the tutorial until hasCompleted is set.
 */
#include "heroes/training/XiuWeiModel.h"

#include "GameUIs/Page.h"
#include "GameUIs/areas/GuideSteps.h"
#include "GameUIs/lists/Picker.h"
#include "GameUIs/messages/Exchange.h"
#include "GameUIs/messages/QuantityBox.h"
#include "GameUIs/windows/playEffect.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/requests/GuildRequests.h"
#include "core/requests/HeroRequests.h"
#include "core/tables/HeroTables.h"
#include "heroes/training/parts.h"

constexpr int MostHeroes = 500, MostPills = 100;
constexpr Point CardPlace{33, 47}, ReachedPlace{90, 242}, ActionPlace{90, 10}, DividerPlace{190, 130};
constexpr int DividerPicture = 60188, DisabledPicture = 60196, SelectionPicture = 60199, RingPicture = 52219;
constexpr Size DividerSize{2, 200}, SlotSize{63, 63};
// With a single column a page holds as many entries as it has rows; showSelection counts on that.
constexpr GridLayout Slots{
    .first = {240, 195}, .step = {0, SlotSize.height}, .columns = 1, .rows = 3, .pager = {180, 5, 120, 20}};

// Within a slot.
constexpr Point PicturePlace{0, 7}, NamePlace{0, -20}, FirstEffect{40, 10};
constexpr float EffectStep = 18, EffectWidth = 142;
constexpr Color EffectColor{0, 255, 153};
constexpr int TapTag = 1;

/** By the stage that an entry has: the way to the next one. */
constexpr struct {
    // There must be a row for each stage below AshramDetail::LastStage, because fill,
    // showSelection and openDialog use such a stage as the index.
    const char *button, *caption;
    Color color;
} Stages[] = {{"M_J_PTTPO", "M_J_NORMALXX", TextColor::White},
              {"M_J_WMTPO", "M_J_WMEIXX", {255, 255, 102}},
              {"M_J_JZTPO", "M_J_JZHIXX", {255, 140, 0}}};

// Within the dialog.
constexpr Point RingPlace{44, 115}, EatPlace{258, 132}, MakePlace{258, 100}, AdvicePlace{150, 62};
constexpr float AdviceWidth = 260;

constexpr PageEffect Burst{
    .name = "9000011", .secondsATick = 0.08f, .at = Point{240, 110}, .z = 50001, .holdsPage = false};

enum Moment {
    Listed,
    Selected,
    TooLate,
    CanEat,
    EatAsked,
    CanBreak,
    BreakAsked,
    BrokenThrough,
    Refused,
    Closed
};
constexpr int CultivationGuide = 23;
// Ties each moment to the step that follows it and to what that step points at. A run without
// trouble goes from step 2 to step 9; TooLate and Refused end the guide where it stands.
const GuideStep Steps[] = {
    {{CultivationGuide}, Listed, 2, Guide::Control},
    {{CultivationGuide}, Selected, 3, Guide::Control},
    {{CultivationGuide}, TooLate, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
    {{CultivationGuide}, CanEat, 4, Guide::Control},
    {{CultivationGuide}, EatAsked, 5, Guide::Control},
    {{CultivationGuide}, CanBreak, 6, Guide::Control},
    {{CultivationGuide}, BreakAsked, 7, Guide::Control},
    {{CultivationGuide}, BrokenThrough, 8, Guide::CloseButton},
    {{CultivationGuide}, Refused, Guide::SameStep, Guide::Nothing, Guide::Report | Guide::End},
    {{CultivationGuide}, Closed, 9, Guide::Handbook, Guide::Report | Guide::End},
};

// Null if the table has no such row. Those who use the result without a test rely on showEntries
// having dropped these entries.
static const CXiuWeiCfgDetail* rowOf(int level, int stage) {
    return cultivationRow(level, stage, CultivationRows::Offered);
}

bool XiuWeiModel::init() {
    ModelView::init();
    addCarousel(CardPlace);
    reached = put(this, CCLabelExt::create(""), ReachedPlace);
    reached->setColor(TextColor::Gold);
    put(this, getCCSpriteByID(DividerPicture, DividerSize), DividerPlace);
    slots = put(this, make<SlotGrid>(Slots), {});
    // Turning the page has to move the selection too, as the frame can mark just what is on the
    // page.
    slots->onTurn([this] { showSelection(); });
    selectionFrame = put(this, getCCSpriteByID(SelectionPicture, SlotSize), {}, 1);

    actionButton =
        put(this, textButton(Stages[0].button, on(this, [this] { openDialog(false); })), ActionPlace);
    actionButton->setImageForState(getCCSpriteByID(DisabledPicture), CCButton::Disabled);
    // showSelection changes the titles of the other two states, so this one stays while the button
    // is disabled.
    actionButton->setTitleForState(CCLocalizedString(Stages[0].button), CCButton::Disabled);
    // Needs the slots, the frame and the button from above. With no entries yet, it hides the
    // frame and disables the button.
    showSelection();
    return true;
}

void XiuWeiModel::startGameAction() {
    ModelView::startGameAction();
    askForHeroes(MostHeroes);
}

void XiuWeiModel::endGameAction() {
    ModelView::endGameAction();
    // Calls guideAt directly, because guide is silent once hasCompleted is set, and that is the
    // very case wanted here.
    if (hasCompleted) guideAt(this, Steps, Closed);
}

bool XiuWeiModel::guide(int moment, Node* control) {
    // False once something has been completed; guideAt isn't even asked then.
    return !hasCompleted && guideAt(this, Steps, moment, control);
}

// --- what the server answers

Sent XiuWeiModel::askAbout(int id) {
    // The request is returned so that a caller can add a step of its own. eat does so and needs
    // the entries to be replaced by then.
    return GameAction::Action2906(id).then(this, [this, id](const AshramData& reply) {
        describe(id, reply.card);
        showEntries(reply);
    });
}

void XiuWeiModel::showEntries(const AshramData& reply) {
    const CXiuWeiCfgDetail* own = rowOf(reply.level, reply.stage);
    reached->setText(own ? CCLocalizedString("M_X_XWW") + own->xiuWeiName : "");
    entries = reply.entries;
    // Must come before showAll: fill and addAdvice dereference the row of an entry without a test.
    std::erase_if(entries, [](const AshramDetail& entry) { return !rowOf(entry.level, entry.stage); });
    slots->showAll(entries, [this](const AshramDetail& entry, Node* slot) { fill(entry, slot); });
    showSelection();
    // The first slot is missing when no entry is left, and the guide then gets no control.
    guide(Listed, slots->cellAt(0) ? slots->cellAt(0)->childByTag(TapTag) : nullptr);
}

void XiuWeiModel::fill(const AshramDetail& entry, Node* slot) {
    const CXiuWeiCfgDetail& row = *rowOf(entry.level, entry.stage);
    put(slot, getCCSpriteByID(row.xiuWeiValue2), PicturePlace)->setScale(0.7f);
    put(slot, CCLabelExt::create(row.xiuWeiName, "Arial", 10), NamePlace);
    // Keeps the level and not a pointer to the entry, since the next reply replaces the list. The
    // tag lets showEntries find this area for the guide.
    put(slot, make<TapArea>(SlotSize, [this, level = entry.level] { tapped(level); }), {}, 0, TapTag);

    for (int stage = 0; stage < AshramDetail::LastStage; ++stage) {
        auto* line = CColorLabel::initColorLb(CCLocalizedString(Stages[stage].caption), Stages[stage].color);
        if (const auto* next = rowOf(entry.level, stage + 1))
            line->setColorLabel(next->xiuWeiText, EffectColor);
        put(slot, shrinkToWidth(line, EffectWidth), FirstEffect - Point{0, stage * EffectStep});
    }
}

// Points into entries and is valid until they are replaced; openDialog therefore makes a copy.
// Null if no entry has the selected level.
const AshramDetail* XiuWeiModel::selected() const {
    return findBy(entries, &AshramDetail::level, selectedLevel);
}

/** An entry that isn't on the page gives way to the first one that is. */
void XiuWeiModel::showSelection() {
    const int first = slots->getPage() * Slots.rows;
    // On page 1 the first entry is 3. A selected entry 4 gives place 1 and stays; entry 1 gives
    // -2, which becomes place 0 and selects entry 3.
    int place = selected() ? int(selected() - entries.data()) - first : -1;
    if (place < 0 || place >= Slots.rows) place = 0;
    // This test also covers the empty list, where the selected level is left as it was.
    if (first + place < std::ssize(entries)) selectedLevel = entries[first + place].level;
    selectionFrame->setPosition(Slots.placeOf(place));
    selectionFrame->setVisible(selected());

    // -1 stands for no selection. Neither that nor the last stage has a way up, so the button is
    // disabled and no title is looked up.
    const int stage = selected() ? selected()->stage : -1;
    const bool canRise = stage >= 0 && stage < AshramDetail::LastStage;
    if (canRise)
        for (const int state : {CCButton::Normal, CCButton::Selected})
            actionButton->setTitleForState(CCLocalizedString(Stages[stage].button), state);
    actionButton->setDisable(!canRise);
}

// --- what the player does

void XiuWeiModel::tapped(int level) {
    selectedLevel = level;
    showSelection();
    // The tapped entry is on the current page, so showSelection has kept it and selected() isn't
    // null. The guide goes on just with an entry at stage 0; for a later one it ends, and the tip
    // appears if the guide was running.
    if (selected()->stage == 0)
        guide(Selected, actionButton);
    else if (guide(TooLate))
        CCAlertLayer::showTips(CCLocalizedString("GUIDE_TIPS_23_4"));
}

static void addAdvice(Node* dialog, const AshramDetail& entry) {
    const CXiuWeiCfgDetail& row = *rowOf(entry.level, entry.stage);
    put(dialog, getCCSpriteByID(RingPicture), RingPlace, 1)->setScale(0.8f);
    put(dialog, getCCSpriteByID(row.xiuWeiValue2), RingPlace, 1)->setScale(0.75f);
    // Multiplied in 64 bits so that large progress can't overflow, then rounded down: 30 of 120
    // gives 25, 1 of 3 gives 33. A requirement of 0 is divided by 1 instead.
    const int percent = int(entry.progress * int64_t(100) / (entry.required ? entry.required : 1));
    const std::string advice =
        strFormat(CCLocalizedString("J_Y_TPTSHI"), row.xiuWeiName, stageName(entry.stage + 1), percent,
                  int(int64_t(entry.required) - entry.progress), entry.pillName);
    put(dialog, CCLabelExt::create(advice, {AdviceWidth, 0}, Align::center), AdvicePlace, 1);
}

void XiuWeiModel::openDialog(bool hasEaten) {
    if (!heroId() || !selected() || selected()->stage >= AshramDetail::LastStage) return;
    // The handlers below run later, when a new reply may have replaced the entries. They work with
    // this copy and with the id of the hero for whom the dialog was opened.
    const AshramDetail entry = *selected();
    const int id = heroId();
    const int64_t missing = int64_t(entry.required) - entry.progress;
    const bool isGuided = !hasCompleted && isGuiding({CultivationGuide});
    QuantityBox* box = askQuantity(this,
                                   {.title = Stages[entry.stage].button,
                                    .placeholder = "J_Y_SL",
                                    .start = isGuided ? int(std::clamp<int64_t>(missing, 1, MostPills)) : 1,
                                    .most = MostPills,
                                    .fieldWidth = 80},
                                   nullptr);
    box->setSureAndCancelTitle(CCLocalizedString("M_J_QDTPO"), CCLocalizedString("BUTTON_CANCEL"));
    // The box's own button breaks through and ignores the number; the number matters to the button
    // for eating added below.
    box->setHandler(on(this, [this, id, entry] { breakThrough(id, entry); }));
    addAdvice(box->getModalLayer(), entry);

    const auto addButton = [&](const char* key, Point place, auto press) {
        return put(box->getModalLayer(), textButton(key, on(this, press), TouchPriority::MessageButton),
                   place, 1);
    };
    Node* eatButton = addButton("M_J_XXCDAN", EatPlace, [this, box, id, entry] {
        // Read before the box is closed. Without a valid number nothing happens and the dialog
        // stays open.
        const std::optional<int> count = box->quantity();
        if (!count) return;
        box->close();
        eat(id, entry.level, *count);
    });
    addButton("J_Y_MAKE", MakePlace, [this, box, entry] {
        box->close();
        makePills(entry.pillId);
    });
    // After a meal the guide goes on to breaking through even if something is still missing, so
    // that it doesn't send the player back to eating.
    hasEaten || missing <= 0 ? guide(CanBreak, box->getSureBtn()) : guide(CanEat, eatButton);
}

void XiuWeiModel::eat(int id, int level, int count) {
    const auto request = [=](int phase) { return GameAction::Action2921(id, level, count, phase); };
    // Asks about the hero first and then opens the dialog again, so that it shows the progress
    // after the meal.
    const auto eaten = [this, id] { askAbout(id).then(this, [this] { openDialog(true); }); };
    exchange(this, request, eaten,
             {.onQuestion = [this](CCAlertLayer* box) { guide(EatAsked, box->getSureBtn()); },
              .onRefusal = [this] { guide(Refused); }});
}

void XiuWeiModel::makePills(int pillId) {
    // Copied into the handler of the quantity, since this method has long returned when the player
    // enters one. Making pills also counts as completing something and so silences the guide.
    const auto made = [this](const StatusMessage& result) {
        CCAlertLayer::showTips(result.message);
        hasCompleted = true;
        UIViewControll::updataAllData();
        reload();
    };
    askQuantity(
        this, {.title = "J_Y_MAKE", .placeholder = "J_Y_QSRSL", .most = MostPills},
        [this, pillId, made](int count) { GameAction::Action2903(pillId, 1, count).then(this, made); });
}

void XiuWeiModel::breakThrough(int id, const AshramDetail& entry) {
    // Copies the entry although it came by reference: the dialog's handler that owns it may be
    // gone when exchange sends the next phase.
    const auto request = [=](int phase) {
        return GameAction::Action2922(id, entry.level, entry.stage, phase);
    };
    const auto judge = [](const Breakthrough& reply, Exchange::Verdict usual) {
        // Replaces the usual verdict, because the reply tells by its phase how far things are.
        // Status 1 with phase 0 is a question, status 1 with another phase is done, and any other
        // status is a refusal whatever the phase.
        return reply.status != 1 ? Exchange::Refused : reply.phase ? Exchange::Done : Exchange::Question;
    };
    exchange(this, request, &XiuWeiModel::brokeThrough,
             {.title = "A_TSHI",
              .judge = judge,
              .onQuestion = [this](CCAlertLayer* box) { guide(BreakAsked, box->getSureBtn()); },
              .onRefusal = [this] { guide(Refused); }});
}

void XiuWeiModel::brokeThrough(const Breakthrough&) {
    // Has to come before hasCompleted is set, or guide would ignore it.
    guide(BrokenThrough);
    hasCompleted = true;
    reload();
    // Played on the scene and not on the page, so it doesn't depend on the nodes that reload
    // replaces.
    playEffect(Director::instance().runningScene(), Burst);
}
