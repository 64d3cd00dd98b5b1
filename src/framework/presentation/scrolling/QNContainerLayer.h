#pragma once

#include "framework/presentation/scrolling/QNClipLayer.h"

#include <string>

namespace quarn2d {

// A clip layer whose content stands in a container, which moves under the finger: the children of the layer are the
// container's. Its content size is that of the view.
class QNContainerLayer : public QNClipLayer {
public:
    // Touches reach the layer from `init` on.
    virtual void enableTouch() { listenToTouches(swallowTouch); }
    virtual void disableTouch() { ignoreTouches(); }
    // Changing it forgets the touches in progress.
    virtual void setSwallowTouch(bool swallow);
    virtual bool getSwallowTouch() const { return swallowTouch; }

    virtual void setBoundSize(const Size& size) = 0;
    virtual const Size& getBoundSize() const { return boundSize; }
    void setContentSize(const Size& size) override { setBoundSize(size); }

    // Children that stay in the view while the content moves. They are clipped with the layer.
    virtual void addChildToBound(Node* child);
    virtual void addChildToBound(Node* child, int zOrder);
    virtual void addChildToBound(Node* child, int zOrder, int tag);
    virtual void addChildToBound(Node* child, int zOrder, const std::string& name);
    virtual void removeChildFromBound(Node* child, bool cleanup = true);

    void addChild(Node* child) override;
    void addChild(Node* child, int zOrder) override;
    void addChild(Node* child, int zOrder, int tag) override;
    void addChild(Node* child, int zOrder, const std::string& name) override;
    Node* getChildByTag(int tag) const override;
    Node* getChildByName(const std::string& name) const override;
    RefVector<Node>& getChildren() override;
    const RefVector<Node>& getChildren() const override;
    int getChildrenCount() const override;
    void removeChild(Node* child, bool cleanup = true) override;
    void removeAllChildren() override;
    void removeAllChildrenWithCleanup(bool cleanup) override;

protected:
    bool initContainer(const Size& viewSize, const Size& contentSize);
    void renewTouchListener();

    RefPtr<Node> containerNode;
    Size boundSize;
    bool swallowTouch = true;
};

}
