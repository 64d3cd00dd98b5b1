/*
 * Parses arbitrary bytes as JSON, asks the result for values of several kinds and writes it out
 * again. Arrays must survive a round trip; dictionaries are only written.
 */
#include "engine/base/AutoreleasePool.h"
#include "framework/core/QNArray.h"
#include "framework/core/QNDictionary.h"
#include "framework/core/QNNumber.h"
#include "framework/core/QNString.h"
#include "framework/core/json/QNJson.h"
#include "framework/core/json/QNJsonObject.h"

#include <cstdint>

using namespace quarn2d;

// Whatever parses is written and read again, and must then write as the same text.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    if (QNJsonObject* json = QNJson::parseJson(std::string(reinterpret_cast<const char*>(data), size), true)) {
        json->getBoolForKey("a");
        json->getFloatAtIndex(0);
        json->numberValue();
        if (QNArray* array = json->arrayValue()) {
            // The comparison starts from written text, since the input may differ from it in
            // spacing alone.
            std::string text = QNJson::writeJson(array)->getString();
            QNArray* again = QNJson::parseJson(text, false)->arrayValue();
            // A trap ends the process, which makes the fuzzer keep the input as a failure.
            if (QNJson::writeJson(again)->getString() != text) __builtin_trap();
        }
        if (QNDictionary* dictionary = json->dictionaryValue()) QNJson::writeData(dictionary);
    }
    AutoreleasePool::drain();
    return 0;
}
