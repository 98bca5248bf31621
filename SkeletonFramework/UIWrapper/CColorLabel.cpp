/*
 * Lays out text pieces side by side, each a child label with its own colour and font. A running
 * position, `next`, says where the coming piece lands: appending moves it right, while a reset or
 * a removal sets it back. Pieces are addressed by their place in `pieces`, and an index out of
 * range is ignored.
 */
#include "SkeletonFramework/UIWrapper/CColorLabel.h"

#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "core/text/CCLocalizedString.h"

constexpr Color RimColor{1, 1, 1};
constexpr float EmptyHeight = 15;

CCLabelExt* CColorLabel::at(int index) const {
    return index >= 0 && index < std::ssize(pieces) ? pieces[index].get() : nullptr;
}

void CColorLabel::setColorLabel(const std::string& text, Color color, const std::string& fontName,
                                float fontSize) {
    auto* piece = CCLabelExt::create(text, fontName, fontSize);
    piece->setColor(color);
    piece->setAnchor(0, 0);
    piece->setPosition(next);
    if (hasRim) piece->setOutline(RimColor);
    addChild(piece, 2);
    pieces.push_back(piece);
    const Size size = piece->contentSize();
    next.x += size.width;
    // The height is that of the newest piece alone, or 15 when that has none. The width adds whole
    // points: pieces of 10.6 and 20.7 give 30, though `next.x` then stands at 31.3.
    setContentSize({float(getFrameWidth()), size.height > 0 ? size.height : EmptyHeight});
}

void CColorLabel::reSetColorLabel(const std::string& text, Color color, const std::string& fontName,
                                  float fontSize) {
    for (const auto& piece : pieces) piece->removeFromParent();
    pieces.clear();
    next = {0, contentSize().height / 2};
    setColorLabel(text, color, fontName, fontSize);
}

void CColorLabel::removeColorLabelAtIndex(int index) {
    CCLabelExt* piece = at(index);
    if (!piece) return;
    // Read while `pieces` still holds the label. After index 1 of three is removed, the next piece
    // is drawn in the gap but gets index 2, so the order on screen and the indices can differ.
    next = index == 0 ? Point{0, contentSize().height / 2} : piece->position();
    piece->removeFromParent();
    pieces.erase(pieces.begin() + index);
}

int CColorLabel::getFrameWidth() const {
    int width = 0;
    for (const auto& piece : pieces) width += int(piece->contentSize().width);
    return width;
}

void CColorLabel::setColorAtIndex(int index, Color color) {
    if (auto* piece = at(index)) piece->setColor(color);
}

void CColorLabel::setShowBlackBack(bool on) {
    // Kept for pieces that are appended later.
    hasRim = on;
    for (const auto& piece : pieces) piece->setOutline(RimColor, on ? 1 : 0);
}

void CColorLabel::setColorLabelSetTwoNameAtIndex(int index, const std::string& first,
                                                 const std::string& second) {
    if (auto* piece = at(index)) piece->setTwoName(first, second);
}

void CColorLabel::showColorLabelShowTwoNameAtIndex(int index, bool on) {
    if (auto* piece = at(index)) piece->showTwoName(on);
}

CColorLabel* captioned(const std::string& key, const std::string& value, Color color) {
    auto* label = CColorLabel::initColorLb(CCLocalizedString(key), TextColor::White);
    label->setColorLabel(value, color);
    return label;
}
