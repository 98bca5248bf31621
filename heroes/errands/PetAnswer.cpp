/*
 * Puts one quiz question in a window and sends the chosen option to the server. `init` opens the
 * window and asks with request 8020; the reply either fills `question` or closes the window with a
 * message. `choose` sends the option with 8021, and its reply calls `answered`, tells the result
 * and closes.
 */
#include "heroes/errands/PetAnswer.h"

#include "GameUIs/Page.h"
#include "GameUIs/guide/BeginnersGuide.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/net/SecondLook.h"
#include "core/requests/HeroRequests.h"
#include "heroes/errands/records.h"

constexpr Size WindowSize{440, 270}, QuestionBox{350, 0};
constexpr Point PageCorner{7.5f, 5}, QuestionPlace{212, 222};
constexpr float QuestionFontSize = 15;

constexpr const char* Options[] = {"A、%s", "B、%s", "C、%s", "D、%s"};
constexpr Point FirstRow{212, 170};
constexpr float RowHeight = 40, OptionWidth = 290;
constexpr int RulePicture = 60164;
constexpr Size RuleSize{380, 1};
constexpr Point OptionOffset{-175, 0}, ButtonOffset{150, 0}, RuleOffset{0, -20}; // from a row's middle

static void guideOnwards() {
    // There may be no guide at all. The node it moves on to was set by PetAdventure::openQuiz.
    BeginnersGuide* guide = BeginnersGuide::find();
    if (guide && guide->checkGuideIndex(DispatchGuide, QuizStep)) guide->setRectByNode(guide->getMainNode());
}

bool PetAnswer::init(int hero, std::function<void()> onAnswer) {
    if (!SpriteBoard::init()) return false; // at its full size: the window is made to fit
    petId = hero;
    answered = std::move(onAnswer);
    setContentSize(PageSize);
    setTouchEnabled(false);
    CCModalLayer* window = ::frame(WindowSize, "", guideOnwards);
    put(window, this, PageCorner);
    window->show();
    question = put(this, Node::create(), {});
    IntoDealNetCommand();
    ask();
    onSecondLook(this, [this] { ask(); });
    return true;
}

void PetAnswer::ask() {
    GameAction::Action8020().then(this, &PetAnswer::showQuestion).orElse(this, [this] { close(); });
}

void PetAnswer::close() {
    LeaveNetCommand();
    closeWindow();
    guideOnwards();
}

void PetAnswer::showQuestion(const QuizQuestion& quiz) {
    // Only a reply with status 1 carries a question; with any other, the record reads no more than
    // the message.
    if (quiz.status != 1) {
        notify(quiz.message);
        return close();
    }
    // onSecondLook can ask again while the window is open, so the earlier question and its buttons
    // have to go first.
    question->removeAllChildren();
    put(question, CCLabelExt::create(quiz.question, QuestionBox, Align::left, "Arial", QuestionFontSize),
        QuestionPlace)
        ->setColor(TextColor::Gold);
    for (int option = 0; option < std::ssize(Options); ++option) {
        // Option 2 stands at y 170 - 80 = 90, with its rule 20 below at 70.
        const Point row = FirstRow - Point{0, RowHeight * float(option)};
        auto* text = CCLabelExt::create(strFormat(Options[option], quiz.options[option]));
        put(question, shrinkToWidth(text, OptionWidth), row + OptionOffset)->setAnchor(0, 0.5f);
        text->setColor(TextColor::White);
        put(question, textButton("M_P_XZ", [this, id = quiz.questionId, option] { choose(id, option); }),
            row + ButtonOffset);
        put(question, getCCSpriteByID(RulePicture, RuleSize), row + RuleOffset);
    }
}

void PetAnswer::choose(int questionId, int option) {
    // The request counts options from 1, so "A", at index 0, is sent as 1.
    GameAction::Action8021(questionId, option + 1, petId).then(this, [this](const StatusMessage& result) {
        // Comes before close, which may let go of this object and of the callback with it.
        answered();
        notify(result.message);
        close();
    });
}
