#pragma once

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"

/** A line made of pieces in different colours, such as a caption with its value, if need be with a dark rim.
 */
class CColorLabel : public Node {
public:
    static CColorLabel* initColorLb(const std::string& text, Color color,
                                    const std::string& fontName = "Arial", float fontSize = 12) {
        auto* label = make<CColorLabel>();
        label->setColorLabel(text, color, fontName, fontSize);
        return label;
    }

    /** Appends a piece. */
    void setColorLabel(const std::string& text, Color color, const std::string& fontName = "Arial",
                       float fontSize = 12);
    /** Begins anew with this piece, which then stands half a line higher. */
    void reSetColorLabel(const std::string& text, Color color, const std::string& fontName = "Arial",
                         float fontSize = 12);
    /** The others stay where they are; the next piece takes the place that is free now. */
    void removeColorLabelAtIndex(int index);

    /** The width of all pieces. */
    int getFrameWidth() const;
    void setColorAtIndex(int index, Color color);
    void setShowBlackBack(bool on);

    /** Two texts that a piece shows in turn. */
    void setColorLabelSetTwoNameAtIndex(int index, const std::string& first, const std::string& second);
    void showColorLabelShowTwoNameAtIndex(int index, bool on);

private:
    /** Null where there is none. */
    CCLabelExt* at(int index) const;
    std::vector<Ref<CCLabelExt>> pieces;
    Point next; // where the next piece goes
    bool hasRim = false;
};

/** A caption in white, by its key, and behind it a value: "等级：35". Its lower left is its position. */
CColorLabel* captioned(const std::string& key, const std::string& value, Color color);
