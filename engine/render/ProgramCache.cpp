#include "engine/render/ProgramCache.h"

#include "engine/base/RefMap.h"
#include "engine/render/Program.h"

namespace {

constexpr const char* kWorldVertex = R"(
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    gl_Position = u_projection * a_position;
    v_color = a_color;
    v_texCoord = a_texCoord;
}
)";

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
uniform float u_alphaThreshold;
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    gl_FragColor = v_color * texture2D(u_texture, v_texCoord);
    if (gl_FragColor.a <= u_alphaThreshold) discard;
}
)";

constexpr const char* kLabelFragment = R"(
uniform vec4 u_textColor;
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    float glyph = texture2D(u_texture, v_texCoord).a;
    gl_FragColor = v_color * vec4(u_textColor.rgb, u_textColor.a * glyph);
}
)";

constexpr const char* kLabelOutlineFragment = R"(
uniform vec4 u_textColor;
uniform vec4 u_effectColor;
uniform int u_effectType;
varying vec4 v_color;
varying vec2 v_texCoord;

void main() {
    vec4 page = texture2D(u_texture, v_texCoord);
    float glyph = page.a;
    float outline = page.r;
    if (u_effectType == 0) {
        gl_FragColor = v_color * vec4(u_textColor.rgb, u_textColor.a * glyph);
    } else {
        float coverage = u_effectType == 1 ? outline * (1.0 - glyph) : outline;
        gl_FragColor = v_color * vec4(u_effectColor.rgb, u_effectColor.a * coverage);
    }
}
)";

struct OwnProgram {
    const char* key;
    const char* vertexSource;
    const char* fragmentSource;
};
constexpr OwnProgram kOwnPrograms[] = {
    {ProgramCache::kSprite, kWorldVertex, kPictureFragment},
    {ProgramCache::kAlphaTest, kLocalVertex, kAlphaTestFragment},
    {ProgramCache::kLabel, kLocalVertex, kLabelFragment},
    {ProgramCache::kLabelOutline, kLocalVertex, kLabelOutlineFragment},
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

Program* ProgramCache::find(const std::string& key) { return programs().get(key); }

Program* ProgramCache::getSpriteProgram() {
    static Program* const program = find(kSprite);
    return program;
}

void ProgramCache::rebuildOwn() {
    for (const auto& own : kOwnPrograms) {
        Program* program = find(own.key);
        if (program->compile(own.vertexSource, own.fragmentSource)) program->link();
    }
}
