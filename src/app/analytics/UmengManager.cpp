/*
 * Lets the Java class ask for one of the UmengName texts.
 */
#include "app/analytics/UmengManager.h"

#include "engine/java/Java.h"

extern "C" JNIEXPORT jstring JNICALL Java_Analysis_Umeng_UmengManager_getLevelExitID(JNIEnv* environment, jclass) {
    return Java::toJava(environment, UmengName::kLevelExitID);
}
