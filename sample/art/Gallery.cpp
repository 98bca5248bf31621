/*
 * Makes the game's files from tables, and only those whose source has changed. read() must be
 * called for all tables before make(): it sorts rows into pictures, sheets and works by the name
 * of the first column. make() turns pictures and sheets into works too, compares each with the
 * list of the last run, runs the outdated ones on all cores and then redraws the contact sheets of
 * the kinds they touch. paint() draws a single picture by handing its words to the painter they
 * name.
 */
#include "sample/art/Gallery.h"

#include <atomic>
#include <fstream>
#include <mutex>
#include <set>
#include <sstream>
#include <stdexcept>
#include <thread>

namespace fs = std::filesystem;

std::string wholeFile(const fs::path& path) {
    std::ifstream in(path, std::ios::binary);
    if (!in) throw std::runtime_error("can't read " + path.string());
    return {std::istreambuf_iterator<char>(in), {}};
}

void writeFile(const fs::path& path, const std::string& content) {
    std::ofstream out(path, std::ios::binary);
    out << content;
    if (!out.flush()) throw std::runtime_error("can't write " + path.string());
}

std::vector<std::string> split(const std::string& text, char at) {
    std::vector<std::string> parts;
    std::istringstream in(text);
    // Columns must keep their places, so empty ones count between tabs; with other separators they
    // are dropped. A text that ends in a tab yields no last empty part, so read() refuses a row
    // with an empty last column.
    for (std::string part; std::getline(in, part, at);)
        if (at == '\t' || !part.empty()) parts.push_back(part);
    return parts;
}

namespace {

/** Pictures are asked for as "60193@2x.png"; whoever is called otherwise says so in the table. */
std::string fileName(const std::string& id) {
    return id.find('.') == std::string::npos ? id + "@2x.png" : id;
}

Row picture(const Cells& cells) {
    const std::string& size = cells.at("size");
    // stod() stops at the "x": "320x480" gives 320, then 480. Without an "x", npos + 1 is 0 and
    // the same number is read twice, so "26" is a square.
    return {fileName(cells.at("file")),
            cells.at("kind"),
            std::stod(size),
            std::stod(size.substr(size.find('x') + 1)),
            cells.at("drawing"),
            cells.at("meaning")};
}

/** Runs `work` for 0 to count - 1. When some fail, all others are still done, then it throws what they said.
 */
void onAllCores(size_t count, const std::function<void(size_t)>& work) {
    std::atomic<size_t> next = 0;
    std::mutex guard;
    std::string failures;
    std::vector<std::thread> hands;
    // hardware_concurrency() may return 0, so there is at least one thread.
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); i++)
        hands.emplace_back([&] {
            // Taking an index and raising the counter is one atomic step, so no two threads get
            // the same. Errors are caught inside, as an exception that left the thread would end
            // the program.
            for (size_t i = next++; i < count; i = next++) {
                try {
                    work(i);
                } catch (const std::exception& error) {
                    std::lock_guard lock(guard);
                    failures += std::string("\n  ") + error.what();
                }
            }
        });
    for (std::thread& hand : hands) hand.join();
    if (!failures.empty()) throw std::runtime_error("not made:" + failures);
}

} // namespace

// The hash of the program's file enters each source, so a changed program makes all files again.
Gallery::Gallery(const fs::path& program, const fs::path& folder)
    : folder(folder), program(Random::hash(wholeFile(program))) {
    fs::create_directories(folder / "iphone");
}

void Gallery::read(const fs::path& table) {
    std::istringstream in(wholeFile(table));
    std::string line;
    std::getline(in, line);
    const std::vector<std::string> columns = split(line, '\t');
    std::vector<Cells> animation; // rows of one file stand together
    for (int number = 2; std::getline(in, line); number++) {
        if (line.empty()) continue;
        std::vector<std::string> values = split(line, '\t');
        if (values.size() != columns.size())
            throw std::runtime_error(table.string() + ":" + std::to_string(number) + ": " +
                                     std::to_string(columns.size()) + " columns expected");
        Cells cells;
        for (size_t i = 0; i < columns.size(); i++) cells[columns[i]] = values[i];
        if (columns[0] == "file")
            pictures.push_back(picture(cells));
        else if (columns[0] == "sheet")
            sheets.push_back(cells);
        else if (columns[0] == "font")
            works.push_back(fontWork(cells, table.parent_path()));
        else if (columns[0] == "particles")
            works.push_back(particleWork(cells));
        else if (columns[0] == "sound")
            works.push_back(soundWork(cells));
        else if (columns[0] == "animation") {
            // A new name ends the group collected so far; the last group has no successor and is
            // added after the loop.
            if (!animation.empty() && animation[0].at("animation") != cells["animation"])
                works.push_back(animationWork(animation)), animation.clear();
            animation.push_back(cells);
        } else
            throw std::runtime_error(table.string() + ": nobody makes a '" + columns[0] + "'");
    }
    if (!animation.empty()) works.push_back(animationWork(animation));
}

int Gallery::make() {
    // The source leaves out `meaning`, so a new meaning redraws nothing. The function refers to
    // the row itself, so `pictures` must not change while works may still run. A second call of
    // make() would add the rows again and throw at the first file it meets twice.
    for (const Row& row : pictures)
        works.push_back({row.file,
                         row.drawing + '\t' + row.kind + '\t' + std::to_string(row.width) + 'x' +
                             std::to_string(row.height),
                         row.width * row.height, [&row](const fs::path& folder) {
                             Canvas canvas(row.width, row.height);
                             paint(row, canvas);
                             canvas.save(folder / row.file);
                         }});
    for (const Cells& sheet : sheets) works.push_back(sheetWork(sheet, pictures));

    // What each file was made from, one line each.
    std::map<std::string, std::string> before, now;
    const fs::path list = folder / "made.txt";
    if (fs::exists(list))
        for (const std::string& line : split(wholeFile(list), '\n'))
            if (size_t tab = line.find('\t'); tab != std::string::npos)
                before[line.substr(0, tab)] = line.substr(tab + 1);
    // Points into `works`, which must not grow from here on.
    std::vector<const Work*> wanted;
    for (const Work& work : works) {
        std::string source = std::to_string(Random::hash(work.source) ^ program);
        if (!now.emplace(work.file, source).second)
            throw std::runtime_error("two rows of the tables make " + work.file);
        // A file the list doesn't know gets an empty entry here, which differs from any number, so
        // it is made.
        if (before[work.file] != source || !fs::exists(folder / "iphone" / work.file))
            wanted.push_back(&work);
    }
    if (wanted.empty()) return 0;

    // Large ones first, so that no core ends up alone with a world map.
    std::stable_sort(wanted.begin(), wanted.end(),
                     [](const Work* a, const Work* b) { return a->size > b->size; });
    Path::text("字", signFont, 10, 0, 0); // loads the font list before there are threads
    onAllCores(wanted.size(), [&](size_t i) {
        try {
            wanted[i]->make(folder / "iphone");
        } catch (const std::exception& error) {
            throw std::runtime_error(wanted[i]->file + ": " + error.what());
        }
    });

    std::set<std::string> files, kinds;
    for (const Work* work : wanted) files.insert(work->file);
    for (const Row& row : pictures)
        if (files.contains(row.file)) kinds.insert(row.kind);
    std::vector<std::string> changed(kinds.begin(), kinds.end());
    // Needs the finished pictures, since it reads them back from their files.
    onAllCores(changed.size(), [&](size_t i) { drawContactSheet(changed[i]); });

    std::string lines;
    for (auto& [file, source] : now) lines += file + '\t' + source + '\n';
    // Written last: if a work fails, an exception skips this, and the next run makes all wanted
    // files again, those that succeeded too.
    writeFile(list, lines);
    return int(wanted.size());
}

/** All pictures of a kind side by side, each with its name. */
void Gallery::drawContactSheet(const std::string& kind) const {
    constexpr double gap = 8, caption = 9;
    const bool large = kind == "background";
    const double width = large ? 2000 : 900;
    struct Place {
        const Row* row;
        double x, y;
    };
    std::vector<Place> places;
    double x = gap, y = gap, tallest = 0;
    for (const Row& row : pictures) {
        if (row.kind != kind) continue;
        double wide = std::max(row.width, 26.0);
        // Starts a new row when the picture doesn't fit: at 700 one of 200 needs 908 of 900. The
        // test x > gap keeps a picture wider than the sheet in the row it opens instead of moving
        // down once more.
        if (x > gap && x + wide + gap > width) x = gap, y += tallest + gap + caption, tallest = 0;
        places.push_back({&row, x, y});
        x += wide + gap;
        tallest = std::max(tallest, row.height);
    }
    // The height is known only now that all places are set, which is why painting is a second
    // pass.
    Canvas sheet(width, y + tallest + gap + caption, large ? 1 : Canvas::density);
    sheet.fill(Path::box(0, 0, sheet.width(), sheet.height()), Colour(0x6d7d76));
    cairo_t* cr = sheet.cairo();
    cairo_select_font_face(cr, plainFont, CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(cr, large ? 9 : 5.5);
    for (const Place& place : places) {
        cairo_surface_t* picture =
            cairo_image_surface_create_from_png((folder / "iphone" / place.row->file).c_str());
        cairo_save(cr);
        cairo_translate(cr, place.x, place.y);
        cairo_scale(cr, 1 / Canvas::density, 1 / Canvas::density);
        cairo_set_source_surface(cr, picture, 0, 0);
        cairo_paint(cr);
        cairo_restore(cr);
        cairo_surface_destroy(picture);
        cairo_set_source_rgb(cr, 1, 1, 1);
        cairo_move_to(cr, place.x, place.y + place.row->height + (large ? 8 : 6));
        cairo_show_text(cr, place.row->file.substr(0, place.row->file.find_first_of("@.")).c_str());
    }
    sheet.saveCompressed(folder / ("contact-" + kind + ".png"));
}

void paint(const Row& row, Canvas& canvas) {
    std::vector<std::string> words = split(row.drawing, ' ');
    auto painter = words.empty() ? painters().end() : painters().find(words[0]);
    if (painter == painters().end()) throw std::runtime_error("there is no painter '" + row.drawing + "'");
    words.erase(words.begin());
    // The random numbers hang on the file name, not on the order in which the threads draw, so a
    // picture comes out the same in each run.
    Order order{canvas, row.width, row.height, words, Random(row.file)};
    painter->second(order);
    // Two looks that any picture can have.
    if (order.says("halo"))
        canvas.recolour(
            [](const Colour& now, double, double) { return Colour(1.f, 0.86f, 0.45f, now.a * 0.55f); });
    if (order.says("defeated"))
        canvas.recolour([](const Colour& now, double, double) {
            // Black becomes 0.1 and white 0.6, so the picture turns dull and keeps its alpha.
            float grey = 0.1f + 0.5f * (0.3f * now.r + 0.59f * now.g + 0.11f * now.b);
            return Colour(grey, grey, grey, now.a);
        });
}
