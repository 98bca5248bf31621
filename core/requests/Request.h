#pragma once

#include "core/net/Sent.h"

#include <cstdint>
#include <type_traits>

/** Everything that the client can ask of its servers: `GameAction::Action2005(itemId, 1)` sends request 2005.
 *
 *  A request is a constant made from what it sends. The keys of its format name the arguments, in order:
 *
 *      inline constexpr Request<int, int> Action2005{"ActionId=2005&ItemID=%d&Type=%d"};
 *
 *  What changes nothing on the server is a `Question`. Everything else counts as a deed: it leaves only once,
 *  and when its answer is lost, all screens look again what has come of it (core/net/SecondLook.h). A sender
 *  that only asks with a deed's action adds `.asQuestion()`.
 *
 *  The answer comes later, to the function named with `.then(this, …)` (core/net/Sent.h). What costs
 * something is mostly sent twice: first to ask for the price, then, after the player's yes, to do it. Beside
 * the request stands which value asks. */
namespace GameAction {

/** How a request departs from the usual way: to the game server, with the session id and the wait layer. */
enum Mark : unsigned {
    quiet = 1,       // without the wait layer
    noSession = 2,   // before there is a session
    chat = 4,        // to the chat server
    secondLogin = 8, // to the second login server
    pay = 16,        // to the pay centre
    repeated = 32,   // every few seconds: only its sender hears of a lost answer
    unheard = 64,    // nor of a refusal
    question = 128,  // changes nothing on the server, so it may arrive twice
    report = 256,    // of what the player has done, whatever the screen shows
};

/** A text argument. A number is none, not even 0, which C++ would take for a null pointer. */
struct Text {
    Text(const char* text) : text(text) {}
    Text(std::string text) : text(std::move(text)) {}
    Text(int) = delete;
    std::string text;
};

inline std::string written(int value) { return std::to_string(value); }
inline std::string written(double value) { return std::to_string(value); }
inline std::string written(const Text& value) { return value.text; }

template <class Argument>
constexpr char placeholder = std::is_floating_point_v<Argument> ? 'f'
                             : std::is_arithmetic_v<Argument>   ? 'd'
                                                                : 's';

/** Fills the values into the format, and sends that. */
Sent sendRequest(const char* format, unsigned marks, const std::vector<std::string>& values);

template <class... Arguments>
class Request {
public:
    consteval Request(const char* format, unsigned marks = 0) : format(format), marks(marks) {
        const char expected[] = {placeholder<Arguments>..., '\0'};
        const char* next = expected;
        for (const char* c = format; *c; ++c)
            if (*c == '%' && *++c != *next++) formatDoesNotFitTheArguments();
        if (*next) formatDoesNotFitTheArguments();
    }

    Sent operator()(Arguments... arguments) const {
        return sendRequest(format, marks, {written(arguments)...});
    }

protected:
    static void formatDoesNotFitTheArguments() {} // not constant, so the compiler stops there

    const char* format;
    unsigned marks;
};

template <class... Arguments>
struct Question : Request<Arguments...> {
    consteval Question(const char* format, unsigned marks = 0)
        : Request<Arguments...>(format, marks | question) {}

    /** Without the wait layer: for a page that asks again by itself. */
    Sent quietly(Arguments... arguments) const {
        return sendRequest(this->format, this->marks | quiet | repeated, {written(arguments)...});
    }
};

/** For the few requests that are functions, because their arguments aren't just what goes out. */
template <class... Arguments>
Sent send(Request<std::type_identity_t<Arguments>...> request, const Arguments&... arguments) {
    return request(arguments...);
}

} // namespace GameAction
