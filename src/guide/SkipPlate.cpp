/*
 * Measures the translated word first and stretches the plate picture to suit it, so the word has
 * to be made before the plate.
 */
#include "guide/SkipPlate.h"

#include "ui/words/Words.h"

namespace {

constexpr Rect kMiddle(52, 43, 140, 2);
constexpr TextStyle kWord{.size = Fit(57, (Cjk | Vi | Th)(53))};
constexpr Spot kWordAt{36, Fit(5.6f, Zh(3.8f), (Ko | Th)(5), Zht(2), Ja(3.2f), Vi(4))};
constexpr Spot kArrowAt{-60, 0};
constexpr float kPadding = 140;

}

Node* skipPlate(const char* plateFile, const char* arrowFrame, const Color4& color) {
    LabelExt* word = text("Common.Skip", kWord.colored(color));
    // A word 200 wide gives a plate 340 wide, while the height stays the picture's own.
    Node* plate =
        stretchedPicture(plateFile, kMiddle, {layoutWidth(word) + kPadding, layoutHeight(picture(plateFile))});
    put(plate, word, kWordAt, {.from = At::Left, .anchor = At::Left});
    put(plate, frame(arrowFrame), kArrowAt, {.from = At::Right});
    return plate;
}
