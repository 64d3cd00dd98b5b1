#pragma once

#include "ui/labels/LabelExt.h"

#include <functional>

class FiniteAction;

// A label that moves letter by letter. After every new text each letter is a child, in the order of the text; an index
// outside the text is logged and changes nothing.
class LabelAnimated : public LabelExt {
public:
    // Null when the font cannot be read.
    static LabelAnimated* createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                                        float maxLineWidth = 0, TextHAlignment horizontal = TextHAlignment::Left,
                                        TextVAlignment vertical = TextVAlignment::Top);
    static LabelAnimated* createWithTTF(const std::string& text, const std::string& fontFile, float fontSize,
                                        const Size& dimensions, TextHAlignment horizontal = TextHAlignment::Left,
                                        TextVAlignment vertical = TextVAlignment::Top);
    static LabelAnimated* createWithTTF(const TTFConfig& config, const std::string& text,
                                        TextHAlignment horizontal = TextHAlignment::Left, float maxLineWidth = 0);

    using LabelExt::LabelExt;
    void setString(const std::string& text) override;

    void setCharScale(int index, float scale);
    // 0 to 255.
    void setCharOpacity(int index, float opacity);
    void setCharRotation(int index, float degrees);
    void setAllCharsScale(float scale);
    void setAllCharsOpacity(float opacity);
    void setAllCharsRotation(float degrees);
    void offsetAllCharsPositionBy(const Vec2& offset);

    // Every letter runs a copy of the action: at once, or one after another, the last to start after the duration. The
    // last to end then calls back and, when asked to, leaves the label.
    using Callback = std::function<void()>;
    void runActionOnSpriteAtIndex(int index, FiniteAction* action);
    void runActionOnAllSprites(FiniteAction* action, bool removeOnCompletion = false, const Callback& callback = {});
    void stopActionsOnAllSprites();
    // These need at least two letters.
    void runActionOnAllSpritesSequentially(FiniteAction* action, float duration, bool removeOnCompletion = false,
                                           const Callback& callback = {});
    void runActionOnAllSpritesSequentiallyReverse(FiniteAction* action, float duration, bool removeOnCompletion = false,
                                                  const Callback& callback = {});

    // Ways to appear. A text of fewer than two letters is typed, and calls back, at once.
    void animateInTypeWriter(float duration, bool removeOnCompletion = false, const Callback& callback = {});
    void animateInFlyInFromLeft(float duration);
    void animateInFlyInFromRight(float duration);
    void animateInFlyInFromTop(float duration);
    void animateInFlyInFromBottom(float duration);
    void animateInDropFromTop(float duration);
    void animateInSwell(float duration);
    void animateInRevealFromLeft(float duration);
    void animateInSpin(float duration, int spins);
    void animateInVortex(float duration, int loops) { animateInVortex(false, true, duration, loops); }
    void animateInVortex(bool removeWhenDone, bool withEchoes, float duration, int loops);

    // Ways to stand out.
    void animateSwell(float duration);
    void animateJump(float duration, float height, float jumpDuration);
    void animateStretchElastic(float stretchDuration, float releaseDuration, float stretch);
    void animateRainbow(float duration);

    void flyPastAndRemove();

private:
    void runOneAfterAnother(FiniteAction* action, float duration, bool reversed, bool removeOnCompletion,
                            const Callback& callback);
    void addEcho(std::uint8_t opacity, float duration, int loops);
};
