/*
 * Draws the progress of a download; the owner calls showProgressOf() whenever it wants fresh
 * numbers. init() stacks the track, the fill, the stripes and the labels. The stripes move by an
 * endless action of their own, clipped to an outline that has the shape of the fill. Fill and
 * outline must therefore be given the same size each time, or the stripes would run past the fill
 * or stop short of it.
 */
#include "home/download/DownloadBar.h"

#include "app/assets/QNAssetInfo.h"
#include "engine/render/ClippingNode.h"
#include "framework/core/time/QNTimerUtil.h"
#include "ui/effects/TiledShader.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <cstdio>

namespace {

constexpr const char* kTrack = "Alert/DownloadAlert/DownloadBG.webp";
constexpr const char* kFill = "Alert/DownloadAlert/DownloadBar.webp";
constexpr const char* kStripes = "Alert/DownloadAlert/Pattern.webp";

constexpr Size kTrackSize{1262, 108};
constexpr Size kFullSize{1236, 82};
// At 3 per cent the width would be about 37, so 70 is used; the bar starts to grow at just under 6
// per cent.
constexpr float kLeastWidth = 70;
constexpr Spot kFillAt{-617, 0};

constexpr Size kStripesSize{2000, 250};
constexpr Vec2 kStripesFrom{370, -82};
constexpr Vec2 kStripesTo{-370, 66};
constexpr float kStripesTime = 18;

constexpr TextStyle kCaption{.size = 56, .outline = {{93, 136, 46}, 5}};
constexpr float kCaptionGap = 10;

// The letters P and C are the pictures of point and comma.
std::string megabytes(double amount) {
    char number[32];
    std::snprintf(number, sizeof number, "%.2f", amount);
    std::string written = number;
    // Two decimals put the mark third from the end, so it is replaced by place, whichever
    // character the C locale wrote: "12.34" becomes "12P34" or "12C34".
    written[written.size() - 3] = quarn2d::QNTimerUtil::isCommaFloat() ? 'C' : 'P';
    return written;
}

Node* createFill() { return stretchedPicture(kFill, {38.5f, 37, 5, 3}, kFullSize); }

}

DownloadBar::~DownloadBar() { TiledShader::releaseTiledShader(stripesShader); }

bool DownloadBar::init() {
    if (!Node::init()) return false;
    resources.load({.dropOnly = {kTrack, kFill, kStripes}});
    setOpacityCascading(true);
    put(this, stretchedPicture(kTrack, {54, 52, 101, 3}, kTrackSize));
    // Anchored at the left, so that a wider size grows to the right only.
    fill = put(this, createFill(), kFillAt, {.anchor = At::Left});
    addStripes();

    caption = put(this, group());
    word = put(caption, text("Common.Downloading", kCaption));
    percentLabel = put(caption, literal("", kCaption));
    sizeLabel = put(this, digits("", {.path = "DownloadAlert/Num/", .spaceWidth = 10}), {0, -84});
    return true;
}

void DownloadBar::addStripes() {
    // A second copy of the fill serves as the stencil; it shares the fill's anchor and position so
    // that both cover the same area.
    stripesOutline = createFill();
    stripesOutline->setAnchorPoint(At::Left);
    stripesOutline->setPosition(fill->getPosition());
    ClippingNode* clip = put(this, ClippingNode::create(stripesOutline));
    // Keeps the see-through edges of the picture out of the stencil, which would otherwise be a
    // plain rectangle.
    clip->setAlphaThreshold(0.5f);
    clip->setOpacityCascading(true);

    Sprite* stripes = put(clip, picture(kStripes), kStripesFrom);
    // Takes the picture's own size as the tile, so it must be made before the sprite is stretched.
    stripesShader = TiledShader::createTiledShader(stripes->getContentSize(), fitted(kStripesSize));
    stripes->setContentSize(fitted(kStripesSize));
    stripes->setProgramState(stripesShader);
    // Drifts for 18 seconds, then jumps back to the start and repeats.
    stripes->runAction(
        repeatForever(sequence({moveTo(kStripesTime, fitted(kStripesTo)), place(fitted(kStripesFrom))})));
}

void DownloadBar::showProgressOf(const quarn2d::QNAssetInfo* pack) {
    // The value is used as a fraction: 0.5 gives a width of 618 and "50%". The cast below cuts off
    // decimals, so 0.999 still reads 99%.
    const double share = std::clamp(pack->getDownloadedPercent(), 0.0, 1.0);
    const Size size =
        fitted(Size(std::max(static_cast<float>(share) * kFullSize.width, kLeastWidth), kFullSize.height));
    fill->setContentSize(size);
    stripesOutline->setContentSize(size);

    percentLabel->setString(std::to_string(static_cast<int>(share * 100)) + "%");
    // The number's width changes with its digits, so word and number are lined up again.
    lineUp(caption, {{word}, {percentLabel}}, {kCaptionGap});
    // Without a known total the sizes would mean nothing, so they are hidden.
    sizeLabel->setVisible(pack->getTotalBytes() > 0);
    sizeLabel->setString(megabytes(pack->getMBDownloaded()) + "-" + megabytes(pack->getTotalMBSize()) + "m");
}
