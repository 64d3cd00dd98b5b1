/*
 * Shows the sentence, a row with the links to the terms and the privacy policy, and one button to
 * accept. The links open their pages and leave the dialog where it is. Accepting records the
 * consent, saves it and only then leaves, letting the home bar appear afterwards.
 */
#include "settings/consent/PrivacyConsentAlert.h"

#include "BuildSettings.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "ui/words/Words.h"

namespace {

constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG5.webp", {0, 15.5f}},
    .title = {.key = "PrivacyConsent.Title",
              .size = Fit(110, Ru(90), Tr(100), Es(103), It(105)),
              .at = {-12.5f, 433.5f}},
    .offset = {0, -3},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = Frame::kNoBlock,
};
constexpr Color4 kInk(213, 114, 61);
constexpr TextStyle kSentence{
    .size = Fit(84, Ru(62), Pt(65), Es(74), De(58), It(82), Fr(73), (Vi | Th | Id | Ja)(78), Tr(75)),
    .color = kInk,
    .shadow = {Color4::White, {2, -2}},
    .wrap = Fit(0, Ja(1200))};
constexpr Fit kRowSize(84, Ru(60), Pt(72), Es(74), De(58), It(66), Fr(55), (Vi | Id)(65), (Tr | Th)(75), Ja(78));
constexpr TextStyle kLink{.size = kRowSize, .color = kInk, .align = TextHAlignment::Left};
// In Japanese and Korean the sentence ends with its verb.
constexpr Spot kSentenceAt{0, Fit(120, Ja(-43), Ko(-36))};
// Elsewhere the row of links is below the sentence (-36 against 120); in Japanese and Korean it is
// above it (156 against -43 in Japanese).
constexpr Fit kRowY(-36, Ja(156), Ko(120));
constexpr Button kAccept{.picture = "Alert/AlertBG/Button2.webp",
                         .at = {-2, -354},
                         .key = "PrivacyConsent.Accept",
                         .style = edged(Fit(102, Ru(95), (Cjk | Vi | De)(97)), {0, 145, 0}, 5, {2, -2}),
                         .captionAt = {0, Fit(10, (Pt | Es)(12), (Zht | Ja | Vi)(6))}};

}

bool PrivacyConsentAlert::init() {
    if (!initFrame(kFrame)) return false;
    setOpacityCascading(true);
    // A tap outside and the close button are both ruled out, which leaves the accept button as the
    // way on.
    disableTouchOutBlockClose();
    closeItem->setVisible(false);
    put(container, text("PrivacyConsent.Info_1", kSentence), kSentenceAt);
    addLinks();
    addButton(kAccept, [this] { acceptAction(); });
    return true;
}

// The two links and the word between them read as one line.
void PrivacyConsentAlert::addLinks() {
    Node* const line[] = {addLink("PrivacyConsent.TermsofUse", kUrlTerms),
                          put(container, text("PrivacyConsent.Info_2", kSentence.sized(kRowSize))),
                          addLink("PrivacyConsent.PrivacyPolicy", kUrlPrivacy)};
    // The parts are first added at the origin, as their widths depend on the language. Widths of
    // 300, 100 and 400 make the row start at -400 and put the centres at -250, -50 and 200.
    float left = 0;
    for (const Node* part : line) left -= layoutWidth(part) / 2;
    for (Node* part : line) {
        shift(part, {left + layoutWidth(part) / 2, kRowY});
        left += layoutWidth(part);
    }
}

Node* PrivacyConsentAlert::addLink(const char* key, const char* address) {
    LabelExt* link = text(key, kLink.wrapped(layoutWindow().width));
    underlineLink(link);
    return addButton(link, {}, [address] {
        playButtonSound();
        quarn2d::QNAppHelper::openInAppUrl(address);
    });
}

void PrivacyConsentAlert::acceptAction() {
    // A second press while the dialog is already leaving would otherwise record and save again.
    if (isMoving()) return;
    playButtonSound();
    // The consent has to be recorded before the save, or it would not be in the data written.
    DataManager::sharedAppInfo()->acceptPrivacyConsent();
    DataManager::saveAppData();
    leave(Bar::ShownAfter);
}
