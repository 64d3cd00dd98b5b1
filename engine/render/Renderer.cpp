/*
 * Gathers a frame's triangles into one vertex and one index list, cut into items by material, and
 * draws them through OpenGL ES. `render` empties the lists, lets the scene fill them, sorts the
 * items if needed, uploads the lists once and then walks the items. Commands run during that walk
 * and may call `drawNow` or the stencil methods. The stack of stencil levels is shared by both
 * ways of drawing: `prepare` reads its top to choose the program, and `applyStencil` turns it into
 * GL state.
 */
#include "engine/render/Renderer.h"

#include "engine/render/CustomCommand.h"
#include "engine/render/Graphics.h"
#include "engine/render/ProgramCache.h"
#include "engine/render/ProgramState.h"
#include "engine/render/Texture.h"
#include "engine/scene/Director.h"
#include "engine/scene/Node.h"
#include "engine/scene/View.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>
#include <cstddef>

namespace {

// Indices have 16 bits.
constexpr std::size_t kVerticesPerRun = 65536;
constexpr std::size_t kStencilBits = 8;

template <class T> std::size_t byteSize(const std::vector<T>& content) { return content.size() * sizeof(T); }

// Where the vertices lie: at an address or, while a buffer is bound, at an offset in it.
void pointAttributes(std::uintptr_t vertices) {
    auto at = [vertices](std::size_t offset) { return reinterpret_cast<const void*>(vertices + offset); };
    constexpr int kStride = sizeof(Vertex);
    // Only x and y are given; GL fills the rest of the vec4 with z = 0 and w = 1.
    glVertexAttribPointer(Program::Position, 2, GL_FLOAT, GL_FALSE, kStride, at(offsetof(Vertex, position)));
    // Normalised, so that bytes from 0 to 255 reach the shader as 0 to 1.
    glVertexAttribPointer(Program::Color, 4, GL_UNSIGNED_BYTE, GL_TRUE, kStride, at(offsetof(Vertex, color)));
    glVertexAttribPointer(Program::TexCoord, 2, GL_FLOAT, GL_FALSE, kStride, at(offsetof(Vertex, texture)));
}

// Premultiplied colours have been multiplied by the source alpha already.
void applyBlend(const Blend& blend, bool premultiplied) {
    // Red at half alpha arrives as about (0.5, 0, 0, 0.5); multiplying by the source alpha again
    // would darken it to 0.25.
    BlendFactor source = premultiplied && blend.source == BlendFactor::SourceAlpha ? BlendFactor::One : blend.source;
    glBlendFunc(static_cast<GLenum>(source), static_cast<GLenum>(blend.destination));
}

// What a stencil with an alpha threshold is drawn with, whatever its pictures' own programs.
ProgramState* alphaTest(float threshold) {
    // Looked up once. `rebuildOwn` builds into the same program object, so this state still fits
    // after a new context.
    static const RefPtr<ProgramState> state = ProgramState::of(ProgramCache::find(ProgramCache::kAlphaTest));
    state->setFloat("u_threshold", threshold);
    return state;
}

// What a null texture stands for.
Texture& whiteTexture() {
    // One white pixel leaves the vertex colour unchanged when the shader multiplies by it.
    static Texture& texture = *[] {
        auto image = makeRef<Image>();
        image->initWithPixels(1, 1, {255, 255, 255, 255});
        auto* made = new Texture;
        made->init(image);
        return made;
    }();
    return texture;
}

}

Renderer::Renderer() = default;

Renderer::~Renderer() {
    // Buffer names belong to the context that made them, so they are deleted only while that
    // context is the owned one.
    if (!Graphics::owns(context)) return;
    for (unsigned buffer : {vertexBuffer, indexBuffer}) glDeleteBuffers(1, &buffer);
}

void Renderer::addQuad(const Material& material, const Vertex (&corners)[4], float globalZ) {
    // Must come before the insertions, since `extend` reads the sizes of both lists as the start
    // of the new part. For a second quad in a run it gives 4, and the indices become 4, 5, 6, 6,
    // 5, 7.
    std::uint16_t first = extend(material, 4, 6, globalZ);
    vertices.insert(vertices.end(), corners, corners + 4);
    auto at = [first](int corner) { return static_cast<std::uint16_t>(first + corner); };
    const std::uint16_t triangles[] = {at(0), at(1), at(2), at(2), at(1), at(3)};
    indices.insert(indices.end(), triangles, triangles + 6);
}

void Renderer::addTriangles(const Material& material, std::span<const Vertex> newVertices,
                            std::span<const std::uint16_t> newIndices, float globalZ) {
    // Leaves before `extend`, so that no item without indices arises.
    if (newIndices.empty()) return;
    std::uint16_t first = extend(material, newVertices.size(), newIndices.size(), globalZ);
    vertices.insert(vertices.end(), newVertices.begin(), newVertices.end());
    for (std::uint16_t index : newIndices) indices.push_back(static_cast<std::uint16_t>(first + index));
}

void Renderer::addCommand(CustomCommand* command) {
    Item item;
    item.command = command;
    item.globalZ = command->getGlobalZOrder();
    item.order = static_cast<std::uint32_t>(items.size());
    // While every global z-order is 0, the items already stand in drawing order and `render` skips
    // the sort.
    if (item.globalZ != 0) sorted = false;
    items.push_back(item);
}

std::uint16_t Renderer::extend(const Material& material, std::size_t vertexCount, std::size_t indexCount,
                               float globalZ) {
    // Only the last item can grow, which keeps each item's vertices and indices in one unbroken
    // stretch. A command ends the run, so that later pictures are drawn after it.
    Item* last = items.empty() || items.back().command ? nullptr : &items.back();
    // The highest index in a run is 65535. With 65534 vertices in it, a quad would make 65538 and
    // so starts a new item.
    bool fits = last && vertices.size() + vertexCount - last->firstVertex <= kVerticesPerRun;
    if (!fits || last->globalZ != globalZ || !(last->material == material)) {
        Item item;
        item.material = material;
        item.globalZ = globalZ;
        item.order = static_cast<std::uint32_t>(items.size());
        item.firstVertex = static_cast<std::uint32_t>(vertices.size());
        item.firstIndex = static_cast<std::uint32_t>(indices.size());
        if (globalZ != 0) sorted = false;
        items.push_back(item);
        last = &items.back();
    }
    // Counted ahead: the caller must now append just as many vertices and indices as it announced.
    last->indexCount += static_cast<std::uint32_t>(indexCount);
    return static_cast<std::uint16_t>(vertices.size() - last->firstVertex);
}

void Renderer::render(Node* scene) {
    frame++;
    vertices.clear();
    indices.clear();
    items.clear();
    stencil.clear();
    sorted = true;
    statistics = {};
    Size window = Director::sharedInstance()->getWindowSize();
    // Maps 0 to −1 and the full width or height to 1: in a window 960 wide, x = 480 gives 0. The
    // lower bound of 1 avoids a division by zero.
    projection = {2 / std::max(window.width, 1.0f), 0, 0, 2 / std::max(window.height, 1.0f), -1, -1};

    if (scene) scene->visit(this, Affine(), 0);
    statistics.vertices = static_cast<int>(vertices.size());
    if (!sorted) {
        // `std::sort` may swap equal items, so the order of adding has to decide between them.
        std::sort(items.begin(), items.end(), [](const Item& a, const Item& b) {
            return a.globalZ != b.globalZ ? a.globalZ < b.globalZ : a.order < b.order;
        });
    }
    if (Graphics::isAvailable()) beginDrawing();
    for (const Item& item : items) {
        if (item.command) {
            item.command->execute();
        } else if (Graphics::isAvailable()) {
            drawItem(item);
        }
    }
}

void Renderer::beginDrawing() {
    // Runs in the first frame with a context and again after a change of context, whose old buffer
    // names no longer count.
    if (!Graphics::owns(context)) {
        context = Graphics::getContext();
        glGenBuffers(1, &vertexBuffer);
        glGenBuffers(1, &indexBuffer);
    }
    if (const View* view = Director::sharedInstance()->getView()) {
        const Rect& area = view->getViewport();
        auto pixel = [](float place) { return static_cast<int>(std::lround(place)); };
        glViewport(pixel(area.origin.x), pixel(area.origin.y), pixel(area.size.width), pixel(area.size.height));
    }
    // `glClear` obeys the colour and stencil masks, which clipping may have left narrowed. The
    // stack is empty here, so this opens the colours, and the next line opens all stencil bits.
    applyStencil();
    glStencilMask(0xFF);
    glClearColor(0, 0, 0, 1);
    glClearStencil(0);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glEnable(GL_BLEND);
    for (unsigned slot : {Program::Position, Program::Color, Program::TexCoord}) glEnableVertexAttribArray(slot);

    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBufferData(GL_ARRAY_BUFFER, byteSize(vertices), vertices.data(), GL_STREAM_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, byteSize(indices), indices.data(), GL_STREAM_DRAW);
}

void Renderer::drawItem(const Item& item) {
    // Bound again for each item, because `drawNow` unbinds both buffers.
    glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
    // OpenGL ES 2.0 has no base vertex for indexed drawing, so the attributes themselves start at
    // the item's first vertex.
    pointAttributes(std::uintptr_t(item.firstVertex) * sizeof(Vertex));
    prepare(item.material, Affine(), true);
    glDrawElements(GL_TRIANGLES, static_cast<int>(item.indexCount), GL_UNSIGNED_SHORT,
                   reinterpret_cast<const void*>(std::uintptr_t(item.firstIndex) * sizeof(std::uint16_t)));
    statistics.drawCalls++;
}

void Renderer::drawNow(const Material& material, const Affine& modelView, std::span<const Vertex> newVertices,
                       std::span<const std::uint16_t> newIndices) {
    if (!Graphics::isAvailable() || newIndices.empty()) return;
    // Without bound buffers GL reads the caller's memory directly during the draw call, so the
    // spans need not outlive this method.
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
    pointAttributes(reinterpret_cast<std::uintptr_t>(newVertices.data()));
    prepare(material, modelView, false);
    glDrawElements(GL_TRIANGLES, static_cast<int>(newIndices.size()), GL_UNSIGNED_SHORT, newIndices.data());
    statistics.drawCalls++;
    statistics.vertices += static_cast<int>(newVertices.size());
}

// Program, uniforms, texture and blending.
void Renderer::prepare(const Material& material, const Affine& modelView, bool premultiplied) {
    StencilLevel level = stencilLevel();
    // Pictures that mark a stencil switch to the alpha test, whose discarded pixels leave no mark.
    // Its vertex source uses the model-view-projection, which also suits the batched items, since
    // their model-view is the identity.
    bool testsAlpha = level.written && level.alphaThreshold < 1;
    ProgramState* state = testsAlpha ? alphaTest(level.alphaThreshold) : material.state;
    Program* program = state ? state->getProgram() : ProgramCache::getSpriteProgram();
    program->use();
    program->setBuiltInUniforms(projection, modelView);
    if (state) state->apply();
    (material.texture ? *material.texture : whiteTexture()).bind();
    applyBlend(material.blend, premultiplied);
}

void Renderer::beginStencil(bool inverted, float alphaThreshold) {
    // The first level gets bit 0, the second bit 1; the index stops at 7 to stay within the 8
    // bits.
    std::size_t depth = std::min(stencil.size(), kStencilBits - 1);
    StencilLevel level;
    level.written = static_cast<std::uint8_t>(1 << depth);
    level.marksZero = inverted;
    level.alphaThreshold = alphaThreshold;
    // Pushed even without a context, so that `endClipped` finds its level.
    stencil.push_back(level);
    if (!Graphics::isAvailable()) return;
    // The mask limits the clear to this level's bit, and the marks of outer levels survive.
    // Inverted, the bit starts at 1 and the stencil's pictures set it to 0.
    glStencilMask(level.written);
    glClearStencil(inverted ? 0xFF : 0);
    glClear(GL_STENCIL_BUFFER_BIT);
    applyStencil();
}

// The content is tested against this level's bit and those around it. Where it is itself part of a stencil, it goes on
// marking that one.
void Renderer::beginClipped() {
    if (stencil.empty()) return;
    // With an outer level testing 1 and this one writing 2, the content tests 3 and writes what
    // the outer level writes. The entry is replaced, not popped, so a further nested level gets
    // the next bit.
    StencilLevel outer = stencil.size() > 1 ? stencil[stencil.size() - 2] : StencilLevel();
    StencilLevel& level = stencil.back();
    outer.tested |= level.written;
    level = outer;
    applyStencil();
}

void Renderer::endClipped() {
    if (!stencil.empty()) stencil.pop_back();
    // Brings back the surrounding level, or unclipped drawing when none is left.
    applyStencil();
}

Renderer::StencilLevel Renderer::stencilLevel() const { return stencil.empty() ? StencilLevel() : stencil.back(); }

void Renderer::applyStencil() const {
    if (!Graphics::isAvailable()) return;
    StencilLevel level = stencilLevel();
    bool drawsColors = !level.written;
    glColorMask(drawsColors, drawsColors, drawsColors, drawsColors);
    // Colours without a tested bit need no stencil at all, as outside any clipping.
    if (drawsColors && !level.tested) {
        glDisable(GL_STENCIL_TEST);
        return;
    }
    glEnable(GL_STENCIL_TEST);
    glStencilMask(level.written);
    // The reference serves both as the value compared, under the tested bits, and as the value
    // written, under the mask above. With nothing tested every pixel passes and is marked; with
    // nothing to write the mask is 0 and the stencil stays as it is.
    glStencilFunc(GL_EQUAL, level.tested | (level.marksZero ? 0 : level.written), level.tested);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
}
