#pragma once

#include "ui/dialogs/Dialog.h"

class GameData;
class PiggyBankCoinBubble;
class UISpineAnimation;

// Pays a won level's coins into the piggy bank as it is made, shows the bank filling, and leaves by itself.
class PiggyBankCollectAlert : public Dialog {
public:
    // Without a play nothing is paid.
    static PiggyBankCollectAlert* create(GameData* play) { return make<PiggyBankCollectAlert>(play); }
    using Dialog::init;
    bool init(GameData* play);

    void didShow() override;

private:
    enum Outcome { Collects, BecomesFull, WasFull };

    void playEntrance() override;

    Outcome outcome = Collects;
    UISpineAnimation* glow = nullptr;
    UISpineAnimation* piggy = nullptr;
    PiggyBankCoinBubble* bubble = nullptr;
    Node* plusLabel = nullptr;
};
