#pragma once

#include "app/analytics/events/TAVideoAdScene.h"

#include <string>

// Tells the analytics of a video that has paid in a store, or at the lucky wheel.
void reportStoreVideo(TAVideoAdScene scene, int watchedToday);
// Also the second service, which knows the store by a name.
void reportStoreVideo(TAVideoAdScene scene, const std::string& name, int watchedToday);
