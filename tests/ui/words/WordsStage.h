#pragma once

#include "tests/ui/time/TimePictures.h"

// A stage for the parts of screens, with a font, a few texts, and blank pictures of the sizes that a test asks for.
class WordsStage : public TimePictures {
protected:
    WordsStage();

    // Sizes are design units, of which 8 are 27 of the layout.
    static void addFrame(const std::string& name, int width, int height);
    void addPicture(const std::string& file, int width, int height);
    // For the rest of the test, in the same font.
    void speak(quarn2d::QNLanguageType language);
    void tapOn(const Node* node) { tap(node->toWorld(Vec2(node->getContentSize()) / 2)); }
    // Adds a letter to the story whenever the event is posted.
    void noteEvent(const char* event, char letter);
};

// Whether a point in design units is the one given in the lengths of the layout.
testing::AssertionResult liesAt(const Vec2& point, const Vec2& layoutPoint);
// The same for a node's offset from the middle of its parent.
testing::AssertionResult standsAt(const Node* node, const Vec2& layoutOffset);
