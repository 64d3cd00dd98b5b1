#pragma once

#include <functional>

namespace quarn2d {

// Lets the player rate the game without leaving it.
class QNInAppReview {
public:
    static bool isSupportInAppReview();
    // Makes the review appear at once later on.
    static void prepare();
    // Whether it was started. Only the completion given last is called.
    static bool tryToShow(const std::function<void()>& completion);

    // For the Java layer: the player is done.
    static void onCompleted();
};

}
