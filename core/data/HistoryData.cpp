#include "core/data/HistoryData.h"

#include "core/files/CCFileManager.h"
#include "core/net/NetService.h"
#include "core/text/strFormat.h"

#include <cstdlib>

HistoryData* HistoryData::instance() {
    if (!current) {
        // The two readers append to their lists, so they run only for a new object; a second run
        // would double every range.
        forceInstance();
        current->initResouceList();
        current->initReplaceList();
    }
    return current.get();
}

void HistoryData::initResouceList() {
    const auto file = PropertyList::read("ResouceCfg.plist");
    for (int i = 1; file && i <= 4; ++i) {
        const std::string key = strFormat("ios%d", i);
        if (!file->has(key)) continue;
        const PropertyList range = file->dictionary(key);
        const int begin = range.integer("begin"), end = range.integer("end");
        // The sheet's name is made from its limits: 60198 and 60314 give "60198_60314", the form
        // that `purgeCache` compares with.
        resourceRanges.push_back({strFormat("%d_%d", begin, end), begin, end});
    }
}

void HistoryData::initReplaceList() {
    const auto file = PropertyList::read("ResouceCfg.plist");
    for (int i = 1; file && i <= 43; ++i) {
        const std::string key = strFormat("replace - %d", i);
        if (!file->has(key)) continue;
        const PropertyList range = file->dictionary(key);
        replaceList.push_back({range.integer("begin"), range.integer("end"), range.text("replaceID")});
    }
}

void HistoryData::selectLine(int line) { NetService::Instance()->selectLine(line); }

std::unique_ptr<ByteArray> HistoryData::getByteArrayByBinName(const std::string& name) const {
    CCFileManager& files = *CCFileManager::Instance();
    const std::string path = Files::instance().writableFolder() + name;
    return files.checkFileIsExist(path) ? files.readFileFromPath(path) : nullptr;
}

void HistoryData::setDefaultAlphaPixexFormatByQuliaty(bool high) {
    instance()->textureQuality = high;
    TextureCache::instance().setPixelFormat(high ? PixelFormat::bits32 : PixelFormat::bits16);
}

void HistoryData::setDefaultAlphaPixelFormat(PixelFormat format) {
    // One format is remembered, so calls can't be nested: a second one before
    // `setDefaultAlphaPixelFormatToLast` would overwrite the format to go back to.
    savedPixelFormat = TextureCache::instance().pixelFormat();
    TextureCache::instance().setPixelFormat(format);
}

void HistoryData::setDefaultAlphaPixelFormatToLast() {
    TextureCache::instance().setPixelFormat(savedPixelFormat);
}

std::string HistoryData::getPlistName(int pictureId) {
    for (const resouceCfg& range : instance()->resourceRanges)
        if (range.begin <= pictureId && pictureId <= range.end) return range.name;
    return {};
}

std::string HistoryData::getReplaceName(const std::string& name) const {
    char* rest;
    // `rest` points behind the digits, so the ending is kept. A name that doesn't start with a
    // number gives 0 and comes back unchanged; where ranges overlap, the last one wins.
    const long picture = std::strtol(name.c_str(), &rest, 10);
    std::string replaced = name;
    for (const ReplaceDetail& range : replaceList)
        if (picture && range.begin <= picture && picture <= range.end) replaced = range.replaceID + rest;
    return replaced;
}

std::string HistoryData::getFullPathName(const std::string& name) {
    // The name itself is entered as its own answer, which stands unless a line below replaces it.
    const auto [known, isNew] = fullNames.try_emplace(name, name);
    std::string& fullName = known->second;
    if (!isNew) return fullName;
    if (isNeedDownLoad(name)) return fullName = getReplaceName(name);
    const std::string downloaded = Files::instance().writableFolder() + name;
    if (CCFileManager::Instance()->checkFileIsExist(downloaded)) return fullName = downloaded;
    const bool isInSheet =
        FrameCache::instance().frame(name) || !getPlistName(std::atoi(name.c_str())).empty();
    if (!isInSheet && !Files::instance().exists(name)) fullName = getReplaceName(name);
    return fullName;
}

std::string HistoryData::H_FIT_STR(const std::string& name, const std::string& extension) const {
    return name + "@2x." + extension;
}

void HistoryData::purgeCache() {
    for (const resouceCfg& range : instance()->resourceRanges)
        if (range.name != "60198_60314" && range.name != "60316_60999")
            TextureCache::instance().remove(instance()->H_FIT_STR(range.name, "pvr.ccz"));
}
