/*
 * Creates the three records of the installation, names the file and the backup they are saved to,
 * and gives each its key.
 */
#include "data/app/AppData.h"

#include "data/app/AppInfo.h"
#include "data/app/AppPurchase.h"
#include "data/app/AppSettings.h"
#include "data/saves/FileConfig.h"
#include "data/saves/SavedFields.h"

AppData::AppData()
    : appInfo(makeRef<AppInfo>(mark)),
      appSettings(makeRef<AppSettings>(mark)),
      appPurchase(makeRef<AppPurchase>(mark)) {}

AppData::~AppData() = default;

SaveFile AppData::getSaveFile() const {
    return {FileConfig::getAppDataFilePath(), FileConfig::getAppDataFilePathForBackup()};
}

// Changing a key would cut off what is already saved under it.
void AppData::describe(SavedFields& fields) {
    fields.object("2", appSettings);
    fields.object("1", appInfo);
    fields.object("3", appPurchase, !appPurchase->isEmpty());
}
