#include "engine/render/ProgramState.h"

#include <algorithm>

ProgramState* ProgramState::of(Program* program) {
    if (!program || program->state) return program ? program->state : nullptr;
    program->state = new (std::nothrow) ProgramState(program);
    if (program->state) program->state->autorelease();
    return program->state;
}

ProgramState::~ProgramState() { program->state = nullptr; }

void ProgramState::setFloat(const std::string& uniform, float value) { set(uniform, value); }
void ProgramState::setInt(const std::string& uniform, int value) { set(uniform, value); }
void ProgramState::setVec2(const std::string& uniform, const Vec2& value) { set(uniform, value); }
void ProgramState::setVec3(const std::string& uniform, const Vec3& value) { set(uniform, value); }
void ProgramState::setVec4(const std::string& uniform, const Color4F& value) { set(uniform, value); }
void ProgramState::setTexture(const std::string& uniform, Texture* texture) { set(uniform, RefPtr<Texture>(texture)); }

void ProgramState::set(const std::string& uniform, Content value) {
    auto found =
        std::find_if(uniforms.begin(), uniforms.end(), [&](const Uniform& each) { return each.name == uniform; });
    if (found == uniforms.end()) {
        uniforms.push_back({uniform, std::move(value), program->findUniform(uniform)});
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
