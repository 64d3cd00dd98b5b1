/*
 * Puts an ornament on its parent, telling files from frames by ".webp".
 */
#include "offers/holiday/SaleLook.h"

#include <string_view>

Sprite* Ornament::putOn(Node* parent, const Placing& placing) const {
    return put(parent, std::string_view(name).ends_with(".webp") ? picture(name) : frame(name), at, placing);
}
