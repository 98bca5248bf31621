#include "sample/world/clock.h"

#include "sample/world/players.h"

#include <ctime>

namespace sample {

namespace {
struct Clock {
    int64_t ahead = 0;
    int64_t stoppedAt = 0;
};
} // namespace

int64_t now() {
    const Clock& clock = worldPart<Clock>();
    return (clock.stoppedAt ? clock.stoppedAt : std::time(nullptr)) + clock.ahead;
}

int today() { return int((now() + 8 * Hour) / Day); }

int secondsUntil(int64_t time) { return int(std::max<int64_t>(0, time - now())); }

void moveClock(int64_t seconds) { worldPart<Clock>().ahead += seconds; }

void stopClock() { worldPart<Clock>().stoppedAt = now() - worldPart<Clock>().ahead; }

} // namespace sample
