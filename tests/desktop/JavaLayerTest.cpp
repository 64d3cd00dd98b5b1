/*
 * Checks the Java layer against what the library expects of it: the static methods the library
 * calls must have a Java body, and those it takes over must be declared native. Two tables list
 * classes with pairs of method name and shortened signature. The fixture starts a Java machine,
 * hands it to the engine and keeps its JNI environment; expectMethods then looks up each pair by
 * its full signature and compares its native modifier with the table it came from. None of the
 * listed methods is called, so the test covers declarations and not behaviour.
 */
#include "desktop/JavaMachine.h"

#include "engine/java/Java.h"

#include <gtest/gtest.h>

#include <sstream>

namespace {

struct JavaClass {
    // Parts are divided by slashes, as FindClass wants them, not by dots.
    const char* name;
    // A name and a signature each, in which S stands for a text.
    const char* methods;
};

// The compiler joins neighbouring string pieces, so a piece with another after it must end in a
// space. Without it the last signature and the next name would be read as one word, and all pairs
// after them would shift.
constexpr JavaClass kCalledByTheLibrary[] = {
    {"Quarn2D/Date/QNDateBoot", "getSystemRealUpTime ()D"},
    {"Quarn2D/Utility/QNAppHelper",
     "getAppVersion ()S getAppName ()S openInAppUrl (S)V showStoreRate ()V showContactEmail (SSS)V exitGame ()V "
     "isInstalledApp (S)Z openInstalledApp (S)V showStore (SS)V showAppStore ()V"},
    {"Quarn2D/Utility/QNHapticFeedback", "isAvailable ()Z hapticOccurred (I)V"},
    {"Quarn2D/Utility/QNInAppReview", "isSupportInAppReview ()Z prepare ()V tryToShow ()Z"},
    {"Quarn2D/Utility/QNSystemAlertHelper", "showAlert (ISS[S)V"},
    {"Quarn2D/Utility/QNSystemMessageHelper", "showMessage (S)V"},
    {"Quarn2D/Utility/QNDeviceHelper",
     "isChineseTraditionalSystem ()Z isAndroidCutoutEnabled ()Z getSafeInsets ()[I getDeviceFPS ()F"},
    {"Game/InAppEvent", "getUserGroup ()I"},
    {"Ads/AdManager",
     "staticInit (IIIZZZZ)V staticIsSupportAdmobMediation ()Z staticIsSupportAdConsent ()Z "
     "staticPrepareInterstitial (Z)V staticShowInterstitial (ZZ)Z staticIsAdVideoCached (Z)Z "
     "staticIsLoadingAdVideo ()Z staticPrepareAdVideo (Z)V staticShowAdVideo (ZZ)Z isAdDisable ()Z "
     "staticIsConsentObtainedAndAccepted ()Z staticIsConsentObtainedAndRejected ()Z "
     "staticIsConsentRejectedAndReadyAgain ()Z staticIsConsentOptionsRequired ()Z staticShowConsentOptionsAlert ()V"},
    {"Ads/AdBanner", "staticShowBanner ()V staticDismissBanner ()V staticIsBannerDisplaying ()Z"},
    {"Analysis/Firebase/FirebaseConfig",
     "update ()V getStringForKey (S)S getBoolForKey (S)Z getLongForKey (S)J getDoubleForKey (S)D"},
    {"Analysis/Firebase/FirebaseManager", "staticInit ()V"},
    {"Analysis/ThinkingAnalytics/TAManager",
     "appLaunch (ZIII)V pay (IZFIIIIIIII)V levelEnd (IIIIIIIIIIIIIIIIIIIII)V tcLevelEnd (IIIIIIIIIIIIIIIIIII)V "
     "videoAdCompleted (III)V coinsChanged (ZIII)V moneyChanged (ZIII)V collectUpgraded (IIII)V raceBegin (III)V "
     "raceEnd (IIII)V roomCompleted (III)V dungeonEnd (IIIIF)V abTestStart (I)V abTestLevel (I)V abTestEvent (I)V "
     "mergeBuild (IIII)V mergeAreaUnlock (IIII)V assetErrorReport (IIS)V setUserPropertyInt (SI)V "
     "setUserPropertyOnceInt (SI)V"},
    {"IAP/IAPManager",
     "staticInit ()V staticSetSystemAlert (I)V staticUpdateAllPrices ([S)V staticPurchaseProduct (SZ)V "
     "staticShowAlertPurchaseSuccess (S)V"},
    {"AssetKit/QNAssetManager",
     "getAssetPackReadyLocation (S)S requestAssetPack (SZ)V updateSilenceMode (SZ)V tryToShowConfirmationDialog ()V"},
};

// A class may stand in both tables, as Ads/AdManager does, when calls go both ways between it and
// the library. Names are looked up letter by letter, so the spelling here must be that of the Java
// declaration.
constexpr JavaClass kTakenByTheLibrary[] = {
    {"Quarn2D/Localization/QNLocalizedString", "jniGetLocalizedString (SS)S"},
    {"Quarn2D/Utility/QNAppHelper", "jniExitGame ()V"},
    {"Quarn2D/Utility/QNInAppReview", "jniInAppReviewCompleted ()V"},
    {"Quarn2D/Utility/QNSystemAlertHelper", "jniAlertCallback (II)V"},
    {"Sound/SoundEngine", "jniResignActive ()V jniResumeActvie ()V"},
    {"Global/GlobalConfig",
     "jniGameTarget ()I jniUmengKey ()S jniTAAppID ()S jniTAServerUrl ()S jniGooglePlayBillingBase64Key ()S "
     "jniAdmobAppID ()S jniAdmobInterstitialID ()S jniAdmobInterstitialIDValue ()S jniAdmobVideoID ()S "
     "jniAdmobVideoIDHigh ()S jniAdmobVideoIDExtra ()S jniAdmobVideoIDValue ()S jniAdmobBannerID ()S "
     "jniAdIronSourceAppKey ()S jniAdIronSourceInterstitialID ()S"},
    {"Ads/AdManager",
     "jniAdVideoDidCache (I)V jniAdVideoDidShow (I)V jniAdVideoDidShowFailed (I)V jniAdVideoCompleted (I)V "
     "jniAdVideoDidDismiss (I)V jniAdInterstitialDidCache (I)V jniAdInterstitialDidShow (I)V "
     "jniAdInterstitialDidDismiss (I)V jniAdANRRateDetected (I)V jniAdANRRateDetectedIronSource (I)V "
     "jniAdConsentDidObtain (I)V jniAdVideoDidCacheFailed ()V jniAdConsentDidCache ()V "
     "jniAdConsentUMPUpdateAlertDidCache ()V jniAdConsentShowFailed ()V"},
    {"Ads/AdBanner", "jniAdBannerWillDisplay (F)V jniAdBannerWillDismiss ()V"},
    {"Analysis/Firebase/FirebaseConfig", "jniFirebaseConfigUpdateCompleted (Z)V"},
    {"Analysis/ThinkingAnalytics/TAConstant", "jniGetChannel ()I"},
    {"Analysis/Umeng/UmengManager", "getLevelExitID ()S"},
    {"IAP/IAPManager",
     "jniIsConsumableProduct (S)Z jniUpdateAllPricesSuccess ([S[S)V jniUpdateAllPricesFailed ()V "
     "jniPurchaseCompleted (SSZ)V jniPurchaseCompletedQuantity (SSIZ)V jniPurchaseCompletedMutiProducts ([SSIZ)V "
     "jniPurchaseFailed (SI)V jniPurchasePending ()V"},
    {"AssetKit/QNAssetManager",
     "jniCallbackAssetDidLoadInfo (SJJ)V jniCallbackAssetUpdated (SIJJI)V jniCallbackAssetCompleted (SSIJJ)V"},
};

// The bit for native in java.lang.reflect.Modifier.
constexpr jint kNative = 0x100;

// Writes out each S as the descriptor of String and copies the other characters, so (S[S)V becomes
// (Ljava/lang/String;[Ljava/lang/String;)V. A brief signature can therefore name no other class
// with an S in it, nor use the JNI letter S for a short.
std::string fullSignature(const std::string& brief) {
    std::string full;
    for (char sign : brief) full += sign == 'S' ? "Ljava/lang/String;" : std::string(1, sign);
    return full;
}

class JavaLayerTest : public ::testing::Test {
protected:
    // The machine must be set first, as the environment is asked for through it.
    JavaLayerTest() {
        Java::setMachine(JavaMachine::start());
        java = Java::getEnvironment();
    }

    // JNI cannot be asked for modifiers directly, so the method is turned into its reflected
    // object and getModifiers is called on that. JNI_TRUE says that the method is static, which
    // holds for what GetStaticMethodID has found. A public static native method gives 0x1 + 0x8 +
    // 0x100 = 0x109; the mask leaves 0x100, which becomes true.
    bool isNative(jclass owner, jmethodID method) const {
        jobject reflected = java->ToReflectedMethod(owner, method, JNI_TRUE);
        jmethodID getModifiers = java->GetMethodID(java->GetObjectClass(reflected), "getModifiers", "()I");
        return java->CallIntMethod(reflected, getModifiers) & kNative;
    }

    // ASSERT_TRUE leaves only this function, so a missing method ends the check of its class,
    // while a wrong modifier is noted and the next pair still gets its turn.
    void expectMethods(const JavaClass& wanted, bool native) const {
        jclass owner = java->FindClass(wanted.name);
        ASSERT_TRUE(owner) << wanted.name;
        std::istringstream methods(wanted.methods);
        // Takes two words a round and ends when the text runs out, so names and signatures must
        // alternate strictly.
        for (std::string name, signature; methods >> name >> signature;) {
            jmethodID method = java->GetStaticMethodID(owner, name.c_str(), fullSignature(signature).c_str());
            // A failed lookup returns null and also leaves an exception pending, with which most
            // JNI calls are forbidden. It is cleared before the assertion can leave the function.
            java->ExceptionClear();
            ASSERT_TRUE(method) << wanted.name << '.' << name << ' ' << signature;
            EXPECT_EQ(isNative(owner, method), native) << wanted.name << '.' << name;
        }
    }

    // Belongs to the thread that asked for it, so it may be used on no other.
    JNIEnv* java = nullptr;
};

}

TEST_F(JavaLayerTest, OffersWhatTheLibraryCallsAndDeclaresWhatItTakes) {
    for (const JavaClass& called : kCalledByTheLibrary) expectMethods(called, false);
    for (const JavaClass& taken : kTakenByTheLibrary) expectMethods(taken, true);
}
