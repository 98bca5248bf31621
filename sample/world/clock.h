#pragma once

#include <cstdint>
#include <string>

/** The one clock of the sample world. It goes with the machine's, until a test stops it or moves it on.
 *  Keep when something ends, and ask at the next request whether it has. */
namespace sample {

constexpr int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

/** Seconds since 1970. */
int64_t now();
/** Days since 1970; they begin at midnight in China. */
int today();
/** 0 for what is past. */
int secondsUntil(int64_t time);
/** "12月26日 15:30", in China. */
std::string dateOf(int64_t time);

void moveClock(int64_t seconds);
/** For tests that compare seconds. It can still be moved. */
void stopClock();

} // namespace sample
