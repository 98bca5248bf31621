#pragma once

#include "core/net/ByteArray.h"

#include <algorithm>
#include <array>
#include <limits>
#include <tuple>
#include <type_traits>

/** A record states its layout once, in the order of the wire. Reading and writing follow from it.
 *
 *      struct CStatusInfo {
 *          int32_t statusId = 0;
 *          std::string statusName;            // a wide string
 *          uint8_t statusKind = 0;            // one byte, 0 to 255 (there are no signed bytes)
 *          std::array<int16_t, 4> values{};   // four numbers, no count
 *          Position place;                    // another record, in the middle of this one
 *          std::vector<CStatusStep> steps;    // int16 count, then the records, each with its skipped tail
 *          std::vector<int32_t> ids;          // int16 count, then the bare numbers (or texts)
 *          auto wire() { return std::tie(statusId, statusName, statusKind, values, place, steps, ids); }
 *      };
 *
 *  A layout that depends on its own values, or differs from its members, is written out instead:
 *
 *      void wire(auto& field) {
 *          field(status);
 *          if (status == 1) field(as<int16_t>(roleId), untailed(rows), narrow(fileName));
 *          else field(message);
 *      }
 *
 *  There a list can have another count: `counted<int32_t>(rows)` is an int32 count and the records with their
 *  tails (whose lengths stay int16), `untailed<int32_t>(rows)` the same without tails.
 *
 *  Then:  readReply(packet, record)      from the start of the payload, whatever has been read
 *         readRecord(packet, record)     from where the packet stands
 *         CStatusData::fillFrom(packet)  a reply into a data store (core/net/DataStore.h)
 *         writeRecord(packet, record)
 *
 *  What a packet lacks reads as zeros and empty texts, and a list ends when the packet does;
 *  `packet.ranPastEnd()` then tells of either. */

namespace wire {

template <class Width, class Number>
struct As {
    Number& number;
};
struct Narrow {
    std::string& text;
};
template <class Count, class Rows>
struct List {
    Rows& rows;
    bool tailed;
};

template <class>
constexpr bool isVector = false;
template <class T>
constexpr bool isVector<std::vector<T>> = true;
template <class>
constexpr bool isArray = false;
template <class T, size_t n>
constexpr bool isArray<std::array<T, n>> = true;
template <class T>
constexpr bool isNumber = std::is_arithmetic_v<T> || std::is_enum_v<T>;
template <class T>
constexpr bool isRecord = std::is_class_v<T> && !std::is_same_v<T, std::string>;

/** Walks the fields of records in one of the two directions. */
template <bool reading>
class Fields {
public:
    /** `tail` is the number of bytes written behind every record of a list. */
    explicit Fields(ByteArray& packet, int tail = 0) : packet(packet), tail(tail) {}

    template <class... Each>
    void operator()(Each&&... each) {
        (field(each), ...);
    }

private:
    template <class T>
    void field(T& value) {
        if constexpr (isNumber<T>) {
            static_assert(!std::is_same_v<T, int8_t> && !std::is_same_v<T, char>,
                          "bytes are 0 to 255: uint8_t");
            number(value);
        } else if constexpr (isArray<T>) {
            for (auto& each : value) field(each);
        } else if constexpr (isVector<T>) {
            list<int16_t>(value, isRecord<typename T::value_type>);
        } else if constexpr (requires { value.wire(); }) {
            std::apply(*this, value.wire());
        } else {
            value.wire(*this);
        }
    }
    void field(std::string& text) {
        if constexpr (reading)
            text = packet.read_wstring();
        else
            packet.write_wstring(text);
    }
    void field(Narrow& narrow) {
        if constexpr (reading)
            narrow.text = packet.read_string();
        else
            packet.write_string(narrow.text);
    }
    template <class Width, class Number>
    void field(As<Width, Number>& as) {
        Width value = Width(as.number);
        field(value);
        if constexpr (reading) as.number = Number(value);
    }
    template <class Count, class Rows>
    void field(List<Count, Rows>& described) {
        list<Count>(described.rows, described.tailed);
    }

    template <class T>
    void number(T& value) {
        if constexpr (!reading)
            packet.copy(reinterpret_cast<const char*>(&value), sizeof value);
        else if constexpr (std::is_same_v<T, bool>)
            value = packet.read_bool();
        else
            packet.read_string(reinterpret_cast<char*>(&value), sizeof value);
    }

    template <class Count, class T>
    void list(std::vector<T>& rows, bool tailed) {
        Count count = Count(std::min<size_t>(rows.size(), std::numeric_limits<Count>::max()));
        field(count);
        if constexpr (reading) {
            rows.clear();
            for (; count > 0 && packet.length() > 0; --count) {
                field(rows.emplace_back());
                if (tailed) packet.rd_skip(std::max<int>(0, packet.read_int16()));
            }
            if (count > 0) packet.markPastEnd();
        } else {
            for (Count i = 0; i < count; ++i) {
                field(rows[i]);
                if (!tailed) continue;
                packet.write_int16(tail);
                for (int n = 0; n < tail; ++n) packet.write_uchar(0xEE);
            }
        }
    }

    ByteArray& packet;
    int tail;
};

} // namespace wire

/** A number that is wider or narrower on the wire than in the record. */
template <class Width, class Number>
wire::As<Width, Number> as(Number& number) {
    return {number};
}
/** A text sent byte by byte, not as UTF-16. */
inline wire::Narrow narrow(std::string& text) { return {text}; }
/** A list whose count is not an int16. */
template <class Count, class Rows>
wire::List<Count, Rows> counted(Rows& rows) {
    return {rows, wire::isRecord<typename Rows::value_type>};
}
/** A list whose records have no skipped tails. */
template <class Count = int16_t, class Rows>
wire::List<Count, Rows> untailed(Rows& rows) {
    return {rows, false};
}

template <class Record>
void readRecord(ByteArray& packet, Record& record) {
    wire::Fields<true> fields(packet);
    fields(record);
}

template <class Record>
void readReply(ByteArray& packet, Record& record) {
    packet.toPayload();
    readRecord(packet, record);
}

/** The same into a fresh record: `auto answer = readReply<StatusMessage>(packet);` */
template <class Record>
Record readReply(ByteArray& packet) {
    Record record;
    readReply(packet, record);
    return record;
}

template <class Record>
void writeRecord(ByteArray& packet, const Record& record, int tail = 0) {
    wire::Fields<false> fields(packet, tail);
    // Layouts name their members for both directions; writing changes none.
    fields(const_cast<Record&>(record));
}
