/*
 * Finds the function registered for a request's action and lets it write its record behind a head
 * of two 16-bit numbers, the action and 0.
 */
#include "sample/server/Answer.h"

#include "engine/Files.h"

#include <stdexcept>

namespace sample {

std::map<int, Answer::Writer>& Answer::all() {
    // Made on first use, so that static `Answer` objects in other files can register themselves in
    // whatever order they are constructed.
    static std::map<int, Writer> answers;
    return answers;
}

void Answer::add(int action, Writer writer) {
    if (!all().emplace(action, std::move(writer)).second)
        throw std::logic_error("The sample server has two answers to action " + std::to_string(action));
}

ByteArray Answer::to(const Request& request, int tail, Outline* outline) {
    const auto answer = all().find(request.action);
    if (answer == all().end()) {
        engine::log("The sample server has no answer to action " + std::to_string(request.action));
        throw Refusal{"示例服务器没有请求" + std::to_string(request.action)};
    }
    ByteArray packet;
    packet.write_int16(int16_t(request.action));
    packet.write_int16(0);
    answer->second(request, packet, tail, outline);
    return packet;
}

} // namespace sample
