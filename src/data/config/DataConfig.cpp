#include "data/config/DataConfig.h"

#include "framework/presentation/layout/QNResNumber.h"
#include "framework/presentation/services/QNDeviceHelper.h"

using namespace quarn2d;

namespace {

// In the pixels of a screen, so that on each class of them a tile ends on a whole pixel.
struct TileLayout {
    QNDefinitionType definition;
    QNResolutionType resolution;
    float size;
    float border;
};
constexpr TileLayout kTileLayouts[] = {
    {D480P, R480x854, 50, 5},
    {D720P, R720x1280, 76, 7},
    {D1080P, R1080x1920, 114, 11},
    {D1620P, R1620x2880, 172, 16},
};

float tileLength(float TileLayout::*length) {
    const QNDefinitionType definition = QNResolutionManager::sharedInstance()->getDefinition();
    for (const TileLayout& layout : kTileLayouts) {
        if (layout.definition == definition) return QNResNumber::createFloatValue(layout.*length, layout.resolution);
    }
    return 0;
}

}

DataConfig* DataConfig::sharedInstance() {
    static auto* const config = new DataConfig();
    return config;
}

float DataConfig::getTileSize() const { return tileLength(&TileLayout::size); }

float DataConfig::getTileBorderSize() const { return tileLength(&TileLayout::border); }

float DataConfig::getDeviceFPS() {
    if (deviceFPS == 0) deviceFPS = QNDeviceHelper::getDeviceFPS();
    return deviceFPS;
}

struct DataConfig::Sections {};
struct DataConfig::Packs {};

DataConfig::DataConfig() = default;

DataConfig::~DataConfig() = default;
