#pragma once

#include "engine/scene/Node.h"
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

// A field for one line of text, without a background. A tap opens the platform's keyboard.
class TextBox : public Node {
public:
    enum class InputMode { Any = 0, SingleLine = 6, PlainText = 7 };
    enum class ReturnKey { Default = 0, Done = 1 };

    static TextBox* create(const Size& size) { return make<TextBox>(size); }
    ~TextBox() override;
    using Node::init;
    virtual bool init(const Size& size);

    const std::string& getText() const;
    void setText(const std::string& text);
    void setFont(const std::string& fontFile, float size);
    void setFontColor(const Color4& color);
    void setTextHorizontalAlignment(TextHAlignment alignment);
    // In characters.
    void setMaxLength(int characters);
    void setInputMode(InputMode mode);
    void setReturnKey(ReturnKey key);
    // Borrowed; set to null before it goes.
    void setDelegate(TextBoxDelegate* delegate);
    bool isEditing() const;

    void onExit() override;
};
