#pragma once

#include "offers/tasks/OfferTask.h"

// Shows the special offer, once on each day that it runs.
class MainTaskSpecialOffer : public OfferTask {
public:
    MainTaskSpecialOffer(HomeScreen* layer, Callback completed)
        : OfferTask(MainTaskType::SpecialOffer, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen*);
    void run() override;
};
