#pragma once

#include "offers/EventCardBase.h"

class Gleam;
class Sprite;
class TreasureCountdown;
enum class CountdownType : int;
struct Spot;

// The card of an offer that ends. Beside the play-on dialog a tag hangs from it, which tells that the moves come free
// with the offer.
class TimedEventCard : public EventCardBase {
public:
    // The tag swings in; gleams from then on; and stops that. Without a tag nothing happens.
    void runHintDisplayAction() override;
    void runHintShineAction() override;
    void runHintShineFadeOutAction() override;

    void showDetailBubble();
    void hideDetailBubble();

protected:
    // The end is asked for anew every second. The card stays as it is when that has passed.
    TreasureCountdown* addCountdown(CountdownType type, const Spot& at, std::function<double()> endDate);
    // The last step of a play-on card's `init`. The host has loaded its sheet.
    void addHintTag(const Spot& tagAt, const Spot& ropeAt);

private:
    void helpAction();

    Sprite* hintBackground = nullptr;
    Sprite* rope = nullptr;
    Gleam* gleam = nullptr;
    Node* detailBubble = nullptr;
};
