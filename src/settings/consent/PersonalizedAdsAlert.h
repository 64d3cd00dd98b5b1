#pragma once

#include "app/ads/ATTScenes.h"
#include "settings/consent/PersonalizedAdsType.h"
#include "ui/dialogs/AlertTouchBase.h"

// The guide explains why the game shows personalised ads, and leads to the form in which the player decides.
class PersonalizedAdsAlert : public AlertTouchBase {
public:
    using PersonalizedAdsType = ::PersonalizedAdsType;

    static PersonalizedAdsAlert* create(PersonalizedAdsType type) { return make<PersonalizedAdsAlert>(type); }

    using AlertTouchBase::init;
    bool init(PersonalizedAdsType type);
    // Where the question about tracking is reported to have been asked.
    void setDisplayScene(ATTDisplayScene scene) { displayScene = scene; }

    // Also closes the dialogs that have pushed it.
    void close() override;
    void onTouchEnded(Touch* touch, Event* event) override;

private:
    bool asksForTracking() const { return adsType == PersonalizedAdsType::Tracking; }

    void addTitle();
    void addTexts();
    void addButtons();
    void addGirl();
    void addCloseItem();
    void playEntrance() override;
    void playExit() override;
    Vec2 getGirlPosition() const;
    Vec2 getGirlHidingPlace() const;

    void updateConsentsAction();
    void showATTConsentAlert();
    void adConsentUMPDidUpdate();

    PersonalizedAdsType adsType = PersonalizedAdsType::None;
    Sprite* girlSprite = nullptr;
    Node* closeItem = nullptr;
    bool attPromptPending = false;
    ATTDisplayScene displayScene = ATTDisplayScene::Home;
};
