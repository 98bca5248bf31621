/*
 * Draws a number as a row of digit pictures to the right of an optional label. `init` fixes the
 * source of the digits and the label's size; each `setSpriteNum` then removes the old digits and
 * builds the row anew from there.
 */
#include "GameUIs/goods/CNumSprite.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"

constexpr int SheetZero = 9000016; // also names the sheet
constexpr int LabelTag = 100;

std::string CNumSprite::digitSheet() { return FIT_STR(std::to_string(SheetZero), "plist"); }

bool CNumSprite::init(const std::string& labelPicture, const std::string& digitSource) {
    source = digitSource;
    setAnchor(0.5f, 0.5f);
    setCascadesOpacity(true);
    if (labelPicture.empty()) return true;
    Sprite* label = getCCSprite(labelPicture);
    // Kept apart from the content size, which grows with the digits, so that every new row starts
    // at the label's edge.
    labelSize = label->contentSize();
    put(this, label, Rect({}, labelSize).center(), 1, LabelTag);
    setContentSize(labelSize);
    return true;
}

Sprite* CNumSprite::pictureOf(int digit) const {
    if (source == digitSheet()) return getCCSprite(FIT_STR(std::to_string(SheetZero + digit), "png"), source);
    const Sprite* strip = source.empty() ? nullptr : Sprite::create(source);
    if (!strip) return nullptr;
    // A strip 200 wide has cells of 20, and digit 3 starts at 60.
    const Size cell{strip->contentSize().width / 10, strip->contentSize().height};
    return Sprite::create(source, Rect({digit * cell.width, 0}, cell));
}

void CNumSprite::setSpriteNum(int value) {
    for (const auto& digit : std::exchange(digits, {})) digit->removeFromParent();
    text = std::to_string(std::max(value, 0));
    Size row = labelSize;
    for (const char character : text) {
        Sprite* digit = pictureOf(character - '0');
        if (!digit) break;
        const Size size = digit->contentSize();
        // Without a label the first digit sets the height. With a label 30 wide and digits 10
        // wide, 42 has its digits centred at 35 and 45 and a total width of 50.
        if (row.height == 0) row.height = size.height;
        digits.push_back(put(this, digit, {row.width + size.width / 2, row.height / 2}, 1));
        row.width += size.width;
    }
    setContentSize(row);
}
