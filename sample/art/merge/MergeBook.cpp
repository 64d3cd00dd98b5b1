// The item book of the merge map.

#include "merge/view/MergeSkeletons.h"
#include "sample/art/Art.h"
#include "sample/art/SoftEdge.h"
#include "sample/art/merge/MergeItems.h"

namespace {

// A kind and a level for the tab of each category.
constexpr std::pair<int, int> kTabItems[] = {{501, 4}, {701, 4}, {901, 4}, {906, 4}, {101, 4}, {802, 4}, {201, 1}};
constexpr int kCharacters[] = {501, 502, 503};
// The last of the four levels that the characters have in MergeItems.cpp; mergeItem throws for a
// higher one.
constexpr int kGrownUp = 4;
// The background and the two masks cut from it draw the dialog at this same size. With another
// size for one of them, the masks would no longer match what lies behind.
constexpr Size kBook{2480, 1420};

// The light spans -88 to 192 and the darker strip -181 to -105, so they don't touch.
Drawing itemCard(const Tone& tone) {
    return panel(tone, 36) + at({0, 52}, {300, 280}, light()) +
           at({0, -143}, {300, 76}, faded(0.45f, flat(tone.deep, 34)));
}

void addBox(Content& content) {
    Skeleton& box = content.skeleton(MergeSkeletons::MergeCategoryBoxAni);
    box.add({210, 210}, thing::gift(kRed));
    box.debris({44, 44}, shard(kRed));
    box.moves("Collect", motion::burst().lasting(0.5f));
}

void addMergeBook(Content& content) {
    // The dialog puts it off centre, for a picture with a spine on one side.
    content.picture("Merge/AlertBG/AlertBG33.webp", {2560, 1460}, at({-35, 5}, kBook, dialog(kPurple)),
                    Scaled::From720);
    content.picture("Merge/MergeCategory/ItemPanelBG.webp", {180, 500}, panel(kCream));

    Sheet& sheet = content.sheet("Merge/MergeCategory/MergeCategory");
    const auto add = [&](const std::string& name, const Size& size, const Drawing& drawing) {
        sheet.add("MergeCategory/" + name + ".png", size, drawing);
    };
    add("Close", {140, 140}, closeButton());
    add("Page1", {290, 170}, panel(kGold));
    add("Page2", {290, 168}, panel(lighter(kPurple)));
    // Counted up before use: the icons are numbered from 1 in the order of kTabItems, so 501 gives
    // icon 1 and 201 gives icon 7.
    int category = 0;
    for (const auto& [id, level] : kTabItems)
        add("CategoryIcon/" + std::to_string(++category), {180, 180}, at({0, 14}, {150, 150}, mergeItem(id, level)));
    const Size shade{2180, 40};
    // The dialog is moved so that the strip shows the right piece of it: 590 above its middle,
    // which is 120 below its top edge. MaskDown does the same 579 below the middle.
    add("MaskUp", {2180, 120}, at({0, 40}, shade, softEdge({0, 1}, at({10, -590}, kBook, dialog(kPurple)))));
    add("MaskDown", {2180, 122}, at({0, -41}, shade, softEdge({0, -1}, at({10, 579}, kBook, dialog(kPurple)))));
    // The panel reaches from -258 to 248, so strips 410 high stay clear of its upper and lower
    // ends.
    const Drawing row = at({0, -5}, {180, 506}, panel(kCream));
    add("MaskLeft", {120, 410}, at({28, 0}, {60, 410}, softEdge({-1, 0}, row)));
    add("MaskRight", {100, 410}, at({-17, 0}, {60, 410}, softEdge({1, 0}, row)));

    add("TitleLong", {978, 129}, ribbon(kPurple));
    add("Title", {390, 100}, pill(kPurple));
    add("CharacterBG", {400, 420}, card(kPink));
    for (const int id : kCharacters) {
        // The known and the unknown picture share this name and the same item, so their outlines
        // agree.
        const std::string name = "CharacterIcon/" + std::to_string(id);
        add(name, {320, 320}, mergeItem(id, kGrownUp));
        add(name + "Unknown", {320, 320},
            tinted(kPlum.base, mergeItem(id, kGrownUp)) + inset(0.3f, glyph(sign::question(), {kWhite, kPlum.deep})));
    }
    add("ItemBG1", {356, 400}, itemCard(kIce));
    add("ItemBG2", {356, 400}, well() + inset(0.42f, faded(0.7f, glyph(sign::question(), {kWhite, kSand.deep}))));
    add("ItemBG3", {356, 400}, itemCard(kGold));
    add("Arrow", {76, 76}, symbol(turned(90, sign::chevron()), kOrange));
    add("IconCoin", {66, 66}, thing::coin());
    add("IconMoney", {80, 66}, thing::banknote());
    sheet.digits("MergeCategory/CardNum/", 54, {kWhite, kNight.deep}, {{'d', "."}});
    addBox(content);
}

const Feature kFeature(addMergeBook);

}
