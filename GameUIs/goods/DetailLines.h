#pragma once

#include "SkeletonFramework/UIWrapper/ColorLineInfo.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"

/** A line of a detail popup. One without pieces is a separator. */
struct DetailLine {
    std::vector<_ColorLineInfo> pieces;
    int icon = 0; // a small picture before them
    std::vector<_ColorLineInfo> secondColumn;
    float secondX = 0;
};

/** What a detail popup says, from top to bottom: lines, a row of pictures, a description.
 *
 *      DetailLines lines;
 *      lines.addLabel(std::to_string(rating), CCLocalizedString("S_ZPF"), TextColor::Green);
 *      lines.addSpline();
 *      lines.addDescribeLb(text, TextColor::Gold);
 *      showLinesPopup(name, picture, lines, {.beside = portrait, .list = true});
 *
 *  Texts come localised, and an empty one adds nothing. Nor does a text whose `mode` is above 1. */
struct DetailLines {
    std::vector<DetailLine> lines;
    std::vector<std::string> images; // files, or numbers of pictures
    _ColorLineInfo description;
    bool descriptionIsRich = false;
    std::optional<Color> nameColor; // where what is shown has a colour of its own

    void addLabel(const std::string& text, Color color = TextColor::White, float fontSize = 12, int mode = 0);
    /** A white title, and behind it the value. */
    void addLabel(const std::string& value, const std::string& title, Color color, int mode = 0);
    /** A title and a number, unless that is 0. Numbers below 1 are rates, and negative ones red. In mode 0
     * the number is green, in mode 1 it has a plus, in others it stands apart. */
    void addLabel(double number, const std::string& title, Color color, int mode = 0, float fontSize = 12,
                  bool hide = false);
    /** The same for a number that is a rate at any size: 1 is "100.0%". */
    void addRate(double rate, const std::string& title, Color color);

    /** The base in white, and in `color` what the number has more. */
    void addLabelWithdesc(double number, double base, const std::string& title, Color color,
                          bool hide = false);
    void addRateWithdesc(double rate, double base, const std::string& title, Color color);

    /** Two columns, the second at `x`. They make a list wide. */
    void addLabelAndLabel(const std::string& left, const std::string& right, Color color, float x,
                          int mode = 0);
    void addLabelAndLabel(const std::string& title1, const std::string& value1, const std::string& title2,
                          const std::string& value2, Color color, float x, int mode = 0);
    /** The text is white. */
    void addLabelWithIcon(int pictureId, const std::string& text, Color = TextColor::White, int mode = 0);
    void addSpline() { lines.emplace_back(); }

    void addImage(const std::string& name) { images.push_back(name); }
    /** A second description only replaces the text. */
    void addDescribeLb(const std::string& text, Color color, int mode = 0);
    void addDescribeHtmlLb(const std::string& markup, Color color, int mode = 0);

    void append(const DetailLines& more);
};
