#pragma once

#include "core/net/wire.h"

namespace sample {

/** Where the fields of a record lie in the packet that it was written to: for a test that damages answers
 *  and knows none of their layouts. It walks the record as core/net/wire.h does. */
class Outline {
public:
    struct Field {
        enum Kind { Number, Real, Text, NarrowText, List } kind;
        /** A text begins with its length, a list with its count. */
        size_t begin, end;
        /** Of a list: where each row begins, and where the last one ends. */
        std::vector<size_t> rows;
    };
    /** In the order of the packet; those of a list's rows follow the list. */
    std::vector<Field> fields;

    /** The record is the packet's payload, and has no bytes in its tails. */
    template <class Record>
    void trace(const ByteArray& written, Record& record) {
        packet = written.written();
        field(record);
    }
    template <class... Each>
    void operator()(Each&&... each) {
        (field(each), ...);
    }

private:
    template <class T>
    void field(T& value) {
        if constexpr (wire::isNumber<T>)
            add(std::is_floating_point_v<T> ? Field::Real : Field::Number, sizeof value);
        else if constexpr (wire::isArray<T>)
            for (auto& each : value) field(each);
        else if constexpr (wire::isVector<T>)
            list(value, sizeof(int16_t), wire::isRecord<typename T::value_type>);
        else if constexpr (requires { value.wire(); })
            std::apply(*this, value.wire());
        else
            value.wire(*this);
    }
    void field(std::string&) { addText(Field::Text); }
    void field(wire::Narrow&) { addText(Field::NarrowText); }
    template <class Width, class Number>
    void field(wire::As<Width, Number>&) {
        Width value{};
        field(value);
    }
    template <class Count, class Rows>
    void field(wire::List<Count, Rows>& described) {
        list(described.rows, sizeof(Count), described.tailed);
    }
    template <class Rows>
    void list(Rows& rows, size_t countWidth, bool tailed) {
        const size_t index = beginList(countWidth);
        for (auto& row : rows) {
            field(row);
            endRow(index, tailed);
        }
    }

    void add(Field::Kind kind, size_t size);
    void addText(Field::Kind kind);
    size_t beginList(size_t countWidth);
    void endRow(size_t list, bool tailed);

    std::string_view packet;
    size_t at = 4; // behind the header
};

} // namespace sample
