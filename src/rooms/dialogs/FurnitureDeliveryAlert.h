#pragma once

#include "ui/dialogs/AlertBase.h"

class SkinDataQN;
class VideoFlow;

// Delivers a skin for as many videos as it costs, or at once for coins.
class FurnitureDeliveryAlert : public AlertBase {
public:
    static FurnitureDeliveryAlert* create(SkinDataQN* skin) { return make<FurnitureDeliveryAlert>(skin); }
    FurnitureDeliveryAlert();
    ~FurnitureDeliveryAlert() override;
    using AlertBase::init;
    bool init(SkinDataQN* skin);

    // It has begun to leave; the skin tells whether it was delivered. Not called for one that was pushed.
    std::function<void(FurnitureDeliveryAlert*)> closeCallback;

    SkinDataQN* getSkinData() const { return skinData; }
    void close() override;

protected:
    void playEntrance() override;

private:
    void addInfo();
    void addExpressButton();
    void addVideoButtons();
    void requestVideo();
    void updateVideoStatus();
    void expressAction();
    void watchAction();
    void retryAction();
    void countVideo();
    void deliverIfEarned();

    RefPtr<SkinDataQN> skinData;
    VideoFlow* video = nullptr;
    Sprite* videoIcon = nullptr;
    MainSpriteItem* watchItem = nullptr;
    MainSpriteItem* retryItem = nullptr;
};
