#include "sample/art/Art.h"
#include "sample/kit/Letters.h"

namespace {

constexpr Ink kOnGreen{kWhite, rgb(0x009100)};
constexpr Ink kOnGrey{kWhite, kGrey.deep};
constexpr Ink kFormerOnGreen{lighter(kGreen), kGreen.deep};

void addFonts(Content& content) {
    // Free fonts take the places of the game's own.
    content.copy("Font/PoetsenOne.ttf", kRoundFont);
    content.copy("Font/GenJyuuGothic-Bold.ttf", kEasternFont);
    content.copy("Font/SourceHanSansCN-Bold.otf", kEasternFont);
    content.copy("Font/SourceHanSansKR-Bold.otf", kEasternFont);
    content.copy("Font/Itim-Regular.otf", kThaiFont);

    content.font("BMFont/StorePriceFont", 80, kOnGreen);
    content.font("BMFont/StorePriceBigFont", 104, kOnGreen);
    content.font("BMFont/StorePriceGrayFont", 80, kOnGrey);
    content.font("BMFont/StorePriceDeleteFont", 52, kFormerOnGreen);
    content.font("BMFont/StorePriceDeleteBigFont", 66, kFormerOnGreen);
    content.font("BMFont/StorePriceDeleteGrayFont", 52, kOnGrey);
    content.font("BMFont/ChristmasGiftFont", 84, {kWhite, kRed.deep});
    content.font("BMFont/ChristmasGiftDeleteFont", 56, {kCream, kBrown.base});
    content.font("BMFont/LunarNewYearFont", 84, {kYellow, kRed.deep});
}

const Feature kFeature(addFonts);

}
