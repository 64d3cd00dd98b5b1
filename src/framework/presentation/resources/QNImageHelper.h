#pragma once

#include "engine/render/Image.h"
#include "framework/presentation/resources/QNPictureRequests.h"

namespace quarn2d {

// Decodes large pictures beside the game, so that scrolling goes on smoothly. All call-backs come on the main thread.
class QNImageHelper {
public:
    using Callback = QNPictureRequests<Image>::Callback;

    static QNImageHelper* sharedInstance();

    // The call-back gets the picture, which it retains to keep, or null; for a missing file it does so at once.
    void loadImageAsync(const std::string& file, Ref* target, const Callback& callback);
    // The target is not called any more.
    void unbindLoadImageAsync(const std::string& file, const Ref* target);

private:
    QNPictureRequests<Image> requests;
};

}
