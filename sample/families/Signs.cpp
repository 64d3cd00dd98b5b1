/*
 * Builds each sign as a single shape around the origin, without any colour, so that callers can
 * fill, scale or cut it as one piece. Parts are united with +, cut out with - and limited with &;
 * a part that is cut out becomes a hole through which the background shows. Many signs are
 * mirrored, turned or repeated from one part, and some are made from others, such as plus from
 * minus or video from play. No function keeps any state, so they can be called in any order.
 */
#include "sample/families/Signs.h"

namespace sign {

Shape cross() { return pair(line({-29, -29}, {29, 29}, 12)); }
Shape check() { return path({{-33, 0}, {-11, -24}, {33, 27}}, 11.5f); }
Shape plus() { return minus() + turned(90, minus()); }
Shape minus() { return box(84, 25, 10); }

Shape arrow(float degrees) {
    return turned(degrees, outline({{0, 39}, {33, 3}, {12, 3}, {12, -37}, {-12, -37}, {-12, 3}, {-33, 3}}, 6));
}

Shape chevron(float degrees) { return turned(degrees, path({{-31, -14}, {0, 17}, {31, -14}}, 12)); }
// The shift comes before the turn, so it turns along: at 90 degrees the 7 downwards have become 7
// to the left.
Shape triangle(float degrees) { return turned(degrees, at({0, -7}, polygon(3, 47, 10))); }
// Turned, the triangle lies 7 to the left; the shift of 10 brings it to 3 on the right.
Shape play() { return at({10, 0}, triangle(90)); }
Shape pause() { return pair(box({20, 0}, 24, 76, 8)); }
Shape skip() { return repeated(2, {40, 0}, scaled(0.72f, at({3, 0}, triangle(90)))); }
// The arc leaves a gap between 5 and 85 degrees clockwise from the top, and the arrowhead sits at
// the end near the top.
Shape refresh() { return arc(31, 85, 365, 8.5f) + at({12, 29}, turned(108, polygon(3, 22, 4))); }

Shape download() {
    return at({0, 13}, scaled(0.72f, arrow(180))) + path({{-36, -18}, {-36, -37}, {36, -37}, {36, -18}}, 6.5f);
}

Shape leave() { return path({{-4, 36}, {-36, 36}, {-36, -36}, {-4, -36}}, 7) + at({15, 0}, scaled(0.66f, arrow(90))); }

Shape info() { return circle({0, 32}, 12) + box({0, -15}, 22, 56, 8); }
Shape question() { return grown(2, lettering("?", 118)); }
Shape exclamation() { return line({0, 31}, {0, -4}, 13, 8.5f) + circle({0, -33}, 11); }

// Each arc ends at about 14 across and 12.6 up or down, just where the crossing lines end. Change
// the radius, the angles or the distance and the lines have to follow.
Shape infinity() { return pair(at({24, 0}, arc(16, -38, 218, 6.5f)) + line({-14, -12.6f}, {14, 12.6f}, 6.5f)); }

// The teeth start at 25, inside the disc of 33, so they melt into it. The hole is cut last and
// keeps its sharp edge.
Shape gear() { return melted(circle(33), around(8, box({0, 35}, 17, 20, 5)), 3) - circle(14); }

// The keyhole is cut from the body alone. The shackle is cut at 4, below the top of the body at
// 10, so the two join without a gap.
Shape lock() {
    const Shape keyhole = circle({0, -11}, 7) + line({0, -11}, {0, -27}, 3.5f);
    return (box({0, -17}, 72, 54, 11) - keyhole) + (ring(11, box({0, 8}, 42, 62, 21)) & above(4));
}

Shape clock() { return ring(10, circle(39)) + path({{0, 21}, {0, 0}, {16, -9}}, 5); }

Shape note() {
    return ellipse({-24, -28}, 32, 25, -20) + ellipse({22, -21}, 32, 25, -20) + line({-13, -26}, {-13, 28}, 5) +
           line({33, -19}, {33, 35}, 5) + line({-10, 26}, {30, 33}, 8);
}

Shape speaker() {
    return outline({{-40, 11}, {-24, 11}, {-2, 30}, {-2, -30}, {-24, -11}, {-40, -11}}, 5) + arc(21, 50, 130, 4.5f) +
           arc(39, 50, 130, 4.5f);
}

Shape vibration() {
    return (box(44, 82, 10) - box({0, 3}, 28, 56, 3)) +
           pair(path({{34, 22}, {42, 11}, {34, 0}, {42, -11}, {34, -22}}, 3.5f));
}

Shape bell() {
    // Only the lower half of the clapper's circle is kept; the gap up to the rim at -28.5 sets it
    // apart in a single colour.
    return melted(box({0, 6}, 54, 66, 27), box({0, -22}, 80, 13, 6.5f), 14) + circle({0, 39}, 7) +
           (circle({0, -33}, 12) & below(-33));
}

Shape globe() {
    // The two parallels are 90 wide, so they have to be cut to the circle.
    return ring(8, circle(40)) + ring(6, ellipse(38, 80)) + (repeated(2, {0, 28}, box(90, 6)) & circle(40));
}

Shape mail() { return box(88, 64, 9) - path({{-42, 25}, {0, -6}, {42, 25}}, 3.5f); }

Shape talk() {
    return (box({0, 8}, 88, 64, 24) + outline({{-22, -16}, {-26, -39}, {4, -18}}, 3)) -
           repeated(3, {22, 0}, circle({0, 8}, 6.5f));
}

Shape pencil() {
    // Drawn upright with gaps between tip, shaft and end, then turned as a whole.
    return turned(45, box({0, 2}, 26, 54, 2) + box({0, 41}, 26, 15, 6) + outline({{-11, -32}, {11, -32}, {0, -51}}, 2));
}

Shape brush() {
    return box({-4, 29}, 68, 28, 8) + path({{30, 29}, {40, 29}, {40, 4}, {0, 0}, {0, -12}}, 3.5f) +
           box({0, -28}, 17, 34, 6);
}

Shape home() {
    return (outline({{0, 39}, {40, 3}, {-40, 3}}, 5) + box({0, -17}, 62, 48, 6)) - box({0, -32}, 20, 44, 9);
}

Shape cart() {
    return outline({{-24, 22}, {39, 22}, {30, -10}, {-17, -10}}, 5) + path({{-41, 36}, {-29, 36}, {-17, -12}}, 4.5f) +
           circle({-12, -32}, 9) + circle({26, -32}, 9);
}

Shape video() { return box(88, 68, 15) - scaled(0.5f, play()); }
Shape magnifier() { return ring(11, circle({-9, 9}, 28)) + line({14, -14}, {35, -35}, 8.5f); }
// The box cuts the shoulders flat at -41. Their top at -3 leaves a gap of 4 below the head.
Shape person() { return circle({0, 22}, 21) + (ellipse({0, -36}, 78, 66) & box({0, -10}, 90, 62, 10)); }
Shape list() { return repeated(3, {0, 29}, circle({-33, 0}, 8) + line({-11, 0}, {35, 0}, 7)); }

Shape trash() {
    const Shape bin =
        outline({{-25, 14}, {25, 14}, {20, -38}, {-20, -38}}, 5) - repeated(3, {15, 0}, line({0, 5}, {0, -28}, 2.8f));
    return bin + box({0, 29}, 74, 11, 5) + box({0, 38}, 26, 13, 5);
}

Shape thumb() {
    return box({-33, -15}, 19, 50, 5) + melted(box({12, -14}, 60, 52, 14), line({-6, 4}, {6, 33}, 11, 9), 6);
}

Shape bulb() { return melted(circle({0, 14}, 30), box({0, -14}, 26, 22, 5), 12) + box({0, -37}, 24, 13, 6); }

Shape shield() {
    return outline(
        {{0, 39}, {31, 28}, {31, 0}, {26, -16}, {15, -30}, {0, -39}, {-15, -30}, {-26, -16}, {-31, 0}, {-31, 28}}, 6);
}

Shape flag() {
    return line({-30, 40}, {-30, -40}, 5.5f) + outline({{-26, 35}, {36, 35}, {21, 16}, {36, -3}, {-26, -3}}, 3);
}
Shape bolt() { return outline({{12, 42}, {-26, -5}, {-3, -5}, {-12, -42}, {26, 7}, {3, 7}}, 4); }
// The leading :: is needed: a plain star would find this function, which takes no arguments. The
// same goes for heart.
Shape star() { return at({0, -3}, ::star(5, 48, 0.3f, 7)); }
Shape heart() { return grown(4, ::heart(82)); }

Shape crown() {
    return outline({{-29, -29}, {-36, 14}, {-16, -3}, {0, 24}, {16, -3}, {36, 14}, {29, -29}}, 5) + circle({0, 31}, 8) +
           pair(circle({38, 20}, 7));
}

Shape moon() { return circle(42) - circle({22, 14}, 34); }
Shape snowflake() { return around(6, line({}, {0, 41}, 4) + path({{-11, 35}, {0, 24}, {11, 35}}, 3.5f)); }

Shape paw() {
    return blob({{0, 4}, {20, -12}, {25, -32}, {0, -33}, {-25, -32}, {-20, -12}}) +
           pair(ellipse({13, 25}, 20, 28, 10) + ellipse({34, 5}, 18, 25, 28));
}

// Moves the letters to the origin before scaling, so they stay centred, then takes the smaller
// scale so that both 90 and 80 are kept. Letters of 120 × 70 get 0.75 and become 90 × 52.5. They
// must have some width and height, as both are divisors.
Shape text(std::string_view letters) {
    const Shape shape = lettering(letters, 100);
    const Rect& bounds = shape.getBounds();
    return scaled(std::min(90 / bounds.size.width, 80 / bounds.size.height), at(-bounds.center(), shape));
}

Shape off(const Shape& sign) {
    // A gap of 5 is cut along the stroke before it is added. Without it the stroke would vanish in
    // a sign of the same colour.
    const Shape stroke = line({-37, 37}, {37, -37}, 5);
    return (sign - grown(5, stroke)) + stroke;
}

}
