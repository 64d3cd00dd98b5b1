/*
 * Fills the shared currency help page with the crown's illustration, entrance, heights and three
 * steps; initPage() does the building.
 */
#pragma once

#include "home/HomeSkeletons.h"
#include "home/help/CurrencyHelpAlert.h"

// How crowns are earned, and what they are for.
class CrownHelpAlert : public CurrencyHelpAlert {
public:
    static CrownHelpAlert* create() { return make<CrownHelpAlert>(); }
    // No title is given, so the page leaves out that label and its fade.
    bool init() override {
        return initPage({.illustration = HomeSkeletons::CrownHelpAni,
                         .entrance = UISpineAnimationID{35},
                         .pictureY = 483,
                         .goY = -98,
                         .steps = {{{"CrownHelp.StepGame", {7, 198}},
                                    {"CrownHelp.StepCrown", {725, -358}},
                                    {"CrownHelp.StepTask", {-643, -501}}}}});
    }
};
