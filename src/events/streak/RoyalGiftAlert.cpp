/*
 * Builds the dialog of the royal win streak around a strip that scrolls sideways inside a window
 * cut to the shape of the background. init adds the strip before the edges, title and buttons, so
 * that these lie over it. addGifts reads the stage once and derives from it the picture of each
 * gift, the place of the light and where the strip starts.
 */
#include "events/streak/RoyalGiftAlert.h"

#include "engine/render/ClippingNode.h"
#include "framework/presentation/language/QNLocalizedFile.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "ui/time/CountdownType.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG15.webp"}, .scale = DeviceUtil::getAlertScaleForPad, .block = {.extra = 40}};
constexpr Vec2 kEdges[] = {{-826.5f, -202.5f}, {-679, 317.5f}, {7.3f, 537}, {691, 315}, {843, -202.5f}};
constexpr Button kClose{.frame = "RoyalGiftAlert/Close.png", .at = {646.5f, 515.5f}};
constexpr Fit kHintSize(60, (Cjk | Pt | Es | De | It | Tr)(57), Vi(53));
constexpr Fit kHintWidth(1400, (Ja | Ko | Th)(1200), (Vi | Tr)(1300));

constexpr int kStages = 5;
constexpr Size kView(1670, 1060);
constexpr Size kStrip(2700, 1060);
constexpr Spot kViewAt{-835, -410};
constexpr ByDefinition kLightScale{{1, 1.5f, 2.25f, 2.25f}};

// Gift 1 stands at 335 and gift 5 at 2335, inside the strip's width of 2700.
float giftX(int stage) { return 500 * static_cast<float>(stage) - 165; }

}

bool RoyalGiftAlert::init() {
    const std::string title =
        QNLocalizedFile::sharedInstance()->getLocalizedFile("Alert/RoyalGift/Title/Title.webp", true);
    resources.load({.sheets = {"Alert/RoyalGift/RoyalGiftAlert"}, .dropOnly = {title}});
    if (!initFrame(kFrame)) return false;

    addGifts();
    int edge = 0;
    for (const Vec2& at : kEdges) put(container, frame("RoyalGiftAlert/Edge" + std::to_string(++edge) + ".png"), at);
    put(container, picture(title), {2.5f, 626});
    addCloseButton(kClose);
    addCountdown("RoyalGiftAlert/CountdownBG.png", {-6.5f, 475}, CountdownType::RoyalGift, {-20, 475});
    addHint("StreakWinChallengel.Hint.Royal", kHintSize, kHintWidth, {-15, 314});
    addPlayButton({-3.5f, -551.5f});
    return true;
}

void RoyalGiftAlert::addGifts() {
    // The background picture is used a second time as the stencil, at the same scale, so the strip
    // shows only where that picture is opaque enough for the threshold below.
    ClippingNode* window =
        put(container, ClippingNode::create(picture(kFrame.background.file, kFrame.background.scale)));
    window->setAlphaThreshold(0.5f);
    window->setOpacityCascading(true);

    QNScrollLayer* strip = QNScrollLayer::create(fitted(kView), fitted(kStrip));
    strip->setDirection(QNScrollLayer::Direction::Horizontal);
    strip->setBounce(QNScrollBounce::Stiff);
    strip->setOpacityCascading(true);
    put(window, strip, kViewAt, {.anchor = At::BottomLeft});

    const int reached = stage();
    for (int gift = 1; gift <= kStages; ++gift) {
        const std::string name =
            "RoyalGiftAlert/Gift_" + std::to_string(gift) + (gift <= reached ? "_1.png" : "_0.png");
        put(strip, frame(name), {giftX(gift), 14}, {.from = At::BottomLeft, .anchor = At::Bottom, .z = 1});
    }
    // At stage 0 no gift is lit and the strip stays where it starts.
    if (reached < 1) return;
    put(strip, frame("RoyalGiftAlert/Light.png"), {giftX(reached), 577},
        {.from = At::BottomLeft, .scale = kLightScale.get()});
    // Centres the gift reached without scrolling past either end. Gift 3 gives 835 - 1335 = -500;
    // gift 1 would give 500 and is held at 0; gift 5 would give -1500 and is held at 1670 - 2700 =
    // -1030.
    if (reached <= kStages)
        strip->setContentOffset(
            fitted(std::clamp(kView.width / 2 - giftX(reached), kView.width - kStrip.width, 0.f), 0), false);
}
