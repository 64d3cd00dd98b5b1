/*
 * Keeps the scene tree and carries transforms, displayed looks, the life cycle and drawing through
 * it. Setters mark the transform dirty, getLocalTransform computes it when asked, and visit
 * combines it with the parent's. A child comes in through attach and goes out through detach and
 * unlink, which keep its parent pointer, running state and displayed looks in step. Hooks may
 * change the tree while it is being walked, so the life-cycle methods go over copies of the child
 * list.
 */
#include "engine/scene/Node.h"

#include "engine/actions/ActionManager.h"
#include "engine/events/EventDispatcher.h"
#include "engine/render/ProgramState.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Director.h"

#include <cmath>

namespace {

// Where a point lies on an axis that a scale of 0 has flattened: outside every content box.
constexpr float kNowhere = -1000000;

int liveNodes = 0;

// The product is at most 65025 and is formed as an int, so it does not overflow. 255 leaves the
// other value as it is, and the division rounds down: 128 and 128 give 64.
std::uint8_t multiplied(std::uint8_t a, std::uint8_t b) { return static_cast<std::uint8_t>(a * b / 255); }

Director& director() { return *Director::sharedInstance(); }

// The place that `transform` maps to the point.
Vec2 unapplied(const Affine& transform, const Vec2& point) {
    constexpr float kSmallestDeterminant = 1e-20f;
    if (std::fabs(transform.determinant()) > kSmallestDeterminant) return transform.inverse().apply(point);
    // With one axis flat, the point is projected onto the other: a horizontal axis of (2, 0) and
    // an arm of (6, 5) give x = 12 / 4 = 3, and y becomes kNowhere.
    Vec2 arm = point - Vec2(transform.tx, transform.ty);
    Vec2 horizontal(transform.a, transform.b);
    Vec2 vertical(transform.c, transform.d);
    bool flatX = horizontal == Vec2();
    bool flatY = vertical == Vec2();
    // Two axes on one line leave no way to tell them apart.
    if (flatX == flatY) return {kNowhere, kNowhere};
    return flatX ? Vec2(kNowhere, arm.dot(vertical) / vertical.dot(vertical))
                 : Vec2(arm.dot(horizontal) / horizontal.dot(horizontal), kNowhere);
}

}

Node::Node() { liveNodes++; }

Node::~Node() {
    liveNodes--;
    // A child may outlive this node when others hold it, so its pointer to the parent must not
    // dangle.
    for (const auto& child : children) child->parent = nullptr;
    if (hasActions) director().getActionManager()->forget(this);
    if (hasTimers) director().getScheduler()->forget(this);
    if (hasListeners) director().getEventDispatcher()->forget(this);
}

bool Node::init() { return true; }

int Node::getLiveCount() { return liveNodes; }

const Vec2& Node::getPosition() const { return position; }

void Node::setPosition(const Vec2& newPosition) {
    position = newPosition;
    // This sets two flags with separate lives: localDirty ends when getLocalTransform computes
    // anew, transformDirty when the node is next visited. With one flag, asking for the transform
    // between two frames would hide the change from the drawing.
    markTransformDirty();
}

void Node::setPosition(float x, float y) {
    position = {x, y};
    markTransformDirty();
}

float Node::getPositionX() const { return position.x; }
float Node::getPositionY() const { return position.y; }
void Node::setPositionX(float x) { setPosition(x, position.y); }
void Node::setPositionY(float y) { setPosition(position.x, y); }
Vec3 Node::getPosition3D() const { return Vec3(position, positionZ); }

void Node::setPosition3D(const Vec3& newPosition) {
    positionZ = newPosition.z;
    setPosition(newPosition.x, newPosition.y);
}

const Vec2& Node::getAnchorPoint() const { return anchorPoint; }

void Node::setAnchorPoint(const Vec2& fraction) {
    anchorPoint = fraction;
    markTransformDirty();
}

bool Node::isAnchorIgnoredForPosition() const { return anchorIgnoredForPosition; }

void Node::setAnchorIgnoredForPosition(bool ignored) {
    anchorIgnoredForPosition = ignored;
    markTransformDirty();
}

const Size& Node::getContentSize() const { return contentSize; }

void Node::setContentSize(const Size& size) {
    // An equal size raises no flag, so the next drawing is not told of a change. A new size also
    // touches the transform, because the anchor is a fraction of it.
    if (size == contentSize) return;
    contentSize = size;
    contentSizeDirty = true;
    markTransformDirty();
}

float Node::getScaleX() const { return scale.x; }
float Node::getScaleY() const { return scale.y; }
float Node::getScale() const { return scale.x; }

void Node::setScaleX(float newScale) {
    scale.x = newScale;
    markTransformDirty();
}

void Node::setScaleY(float newScale) {
    scale.y = newScale;
    markTransformDirty();
}

void Node::setScale(float newScale) { setScale(newScale, newScale); }

void Node::setScale(float x, float y) {
    setScaleX(x);
    setScaleY(y);
}

float Node::getRotation() const { return rotation.x; }
void Node::setRotation(float degrees) { setRotation(degrees, degrees); }
float Node::getRotationX() const { return rotation.x; }
float Node::getRotationY() const { return rotation.y; }

void Node::setRotation(float x, float y) {
    rotation = {x, y};
    markTransformDirty();
}

float Node::getSkewX() const { return skew.x; }
float Node::getSkewY() const { return skew.y; }

void Node::setSkew(float x, float y) {
    skew = {x, y};
    markTransformDirty();
}

bool Node::isVisible() const { return visible; }

bool Node::isShown() const {
    const Node* node = this;
    while (node && node->visible) node = node->parent;
    // Null means that the climb went past the root without meeting a hidden node.
    return !node;
}

void Node::setVisible(bool newVisible) { visible = newVisible; }

std::uint8_t Node::getOpacity() const { return opacity; }

void Node::setOpacity(std::uint8_t newOpacity) {
    opacity = newOpacity;
    // A parent value of 255 stands for no influence, so the displayed opacity is then the node's
    // own.
    updateDisplayedOpacity(parent && parent->opacityCascading ? parent->displayedOpacity : 255);
}

const Color3& Node::getColor() const { return color; }

void Node::setColor(const Color3& newColor) {
    color = newColor;
    updateDisplayedColor(parent && parent->colorCascading ? parent->displayedColor : Color3::White);
}

bool Node::isOpacityCascading() const { return opacityCascading; }

void Node::setOpacityCascading(bool cascading) {
    if (cascading == opacityCascading) return;
    opacityCascading = cascading;
    // Switching the cascade off hands down 255, which gives each child its own opacity back.
    for (const auto& child : children) child->updateDisplayedOpacity(cascading ? displayedOpacity : 255);
}

bool Node::isColorCascading() const { return colorCascading; }

void Node::setColorCascading(bool cascading) {
    if (cascading == colorCascading) return;
    colorCascading = cascading;
    for (const auto& child : children) child->updateDisplayedColor(cascading ? displayedColor : Color3::White);
}

std::uint8_t Node::getDisplayedOpacity() const { return displayedOpacity; }
const Color3& Node::getDisplayedColor() const { return displayedColor; }

void Node::updateDisplayedOpacity(std::uint8_t parentOpacity) {
    displayedOpacity = multiplied(opacity, parentOpacity);
    // Without the cascade the children do not depend on this node, so the walk ends here. With it,
    // a displayed 128 turns a child's 100 into 100 * 128 / 255 = 50.
    if (!opacityCascading) return;
    for (const auto& child : children) child->updateDisplayedOpacity(displayedOpacity);
}

void Node::updateDisplayedColor(const Color3& parentColor) {
    displayedColor = {multiplied(color.r, parentColor.r), multiplied(color.g, parentColor.g),
                      multiplied(color.b, parentColor.b)};
    if (!colorCascading) return;
    for (const auto& child : children) child->updateDisplayedColor(displayedColor);
}

void Node::addChild(Node* child) {
    if (child) attach(child, child->zOrder);
}

void Node::addChild(Node* child, int z) {
    if (child) attach(child, z);
}

void Node::addChild(Node* child, int z, int newTag) {
    if (!child) return;
    child->tag = newTag;
    attach(child, z);
}

void Node::addChild(Node* child, int z, const std::string& newName) {
    if (!child) return;
    child->name = newName;
    attach(child, z);
}

void Node::attach(Node* child, int z) {
    // Comes before the checks, so that adding a child again to the parent it has still gives it
    // the new z.
    child->setZOrder(z);
    // A child that is just being detached from this very node passes, which lets a hook put it
    // back.
    if (child == this || (child->parent == this && !child->detaching)) return;
    if (Node* former = child->parent) {
        // A detach of this child is already under way further up the call stack. Its exit is
        // completed here unless that is running or done, and unlink then clears the flag, which
        // tells the outer detach to leave the child alone.
        if (child->detaching) {
            child->leave();
            if (child->detaching) former->unlink(child);
        } else {
            former->detach(child, false);
        }
        // One of its hooks has put it elsewhere.
        if (child->parent) return;
    }

    static unsigned arrivals = 0;
    // The counter is shared by all nodes and grows with each adding, so a child that is added anew
    // comes last among those of equal z.
    child->arrival = ++arrivals;
    child->parent = this;
    // Appending keeps a sorted list sorted unless the new z is below the last one: after 0 and 5,
    // another 5 needs no sorting, but a 3 does.
    if (!children.empty() && z < children.back()->zOrder) childrenUnsorted = true;
    children.append(child);
    // The displayed looks are settled before enter, so that the child's onEnter already finds the
    // right values.
    child->updateDisplayedOpacity(opacityCascading ? displayedOpacity : 255);
    child->updateDisplayedColor(colorCascading ? displayedColor : Color3::White);
    child->enter();
}

// The hooks run while the child still has its parent. When one of them has added the child anew, it stays there.
void Node::detach(Node* child, bool cleanup) {
    // The second condition keeps a hook that removes the same child again from starting the hooks
    // over.
    if (child->parent != this || child->detaching) return;
    child->detaching = true;
    // A child whose exit hook is already under way is not told again; it is merely unlinked below.
    // After each hook the flag is asked once more, because attach clears it when the hook has
    // given the child a new place.
    if (child->running && !child->leaving) {
        child->onExitTransitionDidStart();
        if (child->detaching) child->leave();
    }
    if (cleanup && child->detaching) child->cleanup();
    if (child->detaching) unlink(child);
}

void Node::unlink(Node* child) {
    // Whoever is being called may be part of the child, and goes on after it has taken it out.
    autoreleased(RefPtr<Node>(child));
    // The child is free of its parent and out of the list before childRemoved is called, so an
    // override sees the tree as it will stay.
    child->detaching = false;
    child->parent = nullptr;
    children.remove(child);
    // Without a parent nothing dims the child, so its displayed looks go back to its own.
    child->updateDisplayedOpacity(255);
    child->updateDisplayedColor(Color3::White);
    childRemoved(child);
}

void Node::childRemoved(Node*) {}

Node* Node::getChildByTag(int wanted) const {
    for (const auto& child : children) {
        if (child->tag == wanted) return child;
    }
    return nullptr;
}

Node* Node::getChildByName(const std::string& wanted) const {
    for (const auto& child : children) {
        if (child->name == wanted) return child;
    }
    return nullptr;
}

RefVector<Node>& Node::getChildren() { return children; }
const RefVector<Node>& Node::getChildren() const { return children; }
int Node::getChildrenCount() const { return static_cast<int>(children.size()); }
Node* Node::getParent() const { return parent; }
int Node::getZOrder() const { return zOrder; }

void Node::setZOrder(int newZOrder) {
    if (newZOrder == zOrder) return;
    zOrder = newZOrder;
    // Sorting waits until getSortedChildren is asked, so many changes of z cost one sort. The
    // arrival number stays, and decides the place among children of the new z.
    if (parent) parent->childrenUnsorted = true;
}

float Node::getGlobalZOrder() const { return globalZOrder; }
void Node::setGlobalZOrder(float newZOrder) { globalZOrder = newZOrder; }
int Node::getTag() const { return tag; }
void Node::setTag(int newTag) { tag = newTag; }
const std::string& Node::getName() const { return name; }
void Node::setName(const std::string& newName) { name = newName; }
Ref* Node::getUserObject() const { return userObject; }
void Node::setUserObject(Ref* object) { userObject = object; }

const RefVector<Node>& Node::getSortedChildren() const {
    if (childrenUnsorted) {
        children.stableSort([](const Node* a, const Node* b) { return a->isDrawnBefore(b); });
        childrenUnsorted = false;
    }
    return children;
}

bool Node::isDrawnBefore(const Node* sibling) const {
    if (zOrder != sibling->zOrder) return zOrder < sibling->zOrder;
    if (arrival != sibling->arrival) return arrival < sibling->arrival;
    // Two roots have no order; any lasting one will do.
    return std::less<>()(this, sibling);
}

// Climbs to the common ancestor. Its later drawn branch is above, and so is a child of the other node unless it lies
// behind that.
bool Node::isDrawnAbove(const Node* a, const Node* b) {
    auto depthOf = [](const Node* node) {
        int depth = 0;
        while ((node = node->parent)) depth++;
        return depth;
    };
    int depthA = depthOf(a);
    int depthB = depthOf(b);
    const Node* branchA = nullptr;
    const Node* branchB = nullptr;
    while (a != b) {
        // The deeper node climbs alone until both are level, then they climb together: from depths
        // 3 and 1, `a` takes two steps before `b` takes one. The branches end up as the two
        // children of the node where they meet. Nodes of separate trees meet at null, and their
        // branches are the roots.
        int deeper = depthA - depthB;
        if (deeper >= 0) {
            branchA = std::exchange(a, a->parent);
            depthA--;
        }
        if (deeper <= 0) {
            branchB = std::exchange(b, b->parent);
            depthB--;
        }
    }
    if (!branchA) return branchB->zOrder < 0;
    if (!branchB) return branchA->zOrder >= 0;
    return branchB->isDrawnBefore(branchA);
}

void Node::removeFromParent() { removeFromParentAndCleanup(true); }

void Node::removeFromParentAndCleanup(bool cleanup) {
    if (parent) parent->detach(this, cleanup);
}

void Node::removeChild(Node* child, bool cleanup) {
    if (child) detach(child, cleanup);
}

void Node::removeChildByTag(int wanted, bool cleanup) { removeChild(getChildByTag(wanted), cleanup); }

void Node::removeAllChildren() { removeAllChildrenWithCleanup(true); }

void Node::removeAllChildrenWithCleanup(bool cleanup) {
    // A copy is walked because detach shortens the real list. A child that a hook adds meanwhile
    // is not in the copy and stays.
    RefVector<Node> removed = children;
    for (const auto& child : removed) detach(child, cleanup);
}

// A rotation turns the vertical axis by its x value and the horizontal one by its y value, both clockwise; skew
// likewise.
Affine Node::getLocalTransform() const {
    // Asked first, since a label lays itself out here.
    const Size& size = getContentSize();
    // The cached matrix holds until a setter marks it dirty, so repeated conversions cost little.
    if (!localDirty) return localTransform;
    // Each later matrix is multiplied from the left, so a point is scaled first, then skewed, then
    // rotated. Another order would slant or stretch turned nodes differently.
    Affine result{scale.x, 0, 0, scale.y, 0, 0};
    if (skew != Vec2()) {
        result = Affine{1, -std::tan(radians(skew.y)), std::tan(radians(skew.x)), 1, 0, 0} * result;
    }
    if (rotation != Vec2()) {
        float x = radians(rotation.x);
        float y = radians(rotation.y);
        // With y upwards the minus sign makes positive angles clockwise: at 90 degrees the
        // horizontal axis becomes (0, -1) and the vertical one (1, 0).
        result = Affine{std::cos(y), -std::sin(y), std::sin(x), std::cos(x), 0, 0} * result;
    }
    Vec2 anchor(anchorPoint.x * size.width, anchorPoint.y * size.height);
    // Places the anchor on the position. At position (100, 50), size (40, 20), anchor (0.5, 0.5)
    // and scale 2, the origin is (100 - 40, 50 - 20) = (60, 30). An ignored anchor adds (20, 10)
    // back, giving (80, 40); at scale 1 that sum is the position itself.
    Vec2 origin = position - result.apply(anchor);
    if (anchorIgnoredForPosition) origin += anchor;
    result.tx = origin.x;
    result.ty = origin.y;
    localTransform = result;
    localDirty = false;
    return result;
}

Affine Node::getWorldTransform() const {
    Affine result = getLocalTransform();
    for (const Node* node = parent; node; node = node->parent) result = node->getLocalTransform() * result;
    return result;
}

Vec2 Node::toWorld(const Vec2& point) const { return getWorldTransform().apply(point); }
Vec2 Node::toNode(const Vec2& worldPoint) const { return unapplied(getWorldTransform(), worldPoint); }

Vec2 Node::toWorldFromAnchor(const Vec2& point) const {
    const Size& size = getContentSize();
    return toWorld(point + Vec2(anchorPoint.x * size.width, anchorPoint.y * size.height));
}

Vec2 Node::toNodeFromAnchor(const Vec2& worldPoint) const {
    const Size& size = getContentSize();
    return toNode(worldPoint) - Vec2(anchorPoint.x * size.width, anchorPoint.y * size.height);
}

Rect Node::getBoundingBox() const {
    const Size& size = getContentSize();
    Affine transform = getLocalTransform();
    // All four corners are needed, since a turned box has its extremes at any of them: 40 by 20
    // turned by 90 degrees becomes 20 by 40.
    Vec2 low = transform.apply(Vec2());
    Vec2 high = low;
    for (const Vec2& corner : {Vec2(size.width, 0), Vec2(0, size.height), Vec2(size)}) {
        Vec2 point = transform.apply(corner);
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    return {low, Size(high - low)};
}

bool Node::containsWorldPoint(const Vec2& worldPoint) const {
    return Rect(Vec2(), getContentSize()).contains(toNode(worldPoint));
}

// Follows the parent into its scene, as far as that has come.
void Node::enter() {
    // A parent that is not running, or is on its way out, does not start the child; if the parent
    // enters later, its onEnter does that.
    if (!running && !detaching && parent->running && !parent->leaving) {
        onEnter();
        // A hook that takes its node out of the scene and calls the base last has started it all the same.
        if (!parent || !parent->running) leave();
    }
    // A child that arrives after the transition has ended gets this hook at once. One that arrives
    // earlier is told by its parent's onEnterTransitionDidFinish.
    if (parent && parent->transitionFinished && running && !leaving && !transitionFinished) {
        onEnterTransitionDidFinish();
    }
}

// Once, whatever the hooks remove meanwhile. Where they have brought the node into a scene again, it enters that
// afterwards.
void Node::leave() {
    if (!running || leaving) return;
    leaving = true;
    onExit();
    leaving = false;
    // While the node still counted as running, the enter call in attach did nothing, so it is made
    // up for here.
    if (parent && !detaching) enter();
}

// Children that a hook adds meanwhile enter by themselves, so each enters once.
void Node::onEnter() {
    // Must be set before the children enter, because their enter looks at the parent's flag.
    running = true;
    leaving = paused = false;
    sleepOrWake();
    RefVector<Node> entering = children;
    for (const auto& child : entering) {
        // An earlier sibling's hook may have taken this child out.
        if (child->parent == this) child->enter();
    }
}

void Node::onEnterTransitionDidFinish() {
    // A hook may have taken the node out before it calls the base.
    transitionFinished = running;
    RefVector<Node> entered = children;
    for (const auto& child : entered) {
        // The flag above is already set, so a child that enters during this loop hears of the end
        // from enter; the last condition keeps it from being told twice.
        if (child->parent == this && child->running && !child->transitionFinished) child->onEnterTransitionDidFinish();
    }
}

void Node::onExitTransitionDidStart() {
    RefVector<Node> told = children;
    for (const auto& child : told) {
        if (child->parent == this) child->onExitTransitionDidStart();
    }
}

// Children that a hook adds meanwhile do not enter.
void Node::onExit() {
    // Set here as well as in leave, because onExit may be called directly, as a transition does
    // with its outgoing scene.
    leaving = true;
    RefVector<Node> entered = children;
    for (const auto& child : entered) {
        if (child->parent == this) child->leave();
    }
    // Cleared only after the children have left, so their exit hooks still find a running parent.
    running = leaving = transitionFinished = false;
    sleepOrWake();
    // Listeners are no part of sleepOrWake, so pause does not touch them.
    if (hasListeners) director().getEventDispatcher()->sleep(this);
}

void Node::cleanup() {
    stopAllActions();
    unscheduleAll();
    RefVector<Node> cleaned = children;
    // The parent is not checked here, so a child that another's clean-up takes out is cleaned all
    // the same.
    for (const auto& child : cleaned) child->cleanup();
}

bool Node::isRunning() const { return running; }

void Node::pause() {
    paused = true;
    sleepOrWake();
}

void Node::resume() {
    paused = false;
    sleepOrWake();
}

bool Node::isPaused() const { return paused; }

void Node::sleepOrWake() {
    if (hasActions) director().getActionManager()->setAwake(this, isAwake());
    if (hasTimers) director().getScheduler()->setAwake(this, isAwake());
}

Action* Node::runAction(Action* action) {
    if (!action) return nullptr;
    hasActions = true;
    // An action given to a node outside the scene starts asleep; onEnter wakes it through
    // sleepOrWake.
    director().getActionManager()->run(action, this, isAwake());
    return action;
}

void Node::stopAllActions() {
    if (hasActions) director().getActionManager()->stopAll(this);
}

void Node::stopAction(Action* action) {
    if (hasActions) director().getActionManager()->stop(action, this);
}

void Node::stopActionByTag(int wanted) {
    if (hasActions) director().getActionManager()->stopByTag(wanted, this);
}

Action* Node::getActionByTag(int wanted) const {
    return hasActions ? director().getActionManager()->find(wanted, this) : nullptr;
}

int Node::getRunningActionCount() const { return hasActions ? director().getActionManager()->count(this) : 0; }

void Node::addTimer(Scheduler::Function function, float interval, int calls, float delay) {
    hasTimers = true;
    // This argument has the opposite sense of the one for setAwake: true means that the timer
    // starts asleep.
    director().getScheduler()->add(function, this, interval, !isAwake(), calls, delay);
}

void Node::removeTimer(Scheduler::Function function) {
    if (hasTimers) director().getScheduler()->remove(function, this);
}

bool Node::hasTimer(Scheduler::Function function) const {
    return hasTimers && director().getScheduler()->contains(function, this);
}

void Node::scheduleUpdate() {
    // An update timer that exists keeps its interval and progress, since scheduling again would
    // replace it.
    if (!isScheduled(&Node::update)) schedule(&Node::update);
}

void Node::unscheduleUpdate() { unschedule(&Node::update); }

void Node::unscheduleAll() {
    if (hasTimers) director().getScheduler()->unscheduleAll(this);
}

void Node::update(float) {}
void Node::advance(float) {}

void Node::setAdvancing(bool advancing) {
    Scheduler& scheduler = *director().getScheduler();
    // A pointer to a virtual member calls the override, so the subclass's own advance runs.
    auto function = static_cast<Scheduler::Function>(&Node::advance);
    if (!advancing) {
        removeTimer(function);
    } else if (!hasTimer(function)) {
        // Without this flag sleepOrWake and the destructor would pass over the scheduler.
        hasTimers = true;
        scheduler.addPermanent(function, this, !isAwake());
    }
}

void Node::visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) {
    if (!visible) return;
    // A node that the last frame left out has missed what changed above it.
    unsigned frame = renderer->getFrame();
    // Last visited in frame 7 and now in 9, the node takes everything as changed, because 8 is not
    // 9. A second visit within one frame does the same.
    std::uint32_t flags = visitedFrame + 1 == frame ? parentFlags : TransformChanged | ContentSizeChanged;
    visitedFrame = frame;
    if (transformDirty) flags |= TransformChanged;
    if (contentSizeDirty) flags |= ContentSizeChanged;
    // Cleared before anything is drawn, so that a change made during the drawing marks the node
    // again and reaches the next frame.
    transformDirty = contentSizeDirty = false;
    if (flags & TransformChanged) visitedTransform = parentTransform * getLocalTransform();

    getSortedChildren();
    // One index runs through the sorted list and stops at the first z that is not negative: with
    // -2, -1, 0 and 3, two children are drawn, then the node, then the other two.
    std::size_t next = 0;
    for (; next < children.size() && children[next]->zOrder < 0; next++) {
        children[next]->visit(renderer, visitedTransform, flags);
    }
    draw(renderer, visitedTransform, flags);
    for (; next < children.size(); next++) children[next]->visit(renderer, visitedTransform, flags);
}

void Node::draw(Renderer*, const Affine&, std::uint32_t) {}

Program* Node::getProgram() const { return programState ? programState->getProgram() : nullptr; }
void Node::setProgram(Program* program) { setProgramState(ProgramState::of(program)); }
ProgramState* Node::getProgramState() const { return programState; }

void Node::setProgramState(ProgramState* state) {
    if (state) programState = state;
}
