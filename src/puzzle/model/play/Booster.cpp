/*
 * Spends a booster's prop, dropping the flag first so that a second call does nothing.
 */
#include "puzzle/model/play/Booster.h"

#include "data/player/Prop.h"

Booster::Booster(Prop* prop) : prop(prop) {}

Booster::~Booster() = default;

void Booster::doConsume() {
    if (std::exchange(isConsumable, false) && prop) prop->use();
}
