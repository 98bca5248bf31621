#pragma once

#include "core/net/wire.h"

struct CHelpInfoDetail {
    int32_t topicId = 0;
    std::string name;
    auto wire() { return std::tie(topicId, name); }
};

/** Reply 2601: a page of the help's topics. */
struct CHelpInfoData {
    int32_t unused1 = 0, unused2 = 0, pageCount = 0;
    std::vector<CHelpInfoDetail> topics;
    auto wire() { return std::tie(unused1, unused2, pageCount, topics); }
};

struct CHelpAssinDetail {
    int32_t sceneId = 0;
    auto wire() { return std::tie(sceneId); }
};

/** Something that an article names, and the places where it is found. */
struct CHelpGetDetail {
    int32_t entryId = 0;
    std::string name;
    std::vector<CHelpAssinDetail> places;
    auto wire() { return std::tie(entryId, name, places); }
};

/** Reply 2602: the article of a topic. */
struct CHelpGetData {
    int32_t articleId = 0;
    std::string markup;
    std::vector<CHelpGetDetail> entries;
    auto wire() { return std::tie(articleId, markup, entries); }
};

struct CActivityDetail {
    std::string name, time, content, reward, hints, limits;
    auto wire() { return std::tie(name, time, content, reward, hints, limits); }
};

/** Reply 3401: the events that are going on. */
struct CActivityData {
    std::vector<CActivityDetail> activities;
    auto wire() { return std::tie(activities); }
};
