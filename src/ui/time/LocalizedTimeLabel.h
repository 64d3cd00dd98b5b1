#pragma once

#include "engine/text/Label.h"
#include "framework/presentation/QNLabelSpriteFrame.h"

// Shows how much time is left: "2 days 3 h" from a day on, below that a clock such as 23:59:59, and at the end that it
// is over. The numbers are hand-drawn, the words are in the player's language. Its owner tells it the time.
//
// The picture of a character lies in the folder, that of the clock's colon as "s.png". The texts are transparent until
// they get a colour.
class LocalizedTimeLabel : public Node {
public:
    static LocalizedTimeLabel* create(double seconds, const std::string& folder, float fontSize) {
        return make<LocalizedTimeLabel>(seconds, folder, fontSize);
    }

    LocalizedTimeLabel();
    using Node::init;
    virtual bool init(double newSeconds, const std::string& newFolder, float fontSize);

    void updateTime(double newSeconds);

    // Of the unit words and of the text at the end.
    void setTextColor(const Color4& color);
    void enableTextShadow(const Color4& color, const Vec2& offset);
    void setUnitFontSize(float size);
    void setFinishedFontSize(float size);
    void setUnitTextOffset(const Vec2& offset) { change(unitTextOffset, offset); }
    void setFinishedTextOffset(const Vec2& offset) { change(finishedTextOffset, offset); }

    // More room after each character of the numbers, and between a number and a unit in languages that write it.
    void setNumCharacterOffset(const Vec2& offset);
    void setUnitSpaceWidth(float width) { change(unitSpaceWidth, width); }

    // Without that text the clock stops at zero.
    void enableFinishedText() { change(finishedTextEnabled, true); }
    void disableFinishedText() { change(finishedTextEnabled, false); }

private:
    using Digits = quarn2d::QNLabelSpriteFrame;

    template <class T> void change(T& value, const T& newValue) {
        if (value == newValue) return;
        value = newValue;
        refresh();
    }
    void refresh();
    void showFinishedLabel();
    void showUnitTimeLabel(int days, int hours);
    void showCoolTimeLabel(int time);

    // Each makes the node on first use.
    void showDigits(Digits*& digits, const std::string& text);
    void showText(Label*& label, const std::string& text, float fontSize);
    static void setFontSize(std::initializer_list<Label*> labels, float size);

    double seconds = 0;
    std::string folder;
    Color4 textColor{0, 0, 0, 0};
    bool shadowEnabled = false;
    Color4 shadowColor;
    Vec2 shadowOffset;
    Vec2 numCharacterOffset;
    float unitFontSize = 0;
    Vec2 unitTextOffset;
    float unitSpaceWidth;
    bool finishedTextEnabled = true;
    float finishedFontSize = 0;
    Vec2 finishedTextOffset;

    Digits* clock = nullptr;
    Digits* daysNumber = nullptr;
    Label* daysUnit = nullptr;
    Digits* hoursNumber = nullptr;
    Label* hoursUnit = nullptr;
    Label* finishedText = nullptr;
};
