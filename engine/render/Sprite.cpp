/*
 * Turns a sprite frame into one textured quad for the renderer. The ways of giving a sprite a
 * picture, by file, name, texture or frame, all come down to setSpriteFrame with a frame, which
 * takes over the frame's size and marks the kept corners as out of date. The next draw then
 * computes positions and texture coordinates, and later draws send the same corners again until
 * the transform or the frame changes.
 */
#include "engine/render/Sprite.h"

#include "engine/render/ProgramCache.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/render/TextureCache.h"

Sprite::Sprite() {
    setAnchorPoint({0.5f, 0.5f});
    setProgram(ProgramCache::getSpriteProgram());
}

bool Sprite::init() { return Node::init(); }

bool Sprite::initWithFile(const std::string& file) { return initWithTexture(TextureCache::add(file)); }

bool Sprite::initWithSpriteFrameName(const std::string& name) {
    return initWithSpriteFrame(SpriteFrameCache::demand(name));
}

bool Sprite::initWithTexture(Texture* texture) { return initWithSpriteFrame(SpriteFrame::create(texture)); }

bool Sprite::initWithSpriteFrame(SpriteFrame* newFrame) {
    // A file, name or texture that was not found arrives here as a null frame, so this one check
    // makes every such creation fail, before the node is set up.
    if (!newFrame || !Node::init()) return false;
    setSpriteFrame(newFrame);
    return true;
}

void Sprite::setSpriteFrame(SpriteFrame* newFrame) {
    if (!newFrame) return;
    frame = newFrame;
    // The kept texture coordinates belong to the old frame. Without this, a sprite that stands
    // still would go on showing the old part of the texture.
    cornersPlaced = false;
    setContentSize(newFrame->getOriginalSize());
}

bool Sprite::setSpriteFrame(const std::string& name) {
    SpriteFrame* found = SpriteFrameCache::demand(name);
    setSpriteFrame(found);
    return found;
}

bool Sprite::setTexture(const std::string& file) {
    Texture* texture = TextureCache::add(file);
    setTexture(texture);
    return texture;
}

void Sprite::setTexture(Texture* texture) { setSpriteFrame(SpriteFrame::create(texture)); }

void Sprite::getTextureCorners(Vec2 (&coordinates)[4]) const {
    if (!frame) return;
    const Rect& part = frame->getVisiblePart();
    coordinates[0] = frame->textureAt({part.minX(), part.minY()});
    coordinates[1] = frame->textureAt({part.maxX(), part.minY()});
    coordinates[2] = frame->textureAt({part.minX(), part.maxY()});
    coordinates[3] = frame->textureAt({part.maxX(), part.maxY()});
}

// Needs a frame, which draw checks first. An affine transform keeps parallel edges parallel, so
// one transformed corner and two edge vectors give all four. With a content width of 100 and a
// visible part that starts at 0.25 and is 0.5 wide, the start lies at x = 25 and the right edge is
// (a, b) times 50, before the transform's own offset.
void Sprite::placeCorners(const Affine& transform) {
    const Size& size = getContentSize();
    const Rect& part = frame->getVisiblePart();
    Vec2 start = transform.apply({part.origin.x * size.width, part.origin.y * size.height});
    Vec2 right = Vec2(transform.a, transform.b) * (part.size.width * size.width);
    Vec2 up = Vec2(transform.c, transform.d) * (part.size.height * size.height);
    corners[0].position = start;
    corners[1].position = start + right;
    corners[2].position = start + up;
    corners[3].position = start + right + up;
    // Texture coordinates depend on the frame alone, so a sprite that merely moves stops here.
    if (cornersPlaced) return;

    Vec2 coordinates[4];
    getTextureCorners(coordinates);
    for (int corner = 0; corner < 4; corner++) corners[corner].texture = coordinates[corner];
    cornersPlaced = true;
}

// Reads the frame unchecked; a caller makes sure that there is one, as drawPart does.
Vertex Sprite::vertexAt(const Vec2& place, const Affine& transform) const {
    const Size& size = getContentSize();
    return {transform.apply({place.x * size.width, place.y * size.height}), getTint(), frame->textureAt(place)};
}

void Sprite::drawPart(const Rect& part, Renderer* renderer, const Affine& transform) const {
    if (!frame) return;
    Rect shown = part.intersection(frame->getVisiblePart());
    // A part that lies wholly in the trimmed margin has nothing to show and adds no quad.
    if (shown.size.width <= 0 || shown.size.height <= 0) return;
    const Vertex quad[] = {
        vertexAt({shown.minX(), shown.minY()}, transform),
        vertexAt({shown.maxX(), shown.minY()}, transform),
        vertexAt({shown.minX(), shown.maxY()}, transform),
        vertexAt({shown.maxX(), shown.maxY()}, transform),
    };
    renderer->addQuad(getMaterial(), quad, getGlobalZOrder());
}

void Sprite::draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) {
    if (!frame) return;
    if (!cornersPlaced || flags & TransformChanged) placeCorners(transform);
    Color4 tint = getTint();
    // The four corners are always tinted together, so the first one speaks for all.
    if (tint != corners[0].color) {
        for (Vertex& corner : corners) corner.color = tint;
    }
    renderer->addQuad(getMaterial(), corners, getGlobalZOrder());
}
