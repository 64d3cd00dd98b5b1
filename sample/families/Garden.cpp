/*
 * Draws two outdoor things as icons, each built up from back to front out of joined shapes.
 * Whether the fountain flows decides both the colour of its two water surfaces and the jets; the
 * lantern lays down its glow before the post and pane that cover it.
 */
#include "sample/families/Garden.h"

#include "sample/families/Palette.h"

Drawing fountain(const Tone& stone, bool flows) {
    return icon({100, 90}, [=](Canvas& canvas) {
        const Paint water = flows ? Paint(kIce.light, kBlue.light) : Paint(stone.deep);
        canvas.thing(box({0, -30}, 90, 22, 9), stone, 4);
        canvas.thing(ellipse({0, -20}, 94, 18), lighter(stone), 2);
        canvas.fill(ellipse({0, -20}, 82, 12), water);
        canvas.thing(line({0, -19}, {0, 8}, 6, 4) + (ellipse({0, 16}, 52, 26) & below(16)), stone, 4);
        canvas.thing(ellipse({0, 16}, 54, 9), lighter(stone), 2);
        canvas.fill(ellipse({0, 16}, 46, 5), water);
        canvas.thing(line({0, 17}, {0, 27}, 3, 2) + circle({0, 29}, 4), stone, 2);
        // The upper jets fall from the knob's top at 33 into the bowl at 16, the lower ones from
        // the bowl to the basin.
        if (flows)
            canvas.fill(pair(curve({0, 33}, {13, 52}, {16, 17}, 1.3f) + curve({24, 15}, {33, 12}, {33, -19}, 1.5f)),
                        {kLight, faded(kBlue.light, 0.8f)});
    });
}

Drawing lantern() {
    return icon({36, 100}, [](Canvas& canvas) {
        canvas.glow(circle({0, 30}, 5), faded(kYellow.light, 0.9f), 13);
        canvas.thing(line({0, 20}, {0, -44}, 1.8f) + box({0, -44}, 11, 6, 2), kNight, 1);
        canvas.piece(outline({{-5, 22}, {5, 22}, {8, 38}, {-8, 38}}, 1), lighter(kYellow), 3);
        canvas.thing(outline({{-10, 39}, {10, 39}, {0, 46}}, 1) + box({0, 21}, 13, 3, 1), kNight, 1);
    });
}
