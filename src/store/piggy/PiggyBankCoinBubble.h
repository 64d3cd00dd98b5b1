#pragma once

#include "engine/scene/Node.h"
#include "ui/words/Texts.h"

#include <functional>

// Tells how many coins the piggy bank holds. It counts up to a new amount, and at the most that fits says "full".
class PiggyBankCoinBubble : public Node {
public:
    // In the bank's own dialog, and after a level.
    enum class PiggyBankCoinBubbleType { Bank = 0, Collect = 1 };

    static PiggyBankCoinBubble* create(PiggyBankCoinBubbleType type, int value, int maximum) {
        return make<PiggyBankCoinBubble>(type, value, maximum);
    }
    using Node::init;
    bool init(PiggyBankCoinBubbleType bubbleType, int value, int most);

    // Hears every step of the count.
    std::function<void(int)> coinsChangedCallback;

    // Ignored while it counts, and for no more than it shows.
    void startUpdateCoins(int amount);
    void stopUpdateCoins();
    bool isUpdatingCoin() const { return isScheduled(&PiggyBankCoinBubble::updatingCoins); }
    void forceDisplayCoinsWhenFull();

private:
    void updatingCoins(float delta);
    void runChangeToFullAction();

    PiggyBankCoinBubbleType type = PiggyBankCoinBubbleType::Bank;
    Node* coinNode = nullptr;
    Digits* countLabel = nullptr;
    Node* fullLabel = nullptr;
    double shown = 0;
    int target = 0;
    int maximum = 0;
    // Coins a second.
    double rate = 0;
    bool forcesCoins = false;
};
