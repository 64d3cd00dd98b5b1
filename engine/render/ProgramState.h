#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/base/RefPtr.h"
#include "engine/render/Program.h"
#include "engine/render/Texture.h"

#include <string>
#include <string_view>
#include <variant>
#include <vector>

// The values of a program's own uniforms. There is one state a program, so all nodes drawn with a program share its
// values and the last one set wins. Values are kept, and sent again at each drawing and after a rebuild.
class ProgramState : public Ref {
public:
    // The program's state, made when it has none yet; null for null.
    static ProgramState* of(Program* program);

    ~ProgramState() override;
    Program* getProgram() const { return program; }

    void setFloat(std::string_view uniform, float value);
    void setInt(std::string_view uniform, int value);
    void setVec2(std::string_view uniform, const Vec2& value);
    void setVec3(std::string_view uniform, const Vec3& value);
    void setVec4(std::string_view uniform, const Color4F& value);
    void setTexture(std::string_view uniform, Texture* texture);

    // For the renderer: sends the values to the program, which is in use.
    void apply();

private:
    explicit ProgramState(Program* program) : program(program) {}

    using Content = std::variant<float, int, Vec2, Vec3, Color4F, RefPtr<Texture>>;
    struct Uniform {
        std::string name;
        Content value;
        int location = -1;
    };

    void set(std::string_view uniform, Content value);

    RefPtr<Program> program;
    std::vector<Uniform> uniforms;
    // The program's linking for which all locations were looked up.
    unsigned linking = 0;
};
