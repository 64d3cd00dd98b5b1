// The build settings that the Java layer needs to start its services, so that it keeps none of its own. For any thread.

#include "BuildSettings.h"
#include "engine/java/Java.h"

// A Java method is found by its name alone, so each setting needs a function of its own.
#define EXPORT_SETTING(Name)                                                                                           \
    extern "C" JNIEXPORT jstring JNICALL Java_Global_GlobalConfig_jni##Name(JNIEnv* environment, jclass) {             \
        return Java::toJava(environment, k##Name);                                                                     \
    }

EXPORT_SETTING(UmengKey)
EXPORT_SETTING(TAAppID)
EXPORT_SETTING(TAServerUrl)
EXPORT_SETTING(GooglePlayBillingBase64Key)
EXPORT_SETTING(AdmobAppID)
EXPORT_SETTING(AdmobInterstitialID)
EXPORT_SETTING(AdmobInterstitialIDValue)
EXPORT_SETTING(AdmobVideoID)
EXPORT_SETTING(AdmobVideoIDHigh)
EXPORT_SETTING(AdmobVideoIDExtra)
EXPORT_SETTING(AdmobVideoIDValue)
EXPORT_SETTING(AdmobBannerID)
EXPORT_SETTING(AdIronSourceAppKey)
EXPORT_SETTING(AdIronSourceInterstitialID)

extern "C" JNIEXPORT jint JNICALL Java_Global_GlobalConfig_jniGameTarget(JNIEnv*, jclass) { return kGameTarget; }
