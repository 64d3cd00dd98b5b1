/*
 * Answers questions about a resolution type by taking its number apart: the hundreds give the
 * definition and the remainder gives the shape, and both lead into the tables of portrait sides.
 * The tables know only portrait, and getSize swaps the sides when the resolution manager reports
 * landscape.
 */
#include "framework/presentation/layout/QNResolution.h"

#include "framework/presentation/layout/QNResolutionManager.h"

namespace quarn2d {

namespace {

constexpr int kDefinitions = 4;
constexpr int kShapes = 7;

constexpr float kPortraitWidths[kDefinitions] = {480, 720, 1080, 1620};
// The columns hold the same shapes in each row, up to rounding, which is what lets a shape be
// compared across definitions.
constexpr float kPortraitHeights[kDefinitions][kShapes] = {
    {640, 720, 800, 854, 960, 1039, 1152},
    {960, 1080, 1200, 1280, 1440, 1558, 1728},
    {1440, 1620, 1800, 1920, 2160, 2338, 2592},
    {2160, 2430, 2700, 2880, 3240, 3506, 3888},
};

bool isValid(QNResolutionType type) {
    // Shapes count from 1, so 101 to 107 are types while 100 and 108 are not.
    return type > 0 && type / 100 < kDefinitions && type % 100 >= 1 && type % 100 <= kShapes;
}

}

float QNResolution::getPortraitWidth(QNResolutionType type) { return getPortraitWidth(getDefinition(type)); }

float QNResolution::getPortraitWidth(QNDefinitionType definition) {
    bool known = definition >= D480P && definition <= D1620P;
    return kPortraitWidths[known ? definition - D480P : 0];
}

float QNResolution::getPortraitHeight(QNResolutionType type) {
    QNResolutionType known = isValid(type) ? type : R480x854;
    // 204 reads row 2, column 3, which is 1920.
    return kPortraitHeights[known / 100][known % 100 - 1];
}

Size QNResolution::getSize(QNResolutionType type, bool portraitOnly) {
    Size portrait(getPortraitWidth(type), getPortraitHeight(type));
    bool turned = !portraitOnly && QNResolutionManager::isLandscapeOrientation();
    return turned ? Size(portrait.height, portrait.width) : portrait;
}

std::string QNResolution::getDescription(QNResolutionType type) {
    return std::to_string(static_cast<int>(getPortraitWidth(type))) + "x" +
           std::to_string(static_cast<int>(getPortraitHeight(type)));
}

QNDefinitionType QNResolution::getDefinition(QNResolutionType type) {
    // The hundreds start at 0 but the classes at 1, since 0 is DNone: 204 gives 2 + 1, which is
    // D1080P.
    return isValid(type) ? static_cast<QNDefinitionType>(type / 100 + D480P) : DNone;
}

std::vector<QNResolutionType> QNResolution::getResolutions(QNDefinitionType definition) {
    std::vector<QNResolutionType> types;
    if (definition < D480P || definition > D1620P) return types;
    for (int shape = 1; shape <= kShapes; ++shape) {
        // The reverse of getDefinition: D720P and shape 4 give 1 * 100 + 4 = 104.
        types.push_back(static_cast<QNResolutionType>((definition - D480P) * 100 + shape));
    }
    return types;
}

QNResolution& QNResolution::operator=(QNResolutionType type) {
    resolutionType = type;
    return *this;
}

QNResolution& QNResolution::operator=(const QNResolution* other) {
    if (other) resolutionType = other->resolutionType;
    return *this;
}

}
