#pragma once

#include "data/saves/SaveRoot.h"

#include <optional>

namespace quarn2d {
class QNVersion;
}

// How the player is told of a new version, and thanked for updating. Only a new major or minor number counts.
class UpdateData : public SaveRoot {
public:
    static constexpr int kUnlockLevel = 100;
    static constexpr int kRewardCoinNum = 100;

    bool isUnlocked() const;

    void didUpdateVersion(quarn2d::QNVersion* old, quarn2d::QNVersion* current);
    bool checkDisplayRewardAlert() const;
    void didCollectUpdateRewared();

    // Once for each new version; once in each run for a player who has no level left.
    bool checkDisplayAutoPopupUpdateAlert() const;
    void didDisplayUpdateAlert();

    // The button on the home screen, and its badge.
    bool checkDisplayMainItem() const;
    bool checkDisplayMainItemReminder() const;
    void didPressMainItem() { noteLatestVersion(pressedVersion); }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    void noteLatestVersion(std::optional<std::string>& noted);

    std::optional<std::string> rewardedVersion;
    // Since the last reward.
    bool updated = false;
    // The newest version in the store at the last pop-up, and at the last press of the button.
    std::optional<std::string> popupVersion;
    std::optional<std::string> pressedVersion;
    bool poppedUpInThisRun = false;
};
