#pragma once

#include <functional>

// A function that runs when the renderer reaches it. Set up anew for every frame.
class CustomCommand {
public:
    void init(float globalZ) { globalZOrder = globalZ; }
    void init(float globalZ, std::function<void()> newFunction) {
        globalZOrder = globalZ;
        function = std::move(newFunction);
    }
    float getGlobalZOrder() const { return globalZOrder; }
    void execute() const {
        if (function) function();
    }

    std::function<void()> function;

private:
    float globalZOrder = 0;
};
