/*
 * Hands requests about the app, its store page, support mail, other installed apps and leaving the
 * game over to one Java class, except for plain URLs, which go through Platform. Each Java call
 * names a method and its JNI signature, and both must match the Java side, as the C++ compiler
 * cannot check them. In the other direction, Java calls jniExitGame to end the director.
 */
#include "framework/presentation/services/QNAppHelper_Android.h"

#include "BuildSettings.h"
#include "engine/app/Application.h"
#include "engine/app/Platform.h"
#include "engine/base/Shared.h"
#include "engine/java/Java.h"
#include "engine/scene/Director.h"
#include "framework/presentation/language/QNLocalizedString.h"

namespace quarn2d {

namespace {

constexpr const char* kClass = "Quarn2D/Utility/QNAppHelper";

// Room for what the player has to say.
constexpr const char* kEmptyLines = "\n\n\n\n";

struct Exit {
    bool requested = false;
};

std::string localized(const char* key) {
    return QNLocalizedString::sharedInstance()->getLocalizedString(key)->getString();
}

}

std::string QNAppHelper_Android::appVersion() {
    return Java::call<std::string>(kClass, "getAppVersion", "()Ljava/lang/String;");
}

std::string QNAppHelper_Android::appName() {
    return Java::call<std::string>(kClass, "getAppName", "()Ljava/lang/String;");
}

void QNAppHelper_Android::openUrl(const std::string& url) { Platform::openUrl(url); }

void QNAppHelper_Android::openInAppUrl(const std::string& url) {
    Java::call(kClass, "openInAppUrl", "(Ljava/lang/String;)V", url);
}

void QNAppHelper_Android::showStore(bool) { Java::call(kClass, "showAppStore", "()V"); }

void QNAppHelper_Android::showStore(const std::string& appId, const std::string& marketId) {
    Java::call(kClass, "showStore", "(Ljava/lang/String;Ljava/lang/String;)V", appId, marketId);
}

void QNAppHelper_Android::showStoreRate() { Java::call(kClass, "showStoreRate", "()V"); }

void QNAppHelper_Android::showContactEmail() {
    // An app called Demo at version 1.2 gives "Demo Android V1.2" with the localized text right
    // behind it, so a space between them has to come from that text.
    std::string subject = appName() + " Android V" + appVersion() + localized("Support");
    std::string body = localized("SupportMessage") + kEmptyLines + localized("SupportMessageKeep");
    Java::call(kClass, "showContactEmail", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V", kContactEmail,
               subject, body);
}

bool QNAppHelper_Android::isInstalledApp(const std::string& app) {
    return Java::call<bool>(kClass, "isInstalledApp", "(Ljava/lang/String;)Z", app);
}

void QNAppHelper_Android::openInstalledApp(const std::string& app) {
    Java::call(kClass, "openInstalledApp", "(Ljava/lang/String;)V", app);
}

void QNAppHelper_Android::exitGame() {
    // Sets the flag and looks at its old value in one step: the first call goes on to Java, and
    // later ones return while the flag stays set.
    if (std::exchange(shared<Exit>()->requested, true)) return;
    Java::call(kClass, "exitGame", "()V");
}

}

// Java finds this function by its name, which spells out package, class and method, so it has to
// change together with them; extern "C" keeps the name as written.
extern "C" JNIEXPORT void JNICALL Java_Quarn2D_Utility_QNAppHelper_jniExitGame(JNIEnv*, jclass) {
    // Once the game has gone, this would end the next one in the process before its first scene.
    if (Application::getCurrent()) Director::sharedInstance()->end();
}
