/*
 * Makes the labels for a hero's scores with their colours and anchors already set, so that callers
 * only have to place them.
 */
#include "heroes/role/scoreTexts.h"

constexpr Color ValueColor{10, 250, 10}, DescriptionColor{114, 200, 200};

Node* scoreName(const std::string& name) {
    Label* label = CCLabelExt::create(name, "Arial", 13);
    label->setColor(ScoreNameColor);
    label->setAnchor(0, 0.5f);
    return label;
}

Node* scoreLine(const std::string& caption, const std::string& value) {
    Node* line = captioned(caption, value, ValueColor);
    line->setAnchor(0, 0.5f);
    return line;
}

// With the anchor at the upper left, a longer text grows downwards and its first line stays in
// place.
Node* scoreDescription(const std::string& text, float width) {
    Label* label = CCLabelExt::create(text, Size{width, 0});
    label->setColor(DescriptionColor);
    label->setAnchor(0, 1);
    return label;
}
