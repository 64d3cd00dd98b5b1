#pragma once

#include "puzzle/model/records/MatchHint.h"

// The moves that a search has found, the best first, and which of them is being shown.
class MatchHintGroup : public Ref {
public:
    const RefVector<MatchHint>& getMatchHints() const { return hints; }
    bool isEmpty() const { return hints.empty(); }
    void addMatchHint(MatchHint* hint) { hints.append(hint); }
    void addMatchHints(const RefVector<MatchHint>& more) { hints.append(more); }
    void clear() {
        hints.clear();
        resetHintIndex();
    }

    // Null when there is none.
    MatchHint* currentMatchHint() const { return hints.at(index); }
    // After the last comes the first.
    void moveNextMatchHint() { index = index + 1 < hints.size() ? index + 1 : 0; }
    void resetHintIndex() { index = 0; }

private:
    RefVector<MatchHint> hints;
    std::size_t index = 0;
};
