#pragma once

#include "engine/base/RefPtr.h"

class Prop;

// A booster that was chosen for a play. It spends its prop once at most.
class Booster : public Ref {
public:
    static Booster* create(Prop* prop) { return makeValue<Booster>(prop); }

    explicit Booster(Prop* prop);
    ~Booster() override;

    Prop* getProp() const { return prop; }
    // False for what was free or a gift.
    bool getIsConsumable() const { return isConsumable; }
    void setIsConsumable(bool value) { isConsumable = value; }
    // False while the board has found no place for it.
    bool getIsUsed() const { return isUsed; }
    void setIsUsed(bool value) { isUsed = value; }

    void doConsume();

private:
    RefPtr<Prop> prop;
    bool isConsumable = true;
    bool isUsed = true;
};
