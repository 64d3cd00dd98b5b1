#pragma once

namespace quarn2d {

// The file in which a sheet's picture is kept.
enum class QNTextureFormat : int { PvrCcz = 0, Png = 1, WebP = 2 };

}
