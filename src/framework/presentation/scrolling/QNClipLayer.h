#pragma once

#include "engine/render/CustomCommand.h"
#include "engine/scene/Layer.h"

namespace quarn2d {

// A layer that shows its children only inside its own bounds. While a clip layer within another draws, its bounds take
// the place of the outer ones.
class QNClipLayer : public Layer {
public:
    // Of the window's size when none is given.
    static QNClipLayer* create() { return make<QNClipLayer>(); }
    static QNClipLayer* create(const Size& size) { return make<QNClipLayer>(size); }
    bool init() override;
    virtual bool init(const Size& size);

    virtual void setClipToBounds(bool clipping) { clipToBounds = clipping; }
    virtual bool getClipTopBounds() const { return clipToBounds; }

    void setContentSize(const Size& size) override;
    void onEnter() override;
    void visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) override;

    // Run when the renderer reaches them, before and after the children.
    virtual void onBeforeVisitScissor();
    virtual void onAfterVisitScissor();
    // Where the layer clips, in the window. Rotation and skew do not count.
    virtual Rect getWorldClipBoundRect();

private:
    bool clipToBounds = true;
    CustomCommand beforeVisitCommand;
    CustomCommand afterVisitCommand;
    bool scissorWasEnabled = false;
    Rect outerScissorRect;
    Rect clipRect;
    bool clipRectDirty = true;
    Rect worldClipRect;
    // Where the layer stood when it was drawn last.
    Affine drawnTransform;
};

}
