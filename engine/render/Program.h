#pragma once

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <string>

class ProgramState;

// A program of the graphics processor, from a vertex and a fragment source. Without a context it is built and given
// values all the same, and draws nothing; building never gives null.
//
// Sources use these names without declaring them. Attributes of a vertex: `a_position` (vec4), `a_color` (vec4),
// `a_texCoord` (vec2). Uniforms of the vertex source: `u_projection` and `u_modelViewProjection` (mat4); of the
// fragment source: `u_texture` (sampler2D) and `u_time` (vec4), whose 2nd, 3rd and 4th parts are the running seconds ×
// 1, × 2 and × 4. Vertices of sprites and colour layers come in world coordinates, to be multiplied by the projection
// only; those of labels in their own, to be multiplied by the model-view-projection.
class Program : public Ref {
public:
    enum Attribute : int { Position = 0, Color = 1, TexCoord = 2 };

    // The vertex source of sprites and colour layers: it hands colour and texture coordinate on.
    static constexpr const char* kPictureVertex = R"(
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    gl_Position = u_projection * a_position;
    v_color = a_color;
    v_texCoord = a_texCoord;
}
)";

    static Program* create() { return make<Program>(); }
    // Compiled and linked.
    static Program* create(const std::string& vertexSource, const std::string& fragmentSource);

    Program() = default;
    ~Program() override;
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;
    bool init() { return true; }

    // The same anew, on one object that nodes and lists keep pointers to.
    bool build(const std::string& vertexSource, const std::string& fragmentSource);
    // And in steps. The standard attributes are bound to their slots from the start; linking also finds the built-in
    // uniforms.
    bool compile(const std::string& vertexSource, const std::string& fragmentSource);
    void bindAttribute(const std::string& attribute, int slot);
    bool link();
    // Back to an empty program.
    void reset();

    // −1 for a name that the program does not use.
    int findUniform(const std::string& uniform) const;
    // Makes the program current, which the setters below need.
    void use() const;
    void setUniform(int location, int value);
    void setUniform(int location, float value);
    void setUniform(int location, const Vec2& value);
    void setUniform(int location, const Vec3& value);
    void setUniform(int location, const Color4F& value);
    void setBuiltInUniforms(const Affine& projection, const Affine& modelView);

    // The one state that goes with the program, or null while there is none.
    ProgramState* getState() const { return state; }

private:
    friend class ProgramState;

    bool isUsable() const;

    ProgramState* state = nullptr;
    unsigned name = 0;
    unsigned context = 0;
    // Differs for every linking of every program; 0 while it is not linked.
    unsigned linking = 0;
    struct BuiltIn {
        int texture = -1;
        int projection = -1;
        int modelViewProjection = -1;
        int time = -1;
    } builtIn;
};
