/*
 * Answers questions about the screen by walking the node tree afresh each time, so no result is
 * kept between frames. `nodes` flattens the visible tree in drawing order, and the searches by
 * name, the lists of texts and buttons, the descriptions and the fingerprint all start from that
 * list. Because later nodes lie higher, a search keeps the last match. Names are resolved once per
 * search and then compared with each node.
 */
#include "tests/support/OnScreen.h"

#include "engine/app/Missing.h"
#include "engine/controls/Menu.h"
#include "engine/events/EventDispatcher.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteFrameCache.h"
#include "engine/scene/Director.h"
#include "engine/scene/TransitionScene.h"
#include "engine/skeletal/SkeletonNode.h"
#include "engine/text/TextProtocol.h"
#include "ui/dialogs/Dialog.h"
#include "ui/util/UIText.h"

#include <cxxabi.h>

#include <algorithm>
#include <cstdlib>

namespace {

void collect(Node* node, std::vector<Node*>& found);

// Children below zero are drawn behind their parent and the others in front: with children at -1,
// 0 and 2 the order is -1, the node, 0, 2. They must come sorted by z-order, since the first loop
// stops at the first one that is not negative.
template <class Children> void collectInOrder(Node* node, const Children& children, std::vector<Node*>& found) {
    auto child = children.begin();
    for (; child != children.end() && (*child)->getZOrder() < 0; ++child) collect(*child, found);
    found.push_back(node);
    for (; child != children.end(); ++child) collect(*child, found);
}

void collect(Node* node, std::vector<Node*>& found) {
    // A hidden node takes its whole subtree with it, even children that are visible themselves.
    if (!node || !node->isVisible()) return;
    // The real list: scrolling layers answer with that of their content.
    const RefVector<Node>& real = node->Node::getChildren();
    const auto liesLower = [](const Node* a, const Node* b) { return a->getZOrder() < b->getZOrder(); };
    if (std::is_sorted(real.begin(), real.end(), liesLower)) return collectInOrder(node, real, found);
    // Sorts a copy, so that looking at the screen does not change the node's own list. The sort is
    // stable: children of equal z-order keep the order in which they stand.
    std::vector<Node*> sorted(real.begin(), real.end());
    std::ranges::stable_sort(sorted, liesLower);
    collectInOrder(node, sorted, found);
}

std::string textOf(const Node* node) {
    const auto* label = dynamic_cast<const TextProtocol*>(node);
    return label ? label->getString() : std::string();
}

std::string fileOf(const Node* node) {
    const auto* sprite = dynamic_cast<const Sprite*>(node);
    return sprite && sprite->getTexture() ? sprite->getTexture()->getPath() : std::string();
}

// By the innermost dialog around it.
bool isLocked(const Node* node) {
    while (node && !dynamic_cast<const Dialog*>(node)) node = node->getParent();
    // The loop ends at null or at a dialog, so the cast needs no further check. A node outside any
    // dialog counts as not locked.
    return node && static_cast<const Dialog*>(node)->isLocked();
}

// All that a name may stand for.
class Name {
public:
    explicit Name(const std::string& name) : name(name), frame(SpriteFrameCache::find(name)) {
        // Lives to the end of the constructor, and so covers the question to the text table, which
        // is also asked for names that are no key.
        const Probing probing;
        translation = uiText(name);
    }

    bool isShownBy(const Node* node) const {
        if (const auto* sprite = dynamic_cast<const Sprite*>(node)) {
            // Without the check for null, a name that is no frame would match sprites that have
            // none. The slash makes the file's name match as a whole: "coin.png" fits
            // "ui/coin.png" but not "ui/goldcoin.png".
            return (frame && sprite->getSpriteFrame() == frame) || fileOf(sprite).ends_with('/' + name);
        }
        const std::string text = textOf(node);
        // Labels without text are ruled out first, or they would match an empty name or
        // translation.
        return !text.empty() && (text == name || text == translation);
    }

private:
    std::string name;
    // Not owned; a `Name` lives only as long as one search.
    const SpriteFrame* frame;
    std::string translation;
};

}

std::vector<Node*> onScreen::nodes() {
    const Director& director = *Director::sharedInstance();
    std::vector<Node*> found;
    // During a transition both scenes count. The incoming one follows the outgoing one, so a
    // search for the top-most prefers it, and the transition's own nodes come before either.
    if (TransitionScene* transition = director.getTransition()) {
        collect(transition->getOutgoingScene(), found);
        collect(transition->getIncomingScene(), found);
        collect(transition, found);
    } else {
        collect(director.getRunningScene(), found);
    }
    return found;
}

Node* onScreen::sceneLayer() {
    const Scene* running = Director::sharedInstance()->getRunningScene();
    // Takes the first child in the list, whatever its z-order, so a running scene must already
    // have one.
    return running ? running->getChildren().front() : nullptr;
}

Node* onScreen::find(const std::string& name) {
    const Name wanted(name);
    Node* topMost = nullptr;
    for (Node* node : nodes()) {
        if (wanted.isShownBy(node)) topMost = node;
    }
    return topMost;
}

std::vector<std::string> onScreen::texts() {
    std::vector<std::string> found;
    for (const Node* node : nodes()) {
        if (std::string text = textOf(node); !text.empty()) found.push_back(std::move(text));
    }
    return found;
}

bool onScreen::isWithin(const Node* node, const Node* ancestor) {
    while (node && node != ancestor) node = node->getParent();
    // The climb ends at null when the ancestor is not met, so a null ancestor contains nothing.
    return node != nullptr;
}

std::vector<MenuItem*> onScreen::buttons() {
    std::vector<MenuItem*> found = all<MenuItem>();
    // Keeps an item only if its direct parent is a menu. One that serves as a part of another item
    // leads to the outer one and is dropped.
    std::erase_if(found, [](MenuItem* item) { return buttonOf(item) != item; });
    return found;
}

MenuItem* onScreen::buttonOf(Node* node) {
    for (; node; node = node->getParent()) {
        auto* item = dynamic_cast<MenuItem*>(node);
        // An item that is not directly in a menu does not end the climb; the button may be further
        // up.
        if (item && dynamic_cast<Menu*>(item->getParent())) return item;
    }
    return nullptr;
}

MenuItem* onScreen::findButton(const std::string& name) {
    const Name wanted(name);
    MenuItem* topMost = nullptr;
    for (Node* node : nodes()) {
        // A match that is not part of a button is passed over, so a plain label with the same text
        // does not hide the button.
        MenuItem* button = wanted.isShownBy(node) ? buttonOf(node) : nullptr;
        if (button) topMost = button;
    }
    return topMost;
}

bool onScreen::isOn(const MenuItem* button) {
    const auto* menu = dynamic_cast<const Menu*>(button->getParent());
    return menu && menu->isEnabled() && button->isEnabled() && !isLocked(button) &&
           Director::sharedInstance()->getEventDispatcher()->isEnabled();
}

std::string onScreen::nameOf(const std::type_info& type) {
    // The demangled name is allocated with `malloc`, hence `free` as its deleter. On failure it is
    // null, and the raw name is used.
    const std::unique_ptr<char, void (*)(void*)> name(abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr),
                                                      std::free);
    return name ? name.get() : type.name();
}

std::string onScreen::describe(Node* node) {
    std::string description = nameOf(typeid(*node));
    if (buttonOf(node) != node) return description;
    std::vector<Node*> parts;
    collect(node, parts);
    for (const Node* part : parts) {
        const std::string file = fileOf(part);
        // Shortens "ui/coin.png" to "coin.png". Without a slash `rfind` gives `npos`, which wraps
        // to 0 when 1 is added, and the whole path stays.
        const std::string name = file.empty() ? textOf(part) : file.substr(file.rfind('/') + 1);
        if (!name.empty()) description += " \"" + name + '"';
    }
    return description;
}

std::string onScreen::describe() {
    std::string description = "On screen:";
    for (Node* node : nodes()) {
        if (MenuItem* button = buttonOf(node)) {
            // Parts of a button also come by here, but print nothing, since the button's own line
            // already names them.
            if (button == node) description += "\n    " + describe(button) + (isOn(button) ? "" : ", off");
        } else if (dynamic_cast<Scene*>(node) || (dynamic_cast<Layer*>(node) && !dynamic_cast<Menu*>(node))) {
            description += "\n  " + describe(node);
        } else if (const std::string text = textOf(node); !text.empty()) {
            description += "\n    \"" + text + '"';
        }
    }
    return description;
}

std::size_t onScreen::fingerprint() {
    std::string bytes;
    // Appends a value's raw bytes, so that even a change too small to print counts.
    auto add = [&bytes](const auto& value) { bytes.append(reinterpret_cast<const char*>(&value), sizeof value); };
    for (const Node* node : nodes()) {
        bytes += typeid(*node).name() + textOf(node) + fileOf(node);
        // The local transform is enough: when a parent moves, the parent is itself among the nodes
        // and changes the result.
        add(node->getLocalTransform());
        add(node->getColor());
        add(node->getOpacity());
        const auto* sprite = dynamic_cast<const Sprite*>(node);
        Vec2 corners[4];
        if (sprite) sprite->getTextureCorners(corners);
        add(corners);
        const auto* skeleton = dynamic_cast<const SkeletonNode*>(node);
        // Only the animation's name goes in, not the time reached within it.
        if (skeleton && skeleton->getCurrent()) bytes += skeleton->getCurrent()->animation;
    }
    return std::hash<std::string>()(bytes);
}
