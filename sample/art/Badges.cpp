/*
 * Adds the small plates, digits and reward pictures that several screens share to three sheets,
 * each found by its path.
 */
#include "sample/art/Art.h"

namespace {

// What buttons, rewards and merge items wear on any screen.
void addBadges(Content& content) {
    Sheet& buttons = content.sheet("MainLayer/MainButtonLayer");
    buttons.add("MainButtonLayer/ButtonNameBG.png", {232, 66}, pill(kCream));
    buttons.clockDigits("MainButtonLayer/Time/", 35, {rgb(0xac4c3b)});

    Sheet& merge = content.sheet("Merge/MergeUI/MergeUI");
    merge.add("MergeUI/TapDown/TapBG.png", {72, 68}, pill(kCream));
    merge.digits("MergeUI/CollectTipNum/", 44, {kBrown});

    // addProducts in CoinStore.cpp asks for this same sheet; its Diamond1.png to Diamond3.png
    // stand beside the Diamond.png here.
    Sheet& goods = content.sheet("Merge/MergePayResult/MergePayResult");
    goods.add("MergePayResult/Diamond.png", {330, 330}, thing::diamond());
    goods.add("MergePayResult/Honey.png", {330, 330}, thing::honey());
    goods.add("MergePayResult/MoneyBig.png", {380, 340}, thing::banknotes(4));
}

const Feature kFeature(addBadges);

}
