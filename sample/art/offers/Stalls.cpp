/*
 * Puts together the backgrounds that offers are shown on. patterned draws the framed cloth with
 * its strewn sign, and both the dialog's stall and the tall poster lay their banner over it;
 * packCard is built apart from it, out of panel, light and well.
 */
#include "sample/art/offers/Stalls.h"

Drawing patterned(const Tone& tone, const Shape& sign, float corner, const Tone& frame) {
    return [=](Canvas& canvas) {
        const Shape inner = grown(-22, canvas.plate(corner));
        canvas.thing(canvas.plate(corner), frame, 12);
        canvas.fill(inner, {tone.base, mix(tone.base, tone.deep, 0.75f)});
        constexpr float kStep = 230;
        // A width of 2080 gives 4 + 1 = 5 columns on each side, which reach 1150 from the middle,
        // past the edge at 1040.
        const int columns = static_cast<int>(canvas.width() / kStep / 2) + 1;
        const int rows = static_cast<int>(canvas.height() / kStep / 2) + 1;
        const auto strew = [=](Canvas& cloth) {
            for (int y = -rows; y <= rows; ++y) {
                for (int x = -columns; x <= columns; ++x) {
                    const Vec2 place = Vec2(x + (y % 2 ? 0.5f : 0), y) * kStep;
                    cloth.fill(placed(Placement::of(place, 0.85f, y % 2 ? 14 : -14), sign), faded(tone.light, 0.2f));
                }
            }
        };
        canvas.clip(inner, strew);
        canvas.shade(inner, faded(kShade, 0.5f), 36);
    };
}

void Stall::addAs(Content& content, const std::string& file) const {
    // The picture's middle is height 0, so it takes twice the farther of the banner's upper edge
    // and the stall's foot. The stall's top does not count: keep it within that height or it is
    // cut off.
    const float height = 2 * std::max(bannerAt.y + bannerHeight / 2, -bottom);
    content.picture(file, {width, height},
                    at({0, (top + bottom) / 2}, {width, top - bottom}, patterned(tone, sign)) + more +
                        at(bannerAt, {bannerWidth, bannerHeight}, banner(bannerTone)),
                    Scaled::From720);
}

Drawing poster(const Tone& tone, const Shape& sign, const Size& size, float titleY, const Tone& plate,
               float plateShare) {
    return at({}, size, patterned(tone, sign, 56)) + at({0, 20}, {size.width - 50, size.width - 50}, rays()) +
           at({0, titleY}, {size.width, size.width * plateShare}, banner(plate));
}

Drawing packCard(const Tone& tone, float head, float foot, const Tone& sheet) {
    return [=](Canvas& canvas) {
        canvas.draw(panel(tone, 50), Vec2(), Size(canvas.width(), canvas.height()));
        canvas.draw(light(), {0, (canvas.height() - head) / 2}, Size(canvas.width() - 40, head));
        // In a height of 600 with head 200 and foot 100 this is 300 high, from -200 to 100.
        canvas.draw(well(sheet, 30), {0, (foot - head) / 2}, Size(canvas.width() - 30, canvas.height() - head - foot));
    };
}
