#pragma once

#include "core/net/Pairs.h"

#include <cstdint>
#include <string>
#include <vector>

/** A packet or a small file: bytes with a read position and a write end.
 *
 *  Numbers are little-endian and nothing is padded. Reading never fails: what lies behind the write end
 *  reads as 0 or as an empty text, and handlers rely on it. Whoever needs all of it asks `ranPastEnd()`
 *  afterwards. Records read and write themselves through core/net/wire.h. */
class ByteArray {
public:
    explicit ByteArray(unsigned capacity = 0x4000) : buffer(capacity) {}

    /** What the packet is: an action id, 0 for a message of the server, -1 for a failed transfer. */
    int tag = 0;
    /** Tell the reports of a download apart; 0 in replies. */
    uint8_t sub_type = 0;
    int kind = 0;
    /** The request that this packet answers, also when the transfer has failed. */
    Pairs request;

    const uint8_t* base() const { return buffer.data(); }
    const uint8_t* end() const { return buffer.data() + buffer.size(); }
    unsigned capacity() const { return buffer.size(); }
    /** Bytes left to read. */
    unsigned length() const { return wr_offset > rd_offset ? wr_offset - rd_offset : 0; }
    /** Everything up to the write end, read or not. */
    std::string_view written() const { return {reinterpret_cast<const char*>(base()), wr_offset}; }
    unsigned space() const { return capacity() - wr_offset; }
    void resize(unsigned more);

    /** Moves to the first byte behind the header, whatever has been read. */
    void toPayload();
    /** Whether more was read or skipped than there is, since the last `toPayload`: the bytes are cut short.
     */
    bool ranPastEnd() const { return pastEnd; }
    /** For a reader that stops at the end although it was promised more. */
    void markPastEnd() { pastEnd = true; }

    const uint8_t* rd_ptr() const { return base() + rd_offset; }
    void rd_ptr(int n);
    void rd_skip(int n) { rd_ptr(n); }
    uint8_t* wr_ptr() { return buffer.data() + wr_offset; }
    void wr_ptr(int n);
    int copy(const char* source, int n);

    /** One-byte values are 0 to 255, whatever their name. */
    uint8_t read_char() { return take<uint8_t>(); }
    uint8_t read_byte() { return take<uint8_t>(); }
    uint8_t read_uchar() { return take<uint8_t>(); }
    uint8_t read_bool() { return take<uint8_t>(); }
    int16_t read_int16() { return take<int16_t>(); }
    int16_t read_short() { return take<int16_t>(); }
    uint16_t read_uint16(bool = false) { return take<uint16_t>(); }
    uint16_t read_ushort() { return take<uint16_t>(); }
    int32_t read_int() { return take<int32_t>(); }
    uint32_t read_uint() { return take<uint32_t>(); }
    int32_t read_long() { return take<int32_t>(); }
    uint32_t read_ulong() { return take<uint32_t>(); }
    float read_float() { return take<float>(); }
    int64_t read_int64() { return take<int64_t>(); }
    uint64_t read_uint64() { return take<uint64_t>(); }
    double read_double() { return take<double>(); }
    std::string read_string();
    void read_string(char* target, unsigned n);
    /** UTF-16 on the wire, UTF-8 here; the characters "\n" become line breaks, but for one at the end. */
    std::string read_wstring();
    int read_string_length();

    void write_char(char value) { put(value); }
    void write_byte(char value) { put(value); }
    void write_uchar(uint8_t value) { put(value); }
    void write_bool(bool value) { put(uint8_t(value)); }
    void write_int16(int16_t value) { put(value); }
    void write_short(int16_t value) { put(value); }
    void write_uint16(uint16_t value, bool = false) { put(value); }
    void write_ushort(uint16_t value) { put(value); }
    void write_int(int32_t value) { put(value); }
    void write_uint(uint32_t value) { put(value); }
    void write_long(int32_t value) { put(value); }
    void write_ulong(uint32_t value) { put(value); }
    void write_float(float value) { put(value); }
    void write_int64(int64_t value) { put(value); }
    void write_uint64(uint64_t value) { put(value); }
    void write_double(double value) { put(value); }
    /** Texts that don't fit their 16-bit length are cut. */
    void write_string(const std::string& text);
    void write_wstring(const std::string& text);
    /** Three bytes, the highest first. */
    void write_string_length(int value);

private:
    void take(void* target, unsigned n);
    template <class T>
    T take() {
        T value{};
        take(&value, sizeof value);
        return value;
    }
    template <class T>
    void put(T value) {
        copy(reinterpret_cast<const char*>(&value), sizeof value);
    }
    unsigned moved(unsigned offset, int n) const;
    unsigned payload() const;

    std::vector<uint8_t> buffer;
    unsigned rd_offset = 0;
    unsigned wr_offset = 0;
    bool pastEnd = false;
};
