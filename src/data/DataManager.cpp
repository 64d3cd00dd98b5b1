#include "data/DataManager.h"

#include "data/app/AppData.h"
#include "data/app/AppInfo.h"
#include "data/app/AppPurchase.h"
#include "data/player/UserData.h"
#include "data/saves/DiskSync.h"
#include "data/saves/Migrations.h"
#include "engine/base/Shared.h"
#include "engine/scene/Director.h"
#include "engine/schedule/Scheduler.h"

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

void DataManager::awaitDisk() {
    DiskSync::sharedInstance()->await();
    DataManager* manager = loadedManager();
    if (!manager || !manager->appData->getAppPurchase()->hasGranted()) return;
    manager->closeOrders();
    DiskSync::sharedInstance()->await();
}

DataManager::DataManager() : appData(makeRef<AppData>()), userData(makeRef<UserData>()) {}

DataManager::~DataManager() { Director::sharedInstance()->getScheduler()->unscheduleAll(this); }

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

bool DataManager::userDataSave() {
    isAllOfUserSaved = userData->save();
    if (isAllOfUserSaved && appData->getAppPurchase()->hasGranted())
        Director::sharedInstance()->getScheduler()->schedule(&DataManager::closeOrders, this);
    return isAllOfUserSaved;
}

void DataManager::closeOrders(float) {
    if (!isAllOfUserSaved || !DiskSync::sharedInstance()->isAllOnDisk()) return;
    Director::sharedInstance()->getScheduler()->unschedule(&DataManager::closeOrders, this);
    appData->getAppPurchase()->forgetGranted();
    appDataSave();
}

void DataManager::appDataSave() { appData->save(); }
