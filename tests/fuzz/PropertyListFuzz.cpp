/*
 * Reads arbitrary bytes as a property list map, writes any entries back to the same file, then
 * reads that file as a list.
 */
#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"
#include "tests/support/Sandbox.h"

#include <cstdint>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const Sandbox sandbox;
    std::string file = sandbox.addSave("list.plist", {reinterpret_cast<const char*>(data), size});
    if (ValueMap map = PropertyList::readMap(file); !map.empty()) PropertyList::write(map, file);
    PropertyList::readList(file);
    return 0;
}
