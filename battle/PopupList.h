#pragma once

#include "GameUIs/lists/Picker.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"

/** A small window with a list in columns, which scrolls. It goes with the window that it was opened from.
 *
 *      make<PopupList>(PopupList::Content{.title = "S_WDZJ",
 *                                         .columns = {{"S_CCI", 70}, {"S_DSHOU", 150}},
 *                                         .rows = {{.cells = {{round}, {name, TextColor::Gold}}}}});
 */
class PopupList : public Picker {
public:
    /** Of the columns together, and of the eye where rows have one. */
    static constexpr float Width = 260, EyeWidth = 40;

    struct Column {
        std::string title; // or its key
        float width = 0;
        Align align = Align::center;
    };
    /** A text wraps in its column. */
    struct Cell {
        std::string text;
        Color color = TextColor::White;
    };
    struct Row {
        std::vector<Cell> cells;
        /** Gives the row an eye at its end. */
        std::function<void()> watch;
    };
    struct Content {
        std::string title; // or its key
        std::vector<Column> columns;
        std::vector<Row> rows; // from the top
        float height = 220, rowHeight = 35, fontSize = 10;
        std::string whenEmpty = "T_A_MYSJU";
        // Below the list, one of these: markup, or the key of a button that closes the window.
        std::string footer, closeButton;
    };

    bool init(const Content& content);
};
