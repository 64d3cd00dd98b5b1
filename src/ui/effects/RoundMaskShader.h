#pragma once

class ProgramState;

// Turns a colour layer or sprite into darkness with a clear hole in its middle. All nodes with a hole of the same kind
// share its measures.
class RoundMaskShader {
public:
    // Kind 0 is a circle, 1 a lying capsule, 2 a triangle that points to the right; any other gives null. The length is
    // that of the capsule's straight part or of the triangle's sides; the hole reaches beyond it by the radius and ends
    // in a soft edge. All are fractions of the node.
    static ProgramState* createRoundMaskShader(int kind, float length, float radius, float interim);
};
