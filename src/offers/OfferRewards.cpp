/*
 * Places reward nodes in centred rows, gathers a holiday's avatar nodes and fades parts of a
 * dialog away. A place depends only on the index and the total count, so the caller has to know
 * the count before it places the first node.
 */
#include "offers/OfferRewards.h"

#include "data/DataManager.h"
#include "data/offers/holiday/HolidayItems.h"
#include "data/player/UserData.h"
#include "data/player/profile/PlayerInfo.h"
#include "engine/actions/Actions.h"
#include "rewards/nodes/RewardAvatarNode.h"
#include "ui/places/Places.h"

namespace {
constexpr float kSpacing = 300;
constexpr int kLongestRow = 5;
}

Vec2 RewardRows::placeOf(int index, int count) const {
    // Centres a row on x = 0: two nodes stand at -150 and 150, three at -300, 0 and 300.
    const auto centred = [](int place, int of) { return kSpacing * static_cast<float>(2 * place - (of - 1)) / 2; };
    if (count <= kLongestRow) return {centred(index, count), single};
    // Five over one would leave a single node below, so six become four over two; seven are five
    // over two.
    const int above = count == kLongestRow + 1 ? kLongestRow - 1 : kLongestRow;
    return index < above ? Vec2(centred(index, above), upper) : Vec2(centred(index - above, count - above), lower);
}

RefVector<RewardNode> avatarKitNodes(const HolidayItems& kit) {
    PlayerInfo* profile = DataManager::currentUser()->getPlayerInfo();
    RefVector<RewardNode> nodes;
    for (AvatarItemData* item : {profile->getAvatarItem(kit.avatarID), profile->getAvatarFrame(kit.frameID)}) {
        if (RewardNode* node = item ? RewardAvatarNode::create(item) : nullptr) nodes.append(node);
    }
    return nodes;
}

void fadeAway(std::initializer_list<Node*> parts, float time) {
    for (Node* part : parts) {
        if (!part) continue;
        // Stops an entrance that is still running, which could otherwise work against the fade.
        part->stopAllActions();
        part->runAction(sequence({fadeOut(time), removeSelf()}));
    }
}
