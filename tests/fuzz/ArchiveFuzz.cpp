/*
 * Unarchives arbitrary bytes as an object, a dictionary and an array. If a coder comes out, a
 * version and a nested object are decoded from it too. Results are dropped, as only a crash
 * counts.
 */
#include "engine/base/AutoreleasePool.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNData.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNVersion.h"
#include "framework/core/coding/QNCoder.h"
#include "framework/core/coding/QNKeyedArchiver.h"

#include <cstdint>

using namespace quarn2d;

// The key is empty, since a fuzzer finds no way through a cipher.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* bytes, std::size_t size) {
    QNData data(bytes, size);
    if (QNCoder* coder = QNKeyedArchiver::unarchiveObjectWithData(&data, "")) {
        QNVersion().initWithCoder(coder);
        coder->decodeObjectForKey("a");
        QNCoder::getEncodeDictionary(coder->getEncodeDic());
    }
    QNKeyedArchiver::unarchiveDictionaryWithData(&data, "");
    QNKeyedArchiver::unarchiveArrayWithData(&data, "");
    // Frees what the run autoreleased, so that memory does not grow with each input.
    AutoreleasePool::drain();
    return 0;
}
