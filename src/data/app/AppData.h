/*
 * Declares the save root that owns the three records; the getters lend plain pointers, which hold
 * no reference of their own.
 */
#pragma once

#include "data/saves/SaveRoot.h"

class AppInfo;
class AppPurchase;
class AppSettings;

// What belongs to the installation and not to the player's progress.
class AppData : public SaveRoot {
public:
    AppData();
    // Defined in the source file, where the record types are complete.
    ~AppData() override;

    AppInfo* getAppInfo() const { return appInfo; }
    AppSettings* getAppSettings() const { return appSettings; }
    AppPurchase* getAppPurchase() const { return appPurchase; }

protected:
    SaveFile getSaveFile() const override;
    void describe(SavedFields& fields) override;

private:
    RefPtr<AppInfo> appInfo;
    RefPtr<AppSettings> appSettings;
    RefPtr<AppPurchase> appPurchase;
};
