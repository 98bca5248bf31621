/*
 * Hands the choice to `HistoryData` and keeps it as a 16-bit 1 or 0.
 */
#include "core/data/TextureQuality.h"

#include "core/data/HistoryData.h"
#include "core/files/SavedFile.h"

static const std::string QualityFile = "TextureQuilityConfig.bin";

void chooseTextureQuality(bool high) {
    HistoryData::setDefaultAlphaPixexFormatByQuliaty(high);
    save<int16_t>(QualityFile, high);
}

void restoreTextureQuality() {
    // Without a readable file the pixel format stays as it is.
    if (const auto high = load<int16_t>(QualityFile))
        HistoryData::setDefaultAlphaPixexFormatByQuliaty(*high != 0);
}
