#include "framework/presentation/services/QNInAppReview.h"

#include "engine/java/Java.h"
#include "framework/presentation/services/QNInAppReview_Android.h"

#include <utility>

namespace quarn2d {

std::function<void()> QNInAppReview::m_onComplete;

bool QNInAppReview::isSupportInAppReview() { return QNInAppReview_Android::isSupportInAppReview(); }

void QNInAppReview::prepare() { QNInAppReview_Android::prepare(); }

bool QNInAppReview::tryToShow(const std::function<void()>& completion) {
    m_onComplete = completion;
    return QNInAppReview_Android::tryToShow();
}

void QNInAppReview::onCompleted() {
    if (auto completion = std::exchange(m_onComplete, nullptr)) completion();
}

}

extern "C" JNIEXPORT void JNICALL Java_Quarn2D_Utility_QNInAppReview_jniInAppReviewCompleted(JNIEnv*, jclass) {
    quarn2d::QNInAppReview::onCompleted();
}
