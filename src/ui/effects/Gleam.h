#pragma once

#include "engine/scene/Node.h"

#include <string>

// A band of light that now and then sweeps over a picture and what stands on it. It is laid over the picture.
class Gleam : public Node {
public:
    // The frame gives it its shape.
    static Gleam* create(const std::string& frameName) { return make<Gleam>(frameName); }

    using Node::init;
    bool init(const std::string& frameName);

    void start();
    void fade();

private:
    Node* light = nullptr;
};
