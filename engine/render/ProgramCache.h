#pragma once

#include <string>
#include <string_view>

class Program;

// The shared programs by key.
class ProgramCache {
public:
    // The engine's own. That of labels draws a whole text with its effects in one call: the page holds the coverage of
    // the glyph in alpha and that of its outline in red, and the texture coordinates tell which is drawn.
    static constexpr const char* kSprite = "engine.sprite";
    static constexpr const char* kAlphaTest = "engine.alphaTest";
    static constexpr const char* kLabel = "engine.label";

    static void add(Program* program, const std::string& key);
    // Null when absent.
    static Program* find(std::string_view key);
    // The program of sprites, without a search.
    static Program* getSpriteProgram();
    // Builds the engine's own again, for a new context.
    static void rebuildOwn();
};
