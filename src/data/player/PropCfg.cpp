/*
 * Reads a prop's ID, unlock level and price from a dictionary of plain numbers.
 */
#include "data/player/PropCfg.h"

#include "framework/core/QNDictionary.h"

PropCfg::PropCfg(const quarn2d::QNDictionary* dictionary)
    : id(static_cast<PropID>(dictionary->tryToGetIntValue("ID"))),
      unlockLevel(dictionary->tryToGetIntValue("Unlock")),
      priceX3(dictionary->tryToGetIntValue("PriceX3")) {}
