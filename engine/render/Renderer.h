#pragma once

#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/base/Geometry.h"

#include <cstdint>
#include <span>
#include <vector>

class CustomCommand;
class Node;
class ProgramState;
class Texture;

// Texture coordinates count from the top left.
struct Vertex {
    Vec2 position;
    Color4 color;
    Vec2 texture;
};

// What two pictures must share to be drawn in one call. No texture stands for plain white, no state for the program of
// sprites.
struct Material {
    Texture* texture = nullptr;
    ProgramState* state = nullptr;
    Blend blend;

    bool operator==(const Material&) const = default;
};

// Collects what a frame shows and then draws it, neighbours of the same material in one call. Everything is drawn in
// the order of adding, except that another global z-order than 0 decides first.
class Renderer {
public:
    struct Statistics {
        int drawCalls = 0;
        int vertices = 0;
    };

    Renderer();
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    // Pictures: positions are design units in the window, colours premultiplied by their alpha; the blend pair names
    // the factors for straight colours all the same. Textures and states are borrowed until the frame is drawn.
    //
    // Four corners: lower left, lower right, upper left, upper right.
    void addQuad(const Material& material, const Vertex (&corners)[4], float globalZ = 0);
    void addTriangles(const Material& material, std::span<const Vertex> vertices,
                      std::span<const std::uint16_t> indices, float globalZ = 0);
    // Borrowed until the frame is drawn. What was added before it is drawn first.
    void addCommand(CustomCommand* command);

    // Visits the scene and draws what it gave. Without a context the commands run as well, and nothing is drawn.
    void render(Node* scene);

    // For a command that the renderer has reached: draws at once, in the coordinates that `modelView` takes to the
    // window, with straight colours and the blend pair as it is. Uniforms set on the program before hold.
    void drawNow(const Material& material, const Affine& modelView, std::span<const Vertex> vertices,
                 std::span<const std::uint16_t> indices);

    // For commands of clipping nodes, which nest: what is drawn after the first call only marks the stencil, what is
    // drawn after the second shows where it is marked or, inverted, where it is not. An alpha threshold from 1 on marks
    // whole pictures.
    void beginStencil(bool inverted, float alphaThreshold);
    void beginClipped();
    void endClipped();

    // Counts the frames drawn, the one being drawn included. Nodes tell by it whether the last one showed them.
    unsigned getFrame() const { return frame; }

    // Of the last frame.
    const Statistics& getStatistics() const { return statistics; }

private:
    // A run of triangles of one material, or a command.
    struct Item {
        Material material;
        CustomCommand* command = nullptr;
        float globalZ = 0;
        // Decides between items of one global z-order.
        std::uint32_t order = 0;
        // Indices count from this vertex, since they have only 16 bits.
        std::uint32_t firstVertex = 0;
        std::uint32_t firstIndex = 0;
        std::uint32_t indexCount = 0;
    };
    // How a level of nested clipping treats the stencil's bits: it draws where all the tested ones are set. While its
    // stencil is drawn, it puts the written bit to 0 or 1 instead of drawing colours.
    struct StencilLevel {
        std::uint8_t tested = 0;
        std::uint8_t written = 0;
        bool marksZero = false;
        float alphaThreshold = 1;
    };

    // Makes room in an item of the material and tells the index of its next vertex.
    std::uint16_t extend(const Material& material, std::size_t vertexCount, std::size_t indexCount, float globalZ);
    void beginDrawing();
    void drawItem(const Item& item);
    void prepare(const Material& material, const Affine& modelView, bool premultiplied);
    StencilLevel stencilLevel() const;
    void applyStencil() const;

    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;
    std::vector<Item> items;
    std::vector<StencilLevel> stencil;
    bool sorted = true;
    // Design units to clip space.
    Affine projection;
    Statistics statistics;
    // The first frame is 2, so that a node never drawn, which holds 0, is not taken for one seen before.
    unsigned frame = 1;
    unsigned vertexBuffer = 0;
    unsigned indexBuffer = 0;
    unsigned context = 0;
};
