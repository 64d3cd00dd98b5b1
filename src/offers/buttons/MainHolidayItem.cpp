/*
 * Shows and times the main menu buttons of the holiday offers from one table, `kHolidays`. A row
 * gives the looks of a button and a function that reads its offer into an `Offer`, so the rest of
 * the code need not know which kind of sale is behind it. `checkDisplay` decides from that whether
 * a button is due, and closes an offer that is used up. `init` finds the row, then builds
 * animation, tag, light and countdown, in an order that matters because the later steps use the
 * earlier nodes. Offers are read afresh at each question and not kept.
 */
#include "offers/buttons/MainHolidayItem.h"

#include "data/DataManager.h"
#include "data/offers/holiday/ChristmasOfferData.h"
#include "data/offers/holiday/HolidaySale.h"
#include "data/offers/holiday/HolidaySaleBuyAll.h"
#include "data/offers/holiday/HolidaySaleOneAddTwo.h"
#include "data/offers/holiday/LunarNewYearOfferData.h"
#include "data/offers/holiday/ValentineOfferData.h"
#include "data/player/UserData.h"
#include "offers/OfferSkeletons.h"
#include "ui/animation/Figures.h"
#include "ui/buttons/ItemParts.h"
#include "ui/buttons/MainItemTime.h"
#include "ui/words/Skeletons.h"
#include "ui/words/Words.h"

#include <algorithm>
#include <cmath>

namespace {

// What the button asks of an offer.
struct Offer {
    HolidayOffer* data;
    // Of a sale that serves several holidays.
    HolidaySaleType holiday = HolidaySaleType::None;
    // False as soon as one product is missing, which keeps the button from being shown.
    bool hasProducts;
    // Has to stand before `isUsedUp`, whose default reads it: members are initialised in the order
    // they are declared.
    bool isBought;
    // Bought, and everything taken.
    bool isUsedUp = isBought;
};

HolidaySale* sales() { return DataManager::currentUser()->getHolidaySale(); }

bool hasAll(const BuyAllPacks* packs) {
    return packs->getLeftProduct() && packs->getMiddleProduct() && packs->getRightProduct() && packs->getAllProduct();
}

// `isUsedUp` is left to its default, so such an offer is used up once both packs are bought. With
// `isOnSale` false it counts as having no products, though its data can still be asked.
Offer twoPacks(TwoPackOffer* offer, bool isOnSale = true) {
    return {.data = offer,
            .hasProducts = isOnSale && offer->getLowProduct() && offer->getHighProduct(),
            .isBought = offer->isAllProductComplete()};
}

Offer christmas() { return twoPacks(sales()->getChristmasOffer()); }

// Once the box is claimed the button goes, even while both packs have their products.
Offer valentine() { return twoPacks(sales()->getValentineOffer(), !sales()->getValentineOffer()->isBoxClaimed()); }

Offer lunarNewYear() {
    LunarNewYearOfferData* offer = sales()->getLunarNewYearOffer();
    return {.data = offer, .hasProducts = hasAll(offer), .isBought = offer->isProductPachased()};
}

Offer buyAll() {
    HolidaySaleBuyAll* sale = sales()->getHolidaySaleBuyAll();
    return {sale, sale->getType(), hasAll(sale), sale->isProductPachased()};
}

// Buying is not the end here: with the first free card claimed and the second not, `isBought` is
// true and `isUsedUp` false, so the button can stay for the second card.
Offer oneAddTwo() {
    HolidaySaleOneAddTwo* sale = sales()->getHolidaySaleOneAddTwo();
    const bool isBought = sale->isProductPachased();
    return {sale, sale->getType(), sale->getProduct() != nullptr, isBought,
            isBought && sale->isFreeCardClaimed1() && sale->isFreeCardClaimed2()};
}

FiniteAction* sway() { return swings({{0.167f, 3}, {0.166f, -5}, {0.234f, 1.5f}, {0.266f, -1}, {0.334f, 0}}); }

FiniteAction* rock() { return swings({{0.167f, 4}, {0.166f, -3}, {0.234f, 2}, {0.266f, -1}, {0.334f, 0}}); }

// The bobs are relative moves that add up to 0; otherwise the tag would drift a little further
// each round. Both halves last 1.9 seconds: 0.5 and 1.4 for the bobbing, 0.66 and 1.24 for the
// swinging.
FiniteAction* dangle() {
    constexpr std::pair<float, float> kBobs[] = {{0.3f, -7},  {0.06f, 11}, {0.11f, 9}, {0.08f, -9},
                                                 {0.08f, -9}, {0.07f, 4},  {0.12f, 8}, {0.1f, -4},
                                                 {0.13f, -4}, {0.21f, 4},  {0.14f, -3}};
    std::vector<FiniteAction*> bobbing{delay(0.5f)};
    for (const auto& bob : kBobs) bobbing.push_back(sineInOut(moveBy(bob.first, fitted(0, bob.second))));
    return spawn(
        {sequence(bobbing),
         sequence({delay(0.66f), swings({{0.24f, 10}, {0.2f, -7}, {0.2f, 5}, {0.2f, -5}, {0.2f, 4}, {0.2f, 0}})})});
}

// The leap goes 30 up and 30 down, so the tag lands where it started. It begins at 0.85 seconds,
// just after the deepest squash ends at 0.8, and the last stretch ends at 2 seconds.
FiniteAction* hop() {
    return spawn({
        sequence({delay(0.85f), sineOut(moveBy(0.15f, fitted(0, 30))), sineOut(moveBy(0.15f, fitted(0, -30)))}),
        sequence({delay(0.5f), scaleTo(0.3f, 1.06f, 0.89f), scaleTo(0.2f, 1.02f, 1.04f), scaleTo(0.2f, 1.04f, 0.94f),
                  scaleTo(0.2f, 1, 1.04f), scaleTo(0.2f, 1.01f, 0.99f), scaleTo(0.2f, 1, 1.01f), scaleTo(0.2f, 1)}),
    });
}

// The tag that hangs from the second Christmas gift is thrown up, and swings out.
FiniteAction* jingle() {
    // Relative, because this tag rests at -250.05 degrees and not at 0. The six turns add up to 0
    // (-6.2 + 30.6 - 29.4 + 12 - 9 + 2), which brings it back to that angle for the next round.
    const auto turn = [](float time, float degrees) { return sineInOut(rotateBy(time, degrees)); };
    return sequence({
        delay(0.5f),
        spawn({sequence({turn(0.233f, -6.2f), turn(0.3f, 30.6f), turn(0.3f, -29.4f), turn(0.267f, 12), turn(0.267f, -9),
                         turn(0.266f, 2)}),
               squashes({{0.233f, 1.03f, 0.94f, -6},
                         {0.3f, 0.97f, 1.03f, 16},
                         {0.3f, 1.02f, 0.98f, -13},
                         {0.3f, 0.99f, 1.01f, 5},
                         {0.3f, 1, 1, -2}})}),
    });
}

// Places count from the middle of the picture, that of the word from the tag's lower left corner.
struct Tag {
    // The folder of its word.
    const char* word = nullptr;
    Spot at = {};
    Spot wordAt = {};
    // Called without a check when there is a tag, so a row that names a word must name a motion
    // too.
    FiniteAction* (*motion)() = nullptr;
    float rotation = 0;
    // Comes on top of the tag's own rotation: for the second Christmas gift -250.05 + 183 leaves
    // the word at -67.05 degrees.
    float wordRotation = 0;
    // Null for a tag that is nothing but its word; an empty group then takes the picture's place,
    // so that there is still a node to move.
    const char* picture = nullptr;
    Vec2 anchor = At::Middle;
};

constexpr ItemTimeLook kBlackFridayTime{
    .plate = nullptr,
    .digits = "MainButtonLayer/BlackFridayTime/",
    .clockAt = {0, 0.5f},
    .unit = {.size = ItemTimeLook::kUnitSize},
    .daysWidth = 195,
    .finished = {.size = Fit(43, Ru(27), (Pt | Es)(37), It(39), Vi(34), Tr(33), Th(40))},
    .finishedAt = {0, Fit(2.5f, (Zht | Ja | Vi)(1))},
};

constexpr float kShineTime = 2;
constexpr float kShinePause = 0.3f;

}

// A row of the table. The button keeps a pointer to it, which holds because the table is static.
// Designated initialisers must follow the order of the fields, so moving a field here means moving
// it in the rows.
struct MainHolidayItem::Holiday {
    Type type;
    // A function, so that the state is that of the moment. Rows may share one: Halloween, harvest,
    // Black Friday and the second Christmas gift all use `buyAll`.
    Offer (*offer)();
    // The holiday that a shared sale must be serving for this row to count. None for an offer with
    // data of its own, which matches the default in `Offer`.
    HolidaySaleType sale = HolidaySaleType::None;
    const char* picture;
    UISpineFileID file;
    int animation;
    Spot animationAt;
    Spot countdownAt;
    // From the lower left corner.
    Vec2 badgeAt;
    // Otherwise the badge waits for the column's next look at the button.
    bool startsWithBadge = true;
    // Left out, its word is null and no tag is made.
    Tag tag = {};
    Spot shineAt = {};
    // When the light starts; with 0, at the end of the animation.
    float shineAfter = 0;
    const ItemTimeLook* countdown = &MainItemTime::kOnPlate;
    // Otherwise the time runs until everything is taken.
    bool endsWhenBought = false;
};

namespace {

using Type = MainMenuItemType;

// clang-format off
constexpr MainHolidayItem::Holiday kHolidays[] = {
    {.type = Type::ChristmasGift, .offer = christmas, .picture = "ChristmasGift",
     .file = OfferSkeletons::ChristmasGiftItemAni, .animation = 195, .animationAt = {-4, -16},
     .countdownAt = {-1.6f, -111.3f}, .badgeAt = {234, 177}, .startsWithBadge = false,
     .tag = {"Sales2", {-4, -86}, {0.8f, 60.35f}, sway}},
    {.type = Type::LunarNewYear, .offer = lunarNewYear, .picture = "LunarNewYear",
     .file = OfferSkeletons::SpringFestivalItemAni, .animation = 226, .animationAt = {-1, -8.5f},
     .countdownAt = {0, -98.5f}, .badgeAt = {229, 182},
     .tag = {"Sales2", {-1, -78.5f}, {0, 73.5f}, rock}},
    {.type = Type::Valentine, .offer = valentine, .picture = "Valentine",
     .file = OfferSkeletons::MainValentineItemAni, .animation = 228, .animationAt = {-1, -18},
     .countdownAt = {0, -101}, .badgeAt = {234, 170},
     .tag = {"Sales3", {-1, -88}, {-2, 93.8f}, rock}},
    {.type = Type::Halloween, .offer = buyAll, .sale = HolidaySaleType::Halloween, .picture = "Halloween",
     .file = OfferSkeletons::MainHalloweenItemAni, .animation = 251, .animationAt = {2.5f, -28.5f},
     .countdownAt = {0, -101}, .badgeAt = {234, 200},
     .tag = {"Sales4", {27.71f, 83.08f}, {72, 59.3f}, dangle, 0, 31, "MainButtonLayer/HalloweenTag.png", {0.046f, 0.865f}},
     .shineAt = {16, 0}},
    {.type = Type::HarvestSale, .offer = buyAll, .sale = HolidaySaleType::Harvest, .picture = "Autumn",
     .file = OfferSkeletons::MainHarvestItemAni, .animation = 252, .animationAt = {3.5f, 0},
     .countdownAt = {0, -101}, .badgeAt = {204, 170}, .startsWithBadge = false,
     .tag = {"Sales5", {0, -70}, {-4, 51}, sway}, .shineAfter = 2},
    {.type = Type::Thanksgiving, .offer = oneAddTwo, .sale = HolidaySaleType::Thanksgiving, .picture = "Thanksgiving",
     .file = OfferSkeletons::MainThanksgivingItemAni, .animation = 254, .animationAt = {5.5f, -33},
     .countdownAt = {0, -108}, .badgeAt = {252, 182},
     .tag = {"Sales2", {4.5f, -102}, {0, 68}, hop}},
    {.type = Type::BlackFriday, .offer = buyAll, .sale = HolidaySaleType::BlackFriday, .picture = "BlackFriday",
     .file = OfferSkeletons::MainBlackFridayItemAni, .animation = 253, .animationAt = {3, -5},
     .countdownAt = {0, -84}, .badgeAt = {249, 217}, .startsWithBadge = false,
     .shineAfter = 2.8f, .countdown = &kBlackFridayTime},
    {.type = Type::ChristmasGift2, .offer = buyAll, .sale = HolidaySaleType::Christmas, .picture = "ChristmasGift2",
     .file = OfferSkeletons::MainChristmasAni1, .animation = 255, .animationAt = {9, 0.5f},
     .countdownAt = {10.5f, -102.3f}, .badgeAt = {220, 177},
     .tag = {"Sales6", {-65, 38.5f}, {60, 1}, jingle, -250.05f, 183}},
    {.type = Type::NewYear, .offer = oneAddTwo, .sale = HolidaySaleType::NewYear, .picture = "NewYear",
     .file = OfferSkeletons::MainNewYearItemAni, .animation = 256, .animationAt = {2, 0.5f},
     .countdownAt = {3.5f, -99.3f}, .badgeAt = {225, 177}, .endsWhenBought = true},
};
// clang-format on

const MainHolidayItem::Holiday* holidayOf(Type type) {
    // Types are unique in the table, so the first match is the only one.
    const auto* row = std::ranges::find(kHolidays, type, &MainHolidayItem::Holiday::type);
    return row == std::end(kHolidays) ? nullptr : row;
}

}

bool MainHolidayItem::checkDisplay(Type type) {
    const Holiday* row = holidayOf(type);
    if (!row) return false;
    const Offer offer = row->offer();
    // A shared sale serves one holiday at a time: while it is set to harvest, the Halloween row
    // stops here. The test comes before the closing below, so a button cannot close a sale that is
    // running for another holiday.
    if (offer.holiday != row->sale || !offer.data->isActive()) return false;
    if (offer.isUsedUp) {
        // Closing may or may not end the offer, so `isActive` is asked again, here and in the
        // result. The sales are saved only if it did end. This makes the check more than a query:
        // it can change the player's data.
        offer.data->checkClose();
        if (!offer.data->isActive()) sales()->save();
    }
    return offer.data->isActive() && offer.hasProducts;
}

bool MainHolidayItem::init(Type type, const Callback& callback) {
    // Set before the base class's `init`, as the overridden reminder methods read the row without
    // a check.
    holiday = holidayOf(type);
    if (!holiday) return false;
    // The picture only gives the size and the outline for the light; what is seen is the animation.
    const std::string outline = std::string("MainButtonLayer/") + holiday->picture + ".png";
    Node* face = group();
    face->setContentSize(frame(outline)->getContentSize());
    if (!MainMenuItem::init(type, face, callback)) return false;

    // Loaded first, since the skeleton is made from this file.
    resources.load({.spines = {holiday->file}});
    skeleton = putSkeleton(face, holiday->file, holiday->animationAt);
    if (holiday->tag.word) addSaleTag();
    // Comes after skeleton and tag, both of which it sets in motion.
    runShineAction(putShineOver(face, outline, holiday->shineAt));
    addCountdown();
    if (holiday->startsWithBadge) updateReminder(false);
    return true;
}

void MainHolidayItem::addSaleTag() {
    const Tag& tag = holiday->tag;
    saleTag = put(spriteNode, tag.picture ? frame(tag.picture) : group(), tag.at,
                  {.anchor = tag.anchor, .rotation = tag.rotation});
    put(saleTag, saleWord(std::string("MainButtonLayer/") + tag.word + "/Sale.png"), tag.wordAt,
        {.from = At::BottomLeft, .rotation = tag.wordRotation});
}

void MainHolidayItem::addCountdown() {
    // Returns 0 as the end once the offer is done with, however much time is left. For New Year
    // that is the purchase; for Thanksgiving, which runs on the same kind of sale, it is the
    // second of the two free cards.
    const auto endDate = [this] {
        const Offer offer = holiday->offer();
        return (holiday->endsWhenBought ? offer.isBought : offer.isUsedUp) ? 0 : offer.data->getEndDate();
    };
    if (auto* time =
            put(spriteNode, MainItemTime::create(endDate(), *holiday->countdown), holiday->countdownAt, {.z = 2}))
        time->follow(endDate, [this] { updateReminder(false); });
}

// Animation and tag move together, the light follows, and then it all begins again.
void MainHolidayItem::runShineAction(Sprite* light) {
    const UISpineAnimationID animation{holiday->animation};
    const float length = playOnce(skeleton, animation);
    const float wait = holiday->shineAfter > 0 ? holiday->shineAfter : length;
    // Without a tag, or when the animation reports no length, nothing swings, and the motion adds
    // no time to the round.
    FiniteAction* motion = saleTag && length > 0 ? holiday->tag.motion() : nullptr;
    const float motionTime = motion ? motion->getDuration() : 0;
    // The longest of the three sets the round, so none is cut off. Harvest has its light at 2
    // seconds, which needs 2 + 2 + 0.3 = 4.3; an animation of 3 seconds and a sway of 1.167 fit
    // into that. An animation of 5 would make the round 5.
    const float round = std::max({wait + kShineTime + kShinePause, length, motionTime});

    // The light's loop is also the clock of the animation: the first play was started above, and
    // the call at the end of each round starts the next. The delay after the light is at least
    // `kShinePause`, because `round` includes it, and so cannot be negative.
    light->runAction(repeatForever(sequence({delay(wait), shine(kShineTime), delay(round - wait - kShineTime),
                                             call([this, animation] { playOnce(skeleton, animation); })})));
    // A loop of its own, filled up to the same length, so that tag and animation start each round
    // together.
    if (motion) saleTag->runAction(repeatForever(sequence({motion, delay(round - motionTime)})));
}

bool MainHolidayItem::needDisplayReminder() { return holiday->offer().data->shouldDisplayRemainder(); }

Vec2 MainHolidayItem::getReminderPosition() { return fitted(holiday->badgeAt); }
