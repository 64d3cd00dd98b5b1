/*
 * Both functions hand out the state of a program that QNShaderManager shares by key, despite their
 * names.
 */
#include "ui/effects/GrayShader.h"

#include "ui/effects/QNShaderManager.h"

ProgramState* GrayShader::createNormalGrayShader() {
    return QNShaderManager::getInstance()->getSharedState(QNShaderManager::kShaderKey_NormalGray);
}

ProgramState* GrayShader::createRoomCardGrayShader() {
    return QNShaderManager::getInstance()->getSharedState(QNShaderManager::kShaderKey_RoomCardGray);
}
