/*
 * Works out a page's size from its tiles and border, and the scale for a window from the window's
 * shape alone.
 */
#include "puzzle/view/PageGeometry.h"

#include "data/config/DataConfig.h"
#include "puzzle/model/board/TilePage.h"

float tileSide() { return DataConfig::sharedInstance()->getTileSize(); }

Size getPageContentSize(const TilePage* page) {
    if (!page) return {};
    float borders = 2 * DataConfig::sharedInstance()->getTileBorderSize();
    return {page->totalColNum() * tileSide() + borders, page->totalRowNum() * tileSide() + borders};
}

float getPageScale(const Size& window) {
    // Halfway between 4:3 and 35:24, and between that and 19:12.
    constexpr float kNarrow = 1.3958334f;
    constexpr float kMedium = 1.5208334f;
    // A window of 1024 x 768 gives 1.33 and so 0.8; 1200 x 800 gives 1.5 and so 0.88.
    float ratio = window.width / window.height;
    return ratio < kNarrow ? 0.8f : ratio < kMedium ? 0.88f : 1;
}
