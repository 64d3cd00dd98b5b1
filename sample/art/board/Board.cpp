/*
 * Puts the board's frames into their sheets and supplies the small drawings that several kinds of
 * piece share. The frame methods differ in sheet, folder and default treatment, and cargo goes
 * through element. breaks sets up a skeleton whose pieces burst, then returns it so that the
 * caller can add more. The free functions below work on a canvas or return a drawing, without
 * touching a Board.
 */
#include "sample/art/board/Board.h"

void Board::element(const std::string& name, const Drawing& drawing, const Size& size) {
    content.sheet("GameLayer/Elements").add("Elements/" + name + ".png", size, drawing);
}

void Board::splice(const std::string& name, const Drawing& drawing, const Size& size) {
    content.sheet("GameLayer/Splice").add("Splice/" + name + ".png", size, drawing);
}

void Board::ground(const std::string& name, const Drawing& drawing, const Size& size) {
    content.sheet("GameLayer/TileBG").add("TileBG/" + name + ".png", size, drawing);
}

void Board::goal(GoalID id, const Drawing& drawing) {
    // The enum's number is the frame's name, so renumbering GoalID renames the frames.
    content.sheet("GameLayer/Goals")
        .add(numbered("Goals/", static_cast<int>(id), ".png"), {236, 236}, inset(0.86f, drawing));
}

// The count covers the foot of the frame.
void Board::cargo(CarGoalID id, const Drawing& drawing) {
    // The square of 96 is raised by 9 in a frame 114 high, so it touches the top and leaves 18
    // free at the foot.
    element(named("CarGoal", static_cast<int>(id)), at({0, 9}, {96, 96}, drawing), {96, 114});
}

Skeleton& Board::skeleton(UISpineFileID file) { return content.skeleton(file).moves("*", motion::still()); }

Skeleton& Board::breaks(UISpineFileID file, const std::string& animations, const Drawing& piece, const Tone& sparks) {
    Skeleton& skeleton = content.skeleton(file).moves(animations, motion::burst().lasting(0.6f)).reach(280);
    // Not chained into the return, because debris gives back the added part and not the skeleton.
    skeleton.debris({60, 60}, piece);
    skeleton.sparks(sparks);
    return skeleton;
}

std::string named(const std::string& kind, int number) { return kind + '_' + std::to_string(number); }

std::string named(const std::string& kind, int first, int second) { return named(named(kind, first), second); }

void fillBands(Canvas& canvas, const Shape& shape, std::initializer_list<Band> bands) {
    // Each band fills the whole shape within its inset, and later ones cover earlier ones. The
    // insets must therefore grow along the list: with 0 and then 4, the first colour remains as an
    // edge 4 wide.
    for (const Band& band : bands) canvas.fill(grown(-band.inset, shape), band.color);
}

Drawing lamps(int lit, const Tone& tone) {
    return icon({100, 36}, [=](Canvas& canvas) {
        for (int i = 0; i < 3; ++i) {
            const Shape lamp = circle({32.0f * (i - 1), 0}, 12.5f);
            // Glows before the lamp is painted, so the light lies around it. A count of 0 or less
            // lights none, and 3 or more lights all.
            if (i < lit) canvas.glow(lamp, tone.light, 5);
            canvas.piece(lamp, i < lit ? lighter(tone) : kNight);
        }
    });
}

void drawStrap(Canvas& canvas, const Vec2& middle, float length, float degrees, const Tone& tone) {
    // Strap and studs are laid out flat around the origin, then moved and turned by one placement,
    // so they stay together at any angle. A length of 92 puts the studs 39 from the middle.
    const Placement placement = Placement::of(middle, 1, degrees);
    canvas.thing(placed(placement, box(length, 13, 3)), tone, 3);
    canvas.fill(placed(placement, pair(circle({length / 2 - 7, 0}, 2.4f))), tone.deep);
}

Drawing splinter(const Tone& tone) {
    return icon([=](Canvas& canvas) {
        canvas.piece(outline({{-44, -10}, {-36, 14}, {44, 16}, {30, 2}, {42, -12}}, 3), tone, 8);
    });
}

Drawing petal(const Tone& tone) {
    return icon([=](Canvas& canvas) { canvas.piece(leaf({-34, -28}, {34, 28}, 44), tone, 12); });
}

Drawing trail(const Color4F& color) {
    return [=](Canvas& canvas) {
        const float half = canvas.height() / 2;
        const Shape taper = line({0, 0.8f * half}, {0, -half}, 0, canvas.width() / 8);
        // May refer to the locals by reference, as it is used only in the clip below. The outer
        // lambda is returned and copies its colour instead.
        const Drawing whole = [&](Canvas& inner) { inner.glow(taper, faded(color, 0.8f), canvas.width() / 3); };
        // The near end is soft, and the sides stay as they are.
        canvas.clip(box({0, half}, 9 * canvas.width(), 4 * half), whole, canvas.width() / 2);
    };
}
