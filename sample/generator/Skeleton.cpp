/*
 * Stores the description of a skeleton as rows, without working out which of them apply;
 * SkeletonWriter does that later. Calls can be chained, since each returns its own object or the
 * look or part that it concerns. As the last fitting row counts, the order of the calls is part of
 * the description.
 */
#include "sample/generator/Skeleton.h"

#include "sample/families/Lights.h"
#include "sample/generator/Content.h"
#include "sample/generator/SkeletonWriter.h"

Skeleton::Look& Skeleton::Look::in(const std::string& patterns) {
    animations = patterns;
    return *this;
}

Skeleton::Look& Skeleton::Look::skin(const std::string& name) {
    skinName = name;
    return *this;
}

Skeleton::Look& Skeleton::Look::at(const Vec2& place) {
    offset = place;
    return *this;
}

Skeleton::Look& Skeleton::Part::add(const Size& size, const Drawing& drawing) {
    const std::string& path = skeleton.name;
    // A deque leaves its elements in place when it grows at the end, so a look that a caller still
    // holds remains valid.
    return looks.emplace_back(
        Look{skeleton.content.record(path.substr(path.rfind('/') + 1) + ' ' + name, size, drawing)});
}

Skeleton::Part& Skeleton::Part::at(const Vec2& place) {
    pivot = place;
    return *this;
}

Skeleton::Part& Skeleton::Part::moves(const std::string& animations, const Motion& motion) {
    motions.push_back({animations, motion});
    return *this;
}

Skeleton::Part& Skeleton::Part::additive() {
    addsLight = true;
    return *this;
}

Skeleton::Part& Skeleton::part(const std::string& partName) {
    const auto known = std::ranges::find(parts, partName, &Part::name);
    // A new part refers back to this skeleton, which must therefore stay where it is while its
    // parts are in use.
    return known != parts.end() ? *known : parts.emplace_back(Part{*this, partName});
}

Skeleton& Skeleton::moves(const std::string& animations, const Motion& motion) {
    motions.push_back({animations, motion});
    return *this;
}

Skeleton& Skeleton::event(const std::string& animations, const std::string& eventName) {
    events.push_back({animations, eventName});
    return *this;
}

Skeleton::Look& Skeleton::sparks(const Tone& tone) { return sparkPart.add(SkeletonWriter::kSparkSize, sparkles(tone)); }

Skeleton::Look& Skeleton::debris(const Size& size, const Drawing& drawing) { return debrisPart.add(size, drawing); }

Skeleton& Skeleton::reach(float width, const Vec2& from) {
    sparkReach = width;
    sparkOrigin = from;
    return *this;
}
