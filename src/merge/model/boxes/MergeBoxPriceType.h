#pragma once

// The currency in which the price of opening a box is given.
enum class MergeBoxPriceType : int { None, Money, Coins };
