#pragma once

#include "sample/art/Order.h"

#include <filesystem>

/** The folder of drawn pictures. It remembers what each was drawn from and draws only what has changed. */
class Gallery {
public:
    /** A changed program draws everything anew. */
    Gallery(const std::filesystem::path& program, const std::filesystem::path& folder);

    /** Adds the rows of a table; a later row for the same file replaces an earlier one. */
    void read(const std::filesystem::path& table);
    /** Draws on all cores, then lays out a contact sheet of every kind that changed. The number drawn. */
    int draw();

private:
    void drawContactSheet(const std::string& kind) const;

    std::filesystem::path folder;
    uint64_t program;
    std::vector<Row> rows;
};

/** Draws one row's picture. Throws when the table names no such painter. */
void paint(const Row& row, Canvas& canvas);
