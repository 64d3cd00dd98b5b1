#pragma once

#include "engine/base/RefPtr.h"

class AppData;
class AppInfo;
class AppPurchase;
class AppSettings;
class UserData;

// Owns what the game remembers: the player's data and that of the installation. Its first use loads both, and brings
// the saves of an older version up to date.
class DataManager : public Ref {
public:
    static DataManager* sharedInstance();
    static UserData* currentUser() { return sharedInstance()->getUserData(); }
    static AppData* sharedAppData() { return sharedInstance()->getAppData(); }
    static AppInfo* sharedAppInfo();
    static AppSettings* sharedAppSettings();
    static AppPurchase* sharedAppPurchase();

    // These write what has changed, and do nothing before the data was loaded.
    static void saveDataManager();
    // False when something of the player's could not be written.
    static bool saveUserData();
    static void saveAppData();
    // The same as one, for paid goods: whatever ends the game, all of it is saved or nothing. Waits for the disk.
    static void saveAsOne();
    // Waits until all that was saved is on the disk. For the moments after which the game may not get another.
    static void awaitDisk();

    DataManager();
    ~DataManager() override;

    UserData* getUserData() const { return userData; }
    AppData* getAppData() const { return appData; }
    // The player's files first. While one of them cannot be written, the application data waits: it would note that the
    // saves of an older version are up to date.
    void save();
    bool userDataSave();
    void appDataSave();

private:
    void load();

    RefPtr<AppData> appData;
    RefPtr<UserData> userData;
};

// Short for what nearly every screen asks.
inline UserData* user() { return DataManager::currentUser(); }
