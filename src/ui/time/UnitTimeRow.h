#pragma once

#include "ui/words/Texts.h"

// A long time in its two largest units, such as "2d 5h" or, when the second is 0, "2 days". It counts from its middle.
class UnitTimeRow : public Node {
public:
    struct Style {
        // The numbers are hand-drawn where there is a path.
        DigitStyle digits = {};
        TextStyle number = {};
        float numberY = 0;
        TextStyle unit = {};
        Fit unitY = {};
        Fit betweenPairs = {};
        // Before the scale.
        float maxWidth = 0;
        float scale = 1;
    };

    static UnitTimeRow* create(const Style& style) { return makeValue<UnitTimeRow>(style); }
    explicit UnitTimeRow(const Style& style);

    // From an hour on.
    void setSeconds(int seconds);
    // The units take the font of the language of the moment, and keep their size and place.
    void takeLanguageFont();

private:
    struct Pair {
        Node* number = nullptr;
        LabelExt* unit = nullptr;

        void show(int count, const std::string& word);
    };

    Pair makePair(const Style& style);

    Pair first;
    Pair second;
    float numberY;
    float unitY;
    float betweenPairs;
    float maxWidth;
    float restScale;
};
