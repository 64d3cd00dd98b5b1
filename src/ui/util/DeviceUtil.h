#pragma once

// Scales and offsets that let dialogs and buttons fit narrow windows, as tablets have them. Read anew at every call.
class DeviceUtil {
public:
    static bool isScaleForPad();
    static bool isLevelBeginLongRope();
    // Few pixels, whatever the shape.
    static bool isLowResolution();

    // The home screen.
    static float getMapLeftRightItemScale();
    static float getSmallOffsetYForButtonLeft();
    static float getSmallOffsetYForButtonRight();
    static float getMapButtonScaleForPad();
    static float getMainBottomLeftButtonScale();

    // Dialogs.
    static float getDialogScaleForPad();
    static float getAlertScaleForPad();
    static float getCoinStoreScaleForPad();
    static float getDailyBonusScaleForPad();
    static float getLevelBeginScaleForPad();
    static float getPlayOnScaleForPad();

    // Other screens.
    static float getToolInfoScaleForPad();
    static float getMergeMapScaleForPad();
    static float getMergeBuyLandForPad();
    // Fits a story's picture into the window.
    static float getStoryBuildingScale();
};
