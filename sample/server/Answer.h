#pragma once

#include "sample/server/Outline.h"

#include <functional>
#include <map>

/** What the sample server answers. A feature's file lists its actions and a function for each, which
 *  returns the record that the client reads:
 *
 *      static CFriendListData friends(const Request& request) { … request.number("PageIndex") … }
 *      static const Answer answers[] = {{4001, friends}, {4002, addFriend}};
 *
 *  What players change is kept in their `Player` (sample/world/players.h), for as long as the server runs.
 */
namespace sample {

struct Request {
    /** "central", "game", "chat", "login" (the second one), "pay" or "paytest"; and "area12" and the like,
     * where players log in. */
    std::string server;
    /** Where this server can be asked: "127.0.0.1:8460". */
    std::string host;
    int action = 0;
    /** In the order of the URL. What players have typed reads as typed, all else as it was sent. */
    Pairs pairs;
    std::string signature;

    std::string text(const std::string& key) const { return valueOf(pairs, key); }
    int number(const std::string& key) const { return std::atoi(text(key).c_str()); }
    /** Some requests spell these two keys with a small letter. */
    int pageSize() const { return std::max({1, number("PageSize"), number("pageSize")}); }
    int pageIndex() const { return std::max({0, number("PageIndex"), number("pageIndex")}); }
    /** For answers that send the client to one of the servers. */
    std::string address(const std::string& of) const { return "http://" + host + "/" + of + "?"; }
};

/** The page of a list that a request asks for, counted from 0. */
template <class Row>
std::vector<Row> pageOf(const std::vector<Row>& list, const Request& request) {
    const size_t size = request.pageSize(), page = request.pageIndex();
    const size_t begin = std::min(list.size(), page * size), end = std::min(list.size(), begin + size);
    return {list.begin() + begin, list.begin() + end};
}
/** How many such pages there are. */
template <class Row>
int pageCount(const std::vector<Row>& list, const Request& request) {
    return list.empty() ? 0 : (int(list.size()) - 1) / request.pageSize() + 1;
}

/** Thrown in place of an answer: a message that the client shows in an alert. */
struct Refusal {
    std::string message;
};

class Answer {
public:
    template <class Function>
    Answer(int action, Function function) {
        add(action, [function](const Request& request, ByteArray& packet, int tail, Outline* outline) {
            auto record = function(request);
            writeRecord(packet, record, tail);
            if (outline) outline->trace(packet, record);
        });
    }

    /** The packet that the client gets; `tail` bytes stand behind every record of a list. */
    static ByteArray to(const Request& request, int tail, Outline* outline = nullptr);

private:
    using Writer = std::function<void(const Request&, ByteArray&, int tail, Outline*)>;
    static std::map<int, Writer>& all();
    /** An action has one answer, whoever needs it: a second one ends the program as it starts. */
    static void add(int action, Writer writer);
};

} // namespace sample
