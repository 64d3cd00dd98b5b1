#pragma once

#include "app/purchase/IAPProductID.h"

#include <string>

class IAPProduct;
class IAPTransaction;
class Node;
class Resources;

// The picture of a product under a turning light, for the dialog that tells how its payment has ended. Coins and money
// stand over their amount: with what a coupon has added to the transaction or, without one, would have added.
void putProductPicture(Node* container, IAPProduct* product, const IAPTransaction* transaction);
void loadProductPicture(Resources& resources, IAPProductID id);

// A frame or a file, as its ending tells.
std::string getPackIconFrameName(IAPProductID id);
