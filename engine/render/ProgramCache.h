#pragma once

#include <string>

class Program;

// The shared programs by key.
class ProgramCache {
public:
    // The engine's own: textured pictures, plain colour, pictures cut at an alpha threshold.
    static constexpr const char* kSprite = "engine.sprite";
    static constexpr const char* kColor = "engine.color";
    static constexpr const char* kAlphaTest = "engine.alphaTest";
    static constexpr const char* kLabel = "engine.label";
    static constexpr const char* kLabelOutline = "engine.labelOutline";

    static void add(Program* program, const std::string& key);
    // Null when absent.
    static Program* find(const std::string& key);
    // Builds the engine's own again after a lost context.
    static void rebuildOwn();
};
