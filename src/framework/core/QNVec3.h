/*
 * Keeps one Vec3 inside a counted object. The Vec3 and Point3D accessors work on the same field,
 * so a value set through one pair is read through the other. It is not a QNCoding, so QNCoder
 * treats it as a kind it cannot save.
 */
#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

namespace quarn2d {

// A point in space that can stand among counted objects.
class QNVec3 : public Ref {
public:
    // Takes what the constructors take.
    template <class... Args> static QNVec3* create(Args&&... args) {
        return makeValue<QNVec3>(std::forward<Args>(args)...);
    }

    QNVec3() = default;
    explicit QNVec3(const Vec3& vec3) : vec3(vec3) {}
    QNVec3(float x, float y, float z) : vec3(x, y, z) {}

    // Refers to the field itself, so a reference that is kept shows later changes and must not
    // outlive this object.
    const Vec3& getVec3() const { return vec3; }
    const Vec3& getPoint3D() const { return vec3; }
    void setVec3(const Vec3& newVec3) { vec3 = newVec3; }
    void setVec3(float x, float y, float z) { vec3 = {x, y, z}; }
    void setPoint3D(const Vec3& newVec3) { vec3 = newVec3; }
    void setPoint3D(float x, float y, float z) { vec3 = {x, y, z}; }

private:
    Vec3 vec3;
};

}
