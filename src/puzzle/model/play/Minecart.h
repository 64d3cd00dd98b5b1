/*
 * Pairs a copy of a cart's configuration with the goal that its load has to meet, which is built
 * from that configuration once and then held by reference count.
 */
#pragma once

#include "puzzle/model/config/MinecartCfg.h"
#include "puzzle/model/play/CarGoal.h"

// A minecart in play. A copy shares its load.
class Minecart : public MinecartCfg {
public:
    explicit Minecart(const MinecartCfg* cfg) : MinecartCfg(*cfg), carGoal(makeRef<CarGoal>(cfg->getGoalCfg())) {}

    CarGoal* getCarGoal() const { return carGoal; }
    bool isCarGoalComplete() const { return carGoal->isCompleted(); }
    bool isCarGoalDisplayComplete() const { return carGoal->isDisplayCompleted(); }

private:
    RefPtr<CarGoal> carGoal;
};
