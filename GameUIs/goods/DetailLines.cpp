/*
 * Collects what a detail popup is to say, as lines of coloured pieces and one description; nothing
 * is drawn here. The adders drop empty texts and zero numbers themselves, so a caller can pass
 * every value of a row without testing it. Numbers become text in `numberLine`, or in
 * `comparedLine` when there is a base to set them against. `append` joins two collections by the
 * same rules for the description.
 */
#include "GameUIs/goods/DetailLines.h"

#include "core/text/strFormat.h"

namespace {

constexpr Color NumberColor{61, 254, 22}, LossColor{240, 48, 48};

_ColorLineInfo piece(const std::string& text, Color color, float fontSize = 12) {
    return {text, nullptr, color, fontSize};
}

// Texts appear in modes 0 and 1 only. The adders of numbers don't ask this; there the mode chooses
// the look.
bool shows(int mode) { return mode == 0 || mode == 1; }
// Numbers between -1 and 1 are taken for rates: 0.25 reads 25.0%, while 1 reads 1.
bool isFraction(double number) { return std::abs(number) < 1; }

std::string said(double number, bool isRate) {
    if (isRate) return strFormat("%0.1f%%", number * 100);
    return number < 0 ? strFormat("%d", number) : strFormat("%1.0f", number);
}

// Mode 0 has the number in green with nothing before it, mode 1 puts a plus before it, and other
// modes two spaces, both in the title's colour. A negative number is red in every mode and gets no
// lead, so 15 in mode 1 reads " +15".
DetailLine numberLine(double number, bool isRate, const std::string& title, Color color, int mode,
                      float fontSize) {
    const char* lead = number < 0 || mode == 0 ? "" : mode == 1 ? " +" : "  ";
    const Color numberColor = number < 0 ? LossColor : mode == 0 ? NumberColor : color;
    return {{piece(title, color, fontSize), piece(lead + said(number, isRate), numberColor, fontSize)}};
}

// Shows the base and then the difference: 120 against 100 reads "100 +20". Equal numbers show the
// base alone. A loss needs no sign added, as the difference is negative itself. `isRate` holds for
// both numbers, so they share one format.
DetailLine comparedLine(double number, double base, bool isRate, const std::string& title, Color color) {
    DetailLine line{{piece(title, TextColor::White), piece(said(base, isRate), TextColor::White)}};
    if (number > base) line.pieces.push_back(piece(" +" + said(number - base, isRate), color));
    if (number < base) line.pieces.push_back(piece(" " + said(number - base, isRate), LossColor));
    return line;
}

} // namespace

void DetailLines::addLabel(const std::string& text, Color color, float fontSize, int mode) {
    if (!text.empty() && shows(mode)) lines.push_back({{piece(text, color, fontSize)}});
}

void DetailLines::addLabel(const std::string& value, const std::string& title, Color color, int mode) {
    if (!value.empty() && shows(mode))
        lines.push_back({{piece(title, TextColor::White), piece(value, color)}});
}

void DetailLines::addLabel(double number, const std::string& title, Color color, int mode, float fontSize,
                           bool hide) {
    if (number != 0 && !hide)
        lines.push_back(numberLine(number, isFraction(number), title, color, mode, fontSize));
}

// Always a percentage, even from 1 upwards, where `addLabel` would show a whole number: 1.5 reads
// 150.0%.
void DetailLines::addRate(double rate, const std::string& title, Color color) {
    if (rate != 0) lines.push_back(numberLine(rate, true, title, color, 0, 12));
}

void DetailLines::addLabelWithdesc(double number, double base, const std::string& title, Color color,
                                   bool hide) {
    if (number != 0 && !hide) lines.push_back(comparedLine(number, base, isFraction(number), title, color));
}

void DetailLines::addRateWithdesc(double rate, double base, const std::string& title, Color color) {
    if (rate != 0) lines.push_back(comparedLine(rate, base, true, title, color));
}

void DetailLines::addLabelAndLabel(const std::string& left, const std::string& right, Color color, float x,
                                   int mode) {
    if (shows(mode))
        lines.push_back(
            {.pieces = {piece(left, color)}, .secondColumn = {piece(right, color)}, .secondX = x});
}

void DetailLines::addLabelAndLabel(const std::string& title1, const std::string& value1,
                                   const std::string& title2, const std::string& value2, Color color, float x,
                                   int mode) {
    if (!shows(mode)) return;
    lines.push_back({.pieces = {piece(title1, TextColor::White), piece(value1, color)},
                     .secondColumn = {piece(title2, TextColor::White), piece(value2, color)},
                     .secondX = x});
}

// The colour is ignored and the text is white. An empty text still makes a line, which then
// carries the icon.
void DetailLines::addLabelWithIcon(int pictureId, const std::string& text, Color, int mode) {
    if (shows(mode)) lines.push_back({.pieces = {piece(text, TextColor::White)}, .icon = pictureId});
}

void DetailLines::addDescribeLb(const std::string& text, Color color, int mode) {
    if (text.empty() || !shows(mode)) return;
    // The first plain text sets the colour and later ones only replace the words. One that takes
    // over from markup brings its own colour.
    if (description.text.empty() || descriptionIsRich) description.color = color;
    description.text = text;
    descriptionIsRich = false;
}

void DetailLines::addDescribeHtmlLb(const std::string& markup, Color color, int mode) {
    if (markup.empty() || !shows(mode)) return;
    // Markup claims the description only while it is empty. The flag must be set before the next
    // test, or this first markup would not be stored.
    if (description.text.empty()) description.color = color, descriptionIsRich = true;
    if (descriptionIsRich) description.text = markup; // a plain one goes first
}

// `more` must be another object, since a vector can't insert a range of itself. Its description
// goes through the adders: a plain one replaces what is here, markup doesn't displace a plain one,
// and an empty one changes nothing. Its name colour counts only if set.
void DetailLines::append(const DetailLines& more) {
    lines.insert(lines.end(), more.lines.begin(), more.lines.end());
    images.insert(images.end(), more.images.begin(), more.images.end());
    if (more.descriptionIsRich)
        addDescribeHtmlLb(more.description.text, more.description.color);
    else
        addDescribeLb(more.description.text, more.description.color);
    if (more.nameColor) nameColor = more.nameColor;
}
