#pragma once

#include "data/player/rewards/Reward.h"
#include "engine/scene/Node.h"

#include <string>

class Label;

// One reward as dialogs show it: an icon and under it the amount, which is that of the reward times a quantity.
// The dialog has the sheet "Alert/RewardsAlert/RewardsAlert".
class RewardNode : public Node {
public:
    static RewardNode* create(Reward* reward, int quantity = 1, bool withoutNum = false) {
        return make<RewardNode>(reward, quantity, withoutNum);
    }
    using Node::init;
    virtual bool init(Reward* newReward, int newQuantity, bool withoutNum);

    Reward* getReward() const { return reward; }
    int getQuantity() const { return quantity; }
    // Shown by `updateNumLabelWithAction`.
    void setQuantity(int value) { quantity = value; }
    // Either may be null.
    Node* getIcon() const { return iconSprite; }
    Label* getNumLabel() const { return numLabel; }

    void showNum(bool immediately);
    void hideNum(bool immediately);
    // Pops in.
    void runShowAction();
    // Pulses, and at the height of that shows the new amount.
    void updateNumLabelWithAction();
    // Undoes the icon's scale, and takes its size.
    void displayItemOriginSize();

protected:
    // Makes the icon.
    virtual Node* getIconSprite();
    // The empty square.
    bool initBox(Reward* newReward, int newQuantity);
    int getAmount() const;

    int quantity = 1;
    RefPtr<Reward> reward;
    Node* iconSprite = nullptr;
    Label* numLabel = nullptr;

private:
    void addIcon();
    void addNumLabel();
    void updateNumLabel();
    void placeUnit();
    Node* createMergeItemIcon() const;

    // Of a time; it stands on the number.
    Label* unitLabel = nullptr;
};
