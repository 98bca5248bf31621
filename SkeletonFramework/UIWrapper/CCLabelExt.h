#pragma once

#include "core/game.h"

/** The game's plain text. It can also show two texts in turn, each for 3 seconds. */
class CCLabelExt : public Label {
public:
    static CCLabelExt* create(const std::string& text, const std::string& font = "Arial", float size = 12) {
        return make<CCLabelExt>(text, font, size);
    }
    /** Wrapped to `dimensions`. */
    static CCLabelExt* create(const std::string& text, Size dimensions, Align align = Align::left,
                              const std::string& font = "Arial", float size = 12) {
        return make<CCLabelExt>(text, dimensions, align, font, size);
    }

    void setTwoName(const std::string& first, const std::string& second);
    void showTwoName(bool on);

private:
    void showNextName(float = 0);
    std::string names[2];
    bool firstShown = false;
};

/** A text in the letters of `fontFile` (".fnt") where the assets have it, else in the font of that name. With
 *  dimensions the latter wraps. */
Label* getLabel(const std::string& text, const std::string& fontFile, const std::string& fontName = "Arial",
                float fontSize = 12, Size dimensions = {}, Align align = Align::left);
