#pragma once

#include "engine/render/Texture.h"
#include "framework/presentation/resources/QNPictureRequests.h"

namespace quarn2d {

// Loads textures that only their users keep: the shared cache holds none of them.
class QNTextureHelper {
public:
    using Callback = QNPictureRequests<Texture>::Callback;

    static QNTextureHelper* sharedInstance();

    // At once. It goes with the frame unless it is retained; null when it cannot be loaded.
    Texture* loadTexture(const std::string& file);
    // Read beside the game. The call-back comes on the main thread, with the texture or null; for a name that leads
    // nowhere it comes at once.
    void loadTextureAsync(const std::string& file, Ref* target, const Callback& callback);
    // The target is not called any more.
    void unbindLoadTextureAsync(const std::string& file, const Ref* target);

private:
    void didLoadTexture(const std::string& path, Texture* texture);

    QNPictureRequests<Texture> requests;
};

}
