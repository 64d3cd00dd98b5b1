/*
 * Builds the two tabs and switches between them. Each tab exists in two forms, a plate with its
 * name and a plain text button, and `selectType` shows one form of each. A tap switches the tabs
 * before it calls `selectTypeCallback`, so the owner finds them already changed.
 */
#include "rooms/chooser/RoomSelectTitle.h"

#include "engine/base/Tell.h"
#include "engine/controls/Menu.h"
#include "rooms/StoryText.h"
#include "rooms/model/StoryData.h"
#include "ui/words/Words.h"

namespace {

// Places are those of the right tab.
constexpr Vec2 kPlateAt(305.5f, -10.5f);
constexpr TextStyle kChosen = edged(Fit(80, Vi(73), Th(83)), {169, 72, 0}, 6, {3, -3});
constexpr float kChosenX = 9;
constexpr Fit kChosenY(2, (Zht | Ja | Vi)(-2));

constexpr TextStyle kOther{
    .size = Fit(76, Vi(70), Th(80)), .color = {187, 81, 11}, .shadow = {{252, 204, 106}, {0, -3}}};
constexpr Size kButtonSize(500, 120);
constexpr float kButtonX = 317;
constexpr Fit kButtonY(-10, (Zht | Ja | Vi)(-13));

}

bool RoomSelectTitle::init(SelectType type) {
    if (!Node::init()) return false;
    Sprite* background = frame("RoomSelectAlert/TitleBG.png");
    setContentSize(background->getContentSize());
    // The chooser fades the title as one node, and its parts have to fade along.
    setOpacityCascading(true);
    put(this, background);
    Menu* menu = putMenu(this, 1);
    story = addTab(menu, SelectType::Story, "RoomSelectAlert/TitleLeft.png", uiText("Common.Story"), -1);
    castle = addTab(menu, SelectType::Castle, "RoomSelectAlert/TitleRight.png",
                    buildingName(StoryData::kMainFirstBuildingID), 1);
    selectType(type);
    return true;
}

// `side` is -1 for the left tab and 1 for the right, and mirrors only the x places: the plate at
// 305.5 goes to -305.5. The name is a child of its plate and so is hidden with it.
RoomSelectTitle::Tab RoomSelectTitle::addTab(Node* menu, SelectType type, const char* plateFrame,
                                             const std::string& name, float side) {
    Sprite* plate = put(this, frame(plateFrame), {side * kPlateAt.x, kPlateAt.y});
    put(plate, literal(name, kChosen), {side * kChosenX, kChosenY});
    Node* face = group(kButtonSize);
    put(face, literal(name, kOther));
    return {plate, putButton(menu, face, {side * kButtonX, kButtonY}, [this, type] {
                playButtonSound();
                selectType(type);
                tell(selectTypeCallback, type);
            })};
}

// The chosen tab shows its plate and loses its button, so it cannot be chosen twice.
void RoomSelectTitle::selectType(SelectType type) {
    const bool isStory = type == SelectType::Story;
    story.plate->setVisible(isStory);
    story.button->setVisible(!isStory);
    castle.plate->setVisible(!isStory);
    castle.button->setVisible(isStory);
}
