/*
 * Starts the review through the Java side and holds the caller's completion in one shared slot
 * until Java reports the end.
 */
#include "framework/presentation/services/QNInAppReview.h"

#include "engine/base/Shared.h"
#include "engine/java/Java.h"
#include "framework/presentation/services/QNInAppReview_Android.h"

#include <utility>

namespace quarn2d {

namespace {

struct Review {
    std::function<void()> completion;
};

}

bool QNInAppReview::isSupportInAppReview() { return QNInAppReview_Android::isSupportInAppReview(); }

void QNInAppReview::prepare() { QNInAppReview_Android::prepare(); }

bool QNInAppReview::tryToShow(const std::function<void()>& completion) {
    // Stored before the start, so that even an immediate report finds it.
    shared<Review>()->completion = completion;
    return QNInAppReview_Android::tryToShow();
}

void QNInAppReview::onCompleted() {
    // The slot is emptied before the call, so a completion runs once and may itself start another
    // review.
    if (auto completion = std::exchange(shared<Review>()->completion, nullptr)) completion();
}

}

extern "C" JNIEXPORT void JNICALL Java_Quarn2D_Utility_QNInAppReview_jniInAppReviewCompleted(JNIEnv*, jclass) {
    quarn2d::QNInAppReview::onCompleted();
}
