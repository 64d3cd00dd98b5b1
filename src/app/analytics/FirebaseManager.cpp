/*
 * Starts the Java side through one static call without arguments.
 */
#include "app/analytics/FirebaseManager.h"

#include "engine/java/Java.h"

void FirebaseManager::init() { Java::call("Analysis/Firebase/FirebaseManager", "staticInit", "()V"); }
