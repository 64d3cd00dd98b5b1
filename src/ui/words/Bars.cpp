/*
 * Makes bars that can be used at once, setting up their stretching and direction here.
 */
#include "ui/words/Bars.h"

#include "ui/util/Fitted.h"
#include "ui/words/Pictures.h"

LoadingBar* stretchedBar(const std::string& file, const Rect& middle, const Size& size) {
    LoadingBar* bar = LoadingBar::create(file);
    // A missing file leaves an empty bar, so the settings below still have an object.
    if (!bar) bar = LoadingBar::create();
    bar->setNineSlice(true);
    bar->setMiddle({fitted(middle.origin), fitted(middle.size)});
    bar->setContentSize(fitted(size));
    bar->setOpacityCascading(true);
    return bar;
}

ProgressTimer* risingFill(const std::string& frameName) {
    ProgressTimer* fill = ProgressTimer::create(frame(frameName));
    fill->setType(ProgressTimer::Type::Bar);
    fill->setMidpoint({0.5f, 0});
    // Only the height changes; the width stays full.
    fill->setBarChangeRate({0, 1});
    return fill;
}
