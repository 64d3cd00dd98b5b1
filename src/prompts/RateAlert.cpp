/*
 * Leads the player through one or two pages: the question first, then either a request to rate or
 * an apology. init() looks up the page's row in kPages, builds the common frame from it and adds
 * the texts and buttons of that page. Each answer goes through addAnswer(), which wraps its step.
 * The answers to the question open the next page with turnTo(), while those on the later pages end
 * in close(), which brings the items of the home bar back.
 */
#include "prompts/RateAlert.h"

#include "app/analytics/UmengManager.h"
#include "data/DataManager.h"
#include "data/app/AppInfo.h"
#include "framework/presentation/services/QNAppHelper.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Words.h"

using namespace quarn2d;
using RateType = RateAlert::RateType;

namespace {

// What differs between the pages before their texts and buttons are added; `report` is the step
// sent when the page enters.
struct Page {
    const char* title;
    Fit titleSize;
    const char* girl;
    Spot girlAt;
    const char* report;
};
// A row whose title needs other sizes starts from this one and adds its exceptions: the apology
// keeps 110 and 100 but sets 90 for Japanese.
constexpr Fit kTitleSize(110, (Cjk | Vi)(100));
// The rows follow the order of RateType, and a new page needs its row at the same position as its
// enumerator.
constexpr Page kPages[] = {
    {"RateAlert.HavingFun",
     Fit(kTitleSize, (It | Pt)(92), Fr(87), Ko(81), (Tr | Es)(96), Id(86), Th(100)),
     "RateAlert/Girl2.png",
     {-461.5f, 58.5f},
     "Fun.Display"},
    {"RateAlert.Rate", kTitleSize, "RateAlert/Girl2.png", {-461.5f, 58.5f}, "Rate.Display"},
    {"RateAlert.Sorry", Fit(kTitleSize, Ja(90)), "RateAlert/Girl1.png", {-494.5f, 58}, "Sorry.Display"},
};

// The enumerators start at 1000, so Sorry, which is 1002, gives index 2, the third row. The index
// is not checked, so the type must be one of the enumerators.
const Page& pageOf(RateType type) { return kPages[static_cast<int>(type) - static_cast<int>(RateType::HavingFun)]; }

Frame frameOf(const Page& page) {
    return {.background = {"Alert/AlertBG/AlertBG7.webp", {0, 3}},
            .title = {.key = page.title, .size = page.titleSize, .at = {-16, 510.5f}},
            .closeButton = {.at = {707, 430}},
            .offset = {0, -3},
            .scale = DeviceUtil::getAlertScaleForPad,
            .block = Frame::kNoBlock};
}

constexpr TextStyle kText{.color = {203, 108, 46}};
constexpr TextStyle kQuestion = kText.sized(Fit(72, (Cjk | Vi)(68), Th(70))).wrapped(Fit(687, (De | Tr)(720)));
constexpr TextStyle kRequest =
    kText.sized(Fit(68, (Chinese | Ko | Vi)(57), Ja(53), (De | Fr)(67), It(65), (Tr | Pt | Id)(60), Ru(55), Th(63)))
        .wrapped(Fit(736, Chinese(680), Ja(800)));
constexpr TextStyle kApology = kText.sized(Fit(70, (Cjk | De | Es)(67), Vi(65), Fr(68))).wrapped(Fit(744, De(770)));

struct Star {
    Vec2 at;
    float scale;
};
// The full-sized star stands in the middle at 253.5; the pairs beside it get smaller and lower the
// further out they are, about 161 and 290 to either side.
constexpr Star kStars[] = {{{253.5f, 158.5f}, 1},
                           {{92, 125.5f}, 0.79f},
                           {{414.5f, 125.5f}, 0.79f},
                           {{-37.5f, 100.5f}, 0.62f},
                           {{541.5f, 100.5f}, 0.62f}};

constexpr Spot kLeft{-357, -467.5f};
constexpr Spot kRight{354, -467.5f};
// Green stands on the left unless it is moved, as for kLove, because red takes that side on the
// first page.
constexpr Button kGreen{
    .picture = "Alert/AlertBG/Button46.webp", .at = kLeft, .style = edged(0, {0, 145, 0}, 5, {4, -4})};
constexpr Button kBlue{.frame = "RateAlert/BtnBlue.png", .at = kRight, .style = edged(0, {0, 114, 180}, 5, {4, -4})};
constexpr Button kRed{.frame = "RateAlert/BtnRed.png", .at = kLeft, .style = edged(0, {164, 20, 15}, 5, {4, -4})};
constexpr Button kDislike = kRed.saying("RateAlert.Dislike", Fit(90, (Chinese | Ja | Pt)(85), Ko(87), De(83),
                                                                 (Fr | Id)(80), Es(70), (Vi | It)(68), Tr(65)));
constexpr Button kLove = kGreen.movedTo(kRight).saying(
    "RateAlert.Love", Fit(90, (Chinese | Ru)(85), Ja(82), Ko(87), Fr(84), Vi(80), Id(78), It(75), Es(72), Tr(69)));
constexpr Button kRateLater = kGreen.saying("RateAlert.Later", Fit(95, Cjk(90), Vi(80), Tr(92)));
constexpr Button kRateNow = kBlue.saying("RateAlert.RateNow", Fit(95, Cjk(90), Vi(78), Tr(92)));
constexpr Button kContactLater = kGreen.saying("RateAlert.Later", Fit(95, Cjk(85), Vi(82)));
constexpr Button kContactNow = kBlue.saying("RateAlert.ContactNow", Fit(88, Cjk(84), De(87), Vi(82)));
// From the foot of a button.
constexpr Fit kCaptionY(124, (Zht | Ja)(118));
constexpr float kIconGap = 20;

void report(const char* step) { UmengManager::event(UmengName::kRate, UmengManager::Attributes{{"RateFun", step}}); }

// The Thai answers leave no room for one.
void addIcon(const MainSpriteItem* button, const char* name) {
    if (speaks(Th)) return;
    LabelExt* caption = captionOf(button);
    // Centres icon and caption as one group. With a caption 200 wide, an icon 60 wide and the gap
    // of 20, the icon goes to -110 and the caption to 40: they span -140 to -80 and -60 to 140, so
    // the group reaches equally far to both sides.
    Sprite* icon = put(button->getSpriteNode(), frame(name), {-(layoutWidth(caption) + kIconGap) / 2, 2});
    // The height is the one addAnswer() has given the caption already; only the sideways place
    // changes.
    shift(caption, {(layoutWidth(icon) + kIconGap) / 2, kCaptionY}, At::Bottom);
}

}

bool RateAlert::init(RateType type) {
    rateType = type;
    const Page& page = pageOf(type);
    resources.load({.sheets = {"Alert/RateAlert/RateAlert"}});
    if (!initFrame(frameOf(page))) return false;
    setOpacityCascading(true);
    disableTouchOutBlockClose();
    put(container, frame("RateAlert/InfoBG.png"), {-2, 23.5f});
    put(container, frame(page.girl), page.girlAt);
    if (type == RateType::HavingFun) addQuestion();
    if (type == RateType::Rate) addRequest();
    if (type == RateType::Sorry) addApology();
    return true;
}

void RateAlert::addQuestion() {
    put(container, text("RateAlert.Info1", kQuestion), {243, 27.5f});
    const MainSpriteItem* dislike = addAnswer(kDislike, "Fun.Dislike", [this] {
        // Recorded at once, so it counts even if the player leaves the apology without an answer.
        DataManager::sharedAppInfo()->didRateOrDislike();
        turnTo(RateType::Sorry);
    });
    addIcon(dislike, "RateAlert/Dislike.png");
    addIcon(addAnswer(kLove, "Fun.Love", [this] { turnTo(RateType::Rate); }), "RateAlert/Like.png");
}

void RateAlert::addRequest() {
    for (const Star& star : kStars) put(container, frame("RateAlert/Star.png"), star.at, {.scale = star.scale});
    put(container, text("RateAlert.Info2", kRequest), {252, -60});
    addAnswer(kRateLater, "Rate.Later", [this] { close(); });
    addAnswer(kRateNow, "Rate.Rate", [this] {
        // Recorded on the tap, before the store opens; no result of the visit is read here.
        DataManager::sharedAppInfo()->didRateOrDislike();
        QNAppHelper::showStoreRate();
        close();
    });
}

void RateAlert::addApology() {
    put(container, text("RateAlert.Info3", kApology), {252, 23});
    addAnswer(kContactLater, "Sorry.Later", [this] { close(); });
    addAnswer(kContactNow, "Sorry.Contact", [this] {
        QNAppHelper::showContactEmail();
        close();
    });
}

// The handler keeps `answer` as a plain pointer, so the text must outlive the button; the callers
// pass literals.
MainSpriteItem* RateAlert::addAnswer(const Button& button, const char* answer, std::function<void()> step) {
    MainSpriteItem* item = addButton(button, [answer, step = std::move(step)] {
        playButtonSound();
        report(answer);
        step();
    });
    shift(captionOf(item), {0, kCaptionY}, At::Bottom);
    return item;
}

void RateAlert::playEntrance() { report(pageOf(rateType).report); }

// The callback moves to the new page and is cleared here, so this page's own end does not call it
// as well. It moves only once the new page exists: if that cannot be made, this page stays open
// and keeps its callback.
void RateAlert::turnTo(RateType next) {
    RateAlert* page = create(next);
    if (!page) return;
    page->didDismissCallback = std::exchange(didDismissCallback, nullptr);
    pushAlert(page);
}

// A pushed page does not go back to the question.
void RateAlert::close() {
    // A second tap during the movement must not dismiss twice or notify the bar again.
    if (isMoving()) return;
    dismiss();
    HomeBar::notifyShowItems();
}
