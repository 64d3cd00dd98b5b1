#pragma once

// Prices on the merge map are given in money. Whatever is sold for coins costs half as many.
inline constexpr int kMoneyPerCoin = 2;
