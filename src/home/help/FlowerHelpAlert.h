/*
 * Fills the shared currency help page with the flower's illustration, entrance, heights and steps;
 * initPage() does the building.
 */
#pragma once

#include "home/HomeSkeletons.h"
#include "home/help/CurrencyHelpAlert.h"

// How flowers are earned, and what they are for.
class FlowerHelpAlert : public CurrencyHelpAlert {
public:
    static FlowerHelpAlert* create() { return make<FlowerHelpAlert>(); }
    bool init() override {
        // Unlike the crown page this one has a title, and it borrows the crown page's words for
        // the first step.
        return initPage({.illustration = HomeSkeletons::FlowerHelpAni,
                         .entrance = UISpineAnimationID{260},
                         .title = "FlowerHelp.Title",
                         .pictureY = 378,
                         .goY = -148,
                         .steps = {{{"CrownHelp.StepGame", {7, 96}},
                                    {"FlowerHelp.Earn", {725, -354}},
                                    {"FlowerHelp.Help", {-643, -531}}}}});
    }
};
