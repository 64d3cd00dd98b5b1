#pragma once

#include "engine/scene/Node.h"
#include "ui/words/Resources.h"

#include <functional>

class RaceRound;

// The three rounds of the knights on a bar, each with its box. Those that have been won stand open, and take no taps.
class KnightHelpProgress : public Node {
public:
    using BoxAction = std::function<void(Node* box, int roundID)>;

    // Without a round, none has been won.
    static KnightHelpProgress* create(const RaceRound* round, const BoxAction& action) {
        return make<KnightHelpProgress>(round, action);
    }
    using Node::init;
    bool init(const RaceRound* round, const BoxAction& action);

private:
    void addBar(int roundsWon);

    Resources resources;
};
