#pragma once

#include "engine/render/Sprite.h"
#include "ui/words/Buttons.h"

class MissionData;

// One of today's missions: how far it is, what it asks and brings, and a button to go there or to claim it.
class DailyMissionsCard : public Sprite {
public:
    // Null without the card's picture.
    static DailyMissionsCard* create(MissionData* mission) { return make<DailyMissionsCard>(mission); }
    DailyMissionsCard();
    ~DailyMissionsCard() override;
    using Sprite::init;
    bool init(MissionData* shown);

    std::function<void(DailyMissionsCard*)> playCallback;
    std::function<void(DailyMissionsCard*)> claimCallback;

    MissionData* getMissionData() const { return mission; }
    // The card follows its mission only through these two.
    void reload(MissionData* shown);
    void showComplete();

private:
    void reloadDescription();
    void reloadValue();
    void showButtons();
    void claimAction();
    void playAction();

    RefPtr<MissionData> mission;
    Digits* progressLabel = nullptr;
    LabelExt* descriptionLabel = nullptr;
    Sprite* flame = nullptr;
    Digits* valueLabel = nullptr;
    MainSpriteItem* claimItem = nullptr;
    MainSpriteItem* goItem = nullptr;
    // Stamp, mask and tick; made on first use.
    Node* completeMarks = nullptr;
};
