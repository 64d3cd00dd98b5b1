/*
 * Chooses the resolution that the game is laid out for, from the frame of the device or a test
 * frame. The outcome is a type, its shape in the 480 class and its content scale, which are set
 * together. Continuous layout finds the class by width, then the closest shape within the limits,
 * and lets the design's long side follow the screen; the sparse way picks among the supported
 * types alone. Replacing the supported list or setting a test frame fits again at once, while
 * adding a single resolution does not.
 */
#include "framework/presentation/layout/QNResolutionManager.h"

#include "engine/app/Log.h"
#include "engine/base/Shared.h"
#include "engine/scene/Director.h"
#include "engine/scene/View.h"
#include "framework/presentation/services/QNDeviceHelper.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace quarn2d {

namespace {

// Screens whose sides differ in proportion by no more than this count as one shape.
constexpr float kShapeTolerance = 0.002f;

// Empty as long as there is no view, so whoever divides by a side has to reckon with 0.
Size deviceFrameSize() {
    View* view = Director::sharedInstance()->getView();
    return view ? view->getFrameSize() : Size();
}

float shortSide(const Size& size) { return std::min(size.width, size.height); }
float longSide(const Size& size) { return std::max(size.width, size.height); }

// In landscape the long side is the width, so the size has to be turned like the device already.
Size withLongSide(const Size& size, float length) {
    return QNResolutionManager::isLandscapeOrientation() ? Size(length, size.height) : Size(size.width, length);
}

float shapeOf(QNResolutionType type) {
    return QNResolution::getPortraitWidth(type) / QNResolution::getPortraitHeight(type);
}

}

QNResolutionManager* QNResolutionManager::sharedInstance() { return shared<QNResolutionManager>(); }

QNResolutionManager::QNResolutionManager() {
    for (QNResolutionType type : {R480x854, R720x1280, R1080x1920}) addSupportResolutionType(type);
    // Adding doesn't fit by itself, so this has to follow once all three are in the list.
    fitResolution();
}

// A square frame counts as portrait, and so does the empty one before there is a view.
bool QNResolutionManager::isLandscapeOrientation() {
    Size frame = deviceFrameSize();
    return frame.width > frame.height;
}

QNResolutionType QNResolutionManager::getFitResolutionType(QNResolutionType type) {
    bool known = QNResolution::getDefinition(type) != DNone;
    // Drops the class and keeps the shape: 204, which is 1080x1920, becomes 4, which is 480x854.
    return known ? static_cast<QNResolutionType>(type % 100) : R480x854;
}

float QNResolutionManager::getFitContentScale(QNResolutionType type) {
    return getFitContentScale(QNResolution::getDefinition(type));
}

float QNResolutionManager::getFitContentScale(QNDefinitionType definition) {
    // Pixels for each design unit: 1080 / 480 = 2.25 for D1080P, and 1 for DNone, which takes the
    // width of D480P.
    return QNResolution::getPortraitWidth(definition) / QNResolution::getPortraitWidth(D480P);
}

Rect QNResolutionManager::getSafeWinRect() { return QNDeviceHelper::getAnroidSafeAreaRect(); }

float QNResolutionManager::getSafeTopEdge() {
    // What the window has left beyond the safe area, held at 0 if the area reaches past the
    // window.
    return std::max(Director::sharedInstance()->getWindowSize().height - getSafeWinRect().maxY(), 0.0f);
}

float QNResolutionManager::getSafeBottomEdge() { return getSafeWinRect().minY(); }

float QNResolutionManager::getSafeLeftEdge() { return getSafeWinRect().minX(); }

float QNResolutionManager::getSafeRightEdge() {
    return std::max(Director::sharedInstance()->getWindowSize().width - getSafeWinRect().maxX(), 0.0f);
}

float QNResolutionManager::getSafeLeftRightMaxEdge() { return std::max(getSafeLeftEdge(), getSafeRightEdge()); }

QNResolutionManager::LongSides QNResolutionManager::getLongSides() const {
    float min = QNResolution::getPortraitHeight(minContinuousResolution);
    float max = QNResolution::getPortraitHeight(maxContinuousResolution);
    // Sorted, so the two limits may be given in either order and still suit std::clamp, which
    // needs the lower one first.
    return {std::min(min, max), std::max(min, max)};
}

Size QNResolutionManager::getDesignResolutionSize() const {
    Size design = QNResolution::getSize(fitResolutionType, false);
    Size frame = getSystemFrameSize();
    // Without a frame there is no proportion to follow and the division below would be by 0, so
    // the fitted size stands.
    if (!continuousLayoutEnabled || shortSide(frame) <= 0) return design;
    LongSides allowed = getLongSides();
    // The short side stays and the long one takes the screen's proportion: 1080x2400 gives 2400 *
    // 480 / 1080 = 1066.7, which limits of 854 and 1039 cut to 1039.
    return withLongSide(design,
                        std::clamp(longSide(frame) * shortSide(design) / shortSide(frame), allowed.min, allowed.max));
}

float QNResolutionManager::getPortraitScreenRatio() const {
    Size design = getDesignResolutionSize();
    return shortSide(design) / longSide(design);
}

Size QNResolutionManager::getSystemFrameSize() const {
    // An empty test size means that there is no test, so passing one to enableTestFrameSize
    // returns to the real frame.
    return testFrameSize == Size() ? deviceFrameSize() : testFrameSize;
}

Size QNResolutionManager::getContinuousFrameSize() const {
    Size frame = getSystemFrameSize();
    if (!continuousLayoutEnabled || shortSide(frame) <= 0) return frame;
    // Turns device pixels into design units, and dividing by it turns a limit back into pixels.
    // For 1080x2400 and an upper limit of 1039 the long side becomes 1039 * 2.25 = 2337.75.
    float scale = QNResolution::getPortraitWidth(D480P) / shortSide(frame);
    LongSides allowed = getLongSides();
    float designLong = longSide(frame) * scale;
    if (designLong > allowed.max) return withLongSide(frame, allowed.max / scale);
    if (designLong < allowed.min) return withLongSide(frame, allowed.min / scale);
    return frame;
}

void QNResolutionManager::setSupportResolutions(const RefVector<QNResolution>& resolutions) {
    supportResolutions = resolutions;
    fitResolution();
}

void QNResolutionManager::addSupportResolution(QNResolution* resolution) {
    // Two objects of the same type count as duplicates, and only the first is kept.
    if (resolution && !isSupportResolution(resolution)) supportResolutions.append(resolution);
}

void QNResolutionManager::addSupportResolutionType(QNResolutionType type) {
    addSupportResolution(QNResolution::create(type));
}

bool QNResolutionManager::isSupportResolution(const QNResolution* resolution) const {
    return resolution && isSupportResolutionType(resolution->getResolutionType());
}

bool QNResolutionManager::isSupportResolutionType(QNResolutionType type) const {
    return std::ranges::any_of(supportResolutions, [type](const QNResolution* each) { return *each == type; });
}

void QNResolutionManager::fitResolution() {
    if (continuousLayoutEnabled) {
        continuousFitResolution();
    } else {
        sparseFitResolution();
    }
}

void QNResolutionManager::fitResolution(QNResolutionType type) {
    resolutionType = type;
    fitResolutionType = getFitResolutionType(type);
    fitContentScale = getFitContentScale(type);
}

void QNResolutionManager::continuousFitResolution() {
    if (supportResolutions.empty()) return fitResolution(R480x854);
    Size frame = getContinuousFrameSize();

    QNResolutionType fit = R480x854;
    float widthError = std::numeric_limits<float>::max();
    // First the class, by the width nearest to the frame's short side; on a tie the earlier entry
    // stays. A short side of 900 is 180 away from both 720 and 1080, so the default list gives
    // 720x1280.
    for (const QNResolution* each : supportResolutions) {
        float error = std::fabs(QNResolution::getPortraitWidth(each->getResolutionType()) - shortSide(frame));
        if (error >= widthError) continue;
        fit = each->getResolutionType();
        widthError = error;
    }

    // An empty frame makes this NaN, for which the comparison below is false, so the type found by
    // width stays.
    float frameShape = shortSide(frame) / longSide(frame);
    LongSides allowed = getLongSides();
    // Then the shape, among all types of that class and not just the supported ones. With limits
    // of 854 and 1039, a 1080x2338 screen moves the fit from 1080x1920 to 1080x2338.
    for (QNResolutionType type : QNResolution::getResolutions(QNResolution::getDefinition(fit))) {
        // The limits are lengths in the 480 class, so the type is brought down to it first:
        // 1080x2160 is checked as 960.
        float designLong = QNResolution::getPortraitHeight(getFitResolutionType(type));
        if (designLong < allowed.min || designLong > allowed.max) continue;
        if (std::fabs(shapeOf(type) - frameShape) < std::fabs(shapeOf(fit) - frameShape)) fit = type;
    }
    fitResolution(fit);
}

void QNResolutionManager::sparseFitResolution() {
    logLine("Warning: We recommend use recommended continuousFitResolution instead of sparseFitResolution!");
    logLine("Warning: Call enableContinuousLayout to enable continuousFitResolution!");

    // The nearest shape wins, and of one shape the nearest width.
    auto shape = [](const Size& size) {
        // The resolutions come turned with the device, so in landscape the height is the short
        // side.
        return isLandscapeOrientation() ? size.height / size.width : size.width / size.height;
    };
    Size frame = getSystemFrameSize();
    const QNResolution* fit = nullptr;
    float shapeError = 0;
    float widthError = 0;
    for (const QNResolution* each : supportResolutions) {
        Size size = each->getResolutionSize();
        float newShapeError = std::fabs(shape(size) - shape(frame));
        float newWidthError = std::fabs(size.width - frame.width);
        // Rounded sides set sizes of one shape slightly apart, such as 480x854 with 0.5621 and
        // 720x1280 with 0.5625, so errors this close count as equal.
        bool isSameShape = fit && std::fabs(newShapeError - shapeError) <= kShapeTolerance;
        // Within one shape only a smaller width error wins, otherwise only a shape error that
        // isn't larger. The first resolution passes in any case, as there is nothing to compare it
        // with.
        if (isSameShape ? newWidthError >= widthError : fit && newShapeError > shapeError) continue;
        fit = each;
        widthError = newWidthError;
        // Left alone within one shape, so that a row of small differences can't carry the
        // tolerance further and further.
        if (!isSameShape) shapeError = newShapeError;
    }

    // This happens only with an empty list, and the previous fit then stays in force.
    if (!fit) return logLine("Warning: Fit Resolution Failed! No Resolution Available!");
    fitResolution(fit->getResolutionType());
}

void QNResolutionManager::enableContinuousLayout(QNResolutionType min, QNResolutionType max, bool refit) {
    QNResolutionType minShape = getFitResolutionType(min);
    QNResolutionType maxShape = getFitResolutionType(max);
    // Only shapes are compared, so changing a limit from R720x1280 to R1080x1920 causes no new
    // fit.
    bool changed =
        !continuousLayoutEnabled || minShape != minContinuousResolution || maxShape != maxContinuousResolution;
    continuousLayoutEnabled = true;
    minContinuousResolution = minShape;
    maxContinuousResolution = maxShape;
    // The limits have to be stored by now, because the fit reads them from the members.
    if (changed && refit) continuousFitResolution();
}

void QNResolutionManager::disableContinuousLayout(bool refit) {
    if (!continuousLayoutEnabled) return;
    continuousLayoutEnabled = false;
    if (refit) sparseFitResolution();
}

void QNResolutionManager::enableTestFrameSize(const Size& size) {
    testFrameSize = size;
    // Comes after the size is stored, as the fit reads it through getSystemFrameSize.
    fitResolution();
}

}
