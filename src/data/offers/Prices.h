#pragma once

#include "app/purchase/IAPProductID.h"

// In US dollars; 0 for a product that is not configured.
float priceInUSD(IAPProductID id);

// The first of the products that costs more than the amount; the one behind the last when none does.
IAPProductID firstPricedAbove(float amount, IAPProductRange products);
