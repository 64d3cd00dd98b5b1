/*
 * Puts a small offer card with a buy button, a price, a one-minute countdown and a hint tag into
 * an empty scene and works it by taps. The callback counts taps on the card, which tells buying
 * apart from merely opening the hint.
 */
#include "app/purchase/IAPManager.h"
#include "data/DateUtil.h"
#include "engine/scene/Scene.h"
#include "offers/TimedEventCard.h"
#include "tests/support/EveryDialog.h"
#include "ui/time/CountdownType.h"
#include "ui/words/PriceTag.h"
#include "ui/words/Words.h"

namespace {

constexpr const char* kBuy = "Alert/AlertBG/Button12.webp";

class MinuteOffer : public TimedEventCard {
public:
    bool init(EventCardType type, IAPProduct* sold, Callback onTap) override {
        if (!TimedEventCard::init(type, sold, std::move(onTap))) return false;
        addPrice(addBuyButton({.picture = kBuy, .at = {0, -400}})->getSpriteNode(), {});
        // The end is fixed when the card is made. Computing it inside the body would push it on
        // with each call and the countdown would not run out.
        addCountdown(CountdownType::SpecialOfferCard, {0, -200}, [end = DateUtil::now() + 60] { return end; });
        if (isPlayOnCard()) addHintTag({0, 500}, {0, 520});
        return true;
    }
};

class EventCardTest : public GameTest {
protected:
    void SetUp() override {
        start();
        resources.load({.sheets = {"Common/TreasureCountdown", "Common/PlayOnSaleMoves", "Alert/PlayOn/PlayOnAlert"}});
        Scene* scene = showEmptyScene(*this);
        // The callback reads the card member at the time of the tap, when it has long been
        // assigned.
        card = put(scene, make<MinuteOffer>(EventCardType::PlayOn, IAPManager::sharedInstance()->getProduct(401),
                                            [this](EventCardBase* tapped) { taps += tapped == card; }));
    }

    Resources resources;
    MinuteOffer* card = nullptr;
    int taps = 0;
};

TEST_F(EventCardTest, FollowsThePricesAndOutlastsItsOffer) {
    setPhone("prices", "₩15,000");
    IAPManager::sharedInstance()->updateAllPrices();
    await("₩15,000");
    stayAway(60);
    await("Common.Finished");
    tap(kBuy);
    EXPECT_EQ(taps, 1);

    // After this the button is still there but a tap must not count, so taps stays at 1.
    card->disableMenu();
    tapAt(middleOf(onScreen::findButton(kBuy)));
    card->dismiss();
    awaitGone<MinuteOffer>();
    EXPECT_EQ(taps, 1);
}

TEST_F(EventCardTest, ItsTagExplainsItselfWithoutBuying) {
    card->runHintDisplayAction();
    card->runHintShineAction();
    seconds(1.5);
    // Each tap on the tag toggles the explanation: shown, hidden, shown again.
    for (bool shown : {true, false, true}) {
        tap("PlayOnSaleMoves/Help.png");
        seconds(0.3);
        EXPECT_EQ(static_cast<bool>(shows("SpecialOffer.Card.PlayOn")), shown);
    }
    draw("EventCard.Tag");
    EXPECT_EQ(taps, 0);
}

}
