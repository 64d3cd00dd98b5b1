/*
 * Makes the gem that a generator shoots, in the generator's colour.
 */
#include "puzzle/model/elements/ElementGenerator.h"

Element* ElementGenerator::createGeneratedElement() const {
    Element* gem = makeValue<Element>();
    gem->setColor(color);
    return gem;
}
