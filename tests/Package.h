#pragma once

#include <string>

/** The package of a phone's app, in which only SDL finds anything, by a relative name. What lies in `folder` is found
 *  there while this lives. */
struct Package {
    explicit Package(const std::string& folder);
    Package(const Package&) = delete;
    ~Package();
};
