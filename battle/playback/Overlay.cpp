/*
 * Puts numbers, speech bubbles and skill names over the figures, each as a node that removes
 * itself when its time is over. All of them go through onScreen(), which pushes a box back inside
 * the screen. Numbers also keep a list of the places where they will end, and freePlace() looks
 * there before a new one is sent off.
 */
#include "battle/playback/Overlay.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "battle/playback/CBattleRole.h"
#include "battle/playback/timing.h"
#include "core/text/strFormat.h"

namespace {

constexpr const char* NumberFont = "futura-48.fnt";
constexpr float NumberSize = 20, FirstScale = 0.2f, PlainScale = 1.2f, CriticalScale = 2;
constexpr float NumberStart = 30, NumberDepth = 10; // it stays on its card: right above stands another one
constexpr float NumberInk = 0.8f;                   // digits don't fill their line

constexpr int BubblePicture = 60373;
constexpr Size Bubble{120, 40}, BubbleText{108, 27};
constexpr Point BubbleTextPlace{0, 3.5f};
constexpr float BubbleRise = 20, LargestSpeech = 15, SmallestSpeech = 9;

constexpr Color NameColor{220, 100, 10};
constexpr float NameSize = 18, NameRise = 70;
constexpr int NamePlate = 60220;
constexpr Size NameMargin{26, 4};

enum Z { SpeechZ, NameZ, NumberZ };

/** A box around this middle, or as near to it as the screen allows. */
Rect onScreen(Point middle, Size size) {
    const Size screen = Director::instance().size();
    // With a room of 480, a box of 120 that would start at 410 starts at 360. One longer than the
    // room starts at 0, since the lower bound is applied last.
    const auto inside = [](float from, float length, float room) {
        return std::max(0.f, std::min(from, room - length));
    };
    return {{inside(middle.x - size.width / 2, size.width, screen.width),
             inside(middle.y - size.height / 2, size.height, screen.height)},
            size};
}

} // namespace

// --- numbers

/** A number that would cover another one stops below it; at the screen's lower edge it can't be helped. */
Rect Overlay::freePlace(Rect wanted) {
    // Numbers that have removed themselves leave an empty weak pointer; dropping them first frees
    // their places and keeps the list short.
    std::erase_if(numbers, [](const Standing& each) { return !each.number; });
    const auto isTaken = [&](const Rect& place) {
        return std::ranges::any_of(numbers, [&](const Standing& each) { return each.place.overlaps(place); });
    };
    for (Rect place = wanted; place.y >= 0; place.y -= 2)
        if (!isTaken(place)) return place;
    return wanted;
}

void Overlay::hpAnimation(const CBattleRole* figure, int change, bool critical) {
    auto* number = BitmapLabel::create(strFormat("%+d", change), NumberFont, NumberSize);
    number->setColor(change > 0 ? Green : critical ? Yellow : Red);
    number->setScale(FirstScale);

    const float scale = critical ? CriticalScale : PlainScale;
    // Measured at the scale it will end with, not at the small one it starts with, because the
    // place is needed for the full-grown number.
    const Size size = number->contentSize() * scale;
    const Point foot = figure->position();
    const Point top = onScreen(foot + Point{0, figure->contentSize().height - NumberDepth}, size).center();
    // Only the digits' part of the line is reserved, around the same middle: of a height of 30
    // that is 24, so stacked numbers may stand closer than their lines.
    const Rect place = freePlace(onScreen(top, {size.width, size.height * NumberInk}));
    // Noted before it moves, and with its end, so that a number given at the same moment already
    // avoids it.
    numbers.push_back({number, place});
    put(this, number, onScreen(foot + Point{0, NumberStart}, size).center(), NumberZ, NumberTag);

    using namespace BattleTime;
    // It grows and rises at once, then stays. The goal is clamped again with the full size, as the
    // reserved place is lower than the number.
    number->run(sequence({together({easeOut(scaleTo(critical ? CriticalGrowth : NumberRise, scale), 4),
                                    easeIn(moveTo(NumberRise, onScreen(place.center(), size).center()), 2)}),
                          delay(critical ? CriticalStay : NumberStay), removeSelf()}));
}

// --- words

void Overlay::showSpeech(const CBattleRole* figure, const std::string& speech) {
    const Point wanted = figure->position() + Point{0, figure->contentSize().height + BubbleRise};
    Node* bubble = put(this, Node::create(), onScreen(wanted, Bubble).center(), SpeechZ, SpeechTag);
    bubble->addChild(getCCSpriteByID(BubblePicture, Bubble));

    auto* text = Label::create(speech, {BubbleText.width, 0}, Align::center, "Arial", LargestSpeech);
    // Long speech first loses one point of size at a time, from 15 down to 9, until it is at most
    // 30 high.
    while (text->contentSize().height > BubbleText.height + 3 && text->fontSize() > SmallestSpeech)
        text->setFont("Arial", text->fontSize() - 1);
    // What is still too high at the smallest size is scaled: a text 40 high gets 30 / 40 = 0.75.
    // The lower bound of 1 avoids a division by zero for a text without height.
    text->setScale(std::min(1.f, (BubbleText.height + 3) / std::max(1.f, text->contentSize().height)));
    text->setColor(Black);
    put(bubble, text, BubbleTextPlace);
    bubble->run(sequence({delay(BattleTime::Speech), removeSelf()}));
}

void Overlay::showSkillName(const CBattleRole* figure, const std::string& name) {
    auto* text = Label::create(name, "Arial", NameSize);
    text->setColor(NameColor);
    text->setOutline(Black);
    const Size size{text->contentSize().width + NameMargin.width,
                    text->contentSize().height + NameMargin.height};
    // Plate and words hang on one node, so they move and vanish together.
    Node* sign = put(this, Node::create(), onScreen(figure->position(), size).center(), NameZ, SkillNameTag);
    sign->addChild(getCCSpriteByID(NamePlate, size));
    sign->addChild(text);
    // Start and end are clamped separately, so near the upper edge the sign rises by less than 70.
    const Point end = onScreen(figure->position() + Point{0, NameRise}, size).center();
    sign->run(sequence({easeOut(moveTo(BattleTime::SkillName, end)), removeSelf()}));
}
