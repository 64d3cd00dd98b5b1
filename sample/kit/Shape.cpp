/*
 * Builds shapes as functions that give a point's distance from the edge, negative inside and
 * positive outside. Each shape wraps a `Form` made of a key, bounds and that function. Basic
 * shapes compute the distance from a formula or from points, while those made from other shapes
 * call the functions of their parts, which they hold by copy. The key has to cover everything the
 * function depends on, since pictures are told apart by it, and the bounds have to enclose the
 * shape, since painting only measures around them.
 */
#include "sample/kit/Shape.h"

#include "sample/kit/Form.h"

namespace {

constexpr float kFar = 20000;
constexpr Rect kEndless(-kFar, -kFar, 2 * kFar, 2 * kFar);
// The straight pieces of a curve, and of each bend of a blob.
constexpr int kCurveSteps = 14;
constexpr int kBendSteps = 8;

Rect centred(float width, float height) { return {-width / 2, -height / 2, width, height}; }

Rect boundsOf(const std::vector<Vec2>& points) {
    Vec2 low(kFar, kFar);
    Vec2 high(-kFar, -kFar);
    for (const Vec2& point : points) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    return points.empty() ? Rect() : Rect(low, Size(high - low));
}

std::vector<Vec2> cornersOf(const Rect& box) {
    return {box.origin, {box.maxX(), box.minY()}, {box.minX(), box.maxY()}, {box.maxX(), box.maxY()}};
}

Key keyOf(std::string_view kind, const std::vector<Vec2>& points) {
    Key key(kind);
    for (const Vec2& point : points) key.add(point.x, point.y);
    return key;
}

// 0 at `from`, 1 at `to`. The lower limit keeps two equal points from dividing by zero; the answer
// is then 0.
float progressAlong(const Vec2& from, const Vec2& to, const Vec2& point) {
    const Vec2 way = to - from;
    return std::clamp((point - from).dot(way) / std::max(way.dot(way), 1e-6f), 0.0f, 1.0f);
}

// 0 points up and 90 to the right, so angles grow clockwise.
Vec2 towards(float degrees) { return {std::sin(radians(degrees)), std::cos(radians(degrees))}; }

float distanceOf(const Shape& shape, const Vec2& point) { return shape.getForm().distance(point); }

// A line through the points, whose radius changes evenly from the first to the last.
Shape strokeThrough(const std::vector<Vec2>& points, float radius, float endRadius) {
    if (endRadius < 0) endRadius = radius;
    // The growth is per piece, whatever its length. From radius 2 to 4 over three points it is 1,
    // so halfway along the second piece the radius is 3.5. It takes at least two points to make a
    // piece.
    const float growth = (endRadius - radius) / static_cast<float>(points.size() - 1);
    return Shape({keyOf("stroke", points).add(radius, endRadius),
                  widened(boundsOf(points), std::max(radius, endRadius)), [=](const Vec2& point) {
                      float distance = kFar;
                      for (std::size_t i = 0; i + 1 < points.size(); ++i) {
                          const float progress = progressAlong(points[i], points[i + 1], point);
                          const float here = radius + growth * (static_cast<float>(i) + progress);
                          distance =
                              std::min(distance, lengthOf(point - points[i].lerp(points[i + 1], progress)) - here);
                      }
                      return distance;
                  }});
}

}

// The sign comes from the winding number: outlines that run the same way add up where they
// overlap, while one running the other way inside another cancels it and makes a hole. No outline
// may be empty, as its last point starts the loop.
float distanceTo(const std::vector<std::vector<Vec2>>& outlines, const Vec2& point) {
    float nearest = kFar * kFar;
    int winding = 0;
    for (const std::vector<Vec2>& points : outlines) {
        Vec2 from = points.back();
        for (const Vec2& to : points) {
            const Vec2 way = point - from.lerp(to, progressAlong(from, to, point));
            nearest = std::min(nearest, way.dot(way));
            const bool rises = to.y > point.y;
            // Counts the edges that cross the point's height to its right, rising ones as 1 and
            // falling ones as -1. A corner at exactly that height counts as below it, so a line
            // passing through it is counted once.
            if ((from.y > point.y) != rises && ((to - from).cross(point - from) > 0) == rises)
                winding += rises ? 1 : -1;
            from = to;
        }
    }
    return winding == 0 ? std::sqrt(nearest) : -std::sqrt(nearest);
}

Shape::Shape() : Shape({Key("nothing"), {}, [](const Vec2&) { return kFar; }}) {}

Shape::Shape(Form form) : form(std::make_shared<const Form>(std::move(form))) {}

const Rect& Shape::getBounds() const { return form->bounds; }

// `right` is `up` turned a quarter clockwise and equally long, as `placed` requires.
Placement Placement::of(const Vec2& origin, float scale, float degrees) {
    const Vec2 up = towards(degrees) * scale;
    return {origin, {up.y, -up.x}, up};
}

Placement Placement::apply(const Placement& inner) const {
    const Placement linear{{}, right, up};
    return {apply(inner.origin), linear.apply(inner.right), linear.apply(inner.up)};
}

float Placement::getScale() const { return lengthOf(right); }

Shape circle(float radius) { return circle({}, radius); }

Shape circle(const Vec2& middle, float radius) {
    return Shape({Key("circle", middle.x, middle.y, radius), widened({middle, {}}, radius),
                  [=](const Vec2& point) { return lengthOf(point - middle) - radius; }});
}

Shape ellipse(float width, float height) {
    const Vec2 half(width / 2, height / 2);
    return Shape({Key("ellipse", width, height), centred(width, height), [=](const Vec2& point) {
                      const float length = lengthOf({point.x / half.x, point.y / half.y});
                      const float slope = lengthOf({point.x / (half.x * half.x), point.y / (half.y * half.y)});
                      // Exact for a circle, roughly right for others. At 15 on the long axis of a
                      // 20 by 10 ellipse, 1.5 * 0.5 / 0.15 gives 5. In the middle the slope is 0,
                      // and half the shorter side is taken.
                      return slope > 0 ? length * (length - 1) / slope : -std::min(half.x, half.y);
                  }});
}

Shape ellipse(const Vec2& middle, float width, float height, float degrees) {
    return placed(Placement::of(middle, 1, degrees), ellipse(width, height));
}

Shape box(float width, float height, float corner) {
    // A corner of 3 on a 10 by 4 box is cut to 2, which leaves `half` at (3, 0) and turns the
    // short sides into half circles.
    corner = std::min({corner, width / 2, height / 2});
    const Vec2 half(width / 2 - corner, height / 2 - corner);
    return Shape({Key("box", width, height, corner), centred(width, height), [=](const Vec2& point) {
                      const Vec2 outside(std::abs(point.x) - half.x, std::abs(point.y) - half.y);
                      return lengthOf({std::max(outside.x, 0.0f), std::max(outside.y, 0.0f)}) +
                             std::min(std::max(outside.x, outside.y), 0.0f) - corner;
                  }});
}

Shape box(const Vec2& middle, float width, float height, float corner, float degrees) {
    return placed(Placement::of(middle, 1, degrees), box(width, height, corner));
}

Shape polygon(int sides, float radius, float corner) { return star(sides, radius, 0, corner); }

Shape star(int points, float radius, float sharpness, float corner) {
    const float half = kPi / static_cast<float>(points);
    const float edgeAngle = kPi / std::lerp(2.0f, static_cast<float>(points), sharpness);
    // How far out the points between the tips lie, as a part of the radius. At sharpness 0 it is
    // cos(half), the middle of a straight edge, which `polygon` relies on; at 1 it is 0.
    const float valley = std::cos(half) - std::sin(half) / std::tan(edgeAngle);
    std::vector<Vec2> corners;
    // Tips are set `corner` nearer to the middle, because `outline` adds it again outside.
    for (int i = 0; i < 2 * points; ++i)
        corners.push_back(towards(degrees(half * static_cast<float>(i))) * (radius - corner) * (i % 2 ? valley : 1));
    return outline(corners, corner);
}

Shape heart(float width) {
    // The formula's heart is 1.207 wide and stands on the origin.
    const float scale = width / 1.207f;
    return Shape({Key("heart", width), centred(width, 1.11f * scale), [=](const Vec2& place) {
                      const Vec2 point(std::abs(place.x) / scale, place.y / scale + 0.55f);
                      if (point.x + point.y > 1)
                          return scale * (lengthOf(point - Vec2(0.25f, 0.75f)) - std::sqrt(2.0f) / 4);
                      const float diagonal = std::max(point.x + point.y, 0.0f) / 2;
                      const float distance =
                          std::min(lengthOf(point - Vec2(0, 1)), lengthOf(point - Vec2(diagonal, diagonal)));
                      // Left of the diagonal is inside. The middle of a heart 1.207 wide is looked
                      // up at (0, 0.55), 0.389 from the diagonal and 0.45 from the notch, so the
                      // distance is -0.389.
                      return scale * std::copysign(distance, point.x - point.y);
                  }});
}

// Two circles, `radius` at the bottom and `tip` at the top, joined by straight sides that touch
// both. The height has to exceed twice the radius, and the tip must not be wider than the radius,
// which sets the bounds. Radius 3, height 10 and tip 1 put the centres 6 apart, at y = -2 and 4.
Shape drop(float radius, float height, float tip) {
    const float length = height - radius - tip;
    const float slope = (radius - tip) / length;
    const Vec2 side(std::sqrt(1 - slope * slope), slope);
    const float bottom = radius - height / 2;
    return Shape({Key("drop", radius, height, tip), centred(2 * radius, height), [=](const Vec2& place) {
                      const Vec2 point(std::abs(place.x), place.y - bottom);
                      const float along = Vec2(-side.y, side.x).dot(point);
                      if (along < 0) return lengthOf(point) - radius;
                      if (along > side.x * length) return lengthOf(point - Vec2(0, length)) - tip;
                      return point.dot(side) - radius;
                  }});
}

Shape leaf(const Vec2& from, const Vec2& to, float width) {
    const Vec2 side = Vec2(from.y - to.y, to.x - from.x) * (width / 2 / lengthOf(to - from));
    std::vector<Vec2> points;
    for (int i = 0; i < 2 * kCurveSteps; ++i) {
        // Runs from 1 to 0 and back up, so the outline goes from `to` along one side to `from` and
        // returns on the other, meeting each tip once. The offset is a parabola, widest in the
        // middle.
        const float progress = static_cast<float>(std::abs(i - kCurveSteps)) / kCurveSteps;
        points.push_back(from.lerp(to, progress) + side * (4 * progress * (1 - progress) * (i < kCurveSteps ? 1 : -1)));
    }
    return outline(points);
}

Shape outline(const std::vector<Vec2>& points, float corner) {
    return Shape({keyOf("outline", points).add(corner), widened(boundsOf(points), corner),
                  [all = std::vector<std::vector<Vec2>>{points}, corner](const Vec2& point) {
                      return distanceTo(all, point) - corner;
                  }});
}

Shape blob(const std::vector<Vec2>& points) {
    std::vector<Vec2> smooth;
    for (std::size_t i = 0; i < points.size(); ++i) {
        const auto next = [&](std::size_t steps) { return points[(i + steps) % points.size()]; };
        // The piece runs from `b` to `c`, with `a` and `d` shaping its bend, and the indices wrap
        // round to close the loop. Its end is left to the next piece, which starts there. Four
        // points give 32 corners.
        const Vec2 a = next(0), b = next(1), c = next(2), d = next(3);
        for (int step = 0; step < kBendSteps; ++step) {
            const float t = static_cast<float>(step) / kBendSteps;
            smooth.push_back(b + ((c - a) + ((a * 2 - b * 5 + c * 4 - d) + ((b - c) * 3 + d - a) * t) * t) * (t / 2));
        }
    }
    return outline(smooth);
}

Shape line(const Vec2& from, const Vec2& to, float radius, float endRadius) {
    return strokeThrough({from, to}, radius, endRadius);
}

Shape path(const std::vector<Vec2>& points, float radius) { return strokeThrough(points, radius, radius); }

Shape curve(const Vec2& from, const Vec2& pull, const Vec2& to, float radius, float endRadius) {
    std::vector<Vec2> points;
    for (int step = 0; step <= kCurveSteps; ++step) {
        const float progress = static_cast<float>(step) / kCurveSteps;
        points.push_back(from.lerp(pull, progress).lerp(pull.lerp(to, progress), progress));
    }
    return strokeThrough(points, radius, endRadius);
}

Shape arc(float circleRadius, float fromDegrees, float toDegrees, float radius) {
    // Half the span is enough, as the arc is built symmetrical about the upward direction and
    // turned afterwards: 30 to 90 degrees becomes 30 on each side, turned by 60. The span must not
    // exceed 360.
    const Vec2 end = towards(std::abs(toDegrees - fromDegrees) / 2);
    const Shape upright(
        {Key("arc", circleRadius, end.x, end.y, radius), widened({}, circleRadius + radius), [=](const Vec2& place) {
             const Vec2 point(std::abs(place.x), place.y);
             if (point.cross(end) > 0) return lengthOf(point - end * circleRadius) - radius;
             return std::abs(lengthOf(point) - circleRadius) - radius;
         }});
    return turned((fromDegrees + toDegrees) / 2, upright);
}

Shape everywhere() {
    return Shape({Key("everywhere"), kEndless, [](const Vec2&) { return -kFar; }});
}

Shape below(float y) {
    return Shape({Key("below", y), {-kFar, -kFar, 2 * kFar, kFar + y}, [=](const Vec2& point) { return point.y - y; }});
}

Shape above(float y) { return placed({{}, {1, 0}, {0, -1}}, below(-y)); }

Shape waves(float height, float length, float phase) {
    return Shape({Key("waves", height, length, phase), below(height).getBounds(), [=](const Vec2& point) {
                      const float angle = point.x / length * 2 * kPi + phase;
                      // The second, slower swing keeps the hills from looking alike.
                      const float crest = 0.65f * std::sin(angle) + 0.35f * std::sin(angle * 0.37f + 2 * phase);
                      // Height above the crest overstates the way to a slope, so a little is taken
                      // off. The crest stays between -1 and 1, which lets `below(height)` supply
                      // the bounds.
                      return (point.y - height * crest) * 0.9f;
                  }});
}

Shape stripes(float width, float step, float degrees) {
    const Vec2 across = towards(degrees + 90);
    return Shape({Key("stripes", width, step, degrees), kEndless, [=](const Vec2& point) {
                      const float place = point.dot(across);
                      // Distance to the nearest multiple of `step`. With width 4 and step 10,
                      // place 13 is 3 from the stripe at 10 and so 1 outside it.
                      return std::abs(place - step * std::floor(place / step + 0.5f)) - width / 2;
                  }});
}

Shape placed(const Placement& placement, const Shape& shape) {
    const auto& [origin, right, up] = placement;
    std::vector<Vec2> corners = cornersOf(shape.getBounds());
    for (Vec2& corner : corners) corner = placement.apply(corner);
    // One scale serves both directions, so `right` and `up` must be equally long, at right angles
    // and not zero. Points are carried back into the shape's own coordinates: at scale 2, a point
    // 6 from the middle of a circle of radius 2 is looked up at 3, giving 1, which is scaled to 2.
    const float scale = placement.getScale();
    return Shape(
        {keyOf("placed", {origin, right, up}).add(shape.getForm().key), boundsOf(corners),
         [shape, scale, middle = origin, x = right / (scale * scale), y = up / (scale * scale)](const Vec2& point) {
             return distanceOf(shape, {(point - middle).dot(x), (point - middle).dot(y)}) * scale;
         }});
}

Shape at(const Vec2& place, const Shape& shape) { return placed({place}, shape); }

Shape turned(float degrees, const Shape& shape) { return placed(Placement::of({}, 1, degrees), shape); }

Shape scaled(float factor, const Shape& shape) { return placed(Placement::of({}, factor), shape); }

Shape squeezed(float factor, const Shape& shape) {
    const Rect& box = shape.getBounds();
    return Shape({Key("squeezed", factor, shape.getForm().key),
                  {box.minX() * factor, box.minY(), box.size.width * factor, box.size.height},
                  [=](const Vec2& point) {
                      // The distance keeps the measure of the shape before squeezing, so away from
                      // the edge it is only rough.
                      return distanceOf(shape, {point.x / factor, point.y});
                  }});
}

Shape flipped(const Shape& shape) { return placed({{}, {-1, 0}}, shape); }

Shape grown(float by, const Shape& shape) {
    return Shape({Key("grown", by, shape.getForm().key), widened(shape.getBounds(), by),
                  [=](const Vec2& point) { return distanceOf(shape, point) - by; }});
}

Shape ring(float width, const Shape& shape) {
    return Shape({Key("ring", width, shape.getForm().key), widened(shape.getBounds(), width / 2),
                  [=](const Vec2& point) { return std::abs(distanceOf(shape, point)) - width / 2; }});
}

Shape operator+(const Shape& first, const Shape& second) { return joined({first, second}); }

Shape operator&(const Shape& first, const Shape& second) {
    return Shape({Key("overlap", first.getForm().key, second.getForm().key),
                  first.getBounds().intersection(second.getBounds()),
                  [=](const Vec2& point) { return std::max(distanceOf(first, point), distanceOf(second, point)); }});
}

Shape operator-(const Shape& shape, const Shape& hole) {
    // Negating the hole's distance swaps its inside and outside. Cutting cannot enlarge a shape,
    // so its bounds still hold.
    return Shape({Key("without", shape.getForm().key, hole.getForm().key), shape.getBounds(),
                  [=](const Vec2& point) { return std::max(distanceOf(shape, point), -distanceOf(hole, point)); }});
}

Shape joined(const std::vector<Shape>& shapes) {
    Key key("joined");
    std::vector<Vec2> corners;
    for (const Shape& shape : shapes) {
        const Rect& bounds = shape.getBounds();
        key.add(shape.getForm().key);
        // Skips empty bounds, which would otherwise pull the origin into the result.
        if (bounds != Rect()) corners.insert(corners.end(), {bounds.origin, bounds.origin + Vec2(bounds.size)});
    }
    return Shape({key, boundsOf(corners), [=](const Vec2& point) {
                      float distance = kFar;
                      for (const Shape& shape : shapes) {
                          // A shape whose bounds are farther away than the nearest edge so far
                          // isn't measured. Inside a shape the distance is negative, and the limit
                          // of 0 keeps others over the same point in play, as one may hold it
                          // deeper.
                          if (distanceTo(shape.getBounds(), point) <= std::max(distance, 0.0f))
                              distance = std::min(distance, distanceOf(shape, point));
                      }
                      return distance;
                  }});
}

Shape melted(const Shape& first, const Shape& second, float softness) {
    const Shape both = first + second;
    return Shape(
        {Key("melted", both.getForm().key, softness), widened(both.getBounds(), softness / 4), [=](const Vec2& point) {
             const float a = distanceOf(first, point);
             const float b = distanceOf(second, point);
             const float nearness = std::max(1 - std::abs(a - b) / softness, 0.0f);
             // Takes off at most a quarter of the softness, where both are equally near, and the
             // bounds are widened by just that. With softness 8, distances 1 and 1 give -1, while
             // 1 and 5 give 0.5.
             return std::min(a, b) - nearness * nearness * softness / 4;
         }});
}

Shape pair(const Shape& shape) { return shape + flipped(shape); }

Shape around(int count, const Shape& shape) {
    std::vector<Shape> copies;
    for (int i = 0; i < count; ++i) copies.push_back(turned(360.0f * i / count, shape));
    return joined(copies);
}

Shape repeated(int count, const Vec2& step, const Shape& shape) {
    std::vector<Shape> copies;
    // Centred on the origin: two copies stand at -0.5 and 0.5 steps, three at -1, 0 and 1.
    for (int i = 0; i < count; ++i) copies.push_back(at(step * (i - (count - 1) / 2.0f), shape));
    return joined(copies);
}
