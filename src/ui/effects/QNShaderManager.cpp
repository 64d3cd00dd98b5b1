/*
 * Builds shared shader programs when they are first asked for and keeps them in ProgramCache under
 * their keys. When Graphics runs the program hook, the programs are built again from the same
 * sources: the shared ones through the table, the shine and tiled ones through the lists that
 * `add` fills.
 */
#include "ui/effects/QNShaderManager.h"

#include "engine/render/Graphics.h"
#include "engine/render/ProgramCache.h"
#include "engine/render/ProgramState.h"
#include "ui/effects/ShaderSources.h"

#include <algorithm>
#include <iterator>

namespace {

struct SharedShader {
    const char* key;
    const char* vertexSource;
    const char* fragmentSource;
};
// One row serves both the first build and the reload. Some rows share a vertex shader, such as the
// two grays.
constexpr SharedShader kSharedShaders[] = {
    {QNShaderManager::kShaderKey_VerticalGradient, ccShader_Vertical_Gradient_vert, ccShader_Vertical_Gradient_frag},
    {QNShaderManager::kShaderKey_RoundMask0, ccShader_RoundMask_vert, ccShader_RoundMask0_frag},
    {QNShaderManager::kShaderKey_RoundMask1, ccShader_RoundMask_vert, ccShader_RoundMask1_frag},
    {QNShaderManager::kShaderKey_RoundMask2, ccShader_RoundMask_vert, ccShader_RoundMask2_frag},
    {QNShaderManager::kShaderKey_NormalGray, ccShader_RoomCardGray_vert, ccShader_NormalGray_frag},
    {QNShaderManager::kShaderKey_WhiteMask, ccShader_WhiteMask_vert, ccShader_WhiteMask_frag},
    {QNShaderManager::kShaderKey_WaveLight, ccShader_WaveLight_vert, ccShader_WaveLight_frag},
    {QNShaderManager::kShaderKey_RoomCardGray, ccShader_RoomCardGray_vert, ccShader_RoomCardGray_frag},
};

const SharedShader* findShader(const std::string& key) {
    // Compares the text of the keys, not their addresses, as `key` is a std::string.
    const auto* found = std::ranges::find(kSharedShaders, key, &SharedShader::key);
    return found == std::end(kSharedShaders) ? nullptr : found;
}

void rebuild(const RefVector<Program>& programs, const char* vertexSource, const char* fragmentSource) {
    // Building into the same object keeps the pointers that others hold to it valid.
    for (Program* program : programs) program->build(vertexSource, fragmentSource);
}

}

QNShaderManager* QNShaderManager::getInstance() {
    // Is not deleted, because the hook set in the constructor holds `this`.
    static QNShaderManager* const manager = new QNShaderManager;
    return manager;
}

QNShaderManager::QNShaderManager() {
    Graphics::setProgramHook([this] { reloadCustomShaders(); });
}

ProgramState* QNShaderManager::getSharedState(const std::string& key) {
    // The cache is asked before the table, so a program stored there under another key is found
    // too. A key that is in neither gives null.
    Program* program = ProgramCache::find(key);
    if (!program) {
        const SharedShader* shader = findShader(key);
        if (!shader) return nullptr;
        program = Program::create(shader->vertexSource, shader->fragmentSource);
        ProgramCache::add(program, key);
    }
    return ProgramState::of(program);
}

void QNShaderManager::add(RefVector<Program>& programs, Program* program) {
    // A program listed twice would be built twice at each reload.
    if (!programs.contains(program)) programs.append(program);
}

void QNShaderManager::reloadCustomShaders() {
    rebuild(shinePrograms, ccShader_shine_vert, ccShader_shine_frag);
    for (const SharedShader& shader : kSharedShaders) reloadCustomShader(shader.key);
    rebuild(tiledPrograms, ccShader_Tiled_vert, ccShader_Tiled_frag);
    rebuild(tiledSlopePrograms, ccShader_TiledSlope_vert, ccShader_TiledSlope_frag);
}

void QNShaderManager::reloadCustomShader(const std::string& key) {
    Program* program = ProgramCache::find(key);
    const SharedShader* shader = findShader(key);
    // A shared program that nobody has asked for yet is not in the cache and is passed over;
    // `getSharedState` builds it when needed.
    if (program && shader) program->build(shader->vertexSource, shader->fragmentSource);
}
