/*
 * Forwards each call to one Java class; the signatures must match its methods, with Z for a
 * boolean result and V for none.
 */
#include "framework/presentation/services/QNInAppReview_Android.h"

#include "engine/java/Java.h"

namespace quarn2d {

namespace {

constexpr const char* kClass = "Quarn2D/Utility/QNInAppReview";

}

bool QNInAppReview_Android::isSupportInAppReview() { return Java::call<bool>(kClass, "isSupportInAppReview", "()Z"); }

void QNInAppReview_Android::prepare() { Java::call(kClass, "prepare", "()V"); }

bool QNInAppReview_Android::tryToShow() { return Java::call<bool>(kClass, "tryToShow", "()Z"); }

}
