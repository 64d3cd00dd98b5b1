#include "BuildSettings.h"
#include "data/DataManager.h"
#include "data/player/UserData.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "framework/core/coding/QNKeyedArchiver.h"
#include "tests/support/FullSave.h"
#include "tests/support/Sandbox.h"

// The JSON text stands in for the configuration and for every save file at once. All are read, and saved again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const Sandbox sandbox;
    const std::string text(reinterpret_cast<const char*>(data), size);
    quarn2d::QNKeyedArchiver::archiveStringToFile(text, sandbox.addResource("Config/config.bin"), kGameEncryptKey);
    for (const char* name : {"appdata", "userdata", "playerinfo", "updatedata", "newusergift", "dailymissions",
                             "treasurechallenge", "treasurecollect", "streakwin", "racechallenge", "dungeonquest",
                             "piggybank", "goldpass", "holidaysale", "coupon", "mergedata"}) {
        quarn2d::QNKeyedArchiver::archiveStringToFile(text, Files::getWritablePath() + name + ".bin", kGameEncryptKey);
    }
    loadEveryFeature(DataManager::currentUser());
    DataManager::currentUser()->dataChanged();
    DataManager::saveDataManager();
    AutoreleasePool::drain();
    endSharedObjects();
    return 0;
}
