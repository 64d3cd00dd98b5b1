#include "data/DataManager.h"

#include "data/app/AppData.h"
#include "data/app/AppInfo.h"
#include "data/player/UserData.h"
#include "data/saves/DiskSync.h"
#include "data/saves/Migrations.h"
#include "data/saves/SaveJournal.h"
#include "engine/base/Shared.h"

namespace {

// Lets a save find the manager without bringing it about.
struct LoadedManager {
    DataManager* manager = nullptr;
};

DataManager*& loadedManager() { return shared<LoadedManager>()->manager; }

}

DataManager* DataManager::sharedInstance() { return shared<DataManager, &DataManager::load>(); }

AppInfo* DataManager::sharedAppInfo() { return sharedAppData()->getAppInfo(); }

AppSettings* DataManager::sharedAppSettings() { return sharedAppData()->getAppSettings(); }

AppPurchase* DataManager::sharedAppPurchase() { return sharedAppData()->getAppPurchase(); }

void DataManager::saveDataManager() {
    if (DataManager* manager = loadedManager()) manager->save();
}

bool DataManager::saveUserData() {
    DataManager* manager = loadedManager();
    return !manager || manager->userDataSave();
}

void DataManager::saveAppData() {
    if (DataManager* manager = loadedManager()) manager->appDataSave();
}

void DataManager::saveAsOne() {
    if (DataManager* manager = loadedManager()) SaveJournal::sharedInstance()->write([manager] { manager->save(); });
}

void DataManager::awaitDisk() { DiskSync::sharedInstance()->await(); }

DataManager::DataManager() : appData(makeRef<AppData>()), userData(makeRef<UserData>()) {}

DataManager::~DataManager() = default;

void DataManager::load() {
    userData->load();
    appData->load();
    loadedManager() = this;
    const std::string oldVersion = appData->getAppInfo()->localAppVersionStr();
    if (appData->getAppInfo()->updateVersion()) {
        migrateSaves(oldVersion, *userData, *appData);
        // Once the new version is on disk no start migrates again, so what was migrated must be there first.
        if (!userDataSave() || !DiskSync::sharedInstance()->await()) return;
    }
    appDataSave();
}

void DataManager::save() {
    if (userDataSave()) appDataSave();
}

// Goods that the disk did not take are tried again even when nothing has changed since.
bool DataManager::userDataSave() { return SaveJournal::sharedInstance()->finish() && userData->save(); }

void DataManager::appDataSave() { appData->save(); }
