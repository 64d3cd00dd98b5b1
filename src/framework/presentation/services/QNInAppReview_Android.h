#pragma once

namespace quarn2d {

// The Java side of QNInAppReview.
class QNInAppReview_Android {
public:
    static bool isSupportInAppReview();
    static void prepare();
    static bool tryToShow();
};

}
