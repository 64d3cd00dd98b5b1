/*
 * Shows one of a few fixed hints in a speech bubble whose size, text and wrapping depend on the
 * language. One bubble serves them in turn: setHintType resizes the body and replaces the label,
 * and the offset shifts the body while the arrow stays where it points.
 */
#include "events/competitive/dungeon/DungeonQuestHintBubble.h"

#include "events/competitive/dungeon/DungeonWords.h"
#include "ui/words/Words.h"

namespace {

constexpr Rect kBodyMiddle(60, 58, 29, 14);
constexpr float kBodyHeight = 250;
constexpr TextStyle kText{.color = {195, 99, 37}, .shadow = {Color4::White, {1, -1}}};

struct Hint {
    const char* key;
    Fit bodyWidth;
    Fit size;
    Spot at;
    Fit wrap;
};
// In the order of HintType.
constexpr Hint kHints[] = {
    {"DungeonQuest.Hint.Player",
     680,
     Fit(56, Ja(54), Vi(55), Th(61)),
     {Fit(0, (Chinese | Ja)(12)), Fit(12, (Zht | Ja)(7), Vi(9.5f))},
     Fit(620, Es(630))},
    {"DungeonQuest.Hint.Step",
     Fit(700, Pt(810), De(800), Fr(710), Id(730)),
     Fit(50, (Ko | Vi)(48), Th(53)),
     {0, Fit(12, Zh(7), Zht(2), Ja(6))},
     Fit(540, (Ru | Es)(630), Pt(760), De(750), (It | Tr)(550), Fr(660), Ko(470), Vi(590), Th(480), Id(680))},
    {"DungeonQuest.Hint.Prize",
     700,
     Fit(50, (Chinese | Ja)(56), Vi(48), Th(60)),
     {0, Fit(12, (Zh | Vi)(7), (Zht | Ja)(4))},
     Fit(640, De(620), Ja(500), Vi(610))},
};

}

bool DungeonQuestHintBubble::init(HintType type) {
    if (!initWithSpriteFrameName("DungeonQuestMain/Arrow.png")) return false;
    setOpacityCascading(true);
    // Must exist before setHintType, which resizes it and puts the label in it.
    body = put(this, stretchedPicture(kBodyPicture, kBodyMiddle, {}), {0, 3}, {.anchor = At::Bottom, .z = -1});
    setHintType(type);
    return true;
}

void DungeonQuestHintBubble::setHintType(HintType type) {
    const Hint& hint = kHints[static_cast<int>(type)];
    // Without a round the player count in the text is 0.
    const DungeonQuestRound* round = dungeonRound();
    body->setContentSize(fitted(Size(hint.bodyWidth.get(), kBodyHeight)));
    if (label) label->removeFromParent();
    const TextStyle style = kText.sized(hint.size).wrapped(hint.wrap);
    label = put(body, text(hint.key, round ? round->getCurrentTotalPlayers() : 0, style), hint.at);
}

// Counted from the middle of the arrow, not from the body's last place, so 0 centres it again and
// repeated calls do not add up.
void DungeonQuestHintBubble::setBubbleOffsetX(float x) {
    body->setPosition(getContentSize().width / 2 + x, body->getPosition().y);
}
