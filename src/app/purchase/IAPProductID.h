/*
 * Assigns the product numbers to stores and offers, as inclusive ranges or single ids. The ranges
 * do not overlap, so an id has at most one of these kinds; the most popular and the best value
 * product are the exceptions, being marks on two normal packs. Callers test the kinds one after
 * another, so a new range should keep clear of the others.
 */
#pragma once

// The number of a product in the configuration. The range it lies in says which store or offer sells it.
using IAPProductID = int;

// Both ends belong to it.
struct IAPProductRange {
    IAPProductID first;
    IAPProductID last;

    constexpr bool contains(IAPProductID id) const { return first <= id && id <= last; }
    // Counts both ends: 201 to 206 gives 6.
    constexpr int size() const { return last - first + 1; }
};

namespace IAPProducts {

inline constexpr IAPProductID kUnlimitedLives = 100;

inline constexpr IAPProductRange kSpecialPacks{201, 206};
inline constexpr IAPProductRange kNormalPacks{211, 216};
inline constexpr IAPProductID kMostPopular = 213;
inline constexpr IAPProductID kBestValue = 216;
inline constexpr IAPProductRange kSpecialCoins{301, 306};
inline constexpr IAPProductRange kNormalCoins{311, 316};

inline constexpr IAPProductRange kSpecialOffers{401, 407};
inline constexpr IAPProductRange kPiggyBanks{501, 503};
inline constexpr IAPProductID kGoldPass = 601;

// The looks in SeasonalLook.h name single products of some of these ranges, so renumbering has to
// reach them too.
inline constexpr IAPProductRange kBuyAllSale{611, 618};
inline constexpr IAPProductRange kOneAddTwoSale{621, 624};
inline constexpr IAPProductRange kChristmasOffers{701, 708};
inline constexpr IAPProductRange kLunarNewYearOffers{801, 808};
inline constexpr IAPProductRange kValentineOffers{901, 904};

inline constexpr IAPProductRange kNormalMoney{351, 356};
inline constexpr IAPProductRange kSpecialMoney{357, 362};
inline constexpr IAPProductID kMergeStoreDiamond = 951;
inline constexpr IAPProductRange kBalloonDiamonds{952, 954};
inline constexpr IAPProductID kMergeStoreHoney = 961;
inline constexpr IAPProductRange kMergeLands{980, 981};

}
