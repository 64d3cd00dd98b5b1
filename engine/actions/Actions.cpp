/*
 * Implements the actions behind the free functions at the end, which are what callers use to build
 * them. Actions over time get a progress from IntervalAction and turn it into a node's value in
 * update. Change does this for a single property, described by a small struct that reads it,
 * writes it and works out its end; MoveOn does it for a path, and MoveBy for an offset. Start
 * values are taken in startWithTarget and not at creation, so an action can be built early and
 * started again later. NodeStep covers changes that happen at once.
 */
#include "engine/actions/Actions.h"

#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/render/Progress.h"
#include "engine/scene/Node.h"

#include <algorithm>
#include <cmath>

namespace {

// Leads a property from what it is at the start to an end that the property works out from the action's parameter.
template <class Property> class Change : public IntervalAction {
public:
    using Value = typename Property::Value;

    // Keeps only what the caller asked for. Start and end depend on the node and wait for
    // startWithTarget.
    bool init(double duration, const Value& newParameter) {
        parameter = newParameter;
        setDuration(duration);
        return true;
    }

    // Measures afresh at each start: scaleBy with factor 1.5 takes a node from scale 2 to 3, and
    // started again from 3 to 4.5.
    void startWithTarget(Node* node) override {
        IntervalAction::startWithTarget(node);
        if (!node) return;
        start = Property::get(*node);
        end = Property::end(start, parameter);
    }

    // At exactly 1 the end itself is set, so that rounding in the sum leaves no remainder. A
    // progress outside 0 to 1 carries on along the same line.
    void update(float progress) override {
        if (target) Property::set(*target, progress == 1 ? end : start + (end - start) * progress);
    }

    // The copy gets the parameter but not the measured start and end, which belong to this
    // action's node.
    Change* clone() const override { return copyTag(make<Change>(getDuration(), parameter)); }

private:
    // A target, a factor or an offset, depending on how Property::end reads it.
    Value parameter{};
    Value start{};
    Value end{};
};

// The pattern for the properties below: get reads the node, set writes it, and end turns start and
// parameter into the final value. Here the parameter already is the end.
struct ScaleTo {
    using Value = Vec2;
    static Value get(Node& node) { return {node.getScaleX(), node.getScaleY()}; }
    static void set(Node& node, const Value& value) { node.setScale(value.x, value.y); }
    static Value end(const Value&, const Value& target) { return target; }
};

// Shares reading and writing with ScaleTo; only the parameter is now a factor for each axis.
struct ScaleBy : ScaleTo {
    static Value end(const Value& start, const Value& factor) { return {start.x * factor.x, start.y * factor.y}; }
};

struct RotateTo {
    using Value = Vec2;
    static Value get(Node& node) { return {node.getRotationX(), node.getRotationY()}; }
    static void set(Node& node, const Value& value) { node.setRotation(value.x, value.y); }
    // Goes the shorter way round: from 350 to 10 the difference of -340 becomes 20, so the node
    // turns on to 370 and not back through 180. The end can therefore lie outside 0 to 360.
    static Value end(const Value& start, const Value& target) {
        return start + Vec2(turn(target.x - start.x), turn(target.y - start.y));
    }
    // Corrects by one full turn at most, which is enough for differences of up to 540 degrees
    // either way.
    static float turn(float difference) {
        return difference > 180 ? difference - 360 : difference < -180 ? difference + 360 : difference;
    }
};

// Takes the turn as given, without looking for a shorter way, so 720 is two full turns.
struct RotateBy : RotateTo {
    static Value end(const Value& start, const Value& turn) { return start + turn; }
};

struct SkewTo {
    using Value = Vec2;
    static Value get(Node& node) { return {node.getSkewX(), node.getSkewY()}; }
    static void set(Node& node, const Value& value) { node.setSkew(value.x, value.y); }
    static Value end(const Value&, const Value& target) { return target; }
};

// Rounds to the nearest whole number, so 99.6 gives 100. The clamp comes first because converting
// a float outside the byte's range is undefined.
std::uint8_t channel(float value) { return static_cast<std::uint8_t>(std::clamp(value, 0.0f, 255.0f) + 0.5f); }

// Calculates in float and rounds only on writing, so slow fades do not gather rounding errors from
// step to step.
struct FadeTo {
    using Value = float;
    static Value get(Node& node) { return node.getOpacity(); }
    static void set(Node& node, Value value) { node.setOpacity(channel(value)); }
    static Value end(Value, Value target) { return target; }
};

// The colour is led as floats, since the difference between two channels may be negative.
struct TintTo {
    using Value = Vec3;
    static Value get(Node& node) {
        const Color3& color = node.getColor();
        return Vec3(color.r, color.g, color.b);
    }
    static void set(Node& node, const Value& value) {
        node.setColor({channel(value.x), channel(value.y), channel(value.z)});
    }
    static Value end(const Value&, const Value& target) { return target; }
};

// On a node that is no Progress it reads 0 and writes nothing, but the action still takes its full
// time.
struct ProgressTo {
    using Value = float;
    static Value get(Node& node) {
        auto* progress = dynamic_cast<Progress*>(&node);
        return progress ? progress->getPercent() : 0;
    }
    static void set(Node& node, Value value) {
        if (auto* progress = dynamic_cast<Progress*>(&node)) progress->setPercent(value);
    }
    static Value end(Value, Value target) { return target; }
};

// Only the duration counts; IntervalAction keeps the time and there is nothing to update.
class Delay : public IntervalAction {
public:
    bool init(float duration) { return initWithDuration(duration); }
    void update(float) override {}
    Delay* clone() const override { return copyTag(make<Delay>(static_cast<float>(getDuration()))); }
};

// Takes along whatever else has moved the node since its last step, so that several moves add up.
class MoveBy : public IntervalAction {
public:
    bool init(float duration, const Vec2& newOffset) {
        offset = newOffset;
        return initWithDuration(duration);
    }

    void startWithTarget(Node* node) override {
        IntervalAction::startWithTarget(node);
        // Both begin at the node's place, so the first update finds no foreign movement.
        if (node) start = previous = node->getPosition();
    }

    void update(float progress) override {
        if (!target) return;
        // Whatever moved the node since the last update is added to the start. With an offset of
        // 100 the node is set to 50 at half time; if something else pushes it to 60, the start
        // shifts by 10 and progress 0.6 gives 70.
        start += target->getPosition() - previous;
        previous = start + offset * progress;
        target->setPosition(previous);
    }

    MoveBy* clone() const override { return copyTag(make<MoveBy>(static_cast<float>(getDuration()), offset)); }

private:
    Vec2 offset;
    Vec2 start;
    Vec2 previous;
};

// Follows a path of absolute points from the node's place at the start.
template <class Path> class MoveOn : public IntervalAction {
public:
    bool init(double duration, const Path& newPath) {
        path = newPath;
        setDuration(duration);
        return true;
    }

    void startWithTarget(Node* node) override {
        IntervalAction::startWithTarget(node);
        if (node) start = node->getPosition();
    }

    // Sets absolute positions, so unlike MoveBy it overrides what else has moved the node in the
    // meantime.
    void update(float progress) override {
        if (target) target->setPosition(progress == 1 ? path.end : path.at(start, progress));
    }

    MoveOn* clone() const override { return copyTag(make<MoveOn>(getDuration(), path)); }

private:
    Path path;
    Vec2 start;
};

// A cubic curve whose control points are absolute positions, not offsets from the start. Halfway,
// start and end weigh 1/8 each and the control points 3/8 each.
struct Bezier {
    Vec2 control1;
    Vec2 control2;
    Vec2 end;
    Vec2 at(const Vec2& start, float t) const {
        float rest = 1 - t;
        return start * (rest * rest * rest) + control1 * (3 * rest * rest * t) + control2 * (3 * rest * t * t) +
               end * (t * t * t);
    }
};

struct Jumps {
    Vec2 end;
    float height = 0;
    int count = 1;
    // Splits the way into equal jumps and lays a parabola over the straight line. With 2 jumps of
    // height 40, progress 0.25 is the middle of the first, 40 above the line, and 0.5 is the
    // landing between them. A count of 0 slides along the line.
    Vec2 at(const Vec2& start, float progress) const {
        float jump = progress * static_cast<float>(count);
        jump -= std::floor(jump);
        return start.lerp(end, progress) + Vec2(0, height * 4 * jump * (1 - jump));
    }
};

// An instant step that needs its node.
class NodeStep : public InstantAction {
public:
    using Step = std::function<void(Node&)>;

    bool init(const Step& newStep) {
        step = newStep;
        return true;
    }
    NodeStep* clone() const override { return copyTag(make<NodeStep>(step)); }
    // Does nothing when the action was started without a node or has lost it.
    void execute() override {
        if (target) step(*target);
    }

private:
    Step step;
};

}

IntervalAction* sequence(std::initializer_list<FiniteAction*> actions) { return Sequence::create(actions); }
IntervalAction* sequence(const std::vector<FiniteAction*>& actions) { return Sequence::create(actions); }
IntervalAction* spawn(std::initializer_list<FiniteAction*> actions) { return Spawn::create(actions); }
IntervalAction* spawn(const std::vector<FiniteAction*>& actions) { return Spawn::create(actions); }

// Lists the same action several times over. A negative number counts as 0, since the conversion to
// size_t would otherwise make it a huge length.
IntervalAction* repeat(FiniteAction* action, int times) {
    return Sequence::create(std::vector<FiniteAction*>(static_cast<std::size_t>(std::max(times, 0)), action));
}

Action* repeatForever(FiniteAction* action) { return RepeatForever::create(action); }

FiniteAction* call(std::function<void()> function) { return CallAction::create(std::move(function)); }

FiniteAction* show() {
    return make<NodeStep>([](Node& node) { node.setVisible(true); });
}

FiniteAction* hide() {
    return make<NodeStep>([](Node& node) { node.setVisible(false); });
}

FiniteAction* place(const Vec2& position) {
    return make<NodeStep>([position](Node& node) { node.setPosition(position); });
}

FiniteAction* removeSelf() {
    return make<NodeStep>([](Node& node) { node.removeFromParentAndCleanup(true); });
}

IntervalAction* delay(float duration) { return make<Delay>(duration); }
// The two differ when something else moves the node: moveTo aims at a fixed place, while moveBy
// adds its offset to the other movement.
IntervalAction* moveTo(float duration, const Vec2& position) { return MoveTo::create(duration, position); }
IntervalAction* moveBy(float duration, const Vec2& offset) { return make<MoveBy>(duration, offset); }

IntervalAction* bezierTo(float duration, const Vec2& control1, const Vec2& control2, const Vec2& end) {
    return make<MoveOn<Bezier>>(duration, Bezier{control1, control2, end});
}

IntervalAction* jumpTo(float duration, const Vec2& end, float height, int jumps) {
    return make<MoveOn<Jumps>>(duration, Jumps{end, height, jumps});
}

IntervalAction* scaleTo(float duration, float scale) { return scaleTo(duration, scale, scale); }
IntervalAction* scaleTo(float duration, float x, float y) { return make<Change<ScaleTo>>(duration, Vec2(x, y)); }
IntervalAction* scaleBy(float duration, float factor) { return make<Change<ScaleBy>>(duration, Vec2(factor, factor)); }
IntervalAction* rotateTo(float duration, float degrees) { return rotateTo(duration, degrees, degrees); }
IntervalAction* rotateTo(float duration, float x, float y) { return make<Change<RotateTo>>(duration, Vec2(x, y)); }

// Both axes turn by the same amount, which rotates the node without skewing it.
IntervalAction* rotateBy(float duration, float degrees) {
    return make<Change<RotateBy>>(duration, Vec2(degrees, degrees));
}

IntervalAction* skewTo(float duration, float x, float y) { return make<Change<SkewTo>>(duration, Vec2(x, y)); }
IntervalAction* fadeTo(float duration, std::uint8_t opacity) { return make<Change<FadeTo>>(duration, opacity); }
IntervalAction* fadeIn(float duration) { return fadeTo(duration, 255); }
// Changes the opacity alone. The node still counts as visible afterwards, so follow it with hide
// where that matters.
IntervalAction* fadeOut(float duration) { return fadeTo(duration, 0); }

IntervalAction* tintTo(float duration, const Color3& color) {
    return make<Change<TintTo>>(duration, Vec3(color.r, color.g, color.b));
}

IntervalAction* progressTo(float duration, float percent) { return make<Change<ProgressTo>>(duration, percent); }

IntervalAction* tween(float duration, const std::string& key, float from, float to) {
    return Tween::create(duration, key, from, to);
}

IntervalAction* shake(float duration, float strength) { return Shake::create(duration, strength); }
Speed* speed(Action* action, float factor) { return Speed::create(action, factor); }
