/*
 * Reads arbitrary bytes as a bitmap font description and looks up one character. The picture is a
 * valid one, painted once for all runs, so the description is the only damaged part.
 */
#include "engine/base/AutoreleasePool.h"
#include "engine/text/BitmapFont.h"
#include "tests/support/Sandbox.h"
#include "tests/support/pictures/Painting.h"

#include <cstdint>

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const Sandbox sandbox;
    static const std::string picture =
        sandbox.addResource("digits.png", Painting(30, 40, [](int, int) { return Color4::White; }).png());
    const std::string font = sandbox.addResource("price.fnt", {reinterpret_cast<const char*>(data), size});
    if (BitmapFont* read = make<BitmapFont>(font, Vec2())) read->find('1');
    AutoreleasePool::drain();
    return 0;
}
