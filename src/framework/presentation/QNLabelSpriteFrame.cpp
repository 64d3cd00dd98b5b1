/*
 * Lays out a text as sprites inside a container node, one for each character that has a frame. The
 * setters return early when nothing changes; otherwise they hide all sprites and run the layout
 * anew, which takes existing sprites back into use before it creates more. A Line carries the pen
 * and the measured size from one character to the next, and the lines together give the node its
 * content size.
 */
#include "framework/presentation/QNLabelSpriteFrame.h"

#include "engine/base/Utf8.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteFrameCache.h"
#include "framework/core/QNNumber.h"

#include <algorithm>

namespace quarn2d {

bool QNLabelSpriteFrame::init(const std::string& newText, const std::string& path, const std::string& prefix) {
    if (!Node::init()) return false;
    framePath = path;
    frameNamePrefix = prefix;
    setAnchorPoint({0.5f, 0.5f});
    container = Node::create();
    addChild(container);
    // Both levels have to cascade, or the node's color and opacity would stop at the container and
    // not reach the sprites.
    for (Node* node : {static_cast<Node*>(this), container.get()}) {
        node->setOpacityCascading(true);
        node->setColorCascading(true);
    }
    // Comes last, since it lays out at once and needs the path, the prefix and the container.
    setString(newText);
    return true;
}

void QNLabelSpriteFrame::setString(const std::string& newText) {
    if (newText == text) return;
    text = newText;
    utf8ToUtf32(text, text32);
    updateContent();
}

void QNLabelSpriteFrame::setCharacterOffset(const Vec2& offset) {
    if (offset == characterOffset) return;
    characterOffset = offset;
    updateContent();
}

void QNLabelSpriteFrame::setIgnoreSpaceCharacter(bool ignored) {
    if (ignored == ignoreSpaceCharacter) return;
    ignoreSpaceCharacter = ignored;
    updateContent();
}

void QNLabelSpriteFrame::setSpaceCharacterWidth(float width) {
    if (QNNumber::isFloatEqual(width, spaceCharacterWidth)) return;
    spaceCharacterWidth = width;
    updateContent();
}

void QNLabelSpriteFrame::updateContent() {
    for (Node* sprite : container->getChildren()) sprite->setVisible(false);
    createContent();
}

void QNLabelSpriteFrame::createContent() {
    Line line;
    float width = 0;
    float firstLineHeight = 0;
    bool isFirstLine = true;
    std::size_t placed = 0;
    auto endLine = [&] {
        width = std::max(width, line.size.width);
        if (isFirstLine) firstLineHeight = line.size.height;
        isFirstLine = false;
    };
    for (char32_t character : text32) {
        if (character == U'\n') {
            endLine();
            Vec2 next(0, line.pen.y - line.size.height - characterOffset.y);
            line = Line();
            line.pen = next;
        } else if (SpriteFrame* frame = findFrame(character)) {
            placeCharacter(frame, placed++, line);
        } else if (!ignoreSpaceCharacter) {
            placeSpace(line);
        }
    }
    endLine();
    // If the text ends on that second line, the height is 20 + 24 = 44 and the container moves up
    // by 24.
    setContentSize({width, firstLineHeight - line.pen.y});
    // The first line touches the top, and the others go down from there.
    container->setPosition(0, -line.pen.y);
}

SpriteFrame* QNLabelSpriteFrame::findFrame(char32_t character) const {
    std::string letter;
    if (character == U' ' || !utf32ToUtf8({&character, 1}, letter)) return nullptr;
    return SpriteFrameCache::demand(framePath + frameNamePrefix + letter + ".png");
}

void QNLabelSpriteFrame::placeCharacter(SpriteFrame* frame, std::size_t index, Line& line) {
    // The index counts placed sprites only, so it matches the order in which they were added.
    // After "1000" the text "99" reuses two and leaves two hidden.
    auto* sprite = static_cast<Sprite*>(container->getChildren().at(index));
    if (sprite) {
        sprite->setSpriteFrame(frame);
        sprite->setVisible(true);
    } else {
        sprite = Sprite::createWithSpriteFrame(frame);
        sprite->setAnchorPoint({0, 0});
        container->addChild(sprite);
    }
    sprite->setPosition(line.pen);

    const Size& size = sprite->getContentSize();
    line.pen.x += size.width + characterOffset.x;
    // The first character adds no offset: two of width 10 with an offset of 2 make 22, while the
    // pen already stands at 24.
    line.size.width += size.width + (line.isEmpty ? 0 : characterOffset.x);
    line.size.height = std::max(line.size.height, size.height);
    line.widestCharacter = std::max(line.widestCharacter, size.width);
    line.isEmpty = false;
}

void QNLabelSpriteFrame::placeSpace(Line& line) const {
    float width = spaceCharacterWidth > 0 ? spaceCharacterWidth : line.widestCharacter;
    line.pen.x += width;
    line.size.width += width + characterOffset.x;
}

}
