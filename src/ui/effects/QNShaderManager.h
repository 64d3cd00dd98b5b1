#pragma once

#include "engine/base/RefVector.h"
#include "engine/render/Program.h"

#include <string>

class ProgramState;

// Knows the game's own programs. The shared ones stand in the engine's cache by their keys; those made for a single
// node or action are registered here while they are in use. After a lost context all of them are built anew.
class QNShaderManager : public Ref {
public:
    static constexpr const char* kShaderKey_VerticalGradient = "kShaderKey_VerticalGradient";
    static constexpr const char* kShaderKey_RoundMask0 = "kShaderKey_RoundMask0";
    static constexpr const char* kShaderKey_RoundMask1 = "kShaderKey_RoundMask1";
    static constexpr const char* kShaderKey_RoundMask2 = "kShaderKey_RoundMask2";
    static constexpr const char* kShaderKey_NormalGray = "kShaderKey_NormalGray";
    static constexpr const char* kShaderKey_WhiteMask = "kShaderKey_WhiteMask";
    static constexpr const char* kShaderKey_WaveLight = "kShaderKey_WaveLight";
    static constexpr const char* kShaderKey_RoomCardGray = "kShaderKey_RoomCardGray";

    static QNShaderManager* getInstance();

    // The state of a shared program, which is built when it is first asked for; null for an unknown key.
    ProgramState* getSharedState(const std::string& key);

    // A program stands in a list at most once; null is ignored.
    void addShinePrograme(Program* program) { add(shinePrograms, program); }
    void addTiledPrograme(Program* program) { add(tiledPrograms, program); }
    void addTiledSlopePrograme(Program* program) { add(tiledSlopePrograms, program); }
    void eraseShinePrograme(Program* program) { shinePrograms.remove(program); }
    void eraseTiledPrograme(Program* program) { tiledPrograms.remove(program); }
    void eraseTiledSlopPrograme(Program* program) { tiledSlopePrograms.remove(program); }

    // For the engine, when it has a new context.
    void reloadCustomShaders();
    // A shared program that was never built stays so.
    void reloadCustomShader(const std::string& key);

private:
    QNShaderManager();

    static void add(RefVector<Program>& programs, Program* program);

    RefVector<Program> shinePrograms;
    RefVector<Program> tiledPrograms;
    RefVector<Program> tiledSlopePrograms;
};
