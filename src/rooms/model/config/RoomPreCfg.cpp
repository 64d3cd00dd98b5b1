#include "rooms/model/config/RoomPreCfg.h"

RoomPreCfg::RoomPreCfg(const quarn2d::QNArray* array) {
    for (ConfigRecord record : ConfigRecord::elementsOf(array)) {
        auto item = makeRef<RoomPreItemCfg>(record);
        // An id that is no place in the list so far puts the item at its end.
        items.insert(static_cast<std::size_t>(item->getID()), item);
    }
}
