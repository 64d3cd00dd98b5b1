/*
 * Builds a consent dialog without a background plate: a title, a list of reasons, a girl at the
 * left and a close button in the corner. The type given to init picks the texts, their places and
 * the buttons. A press leads either to the consent options or, for the Tracking type, to the
 * system's question about tracking. The answers come back as events that init listens for, and
 * these may close the dialog. In the Tracking type the close button stays hidden until that
 * question has been tried.
 */
#include "settings/consent/PersonalizedAdsAlert.h"

#include "app/ads/AdConsentCallback.h"
#include "app/ads/AdManager.h"
#include "engine/controls/Menu.h"
#include "framework/presentation/actions/QNActionCommon.h"
#include "ui/actions/Slides.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Words.h"

using namespace quarn2d;

namespace {

// With no block for the frame as a whole, the title, the texts and the girl each add their own
// area in which a tap does not count as outside.
constexpr Frame kFrame{.scale = DeviceUtil::getAlertScaleForPad,
                       .block = Frame::kNoBlock,
                       .shadow = 0.88f,
                       .keepsAnimation = true,
                       .silent = true,
                       .ownEntrance = {.time = 0.5f, .shadowTime = 0.5f}};

// The first number of a Fit holds unless the language is named after it: a Russian title has size
// 120, a Thai one 128.
constexpr TextStyle kTitle{.size = Fit(128, (Ru | De)(120), (Cjk | Vi)(122), Id(118)),
                           .gradient = {{255, 253, 74}, {255, 204, 0}},
                           .outline = {{198, 98, 0}, 6},
                           .shadow = {{198, 98, 0}, {0, -3}}};
constexpr float kTitleY = 600;

constexpr Languages kWordy = Ru | Pt | Es | De | It | Vi | Tr | Id;
// Their list needs two lines for an entry.
constexpr Languages kLongLists = Ru | De | Fr | Vi | Tr | Id;
constexpr TextStyle kText{.size = Fit(58, kWordy(52), Ja(56), Th(64)),
                          .outline = {{114, 44, 25}, 6},
                          .shadow = {{0, 0, 148}, {2, -2}},
                          .align = TextHAlignment::Left};
constexpr TextStyle kIntroduction = kText.wrapped(Fit(1400, (Fr | Th | Id)(1450)), Fit(5, Fr(-4), (Tr | Id)(12)));
constexpr Fit kIntroductionY(285, Ru(278), (Pt | Es)(257), Zh(261), Zht(254), It(251), Ko(268), Tr(273), Id(275));
constexpr TextStyle kParagraph =
    kText.wrapped(Fit(1300, Ru(1380), Ja(1270), Vi(1250)), Fit(0, (kWordy | Fr | Ja)(-12)));
constexpr TextStyle kListed = kText.sized(Fit(58, (kWordy | Fr | Ja)(52), Th(64)));
constexpr Fit kListedSpacing(0, kLongLists(-12));

// An entry has two keys because the Tracking type can word it differently; only the second entry
// does so.
struct ListLine {
    const char* key;
    const char* trackingKey;
    Fit y;
    Fit width;
};
// The heights are centres. With the plain values the entries lie 114 apart (-49, -163, -277); the
// languages with long lists get steps of 124 and 144.5 to make room for second lines.
constexpr ListLine kList[] = {
    {"AboutUs.Personalized.Message3", "AboutUs.Personalized.Message3", Fit(-49, kLongLists(-51)), Fit(1300, Vi(1200))},
    {"AboutUs.Personalized.Message4", "AboutUs.Personalized.Message7", Fit(-163, kLongLists(-175)),
     Fit(1300, Vi(1200), Id(1230))},
    {"AboutUs.Personalized.Message5", "AboutUs.Personalized.Message5", Fit(-277, kLongLists(-319.5f)),
     Fit(1300, Ru(1230), Vi(1160), Tr(1200))},
};

// The Tracking type sets its texts further right, as its girl stands elsewhere. In both columns
// the ticks are about 65 left of their entries.
struct Column {
    const char* paragraph;
    Spot paragraphAt;
    float tickX;
    float listX;
};
constexpr Column kConsentColumn{
    "AboutUs.Personalized.Message2",
    {-375, Fit(68.5f, Ru(55), (Pt | Es | It)(60), Chinese(64), (De | Fr)(58), Ja(61), Vi(74), Th(65))},
    -312.5f,
    -247.5f};
constexpr Column kTrackingColumn{
    "AboutUs.Personalized.Message6", {-129, Fit(68.5f, (kWordy | Fr | Ja)(81.5f), Vi(93))}, -65.5f, 0};
constexpr float kRejectedRaise = -34;
constexpr float kTrackingRaise = 189;
// Around the texts, where a tap does not close the dialog.
constexpr Vec2 kLowerLeftMargin(70, 50);
constexpr Vec2 kUpperRightMargin(30, 20);

constexpr TextStyle kCaption = edged(0, {0, 145, 0}, 6, {2, -2});
constexpr Button kOK{.picture = "Alert/AlertBG/Button22.webp",
                     .at = {300, -542},
                     .key = "Common.OK",
                     .style = kCaption.sized(Fit(93, (Zh | Ko | Vi)(88), (Zht | Ja)(89))),
                     .captionAt = {-2, Fit(8.5f, (Zht | Ja)(2.5f), Vi(5.5f))}};
constexpr TextStyle kLink{.size = Fit(55, (Cjk | Vi)(53)), .color = {164, 108, 68}, .align = TextHAlignment::Left};
constexpr Spot kLinkAt{299.5f, Fit(-701, (Zht | Ja)(-703), Vi(-702))};
constexpr Button kUpdate{
    .picture = "Alert/AlertBG/Button24.webp",
    .at = {300, -606.5f},
    .key = "AboutUs.UpdateConsents",
    .style = kCaption
                 .sized(Fit(69, (Ru | Pt | Es | De | Fr | Id)(63), It(62), (Zh | Ko)(72), (Zht | Ja)(73), Vi(61),
                            Tr(59), Th(76)))
                 .wrapped(Fit(600, (Pt | Es | Fr)(530)), Fit(0, (Ru | Pt | De | It)(-21), (Es | Fr | Id)(-18))),
    .captionAt = {-2, Fit(10, (Ru | Pt | Es | Zht | De | Ja | Vi | Id)(6), Fr(2))}};
constexpr Button kContinue{.picture = "Alert/AlertBG/Button25.webp",
                           .at = {256.5f, -588.5f},
                           .key = "Common.Button.Continue",
                           .style = kCaption.sized(Fit(86, Th(90))),
                           .captionAt = {-2, Fit(9.5f, (Zht | Ja)(6), Th(2.5f))}};

constexpr float kGirlLeft = 847.5f;
constexpr float kTrackingGirlLeft = 180;
constexpr float kGirlHidesBeyond = 19;
constexpr Button kClose{.frame = "PersonalizedAdsAlert/Close.png", .box = kCloseBox};
constexpr float kPromptTime = 2;

Vec2 closePosition() {
    const Size window = layoutWindow();
    // The button keeps 127.5 from the right edge up to a width of 2880, where both terms give
    // 2752.5. In a wider window it stays 1312.5 from the middle: at 3200 it is at 2912.5, not
    // 3072.5.
    return fitted(std::min(window.width - 127.5f, window.width / 2 + 1312.5f), window.height / 2 + 690.5f);
}

Vec2 closeHidingPlace() { return closePosition() + fitted(0, layoutWindow().height / 4); }

}

bool PersonalizedAdsAlert::init(PersonalizedAdsType type) {
    // None is treated as Accepted, so the later checks need to tell only three types apart.
    adsType = type == PersonalizedAdsType::None ? PersonalizedAdsType::Accepted : type;
    resources.load({.sheets = {"Alert/PersonalizedAds/PersonalizedAdsAlert"}});
    if (!initFrame(kFrame)) return false;
    addTitle();
    addTexts();
    addButtons();
    addGirl();
    addCloseItem();
    listen(this, kAdConsentCallbackEventUMPDidObtain,
           [this] { runAfter(this, 0.1f, [this] { adConsentUMPDidUpdate(); }); });
    // Any answer to the tracking question ends the dialog, while the consent form closes it only
    // after an acceptance.
    listen(this, kAdConsentCallbackEventATTDidObtain, [this] { close(); });
    return true;
}

// It keeps its place and its room on the screen, however the rest shrinks.
void PersonalizedAdsAlert::addTitle() {
    // The container is scaled by this factor, so dividing by it cancels out: at 0.8 the title is
    // put at 750, which shows at 600. The wrapping width is corrected in the same way.
    const float scale = alertContainerScale();
    addTouchBlock(put(container, text("AboutUs.Personalized.Title", kTitle.wrapped(layoutWindow().width / scale)),
                      {0, kTitleY / scale}));
}

void PersonalizedAdsAlert::addTexts() {
    const Column& column = asksForTracking() ? kTrackingColumn : kConsentColumn;
    // The Tracking type leaves out the introduction, and its remaining texts move up by 189.
    const float raise = asksForTracking()                          ? kTrackingRaise
                        : adsType == PersonalizedAdsType::Rejected ? kRejectedRaise
                                                                   : 0;
    Node* texts = put(container, group(), {0, raise});
    // The corners start at the opposite extremes, so the first text replaces both and later ones
    // only widen the rectangle.
    Vec2 low(getContentSize());
    Vec2 high;
    // Adds a text by the middle of its left edge and takes its box, with the margins, into the
    // rectangle. World points are used because the texts sit in a scaled and raised group.
    const auto write = [&](const char* key, const TextStyle& style, const Spot& at) {
        const Label* label = put(texts, text(key, style), at, {.anchor = At::Left});
        const Vec2 from = label->toWorld({}) - fitted(kLowerLeftMargin);
        const Vec2 to = label->toWorld(Vec2(label->getContentSize())) + fitted(kUpperRightMargin);
        low = {std::min(low.x, from.x), std::min(low.y, from.y)};
        high = {std::max(high.x, to.x), std::max(high.y, to.y)};
    };

    if (!asksForTracking())
        write("AboutUs.Personalized.Message1", kIntroduction, {column.paragraphAt.x, kIntroductionY});
    write(column.paragraph, kParagraph, column.paragraphAt);
    for (const ListLine& line : kList) {
        put(texts, frame("PersonalizedAdsAlert/Right.png"), {column.tickX, line.y});
        write(asksForTracking() ? line.trackingKey : line.key, kListed.wrapped(line.width, kListedSpacing),
              {column.listX, line.y});
    }
    // One rectangle covers all the texts, so a tap in the gap between two entries is not a tap
    // outside either.
    addTouchBlock(low.x, low.y, high.x - low.x, high.y - low.y);
}

void PersonalizedAdsAlert::addButtons() {
    const auto update = [this] { updateConsentsAction(); };
    // An accepted consent gets OK as the main button and the update as a small link. In the other
    // types the one large button leads to the question itself.
    if (adsType != PersonalizedAdsType::Accepted) {
        addButton(asksForTracking() ? kContinue : kUpdate, update);
        return;
    }
    addCloseButton(kOK);
    LabelExt* link = text("AboutUs.UpdateConsents", kLink.wrapped(layoutWindow().width));
    underlineLink(link);
    addButton(link, kLinkAt, update);
}

void PersonalizedAdsAlert::addGirl() {
    const float scale = alertContainerScale();
    const float left = kGirlLeft + (asksForTracking() ? kTrackingGirlLeft : 0);
    girlSprite = put(this, frame("PersonalizedAdsAlert/Girl.png"), {-left * scale, 0},
                     {.from = At::Bottom, .anchor = At::Bottom, .scale = scale});
    addTouchBlock(girlSprite);
}

// The question about tracking has to be tried first.
void PersonalizedAdsAlert::addCloseItem() {
    closeItem = putButton(putMenu(this), kClose, [this] {
        playButtonSound();
        close();
    });
    // showATTConsentAlert makes it visible again, whether or not the system's question appears.
    closeItem->setVisible(!asksForTracking());
}

// Her distance from the middle of the bottom edge depends on the window's shape. At 1620x3506 it
// is 881.5, or 1061.5 with the Tracking type's extra 180, before her scale is applied.
Vec2 PersonalizedAdsAlert::getGirlPosition() const {
    const float left = byShape({{R1620x2880, kGirlLeft},
                                {R1620x3240, 851.5f},
                                {R1620x3506, 881.5f},
                                {R1620x3888, 931.5f},
                                {R1620x2160, 831.5f}});
    const float offset = (left + (asksForTracking() ? kTrackingGirlLeft : 0)) * girlSprite->getScale();
    return pointIn(this, {-offset, 0}, {.from = At::Bottom});
}

Vec2 PersonalizedAdsAlert::getGirlHidingPlace() const {
    // Her anchor is at her middle, so the hiding place is her whole width and a little more to the
    // left of where she stands.
    return getGirlPosition() - Vec2(girlSprite->getContentSize().width + fitted(kGirlHidesBeyond), 0);
}

void PersonalizedAdsAlert::playEntrance() {
    // Older actions are stopped first, or they would go on changing the scale that is set to zero
    // here. The girl and the close button are not in the container and slide in separately.
    container->stopAllActions();
    container->setOpacity(255);
    container->setScale(0);
    container->runAction(QNActionCommon::scaleUp(alertContainerScale()));
    stepIn(girlSprite, getGirlHidingPlace(), getGirlPosition(), 0.5f);
    stepIn(closeItem, closeHidingPlace(), closePosition(), 0.3f);
}

void PersonalizedAdsAlert::playExit() {
    stepOut(girlSprite, getGirlPosition(), getGirlHidingPlace());
    stepOut(closeItem, closePosition(), closeHidingPlace());
}

void PersonalizedAdsAlert::close() {
    // Also drops the calls from the event listeners while the dialog is sliding in or out.
    if (isMoving()) return;
    HomeBar::notifyShowItems();
    dismiss();
}

void PersonalizedAdsAlert::onTouchEnded(Touch* touch, Event* event) {
    if (!asksForTracking()) return AlertTouchBase::onTouchEnded(touch, event);
    // In the Tracking type a tap outside asks the question instead of closing. It must begin and
    // end outside the blocks and not move in between.
    if (!touchBeganInBlock && !touchMoved && !isInBlock(touch->getLocation())) showATTConsentAlert();
}

void PersonalizedAdsAlert::updateConsentsAction() {
    playButtonSound();
    asksForTracking() ? showATTConsentAlert() : AdManager::showUMPConsentOptionsAlert();
}

void PersonalizedAdsAlert::showATTConsentAlert() {
    // The large button and a tap outside both lead here, so a second press must not ask again
    // while the first question is on its way.
    if (attPromptPending || isMoving()) return;
    attPromptPending = AdManager::showATTConsentAlert(displayScene, ATTPreScene::PersonalizedAdsAlert);
    if (attPromptPending) {
        // If no answer has closed the dialog after two seconds, the player gets the close button
        // and may ask again.
        runAfter(this, kPromptTime, [this] {
            attPromptPending = false;
            closeItem->setVisible(true);
        });
        return;
    }
    closeItem->setVisible(true);
    // The question did not come up. If consent is no longer required there is nothing left to
    // decide; otherwise the dialog stays, now with its close button.
    if (!AdManager::isATTConsentRequired()) close();
}

void PersonalizedAdsAlert::adConsentUMPDidUpdate() {
    // After a refusal the dialog stays open, and the player can go back to the options.
    if (AdManager::isUMPConsentObtainedAndAccepted()) close();
}
