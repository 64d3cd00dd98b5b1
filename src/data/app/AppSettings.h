/*
 * Holds the player's switches and language in memory, with a getter and a setter for each. The
 * setters hand the field and its new value to change of SavedData instead of assigning it
 * themselves, and describe ties the same fields to the save.
 */
#pragma once

#include "data/saves/SavedData.h"
#include "framework/presentation/language/QNLanguageType.h"

// The switches of the settings dialog.
class AppSettings : public SavedData {
public:
    using SavedData::SavedData;

    bool getIsBackgroundSoundOn() const { return backgroundSoundOn; }
    void setIsBackgroundSoundOn(bool on) { change(backgroundSoundOn, on); }
    bool getIsEffectSoundOn() const { return effectSoundOn; }
    void setIsEffectSoundOn(bool on) { change(effectSoundOn, on); }
    bool getIsHintsOn() const { return hintsOn; }
    void setIsHintsOn(bool on) { change(hintsOn, on); }
    bool getIsNotificationsOn() const { return notificationsOn; }
    void setIsNotificaitonsOn(bool on) { change(notificationsOn, on); }
    bool getIsVibrationOn() const { return vibrationOn; }
    void setIsVibrationOn(bool on) { change(vibrationOn, on); }
    // No language until the player has chosen one.
    quarn2d::QNLanguageType getLanguageSetting() const { return language; }
    void setLanguageSetting(quarn2d::QNLanguageType chosen) { change(language, chosen); }

protected:
    void describe(SavedFields& fields) override;

private:
    // The switches start on, the same value that describe passes for them, so the two places have
    // to be altered together.
    bool backgroundSoundOn = true;
    bool effectSoundOn = true;
    bool hintsOn = true;
    bool notificationsOn = true;
    bool vibrationOn = true;
    // Value-initialised, so the getter has a defined result before any choice.
    quarn2d::QNLanguageType language{};
};
