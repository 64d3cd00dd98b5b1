#pragma once

#include "ui/home/PopupTask.h"

#include <optional>

class HolidayOffer;
class OfferAlert;
enum class LiveOffer;

// A task that shows something for sale, and stays with the player until that is closed or what was bought has been
// collected.
class OfferTask : public PopupTask {
public:
    using PopupTask::PopupTask;

protected:
    // The whole run of a holiday's task.
    void showHolidayOffer(HolidayOffer* data, std::optional<LiveOffer> offer);
    // To the end of the store, or of whatever is bought from it.
    void showCoinStoreAlert();

    // Once the offer gives way to its goods, the task waits for those, and no more for the dialog that it has opened.
    void followPurchase(OfferAlert* offer, Alert* opened);
    // The task ends when the player is done with the dialog that shows the goods. Null is passed over.
    void awaitGoods(Alert* goods, Alert* opened);
    // Calls back when a dialog of any kind has delivered what it shows.
    void onCollected(Alert* goods, const std::function<void()>& next);
};
