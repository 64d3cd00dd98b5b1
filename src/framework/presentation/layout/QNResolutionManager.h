#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/RefVector.h"
#include "framework/presentation/layout/QNResolution.h"

class SharedSlot;

namespace quarn2d {

// Decides as which resolution type the device counts. From that follow the size of the design area, the pixels of a
// design unit and the pictures to use. The application sets the supported types at its start, before any layout value
// is made.
//
// At first the shape follows the screen continuously: the supported types only choose the definition class. Without
// that one of them is taken as it is.
class QNResolutionManager : public Ref {
public:
    static QNResolutionManager* sharedInstance();

    // A screen as wide as it is high is portrait.
    static bool isLandscapeOrientation();
    // The type of the same shape that is 480 wide.
    static QNResolutionType getFitResolutionType(QNResolutionType type);
    // The type's pixels for each design unit.
    static float getFitContentScale(QNResolutionType type);
    static float getFitContentScale(QNDefinitionType definition);

    // The part of the window that no notch or rounded corner takes away, and what lies between it and the window's
    // edges, in design units.
    static Rect getSafeWinRect();
    static float getSafeTopEdge();
    static float getSafeBottomEdge();
    static float getSafeLeftEdge();
    static float getSafeRightEdge();
    static float getSafeLeftRightMaxEdge();

    // What the device counts as.
    QNResolutionType getResolutionType() const { return resolutionType; }
    QNResolutionType getFitResolutionType() const { return fitResolutionType; }
    float getFitContentScale() const { return fitContentScale; }
    QNDefinitionType getDefinition() const { return QNResolution::getDefinition(resolutionType); }
    // The design area for the screen's own shape, as far as the allowed shapes go.
    Size getDesignResolutionSize() const;
    // Short side over long side.
    float getPortraitScreenRatio() const;
    // The screen in pixels.
    Size getSystemFrameSize() const;
    // The same, cut or stretched to the nearest allowed shape.
    Size getContinuousFrameSize() const;

    const RefVector<QNResolution>& getSupportResolutions() const { return supportResolutions; }
    void setSupportResolutions(const RefVector<QNResolution>& resolutions);
    // Adding does not fit the device anew.
    void addSupportResolution(QNResolution* resolution);
    void addSupportResolutionType(QNResolutionType type);
    bool isSupportResolution(const QNResolution* resolution) const;
    bool isSupportResolutionType(QNResolutionType type) const;

    void fitResolution();
    // Takes the type whatever the device is.
    void fitResolution(QNResolutionType type);
    void continuousFitResolution();
    void sparseFitResolution();

    // The widest and the tallest shape allowed.
    void enableContinuousLayout(QNResolutionType min, QNResolutionType max, bool refit);
    void disableContinuousLayout(bool refit);
    bool isEnableContinuousLayout() const { return continuousLayoutEnabled; }
    QNResolutionType getMinContinuousResolution() const { return minContinuousResolution; }
    QNResolutionType getMaxContinuousResolution() const { return maxContinuousResolution; }

    // Lays out for another screen than the device has; (0, 0) ends that.
    void enableTestFrameSize(const Size& size);
    const Size& getEnableTestFrameSize() const { return testFrameSize; }

private:
    friend class ::SharedSlot;

    QNResolutionManager();

    // What the long side of a 480 wide screen may measure.
    struct LongSides {
        float min;
        float max;
    };
    LongSides getLongSides() const;

    QNResolutionType fitResolutionType = R480x800;
    QNResolutionType resolutionType = R480x854;
    float fitContentScale = 1;
    RefVector<QNResolution> supportResolutions;
    bool continuousLayoutEnabled = true;
    QNResolutionType minContinuousResolution = R480x640;
    QNResolutionType maxContinuousResolution = R480x1152;
    Size testFrameSize;
};

}
