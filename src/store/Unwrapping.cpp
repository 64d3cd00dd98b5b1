/*
 * Builds and animates the texts of an opening scene. The title is created invisible and waits for
 * reveal, which can pop in other nodes too. The hint pulses in a loop until hideHint stops it, and
 * showHint fades it in again with new words.
 */
#include "store/Unwrapping.h"

#include "ui/words/Words.h"

namespace {

constexpr TextStyle kTitle{.size = Fit(148, (Ru | De | Ja | Vi)(120), (Pt | Zh)(125), Es(142), Zht(130),
                                       (It | Fr | Tr)(135), Ko(128), Th(140), Id(116)),
                           .gradient = {{255, 253, 57}, {255, 202, 20}},
                           .outline = {{212, 103, 15}, 5},
                           .shadow = {{212, 103, 15}, {0, -5}}};
constexpr Fit kTitleY(580.5f, Zh(584), Ko(587));

}

LabelExt* Unwrapping::putTitle(Node* container) {
    // The height is divided by the container's scale because that scale multiplies it again: at
    // 0.5, 580.5 becomes 1161 and still lands 580.5 up. The scale must be set before this call and
    // must not be zero.
    LabelExt* title = put(container, text("PiggyBank.Open.Get", kTitle.wrapped(layoutWindow().width)),
                          {0, kTitleY.get() / container->getScale()});
    title->setVisible(false);
    return title;
}

void Unwrapping::reveal(Node* node, float wait) {
    node->setVisible(true);
    node->setScale(0.3f);
    node->setOpacity(0);
    node->runAction(sequence({delay(wait), sineOut(spawn({scaleTo(0.2f, 1.05f), fadeIn(0.2f)})),
                              sineInOut(scaleTo(0.23f, 0.95f)), sineInOut(scaleTo(0.27f, 1))}));
}

LabelExt* Unwrapping::putHint(Node* dialog) { return putTapHint(dialog, "Common.TapToOpen", {.size = 59, .y = 88}); }

void Unwrapping::loopTapToOpen(LabelExt* hint) {
    hint->setScale(0.5f);
    hint->setOpacity(0);
    // This runs beside the pulse and not inside it, or the hint would fade anew in each round.
    hint->runAction(sineOut(fadeIn(0.4f)));
    hint->runAction(repeatForever(sequence({sineOut(scaleTo(0.4f, 1.1f)), sineInOut(scaleTo(0.6f, 1))})));
}

void Unwrapping::hideHint(LabelExt* hint) {
    // The endless pulse would otherwise keep fighting the scaling below.
    hint->stopAllActions();
    hint->runAction(spawn({scaleTo(0.2f, 1), fadeOut(0.2f)}));
}

void Unwrapping::showHint(LabelExt* hint, const std::string& key) {
    hint->setString(uiText(key));
    hint->runAction(fadeIn(0.2f));
}
