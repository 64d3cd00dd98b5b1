#pragma once

#include "engine/base/Tell.h"
#include "framework/presentation/scrolling/QNScrollLayerBase.h"

#include <functional>

namespace quarn2d {

// The part of a scroll layer that names its own class: how it is created, and what its owner is told.
template <class Self> class QNScrollLayerKind : public QNScrollLayerBase {
public:
    static Self* create(const Size& viewSize) { return create(viewSize, viewSize); }
    static Self* create(const Size& viewSize, const Size& contentSize) { return make<Self>(viewSize, contentSize); }

    std::function<void(Self*)> didScrollCallback;
    std::function<void(Self*)> beginDraggingCallback;
    // With whether the content flies on towards the right or the top.
    std::function<void(Self*, bool)> endDraggingCallback;
    std::function<void(Self*)> didZoomCallback;

    void containerDidScrollCallback() override {
        containerDidScroll();
        tell(didScrollCallback, self());
    }
    void containerDidZoomCallback() override { tell(didZoomCallback, self()); }

protected:
    void didBeginDragging() override { tell(beginDraggingCallback, self()); }
    void didEndDragging(bool flung) override { tell(endDraggingCallback, self(), flung); }

private:
    Self* self() { return static_cast<Self*>(this); }
};

}
