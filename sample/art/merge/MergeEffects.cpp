/*
 * Builds the skeletons for the flash of a merge, the healing of a tile and the words that praise a
 * merge, and adds one honey picture to the merge map's sheet. addMergeEffects calls the two
 * builders, which don't depend on each other. The strings given to moves and in are animation
 * names, and the two must agree for a drawing to show while its motion plays.
 */
#include "merge/view/MergeSkeletons.h"
#include "sample/art/Art.h"

// The lights and words of a merge, and of a tile that heals.
namespace {

void addLights(Content& content) {
    Skeleton& merge = content.skeleton(MergeSkeletons::MergeitemMergeAni).reach(420);
    merge.moves("*", motion::flash().lasting(0.7f).with(Motion::Sparkle::Burst));
    merge.part("body").additive().add({300, 300}, faded(0.5f, light(kYellow.light)));
    merge.part("rays").additive().moves("*", motion::wave().lasting(0.7f)).add({340, 340}, faded(0.6f, rays()));
    merge.sparks(kGold);

    // A ring on the ground, and a shaft of light with sparks above the tile's item.
    Skeleton& heal = content.skeleton(MergeSkeletons::MergeTileUnlockAni).reach(300);
    // Covers both LevelUpDown and UnlockDown, the flat light on the ground. The two Up animations
    // get motions of their own, as they differ in length.
    heal.moves("*Down", motion::wave().lasting(0.9f));
    heal.moves("LevelUpUp", motion::flash().lasting(0.8f).with(Motion::Sparkle::Twinkle));
    heal.moves("UnlockUp", motion::flash().lasting(1.2f).with(Motion::Sparkle::Twinkle));
    // One part holds four drawings, each tied to a single animation. The Down ones are wide and
    // low like the ground, the Up ones are raised to the item.
    Skeleton::Part& glow = heal.part("body").additive();
    glow.add({220, 128}, halo(kGreen.light)).in("LevelUpDown");
    glow.add({380, 220}, faded(0.6f, halo(kYellow.light))).in("UnlockDown");
    glow.add({160, 160}, faded(0.35f, light(kGreen.light))).in("LevelUpUp").at({0, 30});
    glow.add({200, 260}, faded(0.3f, light(kYellow.light))).in("UnlockUp").at({0, 60});
    heal.sparks(kGreen);
}

void addWords(Content& content) {
    // The loop below unpacks the fields by position, so their order matters there.
    const struct {
        UISpineFileID file;
        const char* text;
        float width;
        Tone tone;
    } kWords[] = {{MergeSkeletons::MergeItemNewMergeAni, "New!", 210, kGreen},
                  {MergeSkeletons::MergeItemComboMergeAni, "Combo!", 400, kOrange},
                  {MergeSkeletons::MergeItemSeniorMergeAni, "Incredible!", 560, kPink}};
    for (const auto& [file, text, width, tone] : kWords) {
        Skeleton& skeleton = content.skeleton(file).moves("Disappear", motion::vanish().lasting(0.35f));
        // The width is set by hand for each text, so a longer word needs a larger one.
        skeleton.add({width, 110}, word(text, {{kLight, tone.light}, tone.deep}));
        skeleton.sparks(tone);
    }
}

void addMergeEffects(Content& content) {
    addLights(content);
    addWords(content);
    content.sheet("Merge/MergeUI/MergeUI").add("MergeUI/Honey.png", {150, 150}, thing::honey());
}

const Feature kFeature(addMergeEffects);

}
