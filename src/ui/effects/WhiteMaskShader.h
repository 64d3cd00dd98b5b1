#pragma once

class ProgramState;

// Lays a white veil over pictures.
class WhiteMaskShader {
public:
    static ProgramState* createWhiteMaskShader();
};
