/*
 * Stores values for a program's uniforms by name and sends them while that program is in use. The
 * setters go through `set`, which only stores; `apply` looks up locations when the program's
 * linking has changed, then sends the values. The state holds a reference to its program, which
 * points back with a plain pointer.
 */
#include "engine/render/ProgramState.h"

#include <algorithm>

ProgramState* ProgramState::of(Program* program) {
    if (!program || program->state) return program ? program->state : nullptr;
    program->state = new (std::nothrow) ProgramState(program);
    if (program->state) program->state->autorelease();
    return program->state;
}

// Clears the back pointer, so that `of` makes a new state instead of returning a destroyed one.
ProgramState::~ProgramState() { program->state = nullptr; }

void ProgramState::setFloat(std::string_view uniform, float value) { set(uniform, value); }
void ProgramState::setInt(std::string_view uniform, int value) { set(uniform, value); }
void ProgramState::setVec2(std::string_view uniform, const Vec2& value) { set(uniform, value); }
void ProgramState::setVec3(std::string_view uniform, const Vec3& value) { set(uniform, value); }
void ProgramState::setVec4(std::string_view uniform, const Color4F& value) { set(uniform, value); }
void ProgramState::setTexture(std::string_view uniform, Texture* texture) { set(uniform, RefPtr<Texture>(texture)); }

void ProgramState::set(std::string_view uniform, Content value) {
    auto found =
        std::find_if(uniforms.begin(), uniforms.end(), [&](const Uniform& each) { return each.name == uniform; });
    if (found == uniforms.end()) {
        uniforms.push_back({std::string(uniform), std::move(value)});
        // A linked program's number is never 0, so the next `apply` looks up the locations, the
        // new one included.
        linking = 0;
    } else {
        found->value = std::move(value);
    }
}

void ProgramState::apply() {
    if (linking != program->linking) {
        linking = program->linking;
        for (Uniform& uniform : uniforms) uniform.location = program->findUniform(uniform.name);
    }
    // Unit 0 holds the picture itself.
    int unit = 0;
    for (const Uniform& uniform : uniforms) {
        auto send = [&](const auto& value) {
            if constexpr (requires { value->bind(); }) {
                // A null texture takes no unit: textures A, null and B leave A on unit 1 and B on
                // unit 2.
                if (!value) return;
                value->bind(++unit);
                program->setUniform(uniform.location, unit);
            } else {
                program->setUniform(uniform.location, value);
            }
        };
        std::visit(send, uniform.value);
    }
}
