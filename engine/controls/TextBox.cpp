/*
 * Ties a label, a blinking caret and the device's keyboard into one field. A touch that ends
 * inside the box opens the keyboard; typed text comes back through textInputChanged, and
 * textInputEnded reports the end. The flag editing tells whether input is open. Changes of text,
 * font, size or alignment pass through placeLabel, which lays out label and caret anew.
 */
#include "engine/controls/TextBox.h"

#include "engine/actions/Actions.h"
#include "engine/base/Utf8.h"
#include "engine/events/EventDispatcher.h"
#include "engine/scene/Director.h"

#include <algorithm>

namespace {

constexpr float kCaretBlink = 0.5f;
// Shares of the line's height.
constexpr float kCaretWidth = 0.06f;
constexpr float kCaretGap = 0.05f;

}

TextBox::TextBox() : label(Label::create()), caret(ColorLayer::create(Color4::White, Size())) {
    caret->setVisible(false);
    Node::addChild(label);
    Node::addChild(caret);
}

TextBox::~TextBox() { stopEditing(); }

bool TextBox::init(const Size& size) {
    if (!Node::init()) return false;
    setContentSize(size);
    auto* listener = TouchListener::create();
    listener->setSwallowing(true);
    listener->bind(this);
    Director::sharedInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void TextBox::setText(const std::string& text) {
    label->setString(text);
    placeLabel();
}

void TextBox::setFont(const std::string& fontFile, float size) {
    label->setTTFConfig({fontFile, size});
    placeLabel();
}

void TextBox::setFontColor(const Color4& color) {
    label->setTextColor(color);
    caret->setColor(color.rgb());
}

void TextBox::setTextHorizontalAlignment(TextHAlignment newAlignment) {
    alignment = newAlignment;
    placeLabel();
}

void TextBox::setContentSize(const Size& size) {
    Node::setContentSize(size);
    placeLabel();
}

void TextBox::placeLabel() {
    const Size& size = getContentSize();
    const float side = static_cast<float>(alignment) / 2;
    const float width = label->getContentSize().width;
    // A label 300 wide in a box of 200 is scaled to 2/3. The division is reached only when the
    // label is the wider one, so an empty label causes no division by zero.
    label->setScale(width > size.width ? size.width / width : 1);
    label->setAnchorPoint({side, 0.5f});
    label->setPosition(size.width * side, size.height / 2);

    // The caret comes last, since it reads the label's scale and bounding box as just set.
    const float lineHeight = label->getLineHeight() * label->getScale();
    caret->setContentSize({lineHeight * kCaretWidth, lineHeight});
    caret->setPosition(label->getBoundingBox().maxX() + lineHeight * kCaretGap, (size.height - lineHeight) / 2);
}

bool TextBox::onTouchBegan(Touch* touch, Event*) {
    if (isShown() && containsWorldPoint(touch->getLocation())) return true;
    stopEditing();
    return false;
}

void TextBox::onTouchEnded(Touch* touch, Event*) {
    if (editing || !containsWorldPoint(touch->getLocation())) return;
    editing = true;
    caret->runAction(repeatForever(sequence({show(), delay(kCaretBlink), hide(), delay(kCaretBlink)})));
    TextInput::open(this, getText(), maxLength);
}

void TextBox::onExit() {
    stopEditing();
    Node::onExit();
}

void TextBox::stopEditing() {
    if (!editing) return;
    // This clears the flag before the keyboard closes, so a nested call returns at once.
    hideCaret();
    TextInput::close(this);
}

void TextBox::hideCaret() {
    editing = false;
    caret->stopAllActions();
    caret->setVisible(false);
}

void TextBox::textInputChanged(const std::string& text) {
    std::u32string line = readUtf8(text);
    std::erase_if(line, [](char32_t character) { return character == '\n' || character == '\r'; });
    // The limit counts code points, so none is cut apart in its bytes. Without min, resize would
    // pad a shorter text with null characters.
    if (maxLength > 0) line.resize(std::min(line.size(), static_cast<std::size_t>(maxLength)));
    std::string accepted;
    utf32ToUtf8(line, accepted);
    setText(accepted);
    if (delegate) delegate->editBoxTextChanged(this, accepted);
}

// The input is already over, so this hides the caret without calling close.
void TextBox::textInputEnded(bool byReturnKey) {
    hideCaret();
    // During the call the delegate may drop the last other reference to the box.
    RefPtr<TextBox> kept = this;
    if (byReturnKey && delegate) delegate->editBoxReturn(this);
}
