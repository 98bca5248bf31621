/*
 * Reads a figure's animations from a binary file, strictly in the order in which they are stored.
 * The reader never runs past the end: it remembers that bytes were lacking, and from then on gives
 * no more records. Data needed for showing the figure must be whole, or the result is null; the
 * tables after it may be cut short.
 */
#include "SkeletonFramework/UIWrapper/CCBinData.h"

#include "core/game.h"

#include <algorithm>

namespace {

/** Reads numbers that have their highest byte first, and notices when they run out. */
class AnuReader {
public:
    explicit AnuReader(std::string_view bytes) : left(bytes) {}
    bool isWhole() const { return whole; }

    void skip(size_t count) {
        // Once false, this stays false, so one check after many reads is enough.
        whole = whole && count <= left.size();
        left.remove_prefix(std::min(count, left.size()));
    }

    template <class Number>
    Number number() {
        std::make_unsigned_t<Number> value = 0;
        // The bytes 1 and 2 give 1 * 256 + 2 = 258. The value is built unsigned and gets its sign
        // at the end.
        for (size_t i = 0; i < sizeof value && i < left.size(); ++i) value = value << 8 | uint8_t(left[i]);
        skip(sizeof value);
        return Number(value);
    }

    /** Below 0 means none. */
    int count() { return std::max<int>(0, number<int16_t>()); }

    template <class Record>
    std::vector<Record> records(int count) {
        std::vector<Record> all;
        for (; count > 0 && whole; --count)
            std::apply([&](auto&... each) { ((each = number<std::decay_t<decltype(each)>>()), ...); },
                       all.emplace_back().wire());
        if (!whole && !all.empty()) all.pop_back(); // only a part of it was there
        return all;
    }
    template <class Record>
    std::vector<Record> records() {
        return records<Record>(count());
    }

private:
    std::string_view left;
    bool whole = true;
};

} // namespace

std::shared_ptr<CCBinData> CCBinData::getCCBinDataByFileName(const std::string& path) {
    const auto content = Files::instance().read(path);
    if (!content) return nullptr;
    AnuReader file(*content);
    auto data = std::make_shared<CCBinData>();
    data->setAnuFileName(path);

    file.skip(7);
    data->animations = file.records<Animation>(file.number<uint8_t>());
    data->steps = file.records<Step>();

    // The stored number is an upper limit for the placements of all frames together: 40 leaves
    // room for 10. Each frame takes its share, and a sum below 0 rejects the file.
    int room = file.count() / 4;
    for (int left = file.count(); left > 0 && file.isWhole(); --left)
        room -= int(data->frames.emplace_back(file.records<Placement>()).size());
    if (room < 0) return nullptr;

    // The limit for the clips stands before the number of images, so it has to be read first. The
    // clips of all images go into one list, one image after the other.
    room = file.count();
    data->images = file.number<uint8_t>();
    for (int image = 0; image < data->images; ++image) {
        const auto clips = file.records<Clip>();
        data->clips.insert(data->clips.end(), clips.begin(), clips.end());
    }
    if (int(data->clips.size()) > room || !file.isWhole()) return nullptr;

    // Nothing plays the rest: a figure can be shown without it.
    data->table1 = file.records<Long>();
    data->table2 = file.records<Short>();
    data->table3 = file.records<Short>();
    data->table4 = file.records<Long>();
    data->collisions = file.records<Extent>();
    return data;
}
