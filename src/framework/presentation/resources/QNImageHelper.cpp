/*
 * Starts one decode for each path that nobody waits for yet and hands its result to all who have
 * joined by then.
 */
#include "framework/presentation/resources/QNImageHelper.h"

#include "engine/app/Missing.h"
#include "engine/base/Shared.h"
#include "engine/files/Files.h"
#include "engine/render/ImageDecoder.h"

namespace quarn2d {

QNImageHelper* QNImageHelper::sharedInstance() { return shared<QNImageHelper>(); }

void QNImageHelper::loadImageAsync(const std::string& file, Ref* target, const Callback& callback) {
    std::string path = Files::fullPath(file);
    if (!Files::exists(path)) {
        reportMissing("picture", file);
        if (callback) callback(nullptr);
        return;
    }
    if (!requests.add(path, target, callback)) return;
    ImageDecoder::decode(path, [this, path](Image* image) { requests.answer(path, image); });
}

void QNImageHelper::unbindLoadImageAsync(const std::string& file, const Ref* target) {
    // Requests wait under the full path, so the name is resolved here just as on loading.
    requests.withdraw(Files::fullPath(file), target);
}

}
