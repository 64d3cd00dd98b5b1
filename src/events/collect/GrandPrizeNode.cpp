/*
 * Builds a still picture of a heap of coins, with an icon, an amount and a caption placed from its
 * foot; the node takes the size of the heap.
 */
#include "events/collect/GrandPrizeNode.h"

#include "ui/words/Words.h"

namespace {

constexpr Placing kFromFoot{.from = At::Bottom};
constexpr DigitStyle kAmount{.path = "GrandPrize/CoinNum/", .spaceWidth = 14};
// The first number of a Fit is the default, and a language's own number replaces it.
constexpr TextStyle kCaption{
    .size = Fit(55, Ru(52), (Pt | Es | De | It | Tr | Th)(53), Chinese(60), Ja(50), Ko(49), Vi(37), Id(51)),
    .color = {215, 49, 13},
    .shadow = {{255, 249, 78}, {0, -4}},
    .wrap = Fit(200, Ko(180), Th(170)),
    .lineSpacing = Fit(-10, Vi(-12))};
constexpr Spot kCaptionAt{Fit(0, Ja(7)), Fit(178.5f, Vi(174), Th(175))};

}

bool GrandPrizeNode::init() {
    if (!Node::init()) return false;
    Sprite* coins = frame("GrandPrize/Coins.png");
    setOpacityCascading(true);
    setContentSize(coins->getContentSize());
    put(this, coins);
    put(this, frame("GrandPrize/CoinIcon.png"), {-95.5f, 383}, kFromFoot);
    // A fixed text, not read from any reward.
    put(this, digits("10 000", kAmount), {60, 380}, kFromFoot);
    put(this, text("TreasureMystery.GrandPrize", kCaption), kCaptionAt, kFromFoot);
    return true;
}
