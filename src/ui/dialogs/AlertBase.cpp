/*
 * Builds the standard dialog in one of two ways: `init` uses the lengths above the class alone,
 * while `initFrame` first takes over a Frame and then shifts title and close button by it. Title,
 * background, scale and offset are read from `look` through virtual functions, so a subclass can
 * answer by Frame or by override.
 */
#include "ui/dialogs/AlertBase.h"

#include "ui/util/DeviceUtil.h"

namespace {

constexpr const char* kBackground = "Alert/AlertBG/LevelBG0.webp";
constexpr Vec2 kOffset(0, -30);
constexpr float kPadScale = 0.85f;

constexpr float kPlateY = 1420;
constexpr int kPlateZOrder = 10;
constexpr Fit kTitleRaise(10, (Zht | Ja | Vi)(4));
constexpr float kTitleEdge = 5;
constexpr Vec2 kTitleShadow(4, -4);

constexpr Button kClose{.picture = "Alert/AlertBG/Close0.webp", .box = kCloseBox};
constexpr Vec2 kCloseFromCorner(1246, 1361);

}

bool AlertBase::init() {
    if (!AlertTouchBase::init()) return false;
    setAnimation(Animation::Pop);
    addTitle();
    addCloseItem();
    return true;
}

bool AlertBase::initFrame(const Frame& shell) {
    if (!AlertTouchBase::initFrame(shell)) return false;
    // The base has to run first: it fills `look`, which the title reads, and after it the
    // container stands ready for the plate.
    addTitle();
    addCloseItem();
    shift(titleBG, look.title.at);
    shift(closeItem, look.closeButton.at);
    resources.load({.dropOnly = {getTitleBGFrameName(), kClose.picture}});
    return true;
}

void AlertBase::addTitle() {
    titleBG = put(container, picture(getTitleBGFrameName()), {0, kPlateY}, {.from = At::Bottom, .z = kPlateZOrder});
    const TextStyle style = edged(getTitleFontSize(), getTitleOutlineColor(), kTitleEdge, kTitleShadow);
    titleLabel = put(titleBG, literal(getTitle(), style), {0, kTitleRaise.get() + look.title.raise.get()},
                     {.scale = look.title.scale});
}

void AlertBase::addCloseItem() {
    closeItem = putButton(menu, kClose, [this] { closeAction(); });
    shift(closeItem, kCloseFromCorner, At::BottomLeft);
}

void AlertBase::closeAction() {
    // `look` starts with `onlyDismisses` set, so a dialog built by plain `init` skips `close`
    // here; a Frame has it off by default.
    if (look.closeButton.onlyDismisses) return dismiss();
    playButtonSound();
    close();
}

std::string AlertBase::getTitle() const { return look.title.key ? uiText(look.title.key) : ""; }

std::string AlertBase::getBGFrameName() const { return look.background.file ? look.background.file : kBackground; }

void AlertBase::loadResources() { resources.load({.pictures = {getBGFrameName(), getTitleBGFrameName()}}); }

float AlertBase::alertContainerScale() {
    // A Frame's own scale replaces the tablet's 0.85 and is not multiplied with it.
    if (look.scale) return look.scale();
    return DeviceUtil::isScaleForPad() ? kPadScale : 1;
}

// An offset of (0, 0) in the Frame counts as given; a missing one falls back to 30 down.
Vec2 AlertBase::alertOffset() { return fitted(look.offset.value_or(kOffset)); }
