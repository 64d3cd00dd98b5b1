#pragma once

#include "engine/app/TextInput.h"
#include "engine/events/TouchListener.h"
#include "engine/render/ColorLayer.h"
#include "engine/text/Label.h"

#include <string>

class TextBox;

class TextBoxDelegate {
public:
    virtual ~TextBoxDelegate() = default;
    // The return key of the keyboard has ended the input. It comes at no other end of it.
    virtual void editBoxReturn(TextBox* box) { (void)box; }
    virtual void editBoxTextChanged(TextBox* box, const std::string& text) { (void)box, (void)text; }
};

// A field for one line of plain text, without a background. A tap opens the device's keyboard, whose return key says
// that the text is done. A text too long for the field is shown smaller.
class TextBox : public Node, private TextInputListener {
public:
    static TextBox* create(const Size& size) { return make<TextBox>(size); }
    TextBox();
    ~TextBox() override;
    using Node::init;
    virtual bool init(const Size& size);

    const std::string& getText() const { return label->getString(); }
    void setText(const std::string& text);
    void setFont(const std::string& fontFile, float size);
    void setFontColor(const Color4& color);
    void setTextHorizontalAlignment(TextHAlignment newAlignment);
    // What can be typed, in characters; 0 sets no limit.
    void setMaxLength(int characters) { maxLength = characters; }
    // Borrowed; set to null before it goes.
    void setDelegate(TextBoxDelegate* newDelegate) { delegate = newDelegate; }
    bool isEditing() const { return editing; }

    void setContentSize(const Size& size) override;
    void onExit() override;

    // For the box's touch listener.
    bool onTouchBegan(Touch* touch, Event* event);
    void onTouchMoved(Touch*, Event*) {}
    void onTouchEnded(Touch* touch, Event* event);
    void onTouchCancelled(Touch*, Event*) {}

private:
    void textInputChanged(const std::string& text) override;
    void textInputEnded(bool byReturnKey) override;
    void stopEditing();
    void hideCaret();
    void placeLabel();

    RefPtr<Label> label;
    RefPtr<ColorLayer> caret;
    TextHAlignment alignment = TextHAlignment::Left;
    int maxLength = 0;
    bool editing = false;
    TextBoxDelegate* delegate = nullptr;
};
