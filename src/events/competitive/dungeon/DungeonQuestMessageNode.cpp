/*
 * Shows a caption over a number written as current and total, such as 3-7. A change swells the
 * number, counts it to the new value and lets a light play on it, with the caption and the light
 * chosen by the type.
 */
#include "events/competitive/dungeon/DungeonQuestMessageNode.h"

#include "events/EventSkeletons.h"
#include "ui/actions/NumLabelAction.h"
#include "ui/buttons/ItemParts.h"
#include "ui/words/Words.h"

namespace {

constexpr TextStyle kCaption{.size = Fit(45, Chinese(48), Th(50)), .outline = {{88, 0, 163}, 6}};
constexpr Spot kCaptionAt{0, Fit(46.5f, (Zht | Ja)(43))};
constexpr DigitStyle kNumber{"DungeonQuestMain/LevelNum/", -7};
constexpr Flourish kLevelsLight{
    .file = EventSkeletons::DungeonQuestLightAni, .animation = UISpineAnimationID{224}, .z = 0};
constexpr Flourish kPlayersLight{
    .file = EventSkeletons::DungeonQuestLightAni, .animation = UISpineAnimationID{225}, .z = 0};

}

bool DungeonQuestMessageNode::init(MessageType messageType, int current, int total) {
    if (!initWithSpriteFrameName("DungeonQuestMain/LevelBG.png")) return false;
    setOpacityCascading(true);
    type = messageType;
    currentNum = current;
    // Kept as text so that the count can add the same ending to each number it passes.
    ofTotal = "-" + std::to_string(total);
    put(this, text(type == MessageType::Levels ? "Common.Levels" : "Common.Players", kCaption), kCaptionAt);
    numberLabel = put(this, digits(std::to_string(current) + ofTotal, kNumber), {0, -32.5f});
    return true;
}

void DungeonQuestMessageNode::changeCurrentNumTo(int number) {
    // A change cut short could leave the label swollen up to 1.45, so it starts again from rest.
    numberLabel->stopAllActions();
    numberLabel->setScale(1);
    // The count ends after 0.46 seconds and the light starts at 0.93, just before the number
    // settles.
    numberLabel->runAction(sequence({
        sineOut(scaleTo(0.13f, 1.45f)),
        sineIn(scaleTo(0.13f, 1.4f)),
        NumLabelAction::create(0.2f, currentNum, number, ofTotal),
        delay(0.2f),
        sineIn(scaleTo(0.14f, 1.45f)),
        sineInOut(scaleTo(0.13f, 0.9f)),
        call([this] { (type == MessageType::Levels ? kLevelsLight : kPlayersLight).playIn(numberLabel); }),
        sineInOut(scaleTo(0.13f, 1)),
    }));
    // Set only after the sequence has been built with the old value as its start. The next change
    // then counts from here, even if this one is still running.
    currentNum = number;
}
