#pragma once

#include "core/update/ResourceList.h"

#include <map>

/** The files that can be downloaded, under "/files/". */
namespace sample {

/** What comes of asking for a file. */
struct Delivery {
    int status = 200;
    std::string content;
    std::string movedTo;
    /** Seconds before it is sent. */
    double delay = 0;
};

/** A part of the world. */
struct Resources {
    int version = 2;
    std::vector<ResourceFile> files = {{"landscapes.pack", 1536 * 1024, 1},
                                       {"portraits.pack", 524 * 1024, 2},
                                       {"melodies.pack", 500 * 1024, 1}};
    /** What a test sends in place of a file. */
    std::map<std::string, Delivery> mishaps;
    /** The files that have been asked for, in their order. */
    std::vector<std::string> asked;
};

/** Filling that differs by name and version: the game loads none of it. */
std::string contentOf(const ResourceFile& file);
Delivery deliver(const std::string& name);

} // namespace sample
