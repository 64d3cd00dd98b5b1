#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/SpriteFrame.h"
#include "engine/scene/Node.h"

// Draws a picture, anchored in its middle. Its size is that of the picture until one is set by hand, which stretches
// what is drawn until the next frame. An empty sprite has no size and draws nothing, but takes children and a frame
// later.
class Sprite : public Node {
public:
    static Sprite* create() { return make<Sprite>(); }
    // Null when the file, frame or texture is missing.
    static Sprite* create(const std::string& file);
    static Sprite* createWithSpriteFrameName(const std::string& name);
    static Sprite* createWithSpriteFrame(SpriteFrame* frame);
    static Sprite* createWithTexture(Texture* texture);

    Sprite();
    bool init() override;
    virtual bool initWithFile(const std::string& file);
    virtual bool initWithSpriteFrameName(const std::string& name);
    virtual bool initWithSpriteFrame(SpriteFrame* frame);
    virtual bool initWithTexture(Texture* texture);

    // Picture and size change, all else stays. A missing name or file changes nothing and answers false.
    virtual void setSpriteFrame(SpriteFrame* frame);
    bool setSpriteFrame(const std::string& name);
    bool setTexture(const std::string& file);
    void setTexture(Texture* texture);
    // Also for one made from a file; null when empty.
    SpriteFrame* getSpriteFrame() const { return frame; }
    Texture* getTexture() const { return frame ? frame->getTexture() : nullptr; }

    const Blend& getBlend() const { return blend; }
    void setBlend(const Blend& value) { blend = value; }
    // Mirrors the picture in its own box, without a scale that children would follow.
    void setFlippedX(bool flipped);
    void setFlippedY(bool flipped);
    bool isFlippedX() const { return flippedX; }
    bool isFlippedY() const { return flippedY; }

    // The texture coordinates of the drawn corners: lower left, lower right, upper left, upper right.
    void getTextureCorners(Vec2 (&corners)[4]) const;

    void setContentSize(const Size& size) override;
    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    RefPtr<SpriteFrame> frame;

private:
    Blend blend;
    bool flippedX = false;
    bool flippedY = false;
    bool stretched = false;
};
