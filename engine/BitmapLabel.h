#pragma once

#include "engine/Label.h"

namespace engine {

struct BitmapFont;

/** A line of characters cut from the picture of a ".fnt" file; characters that the file doesn't have are left
 * out. Without the file the label is a plain one in the system font. */
class BitmapLabel : public Label {
public:
    /** `size` is the system font's, should it stand in. */
    static BitmapLabel* create(const std::string& text, const std::string& file, float size = 12) {
        return make<BitmapLabel>(text, file, size);
    }
    bool init(const std::string& text, const std::string& file, float size);

protected:
    void layOut() override;
    void draw(Canvas& canvas) override;

private:
    struct Letter {
        Rect source; // pixels of the picture
        Rect place;
    };
    std::shared_ptr<const BitmapFont> bitmaps;
    std::vector<Letter> letters;
};

} // namespace engine
