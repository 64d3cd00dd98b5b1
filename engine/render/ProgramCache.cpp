#include "engine/render/ProgramCache.h"

#include "engine/base/RefMap.h"
#include "engine/render/Program.h"

namespace {

constexpr const char* kLocalVertex = R"(
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    gl_Position = u_modelViewProjection * a_position;
    v_color = a_color;
    v_texCoord = a_texCoord;
}
)";

constexpr const char* kPictureFragment = R"(
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    gl_FragColor = v_color * texture2D(u_texture, v_texCoord);
}
)";

constexpr const char* kAlphaTestFragment = R"(
uniform float u_threshold;
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    gl_FragColor = v_color * texture2D(u_texture, v_texCoord);
    if (gl_FragColor.a <= u_threshold) discard;
}
)";

// The horizontal texture coordinate is raised by 2 for the outline and by 4 for the whole shape.
constexpr const char* kLabelVertex = R"(
varying vec4 v_color;
varying vec2 v_texCoord;
varying float v_pass;

void main() {
    gl_Position = u_projection * a_position;
    v_color = a_color;
    v_pass = floor(a_texCoord.x / 2.0);
    v_texCoord = vec2(a_texCoord.x - 2.0 * v_pass, a_texCoord.y);
}
)";

// The text is drawn over its outline. Where it is solid it hides that; where it fades, the outline must not show
// through it, and along its soft edges the two must leave no gap: hence the quotient.
constexpr const char* kLabelFragment = R"(
varying vec4 v_color;
varying vec2 v_texCoord;
varying float v_pass;

void main() {
    vec4 page = texture2D(u_texture, v_texCoord);
    float text = page.a;
    float shape = max(page.r, text);
    float outline = shape * (1.0 - text) / max(1.0 - v_color.a * text, 0.001);
    gl_FragColor = v_color * (v_pass < 0.5 ? text : v_pass < 1.5 ? outline : shape);
}
)";

struct OwnProgram {
    const char* key;
    const char* vertexSource;
    const char* fragmentSource;
};
constexpr OwnProgram kOwnPrograms[] = {
    {ProgramCache::kSprite, Program::kPictureVertex, kPictureFragment},
    {ProgramCache::kAlphaTest, kLocalVertex, kAlphaTestFragment},
    {ProgramCache::kLabel, kLabelVertex, kLabelFragment},
};

using Programs = RefMap<std::string, Program>;

// The engine's own are there from the start, and nothing goes before the process does.
Programs& programs() {
    static Programs& all = *[] {
        auto* made = new Programs;
        for (const auto& own : kOwnPrograms) {
            made->set(own.key, Program::create(own.vertexSource, own.fragmentSource));
        }
        return made;
    }();
    return all;
}

}

void ProgramCache::add(Program* program, const std::string& key) { programs().set(key, program); }

Program* ProgramCache::find(std::string_view key) { return programs().get(key); }

Program* ProgramCache::getSpriteProgram() {
    static Program* const program = find(kSprite);
    return program;
}

void ProgramCache::rebuildOwn() {
    for (const auto& own : kOwnPrograms) find(own.key)->build(own.vertexSource, own.fragmentSource);
}
