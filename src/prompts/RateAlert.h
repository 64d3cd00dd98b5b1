#pragma once

#include "ui/dialogs/AlertBase.h"

// Asks whether the player has fun. Who does is asked for a rating, and who does not is offered to write to us.
class RateAlert : public AlertBase {
public:
    enum class RateType { HavingFun = 1000, Rate, Sorry };

    static RateAlert* create(RateType page) { return make<RateAlert>(page); }

    using AlertBase::init;
    bool init(RateType page);
    void close() override;

private:
    void addQuestion();
    void addRequest();
    void addApology();
    // The step comes after the sound and the report.
    MainSpriteItem* addAnswer(const Button& button, const char* report, std::function<void()> step);
    void playEntrance() override;
    // The opener hears of the last page's end.
    void turnTo(RateType next);

    RateType rateType = RateType::HavingFun;
};
