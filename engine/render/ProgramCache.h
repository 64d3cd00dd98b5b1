#pragma once

#include <string>

class Program;

// The shared programs by key.
class ProgramCache {
public:
    // The engine's own. Those of labels, whose pages hold the coverage of the glyph in alpha and that of its outline in
    // red, take `u_textColor` and, with an outline, `u_effectColor` and `u_effectType`: 0 draws the text, 1 the outline
    // around it, any other value the whole shape in the effect's colour.
    static constexpr const char* kSprite = "engine.sprite";
    static constexpr const char* kAlphaTest = "engine.alphaTest";
    static constexpr const char* kLabel = "engine.label";
    static constexpr const char* kLabelOutline = "engine.labelOutline";

    static void add(Program* program, const std::string& key);
    // Null when absent.
    static Program* find(const std::string& key);
    // The program of sprites, without a search.
    static Program* getSpriteProgram();
    // Builds the engine's own again, for a new context.
    static void rebuildOwn();
};
