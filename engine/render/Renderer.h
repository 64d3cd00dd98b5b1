#pragma once

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <cstdint>
#include <memory>
#include <span>

class CustomCommand;
class Node;
class ProgramState;
class Texture;

// Positions are design units in the window, colours premultiplied by their alpha, texture coordinates count from the
// top left.
struct Vertex {
    Vec2 position;
    Color4 color;
    Vec2 texture;
};

// What two pictures must share to be drawn in one call.
struct Material {
    Texture* texture = nullptr;
    ProgramState* state = nullptr;
    Blend blend;

    bool operator==(const Material&) const = default;
};

// Collects what a frame shows and draws it, neighbours of the same material in one call. Everything is drawn in the
// order of adding, except that a command with another global z-order finds its place by that.
class Renderer {
public:
    struct Statistics {
        int drawCalls = 0;
        int vertices = 0;
    };

    Renderer();
    ~Renderer();

    // Four corners: lower left, lower right, upper left, upper right.
    void addQuad(const Material& material, const Vertex (&corners)[4], float globalZ = 0);
    void addTriangles(const Material& material, std::span<const Vertex> vertices,
                      std::span<const std::uint16_t> indices, float globalZ = 0);
    // Borrowed until the frame is drawn. Pictures waiting before it are drawn first.
    void addCommand(CustomCommand* command);

    // Visits the scene and draws what it gave. Without a context it only visits.
    void render(Node* scene);
    // Draws what has been collected so far; for commands that draw by themselves.
    void flush();

    // Design units to clip space.
    const Affine& getProjection() const;
    const Statistics& getStatistics() const;

    // The stencil's depth of nesting, for clipping nodes.
    int pushStencil();
    void popStencil();

private:
    struct State;
    std::unique_ptr<State> state;
};
