#pragma once

#include "data/saves/SavedData.h"

#include <string>

namespace quarn2d {
class QNVersion;
}

class RoomData;
enum class AdUserANRRate;
enum class UMPStatus;
enum class UserGroup;

inline constexpr int kRateDisplayMaxNum = 3;
// Seconds between two requests for a rating.
inline constexpr double kRateIntervalTime = 172800;

// The history of the installation: its versions, what the player agreed to and was asked, and how ads fare on the
// device.
class AppInfo : public SavedData {
public:
    explicit AppInfo(quarn2d::QNCodingMark* mark = nullptr);

    // The version that ran last, and the one that runs now.
    const std::string& localAppVersionStr() const { return localVersion; }
    quarn2d::QNVersion* localAppVersion() const;
    static std::string currentAppVersionStr();
    static quarn2d::QNVersion* currentAppVersion();
    // Notes the running version. True when another one ran before.
    bool updateVersion();

    bool isFirstLaunch() const { return firstLaunch; }
    bool isFirstLaunchDay() const;

    bool isAdRemoved() const { return adRemoved; }
    void setIsAdRemoved(bool removed) { change(adRemoved, removed); }
    bool isAdSuccessCached() const { return adSuccessCached; }
    void setIsAdSuccessCached(bool cached) { change(adSuccessCached, cached); }
    bool isUserBeforeBannerAd() const { return userBeforeBannerAd; }
    void setIsUserBeforeBannerAd(bool before) { change(userBeforeBannerAd, before); }

    // How often the ads of each network make the application stop responding.
    void detectedUserANRRate(AdUserANRRate rate) { detected(anr, rate); }
    AdUserANRRate getUserANRRate() const { return anr.rate; }
    double getUserANRDetectedTime() const { return anr.detectedTime; }
    void detectedUserANRRateIronSource(AdUserANRRate rate) { detected(anrIronSource, rate); }
    AdUserANRRate getUserANRRateIronSource() const { return anrIronSource.rate; }
    double getUserANRDetectedTimeIronSource() const { return anrIronSource.detectedTime; }
    bool isANRUser() const;

    bool isAcceptPrivacyConsent() const { return privacyAccepted; }
    double getAcceptPrivacyDate() const { return acceptPrivacyDate; }
    void acceptPrivacyConsent();
    UMPStatus getUMPStatus() const { return umpStatus; }
    void didUMPConsentObtain(UMPStatus status);
    bool shouldAutoPopupUMPConsent() const;
    void addAutoPopupUMPConsentTimes();

    // The store's own rating sheet.
    bool isInAppRated() const { return inAppRated; }
    int getInAppRatedNum() const { return inAppRatedNum; }
    void didShowInAppRated();
    // The game's request for a rating, which may follow a finished room.
    bool isRated() const { return rated; }
    void didRateOrDislike() { change(rated, true); }
    bool canDisplayRate(RoomData* room) const;
    void didShowRateAlert(RoomData* room);

    UserGroup getUserGroup() const { return userGroup; }
    // The first group stays for good.
    void setUserGroup(UserGroup group);
    bool isUserGroupMergeFirst() const;
    bool isUserGroupRoomFirst() const { return !isUserGroupMergeFirst(); }

protected:
    void describe(SavedFields& fields) override;
    void didRead() override { firstLaunch = false; }

private:
    struct ANRRecord {
        AdUserANRRate rate{};
        // When the rate was last found too high.
        double detectedTime = 0;
    };
    struct RateRequests {
        int num = 0;
        double lastTime = 0;
        int lastBuildingID = 0;
        int lastRoomID = 0;
    };

    void detected(ANRRecord& record, AdUserANRRate rate);

    std::string localVersion;
    double firstLaunchDate;
    bool firstLaunch = true;
    bool adRemoved = false;
    bool adSuccessCached = false;
    bool userBeforeBannerAd = false;
    ANRRecord anr;
    ANRRecord anrIronSource;
    bool privacyAccepted = false;
    double acceptPrivacyDate = 0;
    UMPStatus umpStatus{};
    int autoPopupUMPNum = 0;
    double lastPopupUMPDate = 0;
    bool inAppRated = false;
    int inAppRatedNum = 0;
    bool rated = false;
    RateRequests rateRequests;
    UserGroup userGroup{};
};
