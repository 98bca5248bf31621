#pragma once

#include "SkeletonFramework/UIWrapper/CStringHTMLCache.h"

/** How the cells of a rich text fall into rows. Labels lay themselves out by it, and tables ask it how high a
 *  label will be: so the two always agree. */
struct RichTextRows {
    /** In a width of 0 only line feeds begin a row. */
    RichTextRows(const std::vector<_CSringHTML>& cells, float width);

    struct Row {
        size_t begin = 0, end = 0;
        float width = 0;
        int height = 0; // of the tallest cell, in whole points
    };
    std::vector<Row> rows;
    std::vector<Size> sizes; // of the cells

    float width() const; // of the widest
    int height() const;
};

/** Gives cells without a font or a size these. */
void fillIn(std::vector<_CSringHTML>& cells, const std::string& fontName, int pixels);

/** The picture of a cell that has both. */
Frame* pictureOf(const _CSringHTML& cell);
