#pragma once

#include "offers/tasks/OfferTask.h"

// Shows the special offer, once on each day that it runs.
class MainTaskSpecialOffer : public OfferTask {
public:
    MainTaskSpecialOffer(MainLayerBase* layer, Callback completed)
        : OfferTask(MainTaskType::SpecialOffer, layer, std::move(completed)) {}
    static bool checkTaskEnable(MainLayerBase*);
    void run() override;
};
