#include "sample/art/Art.h"
#include "sample/generator/WholeFiles.h"
#include "sample/kit/Letters.h"

#include <cstdint>

namespace {

constexpr Ink kOnGrey{kWhite, kGrey.deep};
constexpr Ink kFormerOnGreen{kWhite, kGreen.deep};

// A TrueType font with other heights of its lines, in parts of the font's size.
std::string withLineHeights(std::string font, float above, float below) {
    const auto word = [&](std::size_t at) {
        return static_cast<std::uint8_t>(font.at(at)) << 8 | static_cast<std::uint8_t>(font.at(at + 1));
    };
    // The list of tables comes first, and has a table's place 8 bytes after its name.
    const auto table = [&](const char* name) { return word(font.find(name) + 8) << 16 | word(font.find(name) + 10); };
    const int unitsPerSize = word(table("head") + 18);
    const auto setHeight = [&](std::size_t at, float height) {
        const int units = static_cast<int>(height * unitsPerSize);
        font.replace(at, 2, {static_cast<char>(units >> 8), static_cast<char>(units)});
    };
    for (const int at : {table("hhea") + 4, table("OS/2") + 68}) {
        setHeight(at, above);
        setHeight(at + 2, -below);
    }
    return font;
}

void addFonts(Content& content) {
    // Free fonts take the places of the game's own.
    content.copy("Font/PoetsenOne.ttf", kRoundFont);
    content.copy("Font/GenJyuuGothic-Bold.ttf", kEasternFont);
    content.copy("Font/SourceHanSansCN-Bold.otf", kEasternFont);
    content.copy("Font/SourceHanSansKR-Bold.otf", kEasternFont);
    // Its own lines are twice as high as its size, which no dialog has room for.
    content.file("Font/Itim-Regular.otf", withLineHeights(readFile(kThaiFont), 1.05f, 0.35f));

    content.font("BMFont/StorePriceFont", 80, kPriceInk);
    content.font("BMFont/StorePriceBigFont", 104, kPriceInk);
    content.font("BMFont/StorePriceGrayFont", 80, kOnGrey);
    content.font("BMFont/StorePriceDeleteFont", 52, kFormerOnGreen);
    content.font("BMFont/StorePriceDeleteBigFont", 54, kFormerOnGreen);
    content.font("BMFont/StorePriceDeleteGrayFont", 52, kOnGrey);
    content.font("BMFont/ChristmasGiftFont", 64, {kWhite, kRed.deep});
    content.font("BMFont/ChristmasGiftDeleteFont", 48, {kCream, kBrown.base});
    content.font("BMFont/LunarNewYearFont", 84, {kYellow, kRed.deep});
}

const Feature kFeature(addFonts);

}
