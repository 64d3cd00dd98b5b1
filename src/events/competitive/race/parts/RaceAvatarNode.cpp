/*
 * Draws a racer's avatar at a given scale and, for a racer that is not a computer, puts a label
 * under it. The label pointer stays null for computers, which is how languageChanged() knows that
 * there is nothing to renew.
 */
#include "events/competitive/race/parts/RaceAvatarNode.h"

#include "data/events/race/RacePlayer.h"
#include "ui/avatar/AvatarNode.h"
#include "ui/words/Texts.h"

namespace {
constexpr const char* kYouKey = "Common.You";
constexpr TextStyle kYou{
    .size = 36, .color = {255, 253, 71}, .outline = {{150, 44, 15}, 4.5f}, .shadow = {{255, 253, 71}, {1, -1}}};
}

bool RaceAvatarNode::init(const RacePlayer* racer, float scale) {
    if (!racer) return false;
    AvatarNode* avatar = AvatarNode::create(racer->getAvatarData(), racer->getFrameData());
    // The node takes the scaled size, so a parent can place it by what is seen: an avatar 200 wide
    // at 0.35 makes a node 70 wide.
    setContentSize(avatar->getContentSize() * scale);
    setOpacityCascading(true);
    put(this, avatar, {}, {.scale = scale});
    if (!racer->isComputer()) youLabel = put(this, text(kYouKey, kYou), {0, 16.8f}, {.from = At::Bottom});
    return true;
}

void RaceAvatarNode::languageChanged() {
    if (!youLabel) return;
    restyle(youLabel, kYou);
    youLabel->setString(uiText(kYouKey));
}
