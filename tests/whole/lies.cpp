/*
 * Damages a server's answer in one randomly chosen way, so that a test can see how the game bears
 * it. The outline tells where each field of the intact answer begins and ends, and its offsets
 * aren't updated after a change. Therefore several fields are changed from the last to the first,
 * and a list is rebuilt as the sole change. All chance comes from the dice passed in, and repeated
 * entries in the tables of edge values are drawn more often.
 */
#include "tests/whole/lies.h"

#include <cstring>
#include <map>
#include <set>

namespace {

using Field = sample::Outline::Field;

// The header is what garbling mostly leaves intact. The limit for lists is checked before a row is
// added, so the last row may go beyond it.
constexpr size_t Header = 4, LongestList = 60'000; // bytes

/** Cut to a field's width, they are the ends of narrower ranges too. */
constexpr int64_t EdgeNumbers[] = {0,
                                   0,
                                   0,
                                   -1,
                                   -1,
                                   1,
                                   2,
                                   3,
                                   -2,
                                   9,
                                   10,
                                   100,
                                   127,
                                   128,
                                   255,
                                   256,
                                   1000,
                                   32767,
                                   -32768,
                                   65536,
                                   1'000'000,
                                   INT32_MAX,
                                   INT32_MAX,
                                   INT32_MIN,
                                   INT32_MIN + 1,
                                   1'000'000'000,
                                   INT64_MAX,
                                   INT64_MIN};
constexpr const char* WebPage = "<!DOCTYPE html>\n<html><title>502 Bad Gateway</title></html>";
// They keep their meaning as a float too: 1e30 is below its largest value, about 3.4e38, and 1e-30
// above its smallest normal one.
constexpr double EdgeReals[] = {0, -1, 1e-30, 1e30, -1e30, INFINITY, -INFINITY, NAN};
const std::string EdgeTexts[] = {
    "",
    "",
    "",
    " ",
    "0",
    "-1",
    "2147483648",
    "99999999999999999999",
    "1e99",
    "nan",
    "\n\n\n",
    "\\n",
    "%s%n%d%",
    ",",
    ",,,|||;;;:::",
    "1,2",
    "-1,-1,-1,-1,-1,-1,-1,-1,-1,-1,-1,-1",
    "&=?#",
    "../..",
    "{0}{9}{",
    "[]",
    "😀",
    "<",
    "</label>",
    "<label color='-1,999' fontsize='9999'>大</label>",
    "<a href=''><image src='0'/>",
    std::string("a\0b", 3),
};

/** The indices of the fields that mean the same: one from each row of a list, also of the lists within it. */
class Columns {
public:
    explicit Columns(const std::vector<Field>& fields) : fields(fields) { readUpTo(SIZE_MAX, {0}); }

    std::map<std::vector<int>, std::vector<size_t>> byPath;

private:
    // Gives each field a path of positions. Take a number, then a list of two rows, each with a
    // number and a text: the first number is {0}, the list {1}, the numbers in its rows share {1,
    // 0} and the texts {1, 1}. The path is passed by value, so each row counts from 0 again, while
    // `next` runs on through all the fields.
    void readUpTo(size_t end, std::vector<int> path) {
        for (; next < fields.size() && fields[next].begin < end; ++path.back()) {
            const Field& field = fields[next];
            byPath[path].push_back(next++);
            if (field.kind != Field::List) continue;
            std::vector<int> inner = path;
            inner.push_back(0);
            // A list of n rows has n + 1 offsets, the last being the end of its last row. So the
            // loop begins at 1 and passes each row's end, and a list without rows is skipped.
            for (size_t row = 1; row < field.rows.size(); ++row) readUpTo(field.rows[row], inner);
        }
    }

    const std::vector<Field>& fields;
    size_t next = 0;
};

class Liar {
public:
    Liar(std::string& answer, const std::vector<Field>& fields, sample::Dice& dice)
        : answer(answer), fields(fields), dice(dice) {}

    void lie() {
        const int way = dice.roll(1, 100);
        if (way == 100) return void(answer = dice.chance(50) ? "" : WebPage);
        // Has to come before the ways below, which pick from the fields and need at least one.
        if (fields.empty() || way > 96) return garble();
        if (way <= 25) return changeColumns(dice.roll(1, 3), false);
        if (way <= 58) return changeColumns(dice.roll(1, 4), true);
        if (way <= 68) return changeMany();
        if (way <= 84) return changeList();
        // Cuts the answer off, either exactly before a field or at any byte.
        if (way <= 91) return answer.resize(dice.chance(50) ? dice.pick(fields).begin : below(answer.size()));
        for (int n = dice.roll(1, 8); n > 0; --n) answer[below(answer.size())] = char(dice.roll(0, 255));
    }

private:
    // Gives 0 for a limit of 0 too, so whoever uses it as an index must first know that there is
    // something to index.
    size_t below(size_t limit) { return dice.roll(0, std::max(0, int(limit) - 1)); }

    template <class Number>
    void put(size_t at, size_t width, Number value) {
        // Copies the first bytes of the value, on a little-endian machine the lowest: 65536 put
        // into two bytes becomes 0.
        std::memcpy(&answer[at], &value, width);
    }

    void garble() {
        const size_t kept = dice.chance(80) ? Header : 0;
        const int highest = dice.chance(50) ? 255 : 2;
        answer.resize(kept + below(300));
        for (size_t i = kept; i < answer.size(); ++i) answer[i] = char(dice.roll(0, highest));
    }

    using Chosen = std::set<size_t, std::greater<>>; // from the end, as a text moves what follows it

    /** Chosen by column, or a single field would be lost among the rows of a long list. Of a table the game
     *  uses a few rows: they are damaged, and can still be found, only if a whole column is. */
    void changeColumns(int count, bool inAllRows) {
        const Columns columns(fields);
        Chosen chosen;
        // The count is an upper limit, as the same field may be drawn twice and the set keeps it
        // once.
        while (count-- > 0) {
            const std::vector<size_t>& column = dice.pick(columns.byPath).second;
            if (inAllRows)
                chosen.insert(column.begin(), column.end());
            else
                chosen.insert(dice.pick(column));
        }
        change(chosen);
    }

    void changeMany() {
        Chosen chosen;
        for (int count = dice.roll(1, int(fields.size())); count > 0; --count)
            chosen.insert(below(fields.size()));
        change(chosen);
    }

    // Lists are passed over, since their counts and rows are the business of changeList.
    void change(const Chosen& chosen) {
        for (const size_t index : chosen) {
            const Field& field = fields[index];
            if (field.kind == Field::Number) changeNumber(field);
            if (field.kind == Field::Real) changeReal(field);
            if (field.kind == Field::Text || field.kind == Field::NarrowText) changeText(field);
        }
    }

    void changeNumber(const Field& field) {
        const size_t width = field.end - field.begin;
        int64_t value = 0;
        std::memcpy(&value, &answer[field.begin], width);
        const int way = dice.roll(1, 10);
        // The value was read without its sign, which does no harm once it is cut to its width
        // again: -1 in two bytes reads as 65535, plus 2 is 65537, and its low two bytes are 1,
        // just as -1 + 2.
        value = way <= 6   ? dice.pick(EdgeNumbers)
                : way <= 8 ? dice.roll(0, 20)
                : way == 9 ? value + dice.roll(-2, 2)
                           : -value;
        put(field.begin, width, value);
    }

    void changeReal(const Field& field) {
        const double value = dice.pick(EdgeReals);
        if (field.end - field.begin == sizeof value) return put(field.begin, sizeof value, value);
        put(field.begin, sizeof(float), float(value));
    }

    void changeText(const Field& field) {
        // A text begins with its length in bytes, as two bytes that belong to the field but not to
        // this length.
        const size_t length = field.end - field.begin - sizeof(uint16_t);
        std::string bytes = answer.substr(field.end - length, length);
        const int way = dice.roll(1, 20);
        if (way <= 14) {
            ByteArray edge(0);
            const std::string& text = dice.pick(EdgeTexts);
            field.kind == Field::Text ? edge.write_wstring(text) : edge.write_string(text);
            // The writer puts a length in front as well; it is dropped here, because the new one
            // is written below for all four ways alike.
            bytes = edge.written().substr(sizeof(uint16_t));
        } else if (way <= 17) {
            bytes.resize(below(length)); // also in the middle of a character
        } else if (way <= 19) {
            if (length > 0) bytes[below(length)] = char(dice.roll(0, 255));
        } else {
            // Doubles the text until it is long enough: 5 bytes with 30 wanted become 10, 20, 40.
            // An empty one would never grow, hence the check of the length.
            for (const size_t wanted = below(2000); length > 0 && bytes.size() < wanted;) bytes += bytes;
        }
        answer.replace(field.end - length, length, bytes);
        put(field.begin, sizeof(uint16_t), bytes.size());
    }

    void changeList() {
        std::vector<const Field*> lists;
        for (const Field& field : fields)
            if (field.kind == Field::List) lists.push_back(&field);
        if (lists.empty()) return changeColumns(1, false);
        const Field& list = *(dice.chance(30) ? lists.front() : dice.pick(lists));
        // The count takes up what lies between the list's beginning and its first row, so its
        // width follows from the offsets.
        const size_t first = list.rows.front(), had = list.rows.size() - 1, width = first - list.begin;
        // Here the count alone lies and the rows stay. A list without rows must end here, as there
        // is none to copy and the remainder by `had` below would divide by zero.
        if (had == 0 || dice.chance(25)) return put(list.begin, width, dice.pick(EdgeNumbers));

        const size_t sizes[] = {0, 0, 1, had - 1, had, had + 1, 2 * had, 13, 40, 300};
        std::string rows;
        size_t count = 0;
        for (const size_t wanted = dice.pick(sizes); count < wanted && rows.size() < LongestList; ++count) {
            // Mostly the rows in their order, begun again after the last: 3 rows with 4 wanted
            // give 0, 1, 2, 0. Else any row, so that some come twice or in disorder.
            const size_t row = dice.chance(70) ? count % had : below(had);
            rows += answer.substr(list.rows[row], list.rows[row + 1] - list.rows[row]);
        }
        answer.replace(first, list.end - first, rows);
        // The number of rows really copied, which may be less than wanted if the limit was
        // reached. It stands before the rows, so replacing them hasn't moved it.
        put(list.begin, width, count);
    }

    std::string& answer;
    const std::vector<Field>& fields;
    sample::Dice& dice;
};

} // namespace

// Works on its own copy of the answer. The outline must belong to that very answer, because its
// offsets are used as they are.
std::string damaged(std::string answer, const sample::Outline& outline, sample::Dice& dice) {
    Liar(answer, outline.fields, dice).lie();
    return answer;
}
