#include "engine/java/ForeignCall.h"

// Never freed: other threads may still call while the program ends.
std::shared_mutex& ForeignCall::door() {
    static std::shared_mutex& door = *new std::shared_mutex;
    return door;
}
