#pragma once

#include "offers/tasks/OfferTask.h"

// The holiday offers greet the player once a day, and once more for their last chance. The tasks differ only in the
// offer that they ask.
template <MainTaskType kType> class HolidayTask : public OfferTask {
public:
    HolidayTask(HomeScreen* layer, Callback completed) : OfferTask(kType, layer, std::move(completed)) {}
    static bool checkTaskEnable(HomeScreen*);
    void run() override;
};

using MainTaskChristmasOffer = HolidayTask<MainTaskType::ChristmasOffer>;
using MainTaskLunarNewYearOffer = HolidayTask<MainTaskType::LunarNewYearOffer>;
using MainTaskValentineOffer = HolidayTask<MainTaskType::ValentineOffer>;
using MainTaskHolidaySaleBuyAll = HolidayTask<MainTaskType::HolidaySaleBuyAll>;
using MainTaskHolidaySaleOneAddTwo = HolidayTask<MainTaskType::HolidaySaleOneAddTwo>;
