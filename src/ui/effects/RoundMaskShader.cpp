/*
 * Picks the shared mask program for a kind of hole and writes the hole's measures into its state.
 */
#include "ui/effects/RoundMaskShader.h"

#include "engine/render/ProgramState.h"
#include "ui/effects/QNShaderManager.h"

#include <iterator>

namespace {

constexpr const char* kKeys[] = {QNShaderManager::kShaderKey_RoundMask0, QNShaderManager::kShaderKey_RoundMask1,
                                 QNShaderManager::kShaderKey_RoundMask2};

}

ProgramState* RoundMaskShader::createRoundMaskShader(int kind, float length, float radius, float interim) {
    if (kind < 0 || kind >= std::ssize(kKeys)) return nullptr;
    ProgramState* state = QNShaderManager::getInstance()->getSharedState(kKeys[kind]);
    // Kind 0 runs the capsule's code, where a length left at 0 shrinks the straight part to a
    // point. The length passed for a circle is therefore ignored.
    if (kind != 0) state->setFloat("u_length", length);
    state->setFloat("u_radius", radius);
    state->setFloat("u_interim", interim);
    return state;
}
