#pragma once

#include "engine/scene/Node.h"
#include "merge/dialogs/EdgeMasks.h"
#include "merge/dialogs/missions/MergeMissionListItem.h"
#include "ui/words/Resources.h"

class Menu;
namespace quarn2d {
class QNScrollLayer;
}

// The strip of mission cards at the foot of the merge map: the complete ones first, and more than three behind arrows.
// It grants nothing.
class MergeMissionList : public Node {
public:
    static MergeMissionList* create() { return make<MergeMissionList>(); }
    bool init() override;

    std::function<void(MergeMissionListItem*)> itemClickCallback;

    // In the order of the tasks, which is not that on the screen.
    const RefVector<MergeMissionListItem>& getItems() const { return cards; }

    void updateReminder();
    void updateProgress();
    // Lets the player's tasks refill, and shows them.
    void updateMissionScrollLayer();
    // For the card of a task that has just been claimed: it goes or gets the next task, and the others close up.
    void playClaimAction(MergeMissionListItem* card);

private:
    bool showsTasks(const RefVector<MergeTaskItem>& tasks) const;
    MergeMissionListItem* addCard(MergeTaskItem* task);
    void assignColumns();
    void placeInColumn(MergeMissionListItem* card, int column);
    void updateEdges();
    MainSpriteItem* addArrow(const char* picture, float side);
    void onScrollLayerDidScroll();
    // By one card: −1 brings one in from the left, 1 from the right.
    void scrollTowards(float side);
    void setMenusEnabled(bool enabled);
    void updateItemsAfterClaimed(MergeMissionListItem* claimed);
    void closeUp(const RefVector<MergeMissionListItem>& newcomers);

    Resources resources;
    RefVector<MergeMissionListItem> cards;
    quarn2d::QNScrollLayer* scrollLayer = nullptr;
    Menu* scrollMenu = nullptr;
    // These are made when the cards first overflow.
    EdgeMasks masks;
    Menu* arrowMenu = nullptr;
    MainSpriteItem* leftArrow = nullptr;
    MainSpriteItem* rightArrow = nullptr;
};
