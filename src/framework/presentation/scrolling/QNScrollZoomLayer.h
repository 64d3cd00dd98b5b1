#pragma once

#include "framework/presentation/scrolling/QNScrollLayerKind.h"

namespace quarn2d {

// The scroll view of maps and other content that is mostly zoomed, too. It does what QNScrollLayer does, and is no
// relation of it.
class QNScrollZoomLayer : public QNScrollLayerKind<QNScrollZoomLayer> {};

}
