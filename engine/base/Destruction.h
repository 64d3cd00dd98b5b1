#pragma once

class Ref;

// Whether the object's destructor runs. Holding such an object no longer keeps it alive.
bool isBeingDestroyed(const Ref& object);
