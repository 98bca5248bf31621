/*
 * Builds an alert box with a number field and a slider, and checks the number when the player
 * presses sure. `takesSure` calls `quantity`, which tests the range and shows the tip; the handler
 * then reads `number` without a further test. A change of the text comes through
 * `notifyTextChanged`, which moves the knob before it tells the listener.
 */
#include "GameUIs/messages/QuantityBox.h"

#include "GameUIs/messages/moveKnob.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"

#include <charconv>

constexpr float FieldHeight = 25;
constexpr int MostDigits = 16;

QuantityBox* askQuantity(Trackable* owner, const QuantityQuestion& question,
                         std::function<void(int)> onQuantity) {
    // An empty function stays empty, because `init` tells by it whether a number is needed.
    if (onQuantity) onQuantity = on(owner, std::move(onQuantity));
    auto* box = make<QuantityBox>(question, std::move(onQuantity));
    box->closeWith(owner);
    return box;
}

bool QuantityBox::init(const QuantityQuestion& asked, std::function<void(int)> onQuantity) {
    CCAlertLayer::init(asked.size);
    question = asked;
    setAlertLayer(CCLocalizedString(question.title), CCLocalizedString(question.text));
    // The slider begins at 1, whatever the field begins with.
    setTextField(CCLocalizedString(question.placeholder), true, question.most, question.start ? 1 : 0,
                 {question.fieldWidth, FieldHeight}, question.fieldDrop);
    if (question.start) setText(std::to_string(question.start));
    if (question.start > 1) moveKnob(*this);
    // Sixteen digits are more than an `int` holds; `number` finds such an entry out of range and
    // returns nothing.
    field()->setTextNumLimited(MostDigits);
    field()->setMaxNum(0); // too much is refused, not turned into another number
    initSureBtnAndCanBtn();
    needsQuantity = bool(onQuantity);
    // The number can be taken unchecked, as `takesSure` has found one by then.
    if (onQuantity) setHandler([this, onQuantity] { onQuantity(*number()); });
    return true;
}

std::optional<int> QuantityBox::number() const {
    const std::string text = getText();
    if (text.empty() && question.start == 0) return 0;
    int32_t value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text must be a number: "12a" stops at the letter and gives nothing.
    if (error != std::errc() || end != text.data() + text.size()) return {};
    return value;
}

std::optional<int> QuantityBox::quantity() const {
    const int least = question.allowsZero ? 0 : 1;
    const std::optional<int> value = number();
    // With `most` = 100 and both permissions off, 1 and 100 pass, while 0 and 101 get the tip.
    if (value && *value >= least && (question.allowsMore || *value <= question.most)) return value;
    showTips(question.allowsMore ? CCLocalizedString("QUANTITY_INVALID")
                                 : strFormat(CCLocalizedString("QUANTITY_RANGE"), least, question.most));
    return {};
}

void QuantityBox::onChange(std::function<void(int)> function) {
    changed = std::move(function);
    notifyTextChanged(field());
}

void QuantityBox::notifyTextChanged(CCTextFieldExt*) {
    moveKnob(*this);
    if (changed) changed(number().value_or(0));
}
