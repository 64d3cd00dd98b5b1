#pragma once

#include "offers/LiveOffer.h"

// The one offer whose card stands beside the play-on dialog.
class PlayOnOffer {
public:
    // The first that runs and has a card, or none.
    void putCard(Node* container, EventCardBase::Callback onTap);
    LiveOffer getOffer() const { return offer; }

    // As the dialog comes and goes. A card whose offer has gone meanwhile is taken away, and not replaced.
    void show();
    void hide();
    void dismissIfSelling(IAPProductID id);

private:
    bool stillHolds() const;

    LiveOffer offer = LiveOffer::Christmas;
    EventCardBase* card = nullptr;
};
