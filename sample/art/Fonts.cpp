#include "sample/art/Art.h"

namespace {

constexpr const char* kEasternFont = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";
constexpr const char* kThaiFont = "/usr/share/fonts/truetype/tlwg/Umpush-Bold.ttf";

// Free fonts that `setup` installs take the places of the game's own.
constexpr struct {
    const char* name;
    const char* path;
} kFonts[] = {
    {"Font/PoetsenOne.ttf", kRoundFont},
    {"Font/GenJyuuGothic-Bold.ttf", kEasternFont},
    {"Font/SourceHanSansCN-Bold.otf", kEasternFont},
    {"Font/SourceHanSansKR-Bold.otf", kEasternFont},
    {"Font/Itim-Regular.otf", kThaiFont},
};

auto candy(const Tone& tone, const Color4F& rim) {
    return [=](Canvas& canvas, const Shape& letter) {
        canvas.glow(at({0, -1.5f}, grown(2, letter)), faded(rim, 0.5f), 2);
        canvas.fill(grown(2, letter), rim);
        canvas.fill(letter, {tone.light, tone.base});
        canvas.bevel(letter, 2.5f);
    };
}

const std::vector<PaintedFont> kPaintedFonts = {
    {"BMFont/Numbers", kRoundFont, 30, U"0123456789 +-×/%:.,", candy(palette::kCream, palette::kShade), 5},
};

}

void addFonts(const Package& package) {
    for (const auto& [name, path] : kFonts) package.addCopy(name, path);
    for (const PaintedFont& font : kPaintedFonts) package.addFont(font);
}
