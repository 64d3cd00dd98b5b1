/*
 * Stacks a hammer's picture, title and help text in a node that is just high enough for them.
 * updateProp rebuilds the whole stack when the hammer changes.
 */
#include "puzzle/scene/ToolInfoNode.h"

#include "data/player/Prop.h"
#include "engine/scene/Director.h"
#include "ui/animation/Figures.h"
#include "ui/words/Words.h"

namespace {
constexpr TextStyle::Shadow kShadow{{0, 0, 0}, {3, -3}};
constexpr TextStyle kTitle{.size = Fit(58, (Cjk | Vi)(54)), .color = {255, 246, 0}, .shadow = kShadow};
constexpr TextStyle kMessage{.size = Fit(43, (Cjk | Vi)(40)), .shadow = kShadow};
constexpr float kIconHeight = 256;
constexpr float kGap = 30;

// It stands in the margin beside the board, which is narrow on a tablet.
float getMessageMaxLineWidth() {
    const float window = Director::sharedInstance()->getWindowSize().width;
    return window < 670 ? 412 : window < 750 ? 440 : window < 830 ? 465 : 485;
}
}

ToolInfoNode::ToolInfoNode() = default;
ToolInfoNode::~ToolInfoNode() = default;

bool ToolInfoNode::init(Prop* shownProp) {
    updateProp(shownProp);
    return Node::init();
}

void ToolInfoNode::updateProp(Prop* other) {
    // Null or the hammer already shown leaves the node as it is, so callers may repeat the call
    // freely.
    if (!other || other == prop) return;
    prop = other;
    removeAllChildren();

    const std::string id = numeral(prop->getID());
    const float width = getMessageMaxLineWidth();
    Node* title = text("PropAlertText.Title" + id, kTitle.wrapped(width));
    Node* message = text("PropAlertText.Message" + id, kMessage.wrapped(width));
    // Set before the children are put, as they are placed from its top and bottom edges. With a
    // title 60 high and a message 120 high it is 256 + 60 + 120 + 60 = 496: the title stands at
    // 150 and ends at 210, and the picture begins at 240.
    setContentSize(fitted(Size(width, kIconHeight + layoutHeight(title) + layoutHeight(message) + 2 * kGap)));
    put(this, frame("GameLayer/Prop/" + id + "Big.png"), {0, -kIconHeight / 2}, {.from = At::Top});
    put(this, title, {0, layoutHeight(message) + kGap}, {.from = At::Bottom, .anchor = At::Bottom});
    put(this, message, {}, {.from = At::Bottom, .anchor = At::Bottom});
}
