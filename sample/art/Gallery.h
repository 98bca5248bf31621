#pragma once

#include "sample/art/Order.h"

#include <filesystem>

/** A file of the game, or some that belong together, waiting to be made. */
struct Work {
    std::string file;   // the one by which one sees whether it is there
    std::string source; // everything that decides what it becomes
    double size = 0;    // large ones are begun first
    std::function<void(const std::filesystem::path& folder)> make;
};

/** Rows of a table by the names of its columns. */
using Cells = std::map<std::string, std::string, std::less<>>;

/** The folder of the finished files. It remembers what each was made from and makes only what has changed. */
class Gallery {
public:
    /** A changed program makes everything anew. */
    Gallery(const std::filesystem::path& program, const std::filesystem::path& folder);

    /** Adds a table. The name of its first column tells what its rows are: pictures, sheets, animations ...
     */
    void read(const std::filesystem::path& table);
    /** Works on all cores, then lays out a contact sheet of every kind of picture that changed. The number
     * made. */
    int make();

private:
    void drawContactSheet(const std::string& kind) const;

    std::filesystem::path folder;
    uint64_t program;
    std::vector<Row> pictures;
    std::vector<Work> works;
    std::vector<Cells> sheets;
};

/** Draws one row's picture. Throws when the table names no such painter. */
void paint(const Row& row, Canvas& canvas);

/** The whole content of a file; throws when there is none. */
std::string wholeFile(const std::filesystem::path& path);
void writeFile(const std::filesystem::path& path, const std::string& content);
std::vector<std::string> split(const std::string& text, char at);

/** What the rows of the other tables become. */
Work sheetWork(const Cells& row, const std::vector<Row>& pictures);
Work animationWork(const std::vector<Cells>& rows);
Work fontWork(const Cells& row, const std::filesystem::path& tables);
Work particleWork(const Cells& row);
Work soundWork(const Cells& row);
