#pragma once

#include "engine/scene/Node.h"

#include <string>

class Sprite;
namespace quarn2d {
class QNLabelSpriteFrame;
}

// The badge in the corner of a button that says that something waits behind it. All but the dot hop for attention.
class MainItemReminderNode : public Node {
public:
    enum class Style : int { Mark = 1, Dot, Number, New };
    static constexpr int kActionTagHint = 101;

    static MainItemReminderNode* create(Style style, int number) { return make<MainItemReminderNode>(style, number); }
    static MainItemReminderNode* create(int number) { return create(Style::Number, number); }
    static MainItemReminderNode* createDot() { return create(Style::Dot, 0); }
    static MainItemReminderNode* createDefault() { return create(Style::Mark, 0); }
    static MainItemReminderNode* createNew() { return create(Style::New, 0); }
    using Node::init;
    virtual bool init(Style newStyle, int newNumber);

    // Turns any badge into one with a number.
    void setNum(int value, bool animated);
    Style getStyle() const { return style; }
    void setStyle(Style value);
    void updateDisplay(bool animated);
    void setHintAnimation(bool wanted);

private:
    void showBadge(bool animated);
    void showNew();
    void showDot();
    void showBackground(const char* frameName);
    void emptyBackground();
    void placeText(const std::string& string, bool animated);
    void startHintAnimation();
    void stopHintAnimation();

    Style style = Style::Mark;
    int number = 0;
    bool hintWanted = true;
    bool hintRunning = false;

    // Each is made on first use. The background holds either the number or the word.
    Sprite* dot = nullptr;
    Sprite* background = nullptr;
    Node* numberHolder = nullptr;
    quarn2d::QNLabelSpriteFrame* numberLabel = nullptr;
    Sprite* newPicture = nullptr;
};
