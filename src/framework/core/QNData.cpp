/*
 * Manages a block of bytes that is resized with realloc and filled from memory or from a file.
 */
#include "framework/core/QNData.h"

#include "engine/base/RefPtr.h"
#include "engine/files/Files.h"

#include <cstring>

namespace quarn2d {

QNData* QNData::createWithFile(const std::string& path) {
    auto data = makeRef<QNData>();
    return data->readFromFile(path) ? autoreleased(data) : nullptr;
}

void QNData::resize(std::size_t newCount) {
    if (newCount == count) return;
    void* resized = nullptr;
    if (newCount > 0) {
        resized = std::realloc(storage.get(), newCount);
        // On failure realloc leaves the former block valid, so storage and count stay as they
        // were.
        if (!resized) return;
        // `realloc` has taken the former block.
        static_cast<void>(storage.release());
    }
    // For a count of 0 this resets to null and frees the former block.
    storage.reset(static_cast<std::uint8_t*>(resized));
    count = newCount;
}

void QNData::setBytes(const void* bytes, std::uint64_t newCount) {
    clear();
    resize(newCount);
    // After a failed allocation the count is still 0, so nothing is copied.
    if (!empty()) std::memcpy(storage.get(), bytes, count);
}

bool QNData::readFromFile(const std::string& path) { return Files::read(path, *this) == Files::Status::Success; }

bool QNData::writeToFile(const std::string& path) const { return Files::writeText(asView(), path); }

std::string QNData::asString() const { return std::string(asView()); }

}
