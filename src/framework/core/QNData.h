#pragma once

#include "engine/base/Ref.h"
#include "engine/files/ResizableBuffer.h"

#include <cstdint>
#include <cstdlib>
#include <memory>
#include <string>
#include <string_view>

namespace quarn2d {

// A block of bytes: what files are read into and written from.
class QNData : public Ref, public ResizableBuffer {
public:
    // Takes what the constructors take.
    template <class... Args> static QNData* create(Args&&... args) {
        return makeValue<QNData>(std::forward<Args>(args)...);
    }
    // Null when the file cannot be read.
    static QNData* createWithFile(const std::string& path);

    QNData() = default;
    QNData(const void* bytes, std::uint64_t count) { setBytes(bytes, count); }
    explicit QNData(const std::string& text) { setString(text); }

    // Keeps the bytes that fit. Without memory for the new size nothing changes.
    void resize(std::size_t count) override;
    void* buffer() const override { return storage.get(); }

    void setBytes(const void* bytes, std::uint64_t count);
    void setString(const std::string& text) { setBytes(text.data(), text.size()); }
    void clear() { resize(0); }

    bool readFromFile(const std::string& path);
    // Writes in place. True only when every byte was written and the file closed without an error.
    bool writeToFile(const std::string& path) const;

    std::uint64_t size() const { return count; }
    bool empty() const { return count == 0; }
    // Null when empty.
    std::uint8_t* bytes() const { return storage.get(); }
    std::uint8_t* getBytes() const { return storage.get(); }
    std::string asString() const;
    std::string_view asView() const { return std::string_view(reinterpret_cast<const char*>(bytes()), size()); }

private:
    struct Free {
        void operator()(void* block) const { std::free(block); }
    };

    std::unique_ptr<std::uint8_t[], Free> storage;
    std::uint64_t count = 0;
};

}
