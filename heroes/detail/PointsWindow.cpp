/*
 * Lets a hero's free points be laid out before anything is sent: the plus and minus buttons change
 * only a local plan, and the confirm button hands that plan to the caller's callback. `open`
 * builds the frame and puts the content in it, but the value labels stay empty until `show` brings
 * a hero. `show` copies the attributes and renews the plan; it and each button press end in
 * `showPlan`, which redraws the values from those two.
 */
#include "heroes/detail/PointsWindow.h"

#include "GameUIs/Page.h"
#include "SkeletonFramework/UIWrapper/fit.h"
#include "core/tables/HeroTables.h"
#include "heroes/detail/attributes.h"

constexpr Size WindowSize{300, 200}, StepButtonSize{40, 40};
constexpr Point PointsLeftPlace{14, 20}, AdvicePlace{14, 44}, ConfirmPlace{256, 20};
// The places of an attribute count from its value.
constexpr Point FirstValue{94, 142}, AttributeStep{144, -50};
constexpr Point NamePlace{-68, 0}, MinusPlace{-38, 0}, PlusPlace{38, 0}, ExplanationPlace{0, -21};
constexpr float ValueWidth = 48, ExplanationScale = 0.8f;
constexpr int MinusPicture = 60296, PlusPicture = 60297;
constexpr Color ExplanationColor{254, 254, 1};
constexpr int LastAdvisedLevel = 30, AdviceForHeroes = 2;

PointsWindow* PointsWindow::open(Spend spend, std::function<void()> closed) {
    CCModalLayer* window = frame(WindowSize, "手动加点", std::move(closed));
    auto* points = put(window, make<PointsWindow>(std::move(spend)), {}, 1);
    window->show();
    return points;
}

bool PointsWindow::init(Spend function) {
    // Must be set before the loop, because addAttribute reads it to decide whether the step
    // buttons are added.
    spend = std::move(function);
    for (int index = 0; index < PlannedPoints::Attributes; ++index) addAttribute(index);
    pointsLeft = put(this, CCLabelExt::create(""), PointsLeftPlace);
    pointsLeft->setAnchor(0, 0.5f);
    advice = put(this, CCLabelExt::create(""), AdvicePlace);
    advice->setAnchor(0, 0.5f);
    advice->setColor(TextColor::Green);
    const auto confirm = [this] {
        // With nothing planned, a press does nothing and the callback is not called.
        if (!plan.isEmpty()) spend(plan);
    };
    if (spend) put(this, textButton("M_C_QRFPEI", confirm), ConfirmPlace);
    return true;
}

void PointsWindow::addAttribute(int index) {
    // Two columns, filled row by row: index 3 is column 1 of row 1, so its value stands at {94 +
    // 144, 142 - 50} = {238, 92}.
    const Point place = FirstValue + Point{index % 2 * AttributeStep.x, index / 2 * AttributeStep.y};
    put(this, CCLabelExt::create(CCLocalizedString(HeroAttributes[index].name)), place + NamePlace);
    values[index] = put(this, CCLabelExt::create(""), place);
    auto* explanation = put(this, CCLabelExt::create(CCLocalizedString(HeroAttributes[index].explanation)),
                            place + ExplanationPlace);
    explanation->setScale(ExplanationScale);
    explanation->setColor(ExplanationColor);
    if (!spend) return;

    const auto addButton = [&](int picture, Point offset, void (PlannedPoints::*move)(int, bool)) {
        // A press comes long after this call has ended, so it copies `index` and `move`; only
        // addButton itself may take the locals by reference.
        const auto press = [this, index, move](CCButton* button) {
            (plan.*move)(index, button->repeating());
            showPlan();
        };
        auto* button = put(this, CCButton::buttonWithFiles(press, picture), place + offset);
        button->setContentSize(StepButtonSize);
        button->isClickContinue = true;
    };
    addButton(MinusPicture, MinusPlace, &PlannedPoints::takeBack);
    addButton(PlusPicture, PlusPlace, &PlannedPoints::add);
}

static std::string adviceFor(const CPetDetailData& hero) {
    // Level 30 still gets advice. From 31 on the text is empty, which also clears the advice of
    // the hero shown before.
    if (hero.level > LastAdvisedLevel) return "";
    for (const auto& [whom, planClass, text] : CAddPointCfgInfo::instance()->advice)
        if (whom == AdviceForHeroes && planClass == hero.planClass)
            return CCLocalizedString("R_M_TJJD") + text;
    return "";
}

void PointsWindow::show(const CPetDetailData& hero) {
    attributes = hero.attributes;
    plan.renew(hero.freePoints);
    advice->setText(adviceFor(hero));
    showPlan();
}

void PointsWindow::showPlan() {
    for (int index = 0; index < PlannedPoints::Attributes; ++index) {
        const int value = attributes.*HeroAttributes[index].value, added = plan.addedTo(index);
        // A strength of 25 with 3 points planned reads "25+3" in gold, and without any "25" in
        // green.
        values[index]->setText(added ? strFormat("%d+%d", value, added) : std::to_string(value));
        values[index]->setColor(added ? TextColor::Gold : TextColor::Green);
        // Follows setText, since it is the new text that has to fit.
        shrinkToWidth(values[index].get(), ValueWidth);
    }
    pointsLeft->setText(strFormat(CCLocalizedString("M_C_SYDSHU"), plan.left()));
}
