/*
 * Asks the player once more before a holiday's offer goes for good. The holiday picks a question
 * from a table and, through `offersOf`, the offers that the answer concerns. Showing the dialog
 * already notes on each of them that the last chance was given. "No" only closes the question,
 * while "Yes" closes the offers, saves, and leaves the offer's dialog behind as well.
 */
#include "offers/holiday/LastChanceAlert.h"

#include "data/DataManager.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "ui/home/HomeBar.h"
#include "ui/words/Words.h"

namespace {

using enum HolidaySaleType;

constexpr Frame kFrame{
    .background = {"Alert/AlertBG/AlertBG5.webp", {0, 15.5f}},
    .title = {.key = "Common.LastChance",
              .size = Fit(102, (Ru | It)(96), Es(82), (Chinese | Ko)(99), (Fr | Ja)(98), Vi(95), Th(105), Id(81)),
              .at = {-13, 433.5f}},
    .closeButton = {.at = {636.5f, 353}},
    .offset = {0, -28},
    .scale = DeviceUtil::getAlertScaleForPad,
    .block = {.shift = -3, .extra = 46},
};

constexpr Fit kSize(82, Chinese(90), (Ja | Ko)(80), Vi(79));
constexpr Fit kWidth(1240, Es(1230));
constexpr Fit kSpacing(24, (Ru | Es | De | It | Id)(7), (Ja | Vi)(20));
constexpr TextStyle kQuestion{.color = {213, 114, 61}, .shadow = {Color4::White, {2, -2}}};
struct Question {
    HolidaySaleType holiday;
    const char* key;
    Fit width;
    Fit spacing = kSpacing;
    Fit size = kSize;
};
// A row starts from the shared width, spacing and size and names only the languages that differ:
// Christmas is 1240 wide, but 770 in Chinese. A holiday without a row can't be asked about.
constexpr Question kQuestions[] = {
    {Christmas, "ChristmasGift.Hint.LastChance", Fit(kWidth, Chinese(770))},
    {LunarNewYear, "LunarNewYear.LastChance", Fit(kWidth, Vi(1250)), Fit(kSpacing, Id(3))},
    {Valentine, "Valentine.Hint.LastChance", Fit(kWidth, Ru(1270), Vi(1340), (Tr | Id)(1360)),
     Fit(kSpacing, (Pt | Fr)(7)), Fit(kSize, Vi(77))},
    {Halloween, "Halloween.LastChance", Fit(kWidth, Es(1200), It(1180), Tr(1110)), Fit(kSpacing, Tr(7))},
    {Harvest, "Harvest.LastChance", Fit(kWidth, Es(1130), De(1200), It(1180), Id(1250))},
    {BlackFriday, "BlackFriday.LastChance", Fit(kWidth, Ru(1300), (Chinese | Fr | Ko | Id)(1280))},
    {Thanksgiving, "Thanksgiving.LastChance", Fit(kWidth, (Ru | Fr)(1300), Id(1340)), kSpacing, Fit(kSize, Id(77))},
    {NewYear, "NewYear.LastChance", Fit(kWidth, De(1220))},
};

// The two answers share their height and lettering, so they stay level when either is changed
// here.
constexpr Button answer(const char* picture, float x, const char* key, const Color4& edge) {
    return {.picture = picture,
            .at = {x, -366},
            .key = key,
            .style = edged(Fit(102, (Zh | Ko)(97), (Zht | Ja)(98), Vi(95), Th(100)), edge, 5, {1.6f, -1.6f}),
            .captionAt = {0, Fit(6, (Zht | Ja | Th)(0))}};
}
constexpr Button kYes = answer("Alert/AlertBG/Button3.webp", -324, "Common.Yes", {164, 20, 15});
constexpr Button kNo = answer("Alert/AlertBG/Button5.webp", 316.5f, "Common.No", {0, 145, 0});

HolidaySale* sales() { return DataManager::currentUser()->getHolidaySale(); }

// Christmas has two.
std::vector<HolidayOffer*> offersOf(HolidaySaleType holiday) {
    HolidaySaleBuyAll* buyAll = sales()->getHolidaySaleBuyAll();
    switch (holiday) {
    case Christmas:
        // The buy-all sale serves other holidays too, so it joins the yearly offer only while it
        // is the Christmas one. Otherwise "Yes" would close another holiday's sale.
        if (buyAll->getType() == Christmas) return {sales()->getChristmasOffer(), buyAll};
        return {sales()->getChristmasOffer()};
    case LunarNewYear:
        return {sales()->getLunarNewYearOffer()};
    case Valentine:
        return {sales()->getValentineOffer()};
    case Thanksgiving:
    case NewYear:
        return {sales()->getHolidaySaleOneAddTwo()};
    // Of the holidays in the table, Halloween, Harvest and Black Friday come here.
    default:
        return {buyAll};
    }
}

}

bool LastChanceAlert::init(OfferType type) {
    offerType = type;
    const Question* question = std::ranges::find(kQuestions, type, &Question::holiday);
    // The search comes before the frame, so an unknown holiday fails with nothing built, and the
    // row is read only after this check.
    if (question == std::end(kQuestions) || !initFrame(kFrame)) return false;
    put(container, text(question->key, kQuestion.sized(question->size).wrapped(question->width, question->spacing)),
        {0, 38});
    addButton(kYes, [this] { quitAction(); });
    // "No" is simply the dialog's close button.
    addCloseButton(kNo);
    return true;
}

void LastChanceAlert::playEntrance() {
    for (HolidayOffer* offer : offersOf(offerType)) offer->didDisplayLastChance();
}

void LastChanceAlert::quitAction() {
    playButtonSound();
    for (HolidayOffer* offer : offersOf(offerType)) {
        offer->didDisplayLastChance();
        offer->checkClose();
    }
    // One save after the loop covers both offers of Christmas.
    sales()->save();

    // Holds the offer's dialog while this one is given another parent below.
    const RefPtr offerAlert = getParentAlert();
    if (!offerAlert) return;
    if (QNAlertBase* opener = offerAlert->getParentAlert()) {
        // This dialog takes the place of the offer's: it inherits the callback and the opener, so
        // `popAlert` goes straight back to the opener and not to a dialog whose offer has ended.
        didCloseCallback = offerAlert->didCloseCallback;
        setParentAlert(opener);
        return popAlert();
    }
    // Nothing opened the offer's dialog, so there is none to return to and the home screen's items
    // are brought back.
    dismiss();
    HomeBar::notifyShowItems();
}
