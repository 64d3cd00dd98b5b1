#pragma once

#include "ui/dialogs/AlertTouchBase.h"

class CupProgressItem;
class CupSpriteItem;
class HelpOverlay;
class Reward;

// The cup of the treasure challenge. It counts the medals that are new, lets the cup rise with them, and pays its coins
// once it is the highest or the season is over.
class CupChallengeAlert : public AlertTouchBase {
public:
    static CupChallengeAlert* create() { return make<CupChallengeAlert>(); }
    bool init() override;

    // At the end of the season this claims the cup.
    void close() override;
    bool onKeyBackAction() override;
    void didShow() override;
    void didDismiss() override;

private:
    static bool isClaimable();

    void checkStatus(float delta = 0);
    void didSynProgress();
    void checkStatusComplete();
    void initClaimButton();
    void showClaimButton();
    void showClaimed();
    void helpAction();

    void playCupFlyAnim();
    void playCupOpenAnim();
    void showCoinPile(int coins);
    void flyCoins(Reward* coins);
    void playExit() override;
    void finishCollect();

    CupSpriteItem* cupItem = nullptr;
    // Each may be missing.
    CupProgressItem* progressItem = nullptr;
    MainSpriteItem* claimItem = nullptr;
    HelpOverlay* help = nullptr;

    // While the medals are counted.
    bool busy = false;
    bool claiming = false;
    // The dialog stays, unseen, until its coins have landed.
    bool collectFinished = true;
    bool dismissFinished = false;
};
