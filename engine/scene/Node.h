#pragma once

#include "engine/actions/Action.h"
#include "engine/base/Affine.h"
#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/base/RefPtr.h"
#include "engine/base/RefVector.h"
#include "engine/schedule/Scheduler.h"

#include <cstdint>
#include <string>

class Program;
class ProgramState;
class Renderer;

// A place in the scene tree: it has a transform, children, actions, timers and listeners, and draws nothing itself.
//
// Lengths are design units, y upwards; angles are degrees, clockwise positive; opacity is 0 to 255. The anchor point is
// a fraction of the content size: it lies at the position and is the pivot of scale, skew and rotation. Children count
// from the lower left corner of the content box, whatever the anchor.
//
// The engine changes a node through its virtual setters, and walks its real list of children, never the overridable
// child operations.
class Node : public Ref {
public:
    static constexpr int kNoTag = -1;

    // Handed down while drawing: what has changed above a node since its last frame.
    enum VisitFlags : std::uint32_t { TransformChanged = 1, ContentSizeChanged = 2 };

    static Node* create() { return make<Node>(); }

    Node();
    ~Node() override;
    Node(const Node&) = delete;
    Node& operator=(const Node&) = delete;
    virtual bool init();

    // How many nodes exist, to tell a leak.
    static int getLiveCount();

    // Place and shape. All of it reads back exactly as set.
    const Vec2& getPosition() const;
    virtual void setPosition(const Vec2& position);
    virtual void setPosition(float x, float y);
    float getPositionX() const;
    float getPositionY() const;
    void setPositionX(float x);
    void setPositionY(float y);
    Vec3 getPosition3D() const;
    void setPosition3D(const Vec3& position);
    const Vec2& getAnchorPoint() const;
    void setAnchorPoint(const Vec2& fraction);
    // Layers and menus keep their anchor as the pivot but stand with their lower left corner at the position, until
    // told that the anchor counts.
    bool isAnchorIgnoredForPosition() const;
    void setAnchorIgnoredForPosition(bool ignored);
    virtual const Size& getContentSize() const;
    virtual void setContentSize(const Size& size);
    float getScaleX() const;
    float getScaleY() const;
    // The scale of both axes where they are one.
    float getScale() const;
    virtual void setScaleX(float scale);
    virtual void setScaleY(float scale);
    void setScale(float scale);
    void setScale(float x, float y);
    float getRotation() const;
    void setRotation(float degrees);
    // One angle an axis: x turns the node's vertical axis, y its horizontal one. Skew likewise.
    float getRotationX() const;
    float getRotationY() const;
    void setRotation(float x, float y);
    float getSkewX() const;
    float getSkewY() const;
    void setSkew(float x, float y);

    // Looks. A hidden node and its children draw nothing, but go on living; a transparent one is still drawn and
    // touched.
    bool isVisible() const;
    // Visible, as all its ancestors are.
    bool isShown() const;
    virtual void setVisible(bool visible);
    virtual std::uint8_t getOpacity() const;
    virtual void setOpacity(std::uint8_t opacity);
    const Color3& getColor() const;
    virtual void setColor(const Color3& color);
    // With a cascade on, the children's own value is multiplied by the node's.
    bool isOpacityCascading() const;
    void setOpacityCascading(bool cascading);
    bool isColorCascading() const;
    void setColorCascading(bool cascading);
    std::uint8_t getDisplayedOpacity() const;
    const Color3& getDisplayedColor() const;
    virtual void updateDisplayedOpacity(std::uint8_t parentOpacity);
    virtual void updateDisplayedColor(const Color3& parentColor);

    // Children, drawn by z and, where it is equal, in the order of adding; those below 0 lie behind the node's own
    // picture. A null child is ignored. A child that has another parent is taken out of there without clean-up.
    virtual void addChild(Node* child);
    virtual void addChild(Node* child, int zOrder);
    virtual void addChild(Node* child, int zOrder, int tag);
    virtual void addChild(Node* child, int zOrder, const std::string& name);
    virtual Node* getChildByTag(int tag) const;
    virtual Node* getChildByName(const std::string& name) const;
    virtual RefVector<Node>& getChildren();
    virtual const RefVector<Node>& getChildren() const;
    virtual int getChildrenCount() const;
    Node* getParent() const;
    int getZOrder() const;
    void setZOrder(int zOrder);
    float getGlobalZOrder() const;
    void setGlobalZOrder(float zOrder);
    int getTag() const;
    void setTag(int tag);
    const std::string& getName() const;
    void setName(const std::string& name);
    Ref* getUserObject() const;
    void setUserObject(Ref* object);

    // Clean-up ends the actions and timers of the whole subtree; without it they sleep, and wake when the node is added
    // again. A node without a parent stays as it is. One that is taken out lives at least until the frame has ended, so
    // a call-back may go on using what it has removed.
    void removeFromParent();
    virtual void removeFromParentAndCleanup(bool cleanup);
    virtual void removeChild(Node* child, bool cleanup = true);
    void removeChildByTag(int tag, bool cleanup = true);
    virtual void removeAllChildren();
    virtual void removeAllChildrenWithCleanup(bool cleanup);

    // Conversions, from the properties of the moment, inside and outside a scene. "World" is the space in which the
    // topmost ancestor is placed. A scale of 0 on the way gives −1,000,000 on the axis it flattens, outside every box.
    Affine getLocalTransform() const;
    Affine getWorldTransform() const;
    Vec2 toWorld(const Vec2& point) const;
    Vec2 toNode(const Vec2& worldPoint) const;
    Vec2 toWorldFromAnchor(const Vec2& point) const;
    Vec2 toNodeFromAnchor(const Vec2& worldPoint) const;
    // The content box in the parent's space.
    Rect getBoundingBox() const;
    // Whether a world point lies in the content box, through all transforms.
    bool containsWorldPoint(const Vec2& worldPoint) const;

    // Life cycle. The engine calls these, and the game may call them on a scene or node of its own.
    virtual void onEnter();
    virtual void onEnterTransitionDidFinish();
    virtual void onExitTransitionDidStart();
    virtual void onExit();
    virtual void cleanup();
    bool isRunning() const;
    // Holds the node's own actions and timers, not its children's. Entering the scene ends a pause.
    virtual void pause();
    virtual void resume();
    bool isPaused() const;

    // Actions step while the node is running and not paused; those given to it outside the scene wait for it.
    Action* runAction(Action* action);
    void stopAllActions();
    void stopAction(Action* action);
    void stopActionByTag(int tag);
    Action* getActionByTag(int tag) const;
    int getRunningActionCount() const;

    // Timers: a member function that takes the elapsed seconds, called every tick or every interval, first after the
    // delay when there is one, and `calls` times in all. Scheduling a function again replaces its timer.
    template <class T>
    void schedule(void (T::*function)(float), float interval = 0, int calls = Scheduler::kForever, float delay = 0) {
        addTimer(static_cast<Scheduler::Function>(function), interval, calls, delay);
    }
    template <class T> void scheduleOnce(void (T::*function)(float), float delay) { schedule(function, 0, 1, delay); }
    template <class T> void unschedule(void (T::*function)(float)) {
        removeTimer(static_cast<Scheduler::Function>(function));
    }
    template <class T> bool isScheduled(void (T::*function)(float)) const {
        return hasTimer(static_cast<Scheduler::Function>(function));
    }
    // Calls `update` every tick.
    void scheduleUpdate();
    void unscheduleUpdate();
    void unscheduleAll();
    virtual void update(float delta);

    // Drawing. `visit` draws the subtree in order, `draw` the node's own picture.
    virtual void visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags);
    virtual void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags);
    Program* getProgram() const;
    void setProgram(Program* program);
    // The values that go with the program. Setting null changes nothing.
    ProgramState* getProgramState() const;
    virtual void setProgramState(ProgramState* state);

protected:
    // What an animated kind of node does every tick, with the per-frame calls, while it is in the running scene and not
    // paused. It is no timer: clean-up leaves it alone.
    virtual void advance(float delta);
    void setAdvancing(bool advancing);

    // Whether the transition that the node entered with has ended.
    bool isTransitionFinished() const { return transitionFinished; }

    // A child has just left the list of children, in whatever way.
    virtual void childRemoved(Node* child);
    // The real list in the order of drawing.
    const RefVector<Node>& getSortedChildren() const;

private:
    friend class ActionManager;
    friend class EventDispatcher;

    void addTimer(Scheduler::Function function, float interval, int calls, float delay);
    void removeTimer(Scheduler::Function function);
    bool hasTimer(Scheduler::Function function) const;

    // Whether `a` is drawn after `b`, by the tree of the moment.
    static bool isDrawnAbove(const Node* a, const Node* b);
    bool isDrawnBefore(const Node* sibling) const;

    void attach(Node* child, int z);
    void detach(Node* child, bool cleanup);
    void unlink(Node* child);
    void enter();
    void leave();
    bool isAwake() const { return running && !paused; }
    void sleepOrWake();
    void markTransformDirty() { transformDirty = localDirty = true; }

    mutable RefVector<Node> children;
    Node* parent = nullptr;

    Vec2 position;
    float positionZ = 0;
    Vec2 anchorPoint;
    Size contentSize;
    Vec2 scale{1, 1};
    Vec2 rotation;
    Vec2 skew;
    int zOrder = 0;
    // Orders children of equal z.
    unsigned arrival = 0;
    float globalZOrder = 0;
    int tag = kNoTag;

    std::uint8_t opacity = 255;
    std::uint8_t displayedOpacity = 255;
    Color3 color;
    Color3 displayedColor;

    bool anchorIgnoredForPosition = false;
    bool visible = true;
    bool opacityCascading = false;
    bool colorCascading = false;
    bool running = false;
    bool transitionFinished = false;
    bool paused = false;
    bool detaching = false;
    // Its exit hook is under way.
    bool leaving = false;
    // Whether the managers may know this node, so that most nodes never ask them.
    bool hasTimers = false;
    bool hasActions = false;
    bool hasListeners = false;

    mutable bool childrenUnsorted = false;
    mutable bool localDirty = true;
    // Since the last drawing.
    bool transformDirty = true;
    bool contentSizeDirty = true;
    mutable Affine localTransform;
    Affine visitedTransform;
    unsigned visitedFrame = 0;

    std::string name;
    RefPtr<Ref> userObject;
    RefPtr<ProgramState> programState;
};
