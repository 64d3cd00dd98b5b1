/*
 * Shows one dialog in two forms, either a promise of more levels or an offer to update. init
 * settles the form first, since the frame, its title and the button all follow from it. The update
 * button closes the dialog and opens the store, while the other form's button just closes.
 */
#include "prompts/ComingSoonAlert.h"

#include "BuildSettings.h"
#include "app/analytics/FirebaseConfig.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "ui/words/Words.h"

namespace {

// The first number serves the languages not named after it: 110 in English, 90 in Russian, 105 in
// Italian and Japanese.
constexpr Fit kTitleSize(110, Ru(90), Tr(100), Es(103), (It | Ja)(105));

constexpr Frame frameWith(const char* title, const Fit& size) {
    return {.background = {"Alert/AlertBG/AlertBG6.webp", {0, -14}},
            .title = {.key = title, .size = size, .at = {-12, 513.5f}},
            .closeButton = {.at = {697, 433}},
            .offset = {0, -3},
            .scale = DeviceUtil::getAlertScaleForPad,
            .block = {.shift = -4, .extra = 46}};
}
constexpr Frame kComingSoon = frameWith("Common.ComingSoon", kTitleSize);
constexpr Frame kNewVersion = frameWith("Common.NewLevels", Fit(kTitleSize, Fr(90), Ja(95)));

constexpr const char* kIllustration = "Alert/ComingSoon/ComingSoon.webp";
constexpr const char* kPanel = "Alert/ComingSoon/HintBG.webp";
constexpr TextStyle kHint =
    edged(Fit(73, (Ru | Vi)(62), Fr(65), (Tr | Ja)(70)), {195, 85, 12}, 5, {3, -3}).colored({255, 237, 87});
// From the panel's lower edge.
constexpr Spot kHintAt{0, Fit(70, (Zht | Ja | Vi)(66))};

constexpr Fit kCaptionSize(108, (Ru | Zht | Ko)(90), Zh(93), (Fr | Es | De | Th)(100), (Ja | Vi)(95), (It | Pt)(105));
constexpr Button kContinue{.picture = "Alert/AlertBG/Button2.webp",
                           .at = {-1, -494},
                           .key = "Common.Button.Continue",
                           .style = edged(kCaptionSize, {0, 145, 0}, 5, {4, -4}),
                           .captionAt = {0, Fit(10, (Pt | Ru)(14), Es(11), (Zht | Ja | Vi)(4), Th(6))}};
// Built from kContinue, so moving or restyling that button changes this one too.
constexpr Button kUpdate = kContinue.saying("Common.Update", Fit(kCaptionSize, Fr(95)));

}

bool ComingSoonAlert::init(ComingSoonTag tag) {
    // FirebaseConfig is asked only for Automatic. The other tags force their form, so NewVersion
    // offers the update whatever the config says.
    const bool offersUpdate = tag == ComingSoonTag::Automatic ? FirebaseConfig::isNewVersionAvailable(true)
                                                              : tag == ComingSoonTag::NewVersion;
    resources.load({.pictures = {kIllustration, kPanel}});
    if (!initFrame(offersUpdate ? kNewVersion : kComingSoon)) return false;

    Sprite* illustration = put(container, picture(kIllustration), {-3.5f, 23});
    Sprite* panel = put(illustration, picture(kPanel), {-3.5f, -266});
    put(panel, text("ComingSoon.Hint", kHint), kHintAt, {.from = At::Bottom});
    if (offersUpdate) {
        addButton(kUpdate, [this] { updateAction(); });
    } else {
        addCloseButton(kContinue);
    }
    return true;
}

void ComingSoonAlert::close() { leave(Bar::ShownAfter); }

void ComingSoonAlert::updateAction() {
    // A press while the dialog is still moving is dropped, so a second tap during the exit does
    // not open the store again.
    if (isMoving()) return;
    playButtonSound();
    close();
    quarn2d::QNAppHelper::showStore(kAppID, "");
}
