/*
 * Builds a speech bubble with a hint text and a button that opens the ad consent options, with
 * sizes and wrapping tuned for each language. The arrow is the root and is what the caller gets,
 * so placing or removing it takes the whole bubble along.
 */
#include "events/daily/spin/ConsentBubble.h"

#include "app/ads/AdManager.h"
#include "engine/controls/Menu.h"
#include "ui/words/Words.h"

namespace {

constexpr Fit kWidth(862, (Ru | Fr)(940));
constexpr Languages kWordy = Ru | Pt | Es | De | Fr;
constexpr TextStyle kHint{.size = Fit(54, (kWordy | Vi | Tr)(46), (Ja | Ko)(48), Id(51)),
                          .color = {195, 99, 37},
                          .shadow = {{255, 255, 255, 200}, {1, -1}},
                          .wrap = Fit(750, (Ru | Fr)(900), Pt(790), Es(780), De(820), Ja(660), Ko(640)),
                          .lineSpacing = Fit(-3, (kWordy | Tr)(3), Ko(-10))};
constexpr Spot kHintAt{0, Fit(271, (kWordy | Vi | Tr)(277), (Ja | Ko)(274), Id(276))};
constexpr float kHeight = 396;
// The height 107 - 396 / 2 = -91 is counted from the middle of the bubble, which puts the button
// 107 above its foot.
constexpr Button kUpdate{
    .picture = kConsentButtonFile,
    .at = {0, 107 - kHeight / 2},
    .key = "AboutUs.UpdateConsents",
    .style = edged(Fit(55, (kWordy | Id)(46), (It | Tr)(47), Vi(48), Th(60)), {0, 145, 0}, 4, {3, -3})
                 .wrapped(Fit(490, Pt(380), Es(400)), Fit(0, (Ru | It | Fr | Id)(-20), (Pt | Es | De)(-18))),
    .captionAt = {-2, Fit(5, (Ru | Pt | Es | Zht | Ja | Id)(3), (De | Vi)(4), It(6), Fr(1))}};

}

Node* createConsentBubble() {
    Sprite* arrow = frame("LuckySpinAlert/Arrow.png");
    // The negative z draws the bubble behind its parent, so the arrow covers the seam.
    Node* bubble = put(arrow, stretchedPicture(kConsentBubbleFile, {60, 58, 29, 14}, {kWidth.get(), kHeight}), {0, 3},
                       {.anchor = At::Bottom, .z = -1});
    put(bubble, text("LuckySpin.Hint.Ads", kHint), kHintAt, {.from = At::Bottom});
    putButton(putMenu(bubble), kUpdate, [] {
        playButtonSound();
        AdManager::showUMPConsentOptionsAlert();
    });
    return arrow;
}
