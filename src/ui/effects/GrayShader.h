#pragma once

class ProgramState;

// Takes the colour out of pictures: all of it, or most of it and much of the light.
class GrayShader {
public:
    static ProgramState* createNormalGrayShader();
    static ProgramState* createRoomCardGrayShader();
};
