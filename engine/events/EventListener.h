#pragma once

#include "engine/base/Ref.h"

// Hears touches or keys for a node. Owned by the dispatcher from its registration to its removal or the node's end.
class EventListener : public Ref {
public:
    enum class Kind { Touch, Key };

    explicit EventListener(Kind kind) : kind(kind) {}
    Kind getKind() const { return kind; }

private:
    Kind kind;
};
