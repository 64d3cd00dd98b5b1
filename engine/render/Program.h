#pragma once

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/base/Ref.h"

#include <string>
#include <unordered_map>

class ProgramState;

// A program of the graphics processor, from a vertex and a fragment source. Without a context it is built and given
// values all the same, and draws nothing; building never gives null.
//
// Sources see these names: attributes `a_position`, `a_color`, `a_texCoord`; uniforms `u_texture`, `u_projection`,
// `u_modelViewProjection` and `u_time`, whose 2nd, 3rd and 4th parts are the running seconds × 1, × 2 and × 4. Vertices
// of sprites and colour layers come in world coordinates, to be multiplied by the projection only; those of labels in
// their own, to be multiplied by the model-view-projection.
class Program : public Ref {
public:
    enum Attribute : int { Position = 0, Color = 1, TexCoord = 2 };

    // Builds and links at once, with the standard attributes.
    static Program* create(const std::string& vertexSource, const std::string& fragmentSource);

    Program() = default;
    ~Program() override;
    Program(const Program&) = delete;
    Program& operator=(const Program&) = delete;
    bool init(const std::string& vertexSource, const std::string& fragmentSource);

    // The same in steps, on one object that nodes and lists keep pointers to.
    bool compile(const std::string& vertexSource, const std::string& fragmentSource);
    void bindAttribute(const std::string& name, int slot);
    bool link();
    // Looks the built-in uniforms up after linking.
    void updateBuiltInUniforms();
    // Back to an empty program; one of a lost context is only forgotten.
    void reset();
    bool isLinked() const;

    // −1 for a name that the program does not use.
    int findUniform(const std::string& name) const;
    void use();
    // For the program in use.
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

    ProgramState* state = nullptr;
    unsigned name = 0;
    unsigned context = 0;
    struct BuiltIn {
        int texture = -1;
        int projection = -1;
        int modelViewProjection = -1;
        int time = -1;
    } builtIn;
};
