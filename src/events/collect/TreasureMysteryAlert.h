#pragma once

#include "events/collect/CollectDialog.h"

class MysteryCard;

// All stages of the treasure collect, on a strip that scrolls. Its help button leads to the event's introduction.
class TreasureMysteryAlert : public CollectDialog {
public:
    static TreasureMysteryAlert* create() { return make<TreasureMysteryAlert>(); }
    bool init() override;
    void close() override;

private:
    void addStrip();
    void cardAction(const MysteryCard* card);
    void helpAction();

    std::vector<MysteryCard*> cards;
};
