#pragma once

#include "puzzle/model/elements/Element.h"
#include "puzzle/model/play/CarGoal.h"

// An element with a goal of its own: a weeder, which collects gems of its colour, or a treasure, whose holder collects
// the pieces.
class ElementWeeder : public Element {
public:
    using Element::Element;
    // The copy has collected nothing.
    ElementWeeder* createCopy() const override;

    CarGoal* getCarGoal() const { return carGoal; }
    bool isCarGoalComplete() const { return carGoal->isCompleted(); }
    bool isCarGoalDisplayComplete() const { return carGoal->isDisplayCompleted(); }
    bool isClearable() const override;

private:
    RefPtr<CarGoal> initCarGoal();

    RefPtr<CarGoal> carGoal = initCarGoal();
};
