/*
 * Builds a bubble for one tile with a prompt, a heal button, a help button and a gauge of its
 * healing. Both buttons only report the tile through the base class, so neither closes the bubble
 * by itself. The gauge starts at the value handed to init and later moves through
 * updateProgressTo, which the owner calls as the shown healing changes.
 */
#include "merge/view/tips/MergeHealTipAlert.h"

#include "engine/controls/Menu.h"
#include "merge/view/land/MergeHealGauge.h"
#include "ui/words/Words.h"

namespace {

constexpr Size kSize{611, 356};
constexpr TextStyle kPrompt{
    .size = Fit(46, Ru(30), (Pt | De)(35), (Es | It)(40), Chinese(44), (Fr | Id)(38), Ja(32), Vi(42), Tr(41), Th(50)),
    .color = {195, 99, 37},
    .wrap = Fit(380, Ru(420), Pt(510), (Es | Vi)(500), Chinese(340), De(480), Fr(490), It(460), Ja(430), Ko(440),
                Tr(520), Id(450))};
constexpr float kPromptY = 93;
constexpr Button kHelp{.frame = "MergeUI/IconHelpSmall.png", .at = {248, 120}};
constexpr Button kHeal{
    .picture = "Merge/AlertBG/Button35.webp",
    .at = {0, -88},
    .key = "MergeLandPrompt.Merge",
    .style = edged(Fit(55, Ru(45), Cjk(52), De(40), Vi(48), Th(68), Id(50)), {0, 145, 0}, 5, {3, -3}),
    .captionAt = {0, Fit(6, (Pt | Es | Zh | De | Fr | Ko | Tr)(4), (Zht | Ja)(1), It(2), Vi(3), Th(8))}};
constexpr Spot kGaugeAt{0, 7};
constexpr MergeHealGauge::Look kGauge{.picture = "Merge/MergeUI/BubbleProgress.webp",
                                      .middle = {20, 19, 2, 1},
                                      .size = {402, 39},
                                      .cap = 42,
                                      .countY = 0,
                                      .countSpacing = -0.5f};

}

bool MergeHealTipAlert::init(MergeTile* waiting, int shownHeal, int maxHeal) {
    tile = waiting;
    if (!Layer::init()) return false;
    initDetailBubble(kSize);
    put(content, text("MergeLandPrompt.Prompt", kPrompt), {0, getLift() + kPromptY});
    Menu* menu = putMenu(content);
    putButton(menu, kHelp, [this] { report(MergeUIButtonTag::HealHelp, tile); });
    putButton(menu, kHeal, [this] { report(MergeUIButtonTag::Heal, tile); });
    // Put in before the gauge at the same spot, so that the gauge is drawn over it.
    put(content, stretchedPicture("Merge/MergeUI/BubbleProgressBG.webp", {27, 22, 35, 5}, {412, 48}), kGaugeAt);
    gauge = put(content, MergeHealGauge::create(kGauge, shownHeal, maxHeal), kGaugeAt);
    return true;
}

// Needs a successful init, which makes the gauge. The content node owns it; this class keeps a
// plain pointer.
void MergeHealTipAlert::updateProgressTo(int target) { gauge->countTo(target); }
