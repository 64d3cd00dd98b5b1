/*
 * Stacks a character's portrait from a backdrop, an icon and a title plate that carries the name.
 * The item ID picks both the icon's file and the name. Everything is built once in init, so a
 * later unlock shows only in a node made anew.
 */
#include "merge/book/MergeBookCharacterNode.h"

#include "merge/model/book/MergeBookGroup.h"
#include "ui/animation/Figures.h"
#include "ui/merge/MergeItemName.h"
#include "ui/words/Words.h"

namespace {
constexpr Spot kTitleAt{0, -167};
constexpr TextStyle kName = edged(50, {163, 0, 165}, 5, {0, -2});
constexpr Spot kNameAt{0, Fit(1, (Zht | Ja)(-2), Vi(-1))};
constexpr float kNameWidth = 300;

// Item 7 is shown by "7.png" once its highest level is unlocked, and by "7Unknown.png" before
// that.
std::string getCharacterFrameName(const MergeBookGroup* character) {
    return "MergeCategory/CharacterIcon/" + numeral(character->getItemID()) +
           (character->isMaxLevelUnlocked() ? ".png" : "Unknown.png");
}
}

bool MergeBookCharacterNode::init(const MergeBookGroup* character) {
    if (!character || !Node::init()) return false;
    Sprite* background = frame("MergeCategory/CharacterBG.png");
    setContentSize(background->getContentSize());
    setOpacityCascading(true);
    put(this, background);
    put(this, frame(getCharacterFrameName(character)));
    Sprite* title = put(this, frame("MergeCategory/Title.png"), kTitleAt);
    shrinkTo(put(title, literal(mergeItemName(character->getItemID()), kName), kNameAt), kNameWidth);
    return true;
}
