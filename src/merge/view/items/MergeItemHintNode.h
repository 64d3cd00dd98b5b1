#pragma once

#include "engine/scene/Node.h"

class NineSliceSprite;
class Sprite;

// A word over a merge item, drawn as a picture in the player's language: on a bobbing arrow, or on a pulsing plate.
class MergeItemHintNode : public Node {
public:
    static constexpr int kActionTagHint = 101;
    static constexpr int kActionTagShowHide = 102;

    // Only languages with another script have pictures of their own.
    static std::string getLanguangeCode();

    void startHinting();
    void stopHinting();
    void fadeIn();
    void fadeOut();

protected:
    // Each takes the word's frame up to the language.
    void initArrow(const char* frameStem);
    void initPlate(const char* frameStem);

private:
    Sprite* createWord(const char* frameStem);
    void fitPlate();
    void languageChanged();

    std::string stem;
    Sprite* word = nullptr;
    Sprite* arrow = nullptr;
    NineSliceSprite* plate = nullptr;
};
