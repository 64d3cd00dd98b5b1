#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/SpriteFrame.h"
#include "engine/scene/Node.h"

// Draws a picture, anchored in its middle and stretched over the content size, which is that of the picture until
// another is set by hand and becomes so again with the next frame. An empty sprite has no size and draws nothing, but
// takes children, a size, and a frame later.
class Sprite : public Node {
public:
    static Sprite* create() { return make<Sprite>(); }
    // Null when the file, frame or texture is missing.
    static Sprite* create(const std::string& file) { return makeWith<Sprite>(&Sprite::initWithFile, file); }
    static Sprite* createWithSpriteFrameName(const std::string& name) {
        return makeWith<Sprite>(&Sprite::initWithSpriteFrameName, name);
    }
    static Sprite* createWithSpriteFrame(SpriteFrame* frame) {
        return makeWith<Sprite>(&Sprite::initWithSpriteFrame, frame);
    }
    static Sprite* createWithTexture(Texture* texture) { return makeWith<Sprite>(&Sprite::initWithTexture, texture); }

    Sprite();
    bool init() override;
    virtual bool initWithFile(const std::string& file);
    virtual bool initWithSpriteFrameName(const std::string& name);
    virtual bool initWithSpriteFrame(SpriteFrame* frame);
    virtual bool initWithTexture(Texture* texture);

    // Picture and size change, all else stays. A missing frame, texture, name or file changes nothing and answers
    // false.
    virtual void setSpriteFrame(SpriteFrame* newFrame);
    bool setSpriteFrame(const std::string& name);
    bool setTexture(const std::string& file);
    void setTexture(Texture* texture);
    // Also for one made from a file; null when empty.
    SpriteFrame* getSpriteFrame() const { return frame; }
    Texture* getTexture() const { return frame ? frame->getTexture() : nullptr; }

    const Blend& getBlend() const { return blend; }
    void setBlend(const Blend& value) { blend = value; }

    // The texture coordinates of the drawn corners: lower left, lower right, upper left, upper right.
    void getTextureCorners(Vec2 (&coordinates)[4]) const;

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    // What a picture of this sprite is drawn with.
    Material getMaterial() const { return {getTexture(), getProgramState(), blend}; }
    Color4 getTint() const { return Color4::premultiplied(getDisplayedColor(), getDisplayedOpacity()); }
    // A place in the picture, given as a fraction of it, as it is drawn.
    Vertex vertexAt(const Vec2& place, const Affine& transform) const;
    void drawPart(const Rect& part, Renderer* renderer, const Affine& transform) const;

    RefPtr<SpriteFrame> frame;

private:
    void placeCorners(const Affine& transform);

    Blend blend;
    // Kept from frame to frame, in world coordinates.
    bool cornersPlaced = false;
    Vertex corners[4];
};
