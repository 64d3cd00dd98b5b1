/*
 * Builds a GL program from two sources and sets its uniforms. compile discards the former program
 * and attaches both shaders, bindAttribute may then add slots, and link completes the program;
 * build does the first and the last in one go. A program without a name, or from a context that is
 * gone, is not usable, and calls on it then leave GL alone, so callers need not ask whether there
 * is a context.
 */
#include "engine/render/Program.h"

#include "engine/app/Log.h"
#include "engine/render/Graphics.h"
#include "engine/scene/Director.h"

#include <GLES2/gl2.h>

namespace {

// `#line` makes the compiler count the lines of the source itself.
constexpr const char* kVertexNames = R"(
attribute vec4 a_position;
attribute vec4 a_color;
attribute vec2 a_texCoord;
uniform mat4 u_projection;
uniform mat4 u_modelViewProjection;
#line 1
)";
// No uniform stands in both stages: it would need the same precision in both, which not every phone has.
constexpr const char* kFragmentNames = R"(
#ifdef GL_FRAGMENT_PRECISION_HIGH
precision highp float;
#else
precision mediump float;
#endif
uniform sampler2D u_texture;
uniform vec4 u_time;
#line 1
)";

struct StandardAttribute {
    Program::Attribute slot;
    const char* name;
};
constexpr StandardAttribute kStandardAttributes[] = {
    {Program::Position, "a_position"},
    {Program::Color, "a_color"},
    {Program::TexCoord, "a_texCoord"},
};

// Says what the driver found wrong with a shader or a program.
void logFault(unsigned object, decltype(&glGetShaderInfoLog) readMessage) {
    char message[1024] = "";
    readMessage(object, sizeof(message), nullptr, message);
    logTagged("Shader", message);
}

// Attaches one of the two shaders; the program keeps it alive from then on.
bool attachShader(unsigned program, unsigned kind, const char* names, const std::string& source) {
    unsigned shader = glCreateShader(kind);
    // GL joins the two parts into one source, so the names are declared before the source uses
    // them.
    const char* parts[] = {names, source.c_str()};
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    int compiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
    if (compiled) {
        glAttachShader(program, shader);
    } else {
        logFault(shader, glGetShaderInfoLog);
    }
    // An attached shader is only marked and goes with the program; one that did not compile goes
    // at once.
    glDeleteShader(shader);
    return compiled;
}

}

Program* Program::create(const std::string& vertexSource, const std::string& fragmentSource) {
    Program* program = create();
    // The program is returned even if the build fails; the reason is then in the log.
    if (program) program->build(vertexSource, fragmentSource);
    return program;
}

bool Program::build(const std::string& vertexSource, const std::string& fragmentSource) {
    return compile(vertexSource, fragmentSource) && link();
}

Program::~Program() { reset(); }

void Program::reset() {
    if (name && Graphics::owns(context)) glDeleteProgram(name);
    name = 0;
    linking = 0;
    builtIn = {};
}

bool Program::compile(const std::string& vertexSource, const std::string& fragmentSource) {
    reset();
    // Having no context is not a failure. The program stays without a name, link succeeds as well,
    // and it has to be compiled again once there is a context.
    if (!Graphics::isAvailable()) return true;
    name = glCreateProgram();
    context = Graphics::getContext();
    // Slots take effect at the next linking, so they are bound before it. This gives the standard
    // attributes the same places in each program.
    for (const auto& attribute : kStandardAttributes) glBindAttribLocation(name, attribute.slot, attribute.name);
    return attachShader(name, GL_VERTEX_SHADER, kVertexNames, vertexSource) &&
           attachShader(name, GL_FRAGMENT_SHADER, kFragmentNames, fragmentSource);
}

void Program::bindAttribute(const std::string& attribute, int slot) {
    if (isUsable()) glBindAttribLocation(name, static_cast<unsigned>(slot), attribute.c_str());
}

bool Program::link() {
    static unsigned linkings = 0;
    // Stays 0 if the linking fails.
    linking = 0;
    if (isUsable()) {
        glLinkProgram(name);
        int linked = 0;
        glGetProgramiv(name, GL_LINK_STATUS, &linked);
        if (!linked) {
            logFault(name, glGetProgramInfoLog);
            return false;
        }
        // Locations hold only for this linking, so they are looked up anew each time. A uniform
        // that the sources do not use gets -1.
        builtIn = {findUniform("u_texture"), findUniform("u_projection"), findUniform("u_modelViewProjection"),
                   findUniform("u_time")};
    }
    // Counted across all programs, and also without a context, so a program that was linked again
    // has another number than before.
    linking = ++linkings;
    return true;
}

bool Program::isUsable() const { return name && Graphics::owns(context); }

int Program::findUniform(const std::string& uniform) const {
    // The same -1 that GL gives for an unknown name; the glUniform functions ignore it.
    return isUsable() ? glGetUniformLocation(name, uniform.c_str()) : -1;
}

void Program::use() const {
    if (isUsable()) glUseProgram(name);
}

// Like its overloads it sets the uniform of the program in use, so use() has to come first.
void Program::setUniform(int location, int value) {
    if (isUsable()) glUniform1i(location, value);
}

void Program::setUniform(int location, float value) {
    if (isUsable()) glUniform1f(location, value);
}

void Program::setUniform(int location, const Vec2& value) {
    if (isUsable()) glUniform2f(location, value.x, value.y);
}

void Program::setUniform(int location, const Vec3& value) {
    if (isUsable()) glUniform3f(location, value.x, value.y, value.z);
}

void Program::setUniform(int location, const Color4F& value) {
    if (isUsable()) glUniform4f(location, value.r, value.g, value.b, value.a);
}

void Program::setBuiltInUniforms(const Affine& projection, const Affine& modelView) {
    if (!isUsable()) return;
    // The sampler reads from texture unit 0. Here -1 needs no check, since GL ignores it; the
    // checks below also save working out values that nobody reads.
    glUniform1i(builtIn.texture, 0);
    if (builtIn.projection >= 0) glUniformMatrix4fv(builtIn.projection, 1, GL_FALSE, projection.matrix().data());
    if (builtIn.modelViewProjection >= 0) {
        glUniformMatrix4fv(builtIn.modelViewProjection, 1, GL_FALSE, (projection * modelView).matrix().data());
    }
    if (builtIn.time >= 0) {
        const Director& director = *Director::sharedInstance();
        // Time counted in ticks, not read from a clock: 120 ticks of 1/60 second make 2, and the
        // uniform becomes 0, 2, 4, 8.
        float seconds = static_cast<float>(director.getTickCount() * director.getFrameInterval());
        glUniform4f(builtIn.time, 0, seconds, seconds * 2, seconds * 4);
    }
}
