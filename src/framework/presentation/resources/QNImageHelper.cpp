#include "framework/presentation/resources/QNImageHelper.h"

#include "engine/files/Files.h"
#include "engine/render/ImageDecoder.h"

namespace quarn2d {

QNImageHelper* QNImageHelper::sharedInstance() {
    static auto* only = new QNImageHelper;
    return only;
}

void QNImageHelper::loadImageAsync(const std::string& file, Ref* target, const Callback& callback) {
    std::string path = Files::fullPath(file);
    if (!Files::exists(path)) {
        if (callback) callback(nullptr);
        return;
    }
    if (!requests.add(path, target, callback)) return;
    ImageDecoder::decode(path, [this, path](Image* image) { requests.answer(path, image); });
}

void QNImageHelper::unbindLoadImageAsync(const std::string& file, const Ref* target) {
    requests.withdraw(Files::fullPath(file), target);
}

}
