// The strip of missions on the merge map, and the dialog that explains one.

#include "merge/view/MergeSkeletons.h"
#include "sample/art/Art.h"
#include "sample/art/SoftEdge.h"

namespace {

// The key '-' is drawn as "/". Both ProgressNum sets take this, while RewardNum does without.
const Sheet::Meanings kSlash{{'-', "/"}};

void addStrip(Content& content) {
    Sheet& sheet = content.sheet("Merge/MergeMission/MergeMissionList");
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("MergeMissionList/" + name + ".png", size, drawing);
    };
    // ListMask redraws this same panel, so size, tone and rounding have to change in both. The
    // panel's middle lies 53 left of the mask's own, so the 20 wide mask shows the slice from 43
    // to 63 right of that middle, while the panel ends at 79.
    add("ListBG", {158, 226}, panel(kCream, 50));
    // The next card's shadow already lies under it.
    add("ListMask", {20, 150}, softEdge({1, 0}, at({-53, -1}, {158, 226}, panel(kCream, 50)), 0.2f));
    add("BlueBG", {216, 216}, panel(kIce, 36));
    add("GreenBG", {216, 216}, panel(lighter(kGreen), 36) + inset(0.9f, light()));
    add("BlueBG2", {190, 76}, pill(kBlue));
    add("GreenBG2", {190, 76}, pill(kGreen));
    add("Arrow1", {84, 84}, symbol(turned(-90, sign::chevron()), kGold));
    add("Arrow2", {84, 84}, symbol(turned(90, sign::chevron()), kGold));
    add("IconMoney1", {150, 130}, thing::banknotes(2));
    add("IconMoney2", {160, 140}, thing::banknotes(4));
    add("Icon2", {160, 140},
        at({8, 28}, {90, 90}, thing::flower()) + at({-30, -12}, {90, 90}, thing::flower()) +
            at({38, -12}, {90, 90}, thing::flower()));
    add("Icon4", {150, 140}, at({-8, 10}, {120, 120}, gem(1)));
    add("Icon5", {140, 130}, glowing(sprout()));
    sheet.digits("MergeMissionList/ProgressNum/", 46, {kWhite, kBlue.deep}, kSlash);

    // The pattern "*" gives the same flash to whatever animations the skeleton has, and with no
    // in() after it the sparkles are not tied to one of them.
    content.skeleton(MergeSkeletons::MergeTaskAni).moves("*", motion::flash()).add({300, 300}, sparkles());
}

void addDialog(Content& content) {
    // MergeStore.cpp writes into this folder too, with numbers from 30 to 41, so a new number must
    // be free in both files.
    content.picture("Merge/AlertBG/AlertBG49.webp", {1960, 1130}, dialog(kBlue), Scaled::From720);
    content.picture("Merge/AlertBG/Button48.webp", {470, 200}, button(kCyan));
    content.picture("Merge/AlertBG/Button49.webp", {470, 200}, button(kGreen));

    Sheet& sheet = content.sheet("Merge/MergeMission/MergeMissionAlert");
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("MergeMissionAlert/" + name + ".png", size, drawing);
    };
    add("ContentBG", {196, 894}, well());
    add("ListBG", {212, 393}, panel(kCream));
    // The panel of ListBG again, in the middle of a smaller canvas. It overhangs by 56 at each
    // side and by 31.5 above and below, which keeps its outline out of the mask.
    add("ListMask", {100, 330}, softEdge({1, 0}, at({}, {212, 393}, panel(kCream))));
    add("MissionBG", {250, 250}, panel(kIce));
    add("ItemBG", {240, 240}, panel(kIce));
    add("Unknow1", {250, 250}, panel(kGold) + inset(0.55f, glyph(sign::question(), {kWhite, kGold.deep})));
    add("Unknow2", {240, 240}, well() + inset(0.5f, faded(0.7f, glyph(sign::question(), {kWhite, kSand.deep}))));
    add("Arrow1", {80, 80}, symbol(turned(90, sign::chevron()), kOrange));
    add("Arrow2", {84, 84}, symbol(turned(180, sign::arrow()), kGreen));
    add("ProgressBG", {170, 72}, pill(kBlue));
    add("Money", {100, 84}, thing::banknote());
    sheet.digits("MergeMissionAlert/ProgressNum/", 44, {kWhite, kBlue.deep}, kSlash);
    sheet.digits("MergeMissionAlert/RewardNum/", 66, {kYellow, kGreen.deep});
}

void addMergeMissions(Content& content) {
    addStrip(content);
    addDialog(content);
}

// Nothing here calls addMergeMissions by name: building this constant hands it over. kSlash stands
// higher up and is therefore built first.
const Feature kFeature(addMergeMissions);

}
