#pragma once

#include "app/purchase/IAPCallback.h"
#include "app/purchase/IAPManager.h"
#include "app/purchase/IAPProduct.h"
#include "app/purchase/IAPTransaction.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/player/profile/PlayerInfo.h"
#include "data/player/rewards/CoinData.h"
#include "engine/controls/Menu.h"
#include "engine/text/Label.h"
#include "framework/presentation/scrolling/QNScrollLayer.h"
#include "offers/SpecialOfferRewardsAlert.h"
#include "offers/holiday/HolidayOfferAlert.h"
#include "offers/valentine/ValentineOpenAlert.h"
#include "settings/profile/AvatarAlert.h"
#include "settings/profile/AvatarConfirmButton.h"
#include "settings/profile/AvatarItem.h"
#include "store/PurchaseResult.h"
#include "store/goldpass/GoldPassClaimAlert.h"
#include "store/piggy/PiggyBankOpenAlert.h"
#include "tests/support/home/HomeTest.h"
#include "tests/support/home/Offers.h"
#include "tests/support/home/PlayerSteps.h"
#include "ui/buttons/MainSpriteItem.h"
#include "ui/words/PriceTag.h"

// The game in a main room, on a day on which an offer runs.
class ShopTest : public HomeTest {
protected:
    using enum LiveOffer;

    void begin(LiveOffer offer, const std::function<void()>& more = nullptr, float maxPaid = 0) {
        lateOrders = 0;
        clock.passUntil(offers::traitsOf(offer).date);
        prepareAtLevel(100, [&] {
            offers::open(offer, maxPaid);
            user()->setLastMainSceneType(MainSceneType::MainRoom);
            if (more) more();
        });
        startAtHome();
    }

    static Type buttonOf(LiveOffer offer) { return offers::traitsOf(offer).button; }

    // By its button at home.
    void open(LiveOffer offer) {
        press(buttonOf(offer));
        await<Dialog>();
    }

    // By the holiday's avatar, which is still locked.
    void openFromAvatar(const HolidayItems& kit) {
        press(Type::Settings);
        await<Dialog>();
        tap("SettingsAlert/IconEdit.png");
        await<AvatarAlert>();
        for (AvatarItem* cell : onScreen::all<AvatarItem>()) {
            if (cell->getAvatarItemData() != user()->getPlayerInfo()->getAvatarItem(kit.avatarID)) continue;
            find<quarn2d::QNScrollLayer>()->scrollContainerPositionToCenter(cell->getPosition(), false);
            tap(cell);
        }
        tap<AvatarConfirmButton>();
        await<HolidayOfferAlert>();
    }

    // The first card is that of the offer that comes first.
    void tapCard() {
        await<Dialog>();
        seconds(0.5);
        const std::vector<EventCardBase*> cards = onScreen::all<EventCardBase>();
        ASSERT_FALSE(cards.empty());
        EventCardBase* first = *std::ranges::min_element(cards, {}, &EventCardBase::getStoreCol);
        for (MenuItem* each : onScreen::buttons()) {
            if (each->getParent()->getParent() == first) return tap(each);
        }
    }

    static IAPProduct* product(IAPProductID id) { return IAPManager::sharedInstance()->getProduct(id); }

    void buy(IAPProductID id) {
        await<Dialog>();
        for (PriceTag* tag : onScreen::all<PriceTag>()) {
            if (tag->getPriceLabel()->getString() == product(id)->getPrice()) return tap(onScreen::buttonOf(tag));
        }
        FAIL() << "Nothing on screen sells " << id;
    }

    // Taps the prices for as long as the dialog moves, and tells whether that opens a payment sheet.
    bool sellsWhileItMoves() {
        const auto moves = [] { return find<Dialog>() && find<Dialog>()->isMoving(); };
        bool sells = false;
        for (std::size_t tap = 0; moves(); ++tap) {
            takePhoneLines();
            const std::vector<PriceTag*> prices = onScreen::all<PriceTag>();
            prices.empty() ? frames(1) : tapAt(middleOf(prices[tap % prices.size()]));
            for (const std::string& line : takePhoneLines()) sells |= moves() && line.starts_with("[store] Buying");
        }
        return sells;
    }

    // The store reports a payment at this very moment, as it may for one that was left open long ago.
    void deliver(IAPProductID id) {
        IAPCallback::purchaseCompleted({IAPTransaction::create("late " + std::to_string(++lateOrders), id)});
    }
    static bool isAnyPending() { return PurchaseResult::countPending() > 0; }

    static Dialog* goods() {
        for (Dialog* shown :
             std::initializer_list<Dialog*>{find<SpecialOfferRewardsAlert>(), find<PiggyBankOpenAlert>(),
                                            find<GoldPassClaimAlert>(), find<ValentineOpenAlert>()}) {
            if (shown) return shown;
        }
        return nullptr;
    }

    // Taps whatever shows goods until it has left.
    void collect() {
        until([] { return goods(); }, "the goods");
        const RefPtr shown = goods();
        until([&] {
            if (!shown->isMoving() && shown->getParent()) tapAt({5, 5});
            seconds(0.2);
            return !shown->getParent();
        });
        EXPECT_TRUE(progress::countersHaveCaughtUp());
    }

    void closeAll() {
        for (seconds(1); find<Dialog>(); seconds(1)) pressBack();
        awaitBar();
    }

    // Runs the task, if it is due, and tells whether it shows a dialog.
    bool popsUp(MainTaskType task) {
        until(tasksAreDone, "the end of the last task");
        queue({task});
        seconds(1);
        return find<Dialog>();
    }

private:
    int lateOrders = 0;
};
