/*
 * Keeps one QNAssetInfo for each pack name and connects it with the downloads in the Java layer.
 * Requests go out through load(), which decides by status whether to start a download or just
 * change its silence. Results come back through the exported callbacks, which find the same object
 * by name and store sizes, status and folder in it. Failures pass through storeStatus() to
 * QNAssetReport.
 */
#include "app/assets/QNAssetManager.h"

#include "app/assets/QNAssetReport.h"
#include "engine/base/Shared.h"
#include "engine/java/Java.h"

namespace quarn2d {

using enum QNAssetStatus;

namespace {

constexpr const char* kClass = "AssetKit/QNAssetManager";
// The JNI form of a method that takes a String and a boolean and returns nothing; both methods
// called through tell() must have it.
constexpr const char* kNameAndSilence = "(Ljava/lang/String;Z)V";

// False when the Java layer has no such method.
bool tell(const char* method, const QNAssetInfo* info) {
    if (!Java::hasMethod(kClass, method, kNameAndSilence)) return false;
    Java::call(kClass, method, kNameAndSilence, info->getPackName(), info->isSilenceMode());
    return true;
}

void request(QNAssetInfo* info, bool silent) {
    // Set first, because tell() reads the silence from the info.
    info->setIsSilenceMode(silent);
    // Marked before Java is told, so that this can't overwrite a status that a callback stores.
    info->setStatus(Requested);
    // A new attempt may have its own failure recorded.
    info->setIsReportCompleted(false);
    // Without the method no callback would follow, and a pack left at Requested could not be
    // requested again by load().
    if (!tell("requestAssetPack", info)) info->setStatus(Failed);
}

void updateSilenceMode(QNAssetInfo* info, bool silent) {
    // Spares the Java call when nothing changes.
    if (info->isSilenceMode() == silent) return;
    info->setIsSilenceMode(silent);
    tell("updateSilenceMode", info);
}

// Every report names the sizes. Null for one that names no pack.
QNAssetInfo* storeSizes(JNIEnv* environment, jstring packName, jlong totalBytes, jlong bytesDownloaded) {
    // Creates the info for a new name, so a report may come before anyone has asked for the pack.
    QNAssetInfo* info = QNAssetManager::sharedInstance()->getAssetInfo(Java::toText(environment, packName));
    if (info) {
        info->setTotalBytes(totalBytes);
        info->setBytesDownloaded(bytesDownloaded);
    }
    return info;
}

void storeStatus(QNAssetInfo* info, QNAssetStatus status, QNAssetErrorCode error) {
    info->setStatus(status);
    info->setErrorCode(error);
    // Comes last because it reads both the status and the error stored above.
    QNAssetReport::checkAssetLoadFailed(info);
}

void storeCompletion(QNAssetInfo* info, QNAssetStatus status, const std::string& folder) {
    info->setStatus(status);
    // An Installed pack is complete without a folder, as in isAssetPackReady().
    if (info->getType() == QNAssetType::Installed) return;
    // Without a folder the pictures can't be found, so Failed replaces the status just stored and
    // the failure is recorded under NoFolder.
    if (folder.empty()) return storeStatus(info, Failed, QNAssetErrorCode::NoFolder);
    info->setAssetsPath(folder);
}

}

QNAssetManager* QNAssetManager::sharedInstance() { return shared<QNAssetManager>(); }

QNAssetInfo* QNAssetManager::getAssetInfo(const std::string& packName) {
    if (packName.empty()) return nullptr;
    // Nothing here removes an entry, so a pack keeps its state between the places that ask for it.
    if (!infos.contains(packName)) infos.set(packName, makeRef<QNAssetInfo>(packName));
    return infos.get(packName);
}

bool QNAssetManager::isAssetPackReady(QNAssetInfo* info) {
    if (!info) return false;
    if (info->getType() != QNAssetType::Installed) {
        if (info->getPackName().empty()) return false;
        const auto folder = Java::call<std::string>(kClass, "getAssetPackReadyLocation",
                                                    "(Ljava/lang/String;)Ljava/lang/String;", info->getPackName());
        // Leaves the status as it was; packNamed() relies on this to correct only a pack that was
        // marked ready.
        if (folder.empty()) return false;
        info->setAssetsPath(folder);
    }
    info->setStatus(Ready);
    return true;
}

void QNAssetManager::load(QNAssetInfo* info, bool silent) {
    if (!info) return;
    // The first group has no download going, so it starts one. WaitingForConfirmation belongs to
    // the second group, although isUnderWay() leaves it out: asking again would repeat a request
    // that still waits for the player.
    switch (info->getStatus()) {
    case NotRequested:
    case Failed:
    case NotAvailable:
    case NotInstalled:
        return request(info, silent);
    case Requested:
    case Downloading:
    case Transferring:
    case WaitingForConfirmation:
        return updateSilenceMode(info, silent);
    case Ready:
        return;
    }
}

void QNAssetManager::tryToShowConfirmationDialog() { Java::call(kClass, "tryToShowConfirmationDialog", "()V"); }

extern "C" {

// Java finds the function by this name, which is made of package, class and method; renaming
// either side alone breaks the link.
JNIEXPORT void JNICALL Java_AssetKit_QNAssetManager_jniCallbackAssetDidLoadInfo(JNIEnv* environment, jclass,
                                                                                jstring packName, jlong total,
                                                                                jlong downloaded) {
    // Stores sizes alone; the status stays as it is.
    storeSizes(environment, packName, total, downloaded);
}

JNIEXPORT void JNICALL Java_AssetKit_QNAssetManager_jniCallbackAssetUpdated(JNIEnv* environment, jclass,
                                                                            jstring packName, jint status, jlong total,
                                                                            jlong downloaded, jint error) {
    if (QNAssetInfo* info = storeSizes(environment, packName, total, downloaded))
        storeStatus(info, QNAssetStatus{status}, QNAssetErrorCode{error});
}

JNIEXPORT void JNICALL Java_AssetKit_QNAssetManager_jniCallbackAssetCompleted(JNIEnv* environment, jclass,
                                                                              jstring packName, jstring folder,
                                                                              jint status, jlong total,
                                                                              jlong downloaded) {
    // Completion brings no error code, so storeCompletion() works out a failure from the missing
    // folder.
    if (QNAssetInfo* info = storeSizes(environment, packName, total, downloaded))
        storeCompletion(info, QNAssetStatus{status}, Java::toText(environment, folder));
}
}

}
