/*
 * Builds the alert with a message, buttons that open the terms and privacy pages, and, where
 * consent options are required, a link to the personalised ads alert. That one condition picks the
 * layout and decides whether the link is added, so the two stay in step. A tap on the link reads
 * the consent once per run, keeps the answer in a shared object and passes it to the next alert.
 */
#include "settings/AboutUsAlert.h"

#include "BuildSettings.h"
#include "app/ads/AdManager.h"
#include "engine/base/Shared.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "settings/consent/PersonalizedAdsAlert.h"
#include "ui/words/Words.h"

namespace {

struct Layout {
    Frame::Background background;
    Vec2 title, close, message, terms, privacy;
};
constexpr Layout kShort{.background = {"Alert/AlertBG/AlertBG5.webp", {0, 15.5f}},
                        .title = {-12, 433.5f},
                        .close = {636, 353.5f},
                        .message = {-10, 36},
                        .terms = {-330.5f, -368},
                        .privacy = {325.5f, -368}};
// Makes room for the link: against kShort the title is 80 higher, the message 150 and the page
// buttons 212, from -368 to -156, which leaves the link its place at about -316.
constexpr Layout kWithLink{.background = {"Alert/AlertBG/QuitLevelBG0.webp", {0, 56}},
                           .title = {-12, 513.5f},
                           .close = {636.5f, 433},
                           .message = {-10, 186},
                           .terms = {-340, -156},
                           .privacy = {336, -156}};

constexpr Frame frameOf(const Layout& layout) {
    return {.background = layout.background,
            .title = {.key = "Common.AboutUs", .size = Fit(112, Ja(90)), .at = layout.title},
            .closeButton = {.at = layout.close},
            .offset = {0, -28},
            .scale = DeviceUtil::getToolInfoScaleForPad,
            .block = {.shift = -20, .extra = 60}};
}

constexpr TextStyle kMessage{.size = Fit(84, Ru(70), Vi(78), Th(86)),
                             .color = {213, 114, 61},
                             .shadow = {Color4::White, {2, -2}},
                             .wrap = Fit(1280, (Ko | Th)(1000))};

// 2 design units in Traditional Chinese and Japanese.
constexpr Button kPage{.picture = "Alert/AlertBG/Button6.webp",
                       .style = edged(0, {0, 145, 0}, 5, {4, -4}).wrapped(600, -30),
                       .captionAt = {0, Fit(10, (Zht | Ja)(6.75f))}};
// The first number is the default and the others replace it by language: Russian gets 65 instead
// of 82.
constexpr Fit kTermsSize(82, (Ru | Vi)(65), (Pt | Fr)(71), (Es | Ko)(68), De(50), It(62), Tr(66), Th(72), Id(70),
                         Chinese(79));
constexpr Button kTerms = kPage.saying("AboutUs.Terms", kTermsSize);
constexpr Fit kPrivacySize(74, (Ru | Fr | Ja | Id)(65), (Pt | Es | Ko)(68), De(52), It(62), Vi(60), Tr(69), Th(67),
                           Chinese(79));
constexpr Button kPrivacy = kPage.saying("AboutUs.Privacy", kPrivacySize);

constexpr TextStyle kLink{.size = Fit(63, (Cjk | Vi)(60)), .color = {213, 135, 92}, .align = TextHAlignment::Left};
constexpr Spot kLinkAt{0, Fit(-316, (Zht | Ja)(-319), Vi(-317.5f))};

// The first tap of the link decides for the whole run.
struct ConsentQuestion {
    // None stands for not asked yet.
    PersonalizedAdsType type = PersonalizedAdsType::None;
};

}

bool AboutUsAlert::init() {
    const bool showPersonalizedAds = AdManager::isUMPConsentOptionsRequired();
    const Layout& layout = showPersonalizedAds ? kWithLink : kShort;
    // Comes first, as the parts below go into the frame's container.
    if (!initFrame(frameOf(layout))) return false;
    put(container, text("AboutUs.Message", kMessage), layout.message);
    addPageButton(kTerms.movedTo(layout.terms), kUrlTerms);
    addPageButton(kPrivacy.movedTo(layout.privacy), kUrlPrivacy);
    if (showPersonalizedAds) addConsentLink();
    return true;
}

void AboutUsAlert::addPageButton(const Button& button, const char* address) {
    // Captures the pointer, not the text, so the address has to outlive the button.
    addButton(button, [address] {
        playButtonSound();
        quarn2d::QNAppHelper::openInAppUrl(address);
    });
}

void AboutUsAlert::addConsentLink() {
    // Wraps at the width of the layout window, so that a long translation breaks into lines
    // instead of running past it.
    LabelExt* link = text("AboutUs.PersonalizedAds", kLink.wrapped(layoutWindow().width));
    underlineLink(link);
    addButton(link, kLinkAt, [this] { personalizedAction(); });
}

void AboutUsAlert::personalizedAction() {
    // A reference, so that the value set below stays in the shared object for later taps.
    PersonalizedAdsType& type = shared<ConsentQuestion>()->type;
    if (type == PersonalizedAdsType::None) {
        // Anything but an obtained rejection counts as Accepted.
        type = AdManager::isUMPConsentObtainedAndRejected() ? PersonalizedAdsType::Rejected
                                                            : PersonalizedAdsType::Accepted;
    }
    playButtonSound();
    pushAlert(PersonalizedAdsAlert::create(type), Animation::Pop, Animation::Pop);
}
