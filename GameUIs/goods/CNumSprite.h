#pragma once

#include "core/game.h"

/** A whole number drawn from pictures of digits, if need be behind a picture that says what it counts. It is
 *  placed by its centre and fades as a whole. */
class CNumSprite : public Node {
public:
    /** The sheet of white digits. Any other source is a picture with the ten digits side by side. */
    static std::string digitSheet();

    /** Both are files, and either may be empty. */
    static CNumSprite* spriteWithFile(const std::string& labelPicture, const std::string& digitSource) {
        return make<CNumSprite>(labelPicture, digitSource);
    }
    bool init(const std::string& labelPicture, const std::string& digitSource);

    /** There is no picture of a sign: below 0 it shows 0. */
    void setSpriteNum(int value);
    std::string shownText() const override { return text; }

private:
    Sprite* pictureOf(int digit) const;

    std::string source, text;
    Size labelSize;
    std::vector<Ref<Sprite>> digits;
};
