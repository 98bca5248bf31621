/*
 * Tells the time from the machine or from a stopped moment, plus a shift. Both are kept in the
 * world's `Clock`, so every function here agrees.
 */
#include "sample/world/clock.h"

#include "core/text/strFormat.h"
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

// The day turns at 16:00 UTC, which is midnight in China.
int today() { return int((now() + 8 * Hour) / Day); }

int secondsUntil(int64_t time) { return int(std::max<int64_t>(0, time - now())); }

std::string dateOf(int64_t time) {
    const std::time_t inChina = time + 8 * Hour;
    std::tm date;
    gmtime_r(&inChina, &date);
    return strFormat("%d月%d日 %02d:%02d", date.tm_mon + 1, date.tm_mday, date.tm_hour, date.tm_min);
}

void moveClock(int64_t seconds) { worldPart<Clock>().ahead += seconds; }

// `now` adds `ahead` again, so it is taken off here.
void stopClock() { worldPart<Clock>().stoppedAt = now() - worldPart<Clock>().ahead; }

} // namespace sample
