/*
 * Paints soft lights, sparks, dust and shadows. Each public function only returns a closure;
 * nothing is painted until that runs on a canvas. The closures capture by value, since the colours
 * come in as references, often to default arguments that are gone by then. What spans a canvas is
 * measured from its size when drawn, the rest is laid out in an icon's own units around its
 * middle. Later strokes cover or brighten earlier ones.
 */
#include "sample/families/Lights.h"

#include <cmath>

namespace {

Shape glint(float radius) { return star(4, radius, 0.62f, radius * 0.05f); }

// Spread evenly, yet without a pattern that the eye finds.
Vec2 scattered(int index, int count, float inner, float outer) {
    // About 137.5 degrees in radians, so that no later index falls on the same spoke. The square
    // root keeps the outer places from thinning out. For 17 places between 10 and 42, the first
    // lies at 15.5 and the last at 41.5.
    const float angle = 2.39996f * index;
    return Vec2(std::sin(angle), std::cos(angle)) * std::lerp(inner, outer, std::sqrt((index + 0.5f) / count));
}

}

Drawing light(const Color4F& color) {
    return [=](Canvas& canvas) {
        const Drawing sheen = [=](Canvas& inner) { inner.fill(everywhere(), color); };
        canvas.clip(ellipse(canvas.width(), canvas.height()), sheen, canvas.side() / 2);
    };
}

Drawing rays(const Color4F& color, int count) {
    return icon([=](Canvas& canvas) {
        // Keeps the lit share the same for any count: 12 rays are each 13.3 wide at their ends,
        // 160 in all, about half of the way around. The count must not be 0.
        const float half = 80.0f / count;
        const Drawing beams = [=](Canvas& inner) {
            inner.glow(around(count, outline({{0, 0}, {-half, 52}, {half, 52}})), faded(color, 0.68f), 1.2f);
        };
        canvas.clip(circle(50), beams, 42);
        // No brighter, or the yellow amounts that stand before it could not be read.
        canvas.glow(circle(5), faded(color, 0.4f), 42);
    });
}

Drawing halo(const Color4F& color) {
    return icon([=](Canvas& canvas) {
        canvas.shade(circle(42), faded(color, 0.7f), 26);
        canvas.glow(ring(1.5f, circle(42)), color, 7);
    });
}

Drawing beam(const Color4F& color) {
    return [=](Canvas& canvas) {
        const float reach = canvas.side() * 0.45f;
        const Shape core = box(canvas.width() - 1.9f * reach, canvas.height() - 1.9f * reach, reach);
        canvas.glow(core, color, reach);
        canvas.glow(core, kLight, reach * 0.3f);
    };
}

Drawing streak(const Color4F& color) {
    return [=](Canvas& canvas) {
        const float radius = canvas.height() / 2;
        // One radius short of the right end, which leaves the head's glow its room: 0.15 and 0.6
        // of the radius.
        const Vec2 head(canvas.width() / 2 - radius, 0);
        const Shape tail = line({radius * 0.3f - canvas.width() / 2, 0}, head, 0, radius * 0.4f);
        canvas.glow(grown(-radius * 0.2f, tail), color, radius * 0.75f);
        canvas.glow(circle(head, radius * 0.15f), kLight, radius * 0.6f);
    };
}

Drawing spark(const Color4F& color) {
    return icon([=](Canvas& canvas) {
        canvas.glow(circle(3), faded(color, 0.7f), 42);
        canvas.fill(glint(47), mix(color, kLight, 0.3f));
    });
}

Drawing sparkles(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        constexpr int kCount = 17;
        for (int i = 0; i < kCount; ++i) {
            const Vec2 place = scattered(i, kCount, 10, 42);
            // Of three in a row, one is a large glint, one a dot and one a small glint.
            const bool isDot = i % 3 == 1;
            const Shape shape = at(place, isDot ? circle(1.5f) : glint(i % 3 == 0 ? 7.5f : 5));
            canvas.glow(circle(place, 0.5f), faded(tone.base, 0.8f), isDot ? 4 : 7);
            canvas.fill(shape, i % 2 ? tone.light : mix(tone.light, kLight, 0.7f));
        }
    });
}

Drawing confetti() {
    return icon([](Canvas& canvas) {
        constexpr int kCount = 46;
        for (int i = 0; i < kCount; ++i) {
            const Shape scrap = i % 4 == 0   ? star(5, 2.6f, 0.35f, 0.3f)
                                : i % 4 == 1 ? circle(1.2f)
                                             : box(3.6f, 1.8f, 0.4f);
            // The remainder plus 1 stays within 1 to 6, as gemTone needs.
            canvas.fill(at(scattered(i, kCount, 6, 47), turned(67.0f * i, scrap)), gemTone(i % 6 + 1));
        }
    });
}

Drawing puff(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        // The smaller circles stand about midway between the larger ones, so six uneven lobes
        // surround the core.
        const Shape cloud = melted(circle(26), around(3, circle({0, 25}, 19) + circle({22, 15}, 15)), 4);
        canvas.glow(cloud, faded(tone.light, 0.5f), 5);
        canvas.fill(cloud, {tone.light, mix(tone.base, tone.deep, 0.4f)});
        canvas.bevel(cloud, 12, 0.6f);
    });
}

Drawing shard(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.piece(outline({{-36, -12}, {-8, 36}, {36, 14}, {18, -34}}, 6), tone, 16);
        canvas.fill(outline({{-26, -8}, {-6, 26}, {6, 0}}, 1), faded(tone.light, 0.6f));
    });
}

Drawing groundShadow(float opacity) {
    return [=](Canvas& canvas) {
        const Drawing shade = [=](Canvas& inner) { inner.fill(everywhere(), faded(kShade, opacity)); };
        canvas.clip(ellipse(canvas.width(), canvas.height()), shade, canvas.side() * 0.4f);
    };
}
