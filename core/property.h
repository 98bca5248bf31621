#pragma once

#include <utility>

/** One line for a member with its accessors: `PROPERTY(int, GuideStatus, 1)` gives `getGuideStatus()`,
 *  `setGuideStatus(int)` and the value 1 to start with. */
#define PROPERTY(Type, Name, ...) PROPERTY_AS(Type, get##Name, set##Name, __VA_ARGS__)

/** The same for a pair whose names don't match. */
#define PROPERTY_AS(Type, getter, setter, ...)                                                               \
public:                                                                                                      \
    Type getter() const { return getter##Value; }                                                            \
    void setter(Type value) { getter##Value = std::move(value); }                                            \
                                                                                                             \
private:                                                                                                     \
    Type getter##Value{__VA_ARGS__};                                                                         \
                                                                                                             \
public:
