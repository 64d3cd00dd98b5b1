/*
 * Checks on four screens that the sizes of a tile and its border, multiplied by the scale of the
 * screen, come to whole pixels, such as 50 and 5 at 480x854.
 */
#include "data/config/DataConfig.h"

#include "framework/presentation/layout/QNResolutionManager.h"

#include <gtest/gtest.h>

using namespace quarn2d;

TEST(DataConfigTest, TilesEndOnWholePixelsOfEveryScreen) {
    struct Case {
        QNResolutionType screen;
        float tile;
        float border;
    };
    const Case cases[] = {{R480x854, 50, 5}, {R720x1280, 76, 7}, {R1080x1920, 114, 11}, {R1620x2880, 172, 16}};
    QNResolutionManager& manager = *QNResolutionManager::sharedInstance();
    // The manager is shared with other tests, so its resolution is put back at the end.
    const QNResolutionType before = manager.getResolutionType();
    for (const Case& each : cases) {
        manager.fitResolution(each.screen);
        const float pixels = QNResolutionManager::getFitContentScale(each.screen);
        EXPECT_FLOAT_EQ(DataConfig::sharedInstance()->getTileSize() * pixels, each.tile);
        EXPECT_FLOAT_EQ(DataConfig::sharedInstance()->getTileBorderSize() * pixels, each.border);
    }
    manager.fitResolution(before);
}
