/*
 * Hands out the shared program state that the manager keeps under this key.
 */
#include "ui/effects/WhiteMaskShader.h"

#include "ui/effects/QNShaderManager.h"

ProgramState* WhiteMaskShader::createWhiteMaskShader() {
    return QNShaderManager::getInstance()->getSharedState(QNShaderManager::kShaderKey_WhiteMask);
}
