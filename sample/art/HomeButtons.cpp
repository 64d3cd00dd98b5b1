/*
 * Builds emblems from shapes, sets them on plates and stores the results as frames of a sheet, as
 * single pictures or as parts of skeletons. Functions that return a Drawing make the emblems,
 * medallion() and tile() put a plate under them, and + lays further parts on top. addButtons opens
 * the main sheet once and passes it to the helpers that fill it, while addGates works on skeletons
 * alone. Where buttons differ just in a few values, a local table holds these and a loop does the
 * rest.
 */
#include "events/EventSkeletons.h"
#include "home/HomeSkeletons.h"
#include "merge/view/MergeSkeletons.h"
#include "offers/OfferSkeletons.h"
#include "sample/art/Art.h"
#include "store/StoreSkeletons.h"

// The buttons of the home bar, but for the counters and Play.
namespace {

// A std::string rather than a literal, so that names can be put together with +, also with a const
// char* such as the folder names in addOffers.
const std::string kFrames = "MainButtonLayer/";

// An emblem on a round plate with a golden edge.
Drawing medallion(const Tone& tone, const Drawing& emblem, float share = 0.74f) {
    // The emblem and tone are captured by value, as the Drawing is used after medallion() has
    // returned.
    return [=](Canvas& canvas) {
        // All measures follow from the canvas, so one medallion serves pictures of different
        // sizes.
        const float radius = canvas.side() / 2 - canvas.margin();
        canvas.thing(circle(radius), kGold, radius * 0.12f);
        // The coloured hollow has 0.87 of the plate's radius, and the golden edge is the 0.13 that
        // stays uncovered.
        canvas.hollow(circle(radius * 0.87f), tone);
        // A width of 1.7 radii is 0.85 of the plate's full width, which keeps the light inside the
        // hollow.
        canvas.draw(light(faded(kLight, 0.55f)), {}, radius * 1.7f);
        // The share counts from the whole canvas and not from the plate: at 250 and 0.66 the
        // emblem gets a square of 165.
        canvas.draw(emblem, {0, radius * 0.04f}, canvas.side() * share);
    };
}

// An emblem on a tile, for the lower edge.
Drawing tile(const Tone& tone, const Drawing& emblem) { return panel(tone, 56) + inset(0.74f, emblem); }

// Only the button goes through greyed(); the padlock is added afterwards and keeps its colours. It
// reaches 114 to the right and 106 up from the middle, so the picture has to be at least 228 wide
// and 212 high to hold it.
Drawing locked(const Drawing& button) { return greyed(button) + at({72, 64}, {84, 84}, turned(12, thing::padlock())); }

Drawing checklist() {
    return icon([](Canvas& canvas) {
        canvas.thing(box({0, -3}, 68, 84, 9), kWood);
        canvas.piece(box({0, -5}, 56, 68, 5), kWhite);
        canvas.piece(box({0, 37}, 32, 14, 5), kSilver);
        // Three rows, 20 apart. The white sheet spans -39 to 29, so a row added above or below
        // these needs a higher sheet.
        for (float y : {14.0f, -6.0f, -26.0f}) {
            canvas.fill(at({-15, y}, scaled(0.17f, sign::check())), kGreen.base);
            canvas.fill(line({-1, y}, {19, y}, 2.4f), kGrey.base);
        }
    });
}

Drawing helmet() {
    return icon([](Canvas& canvas) {
        // The plume starts at {0, 20}, inside the circle that is drawn next, so the helmet covers
        // its root.
        canvas.thing(leaf({0, 20}, {36, 42}, 24), kRed);
        canvas.candy(melted(circle({-2, 2}, 32), box({-2, -22}, 58, 36, 8), 6), kSilver);
        // The two slits are joined into one shape before they are hollowed, so that no edge shows
        // where they cross.
        canvas.hollow(box({-2, 0}, 48, 12, 6) + box({-2, -16}, 10, 32, 5), kNight);
    });
}

Drawing dungeonGate() {
    return icon([](Canvas& canvas) {
        canvas.thing(circle({0, 4}, 40) + box({0, -20}, 80, 44, 5), kGrey);
        // The same arch as the wall but smaller: boxes 80 and 52 wide, like circles of 40 and 26,
        // leave 14 of stone on either side.
        const Shape opening = circle({0, 2}, 26) + box({0, -20}, 52, 40, 2);
        canvas.hollow(opening, kNight);
        canvas.draw(thing::openChest(), {0, -16}, 54);
    });
}

Drawing cake(int tiers) {
    return icon([=](Canvas& canvas) {
        // Tiers 0 and 1 both give two layers, and from 2 on there are three. The higher stages are
        // told by what stands on top.
        const int count = std::clamp(tiers + 1, 2, 3);
        canvas.thing(ellipse({0, -38}, 92, 16), kSilver);
        // The upper edge of what is stacked so far. It begins inside the plate, which reaches from
        // -46 to -30, so the lowest layer doesn't float.
        float top = -36;
        for (int tier = 0; tier < count; ++tier) {
            const float width = 76 - 18 * tier;
            // More layers are flatter ones: two are 24.8 high each and three about 17.7, so the
            // cake ends at 13.6 or 17.1. The added half keeps room for the decoration.
            const float height = 62.0f / (count + 0.5f);
            const Shape layer = box({0, top + height / 2}, width, height, 6);
            canvas.thing(layer, tier % 2 ? kCream : kPink);
            // The waves fill all that lies below their line. Taking them away from the layer
            // leaves icing on its upper part, with a wavy lower edge.
            canvas.fill(layer - at({0, top + height * 0.62f}, waves(2.5f, 13, 0)), kLight);
            top += height;
        }
        // The crown takes the place of the cherry, hence the early return. It is 32 wide for 4
        // tiers and 42 from 5 on; 1 to 3 tiers get the cherry and 0 gets nothing.
        if (tiers > 3) return canvas.draw(thing::crown(), {0, top + 13}, tiers > 4 ? 42 : 32);
        if (tiers > 0) canvas.candy(circle({0, top + 7}, 8), kRed);
    });
}

Drawing magicHat(int stars) {
    return icon([=](Canvas& canvas) {
        canvas.thing(box({0, -16}, 54, 52, 9), kPlum);
        canvas.fill(box({0, -4}, 53, 12), kRed.base);
        // The brim comes after the body and the band and hides the body's top. The dark opening
        // then goes on the brim, and the stars above it come last.
        canvas.thing(ellipse({0, 10}, 88, 22), kPlum);
        canvas.hollow(ellipse({0, 11}, 50, 10), kNight);
        // There are three places, so stars must not exceed 3; addStages passes 0 to 3. The first
        // star stands in the middle and is larger than the others, and with 0 the hat stays empty.
        const Vec2 places[] = {{0, 33}, {-28, 30}, {28, 30}};
        for (int i = 0; i < stars; ++i) canvas.draw(thing::star(), places[i], i == 0 ? 34 : 26);
    });
}

Drawing feather() {
    return icon([](Canvas& canvas) {
        canvas.candy(leaf({-26, -28}, {38, 40}, 40), kPurple);
        // The quill begins below the leaf's lower end at {-26, -28}, so a bare stem sticks out,
        // and it stops short of the tip at {38, 40}.
        canvas.fill(line({-38, -42}, {22, 23}, 2.6f, 1), kLight);
    });
}

Drawing firework() { return sparkles(kGold) + inset(0.7f, thing::star()); }

// A button that waits, grey, for its level. Its plate lies so far from the skeleton's origin.
struct Gate {
    UISpineFileID file;
    Drawing look;
    Size size;
    Vec2 plateAt;
    // For a countdown, once it is open.
    bool keepsPlate = false;
};

void addGates(Content& content) {
    using namespace EventSkeletons;
    using namespace HomeSkeletons;
    using namespace MergeSkeletons;
    using namespace OfferSkeletons;
    using namespace StoreSkeletons;
    // The table stands inside the function because its skeleton names come from the namespaces
    // opened above, which thus stay out of the other helpers.
    const Gate gates[] = {
        {MainMergeCastleItemAni, tile(kBlue, castle(kRed)), {238, 236}, {2, -77}},
        {MainGardenItemAni, tile(kCyan, tree()), {238, 236}, {2, -77}},
        {MainMergeBookItemAni, tile(kOrange, thing::book()), {238, 236}, {1, -76}},
        {MainMergeShopItemAni, tile(kGreen, shop()), {284, 284}, {2, -100}},
        {MainDailyMissionItemAni, tile(kPurple, checklist()), {238, 236}, {-1, -83}},
        {MainBoatRaceItemAni, medallion(kBlue, thing::boat(kRed), 0.66f), {250, 250}, {1, -94}, true},
        {MainKnightRaceItemAni, medallion(kGreen, helmet(), 0.66f), {250, 250}, {1, -94}, true},
        {MainDungeonQuestItemAni, medallion(kOrange, dungeonGate(), 0.66f), {250, 250}, {0, -93}, true},
    };
    for (const Gate& gate : gates) {
        Skeleton& button = content.skeleton(gate.file);
        // Buttons that keep their plate are lifted by 10; the others stay centred on the
        // skeleton's origin.
        const Vec2 middle(0, gate.keepsPlate ? 10 : 0);
        // The two that are played over the button are only its sparks.
        const std::string open = "Idle Unlock MoveOn";
        // The names are a list parted by spaces, so " Hit" needs its leading space. The result is
        // "Idle Unlock MoveOn Hit" for the daily missions.
        button.add(gate.size, gate.look).at(middle).in(gate.file == MainDailyMissionItemAni ? open + " Hit" : open);
        // The grey picture has the size and place of the coloured one, so that the button doesn't
        // jump when it is unlocked.
        button.add(gate.size, locked(gate.look)).at(middle).in("Lock");
        // Without keepsPlate the plate is seen in "Lock" alone. With it, the plate is wider, 216
        // instead of 180, and shows in the open animations as well.
        button.part("plate")
            .add({gate.keepsPlate ? 216.0f : 180.0f, 64}, pill(kCream))
            .at(gate.plateAt)
            .in(gate.keepsPlate ? open + " Lock" : "Lock");
        button.moves("Idle Lock", motion::still());
        button.moves("Unlock", motion::hop().with(Motion::Sparkle::Burst).lasting(0.7f));
        button.moves("MoveOn", motion::hop().lasting(gate.keepsPlate ? 0.5f : 1.2f));
    }
    content.skeleton(StoryIconAni).moves("*", motion::still()).add({237, 236}, tile(kIce, snowman()));
}

void addPlaces(Content& content, Sheet& sheet) {
    sheet.add(kFrames + "Settings.png", {150, 150}, roundButton(kBlue, sign::gear()));
    sheet.add(kFrames + "ButtonNameBG2.png", {212, 62}, pill(kYellow));
    sheet.add(kFrames + "Cup/CupBG.png", {238, 246}, panel(kPlum, 56));
    // A cup of level n takes the tone at n - 1, both here and in the treasure room below. The two
    // loops end at 5, the length of this list, and must change together with it.
    const Tone cups[] = {kBronze, kSilver, kGold, kCyan, kPink};
    for (int level = 1; level <= 5; ++level)
        sheet.add(kFrames + numbered("Cup/Cup", level, ".png"), {190, 200},
                  at({0, 16}, {164, 164}, thing::cup(cups[level - 1])));
    sheet.clockDigits(kFrames + "TreasureTime/", 35, {rgb(0xa43c27)});

    Sheet& room = content.sheet("MainLayer/MainRoomLayer");
    room.add("MainRoomLayer/Room.png", {288, 290}, tile(kOrange, house()));
    room.add("MainRoomLayer/QuickChange.png", {238, 238}, tile(kPink, symbol(sign::brush(), kWhite)));
    room.add("MainRoomLayer/Back.png", {238, 238}, tile(kGreen, symbol(sign::home(), kWhite)));
    room.add("MainRoomLayer/Design.png", {270, 270}, tile(kPurple, symbol(sign::magnifier(), kWhite)));
    room.add("MainRoomLayer/QuickChange/Back.png", {250, 250}, tile(kBlue, symbol(sign::arrow(270), kWhite)));
    room.add("MainRoomLayer/ProgressBG.png", {720, 112}, barTrack());
    room.add("MainRoomLayer/Gift.png", {180, 180}, thing::gift(kRed));
    room.digits("MainRoomLayer/ProgressNum/", 62, {kWhite, kPlum.deep});
    content.picture("MainLayer/ProgressBar.webp", {648, 70}, barFill());

    Sheet& treasure = content.sheet("TreasureLayer/TreasureRoomLayer");
    // The plate has a blank emblem because the cups are frames of their own, added below for each
    // level.
    treasure.add("TreasureRoomLayer/CupBG.png", {240, 240}, medallion(kPlum, blank()));
    treasure.add("TreasureRoomLayer/CupTimeBG.png", {224, 64}, pill(kYellow));
    for (int level = 1; level <= 5; ++level)
        treasure.add(numbered("TreasureRoomLayer/Cup", level, ".png"), {130, 140}, thing::cup(cups[level - 1]));
    content.picture("TreasureLayer/CupProgress.webp", {240, 240},
                    [](Canvas& canvas) { canvas.fill(ring(16, circle(86)), kGreen); });

    Sheet& top = content.sheet("MainLayer/MainTopInfo");
    top.add("MainTopInfo/MergeLevelBox.png", {230, 240}, thing::reward(34));
    top.add("MainTopInfo/BubbleCushion.png", {220, 96}, thing::cushion(kPurple));
}

void addEvents(Content& content, Sheet& sheet) {
    sheet.add(kFrames + "RaceChallenge/Boat.png", {170, 170}, thing::boat(kRed));
    sheet.add(kFrames + "RaceChallenge/Knight.png", {170, 170}, helmet());
    sheet.digits(kFrames + "RaceChallenge/RankNum/", 62, {kYellow, kBrown.deep});
    sheet.add(kFrames + "DailyMissions/Star.png", {130, 130}, thing::star());
    // The same tile as the open button in addGates, at the same size, with a green badge at its
    // lower right. A change to one should be made to the other, or the two won't match.
    sheet.add(kFrames + "DailyMissions/Complete.png", {238, 236},
              tile(kPurple, checklist()) + at({56, -52}, {110, 110}, badge(kGreen, sign::check())));
    sheet.add(kFrames + "LevelBox.png", {170, 170}, thing::reward(34));
    sheet.add(kFrames + "Money.png", {170, 170}, thing::banknote());
    content.sheet("Common/MergeCollectNum").digits("MergeCollectNum/", 110, {kGreen, kGreen.deep});

    sheet.add(kFrames + "Cake.png", {170, 170}, cake(1));
    sheet.add(kFrames + "Feather.png", {170, 170}, feather());
    sheet.add(kFrames + "RoyalGiftTimeBG.png", {216, 64}, pill(kCream));
    Skeleton& royalLock = content.skeleton(EventSkeletons::RoyalGiftIconAni).moves("Lock", motion::still());
    // The size of 250 and the lift of 10 are those of the stages added below, so the locked gift
    // and the open ones stand in the same place.
    royalLock.add({250, 250}, locked(medallion(kPlum, cake(3), 0.66f))).at({0, 10}).in("Lock");
    royalLock.part("plate").add({216, 64}, pill(kCream)).at({0, -94}).in("Lock");
    // The emblem is a plain function that takes the stage, which is why cake and magicHat can be
    // passed by name. The references captured here are good for as long as addEvents runs, and the
    // lambda isn't kept beyond that.
    const auto addStages = [&](UISpineFileID file, const Tone& tone, Drawing (*emblem)(int), int top) {
        Skeleton& gift = content.skeleton(file).moves("Idle*", motion::still()).moves("Wait*", motion::shine());
        // The last stage is included: top 5 makes six pictures. Each is bound to the animations
        // whose names end in its number, so stage 3 goes to "*3".
        for (int stage = 0; stage <= top; ++stage)
            gift.add({250, 250}, medallion(tone, emblem(stage), 0.66f)).at({0, 10}).in(numbered("*", stage));
    };
    addStages(EventSkeletons::RoyalGiftIconAni2, kPlum, cake, 5);
    // Stage 3 is the highest that magicHat has places for.
    addStages(EventSkeletons::MagicGiftIconAni2, kCyan, magicHat, 3);

    sheet.add(kFrames + "CollectProgressBg.png", {176, 135}, barTrack());
    content.sheet("Common/MysteryProgress").digits("MysteryProgress/ProgressNum/", 58, {kWhite, kPlum.deep});
    content.picture("MainLayer/CollectBar.webp", {154, 81}, barFill());
    content.picture("MainLayer/CollectBarGray.webp", {154, 81}, barFill(kGrey));
    // The padlock is bound to names ending in 1, at rest in the LockIdle ones and bursting in the
    // LockBreak ones.
    Skeleton& locks = content.skeleton(EventSkeletons::CollectProgressAni1).moves("LockIdle*", motion::still());
    locks.moves("LockBreak*", motion::burst()).add({84, 84}, thing::padlock()).at({48, -34}).in("*1");
}

void addDaily(Content& content, Sheet& sheet) {
    sheet.add(kFrames + "Daily.png", {230, 230}, thing::gift(kBlue));
    sheet.add(kFrames + "Spin1.png", {196, 196}, thing::wheel());
    // The pointer and the hub share one picture as wide as the wheel in Spin1. The triangle is
    // turned to point down at the wheel from near the upper edge, and the hub sits in the exact
    // middle.
    sheet.add(kFrames + "Spin2.png", {196, 236},
              at({0, 92}, {56, 56}, turned(180, symbol(polygon(3, 50, 10), kRed))) + at({}, {50, 50}, badge(kGold)));
    sheet.add(kFrames + "Envelop.png", {230, 200}, thing::envelope());
    sheet.add(kFrames + "Download/Box.png", {220, 220}, thing::crate());
    sheet.add(kFrames + "Download/Bubble.png", {112, 112}, badge(kGreen));
    sheet.add(kFrames + "Download/Right.png", {64, 64}, glyph(sign::check()));
    Skeleton& waiting = content.skeleton(HomeSkeletons::MainItemDownloadFail).reach(0);
    waiting.moves("*", motion::pulse().lasting(1.4f)).add({132, 132}, badge(kOrange, sign::exclamation()));
    Skeleton& loading = content.skeleton(HomeSkeletons::MainItemDownloading).reach(0);
    loading.moves("*", motion::hover().lasting(1)).add({132, 132}, badge(kBlue, sign::download()));
}

// On a cord so long that the tag hangs below the button's badge.
Drawing hangingTag() {
    return [](Canvas& canvas) {
        // The cord is drawn first, so the tag covers the end that runs under it.
        canvas.fill(curve({-71, 72}, {-73, 22}, {-51, -8}, 3), kCream.light);
        canvas.draw(turned(31, at({}, {124, 60}, tag(kRed))), {-8, -36}, 140);
    };
}

void addOffers(Content& content, Sheet& sheet) {
    sheet.add(kFrames + "OpenBG.png", {200, 72}, button(kGreen));
    sheet.add(kFrames + "PiggyCoin.png", {56, 56}, thing::coin());
    Skeleton& pig = content.skeleton(StoreSkeletons::MainPiggyItemAni);
    const Tone pigs[] = {kPink, kSilver, kGold};
    // Stage 2, for example, puts the silver pig into the animations that end in "Lv2". The list of
    // tones starts at 0, hence the - 1.
    for (int stage = 1; stage <= 3; ++stage)
        pig.add({220, 210}, thing::piggyBank(pigs[stage - 1])).in(numbered("*Lv", stage));
    pig.moves("CollectCoins* ChangeToFull*", motion::shake().with(Motion::Sparkle::Twinkle).lasting(1.6f));
    pig.moves("IdleFull*", motion::hop().lasting(1.4f));

    sheet.add(kFrames + "Sale.png", {236, 236}, seal(kRed) + at({0, 42}, {104, 104}, thing::coins(3)));
    sheet.add(kFrames + "CouponCoin.png", {256, 240}, card(kPurple) + at({0, 48}, {110, 100}, thing::coins(2)));
    sheet.add(kFrames + "CouponMoney.png", {256, 240}, card(kBlue) + at({0, 48}, {120, 100}, thing::banknotes(2)));
    sheet.digits(kFrames + "CouponNum/", 56, {kYellow, kPlum.deep});
    sheet.add(kFrames + "GoldPass/GoldCard.png", {246, 210}, thing::ticket(kGold, sign::crown()));

    // These folders share one size and one pair of colours. Sales4 follows on its own because its
    // frame is smaller.
    for (const char* folder : {"Sales", "Sales2", "Sales3", "Sales5"})
        sheet.words(kFrames + folder + "/Sale", {160, 66}, "Common.Sale", {kYellow, kRed.deep});
    sheet.words(kFrames + "Sales4/Sale", {94, 44}, "Common.Sale", {kYellow, kRed.deep});
    sheet.add(kFrames + "HalloweenTag.png", {160, 190}, hangingTag());
    // Hangs from the tree by its right end.
    for (const char* language : kLanguages) {
        // Just the tag is flipped. The word is added after that, so it isn't mirrored, and it sits
        // 12 to the left to keep clear of the end the tag hangs from.
        sheet.add(kFrames + "Sales6/Sale-" + language + ".png", {136, 64},
                  flipped(tag(kGreen)) +
                      at({-12, 0}, {96, 48}, word(content.text("Common.Sale", language), {kYellow, kGreen.deep})));
    }
    sheet.clockDigits(kFrames + "BlackFridayTime/", 35, {kWhite});

    // The frame is the outline for the light, so the skeleton's picture has to lie on it.
    struct Holiday {
        const char* name;
        UISpineFileID file;
        // Where the skeleton's origin lies, seen from the middle of the frame.
        Vec2 skeletonAt;
        Drawing look;
    };
    using namespace EventSkeletons;
    using namespace HomeSkeletons;
    using namespace MergeSkeletons;
    using namespace OfferSkeletons;
    using namespace StoreSkeletons;
    // The name becomes the frame's, as in "MainButtonLayer/Autumn.png". Black Friday has a smaller
    // emblem than the rest, 0.6 instead of 0.74, as a plate covers the foot of its medallion.
    const Holiday holidays[] = {
        {"ChristmasGift", ChristmasGiftItemAni, {-4, -16}, medallion(kGreen, thing::gift(kRed))},
        {"LunarNewYear", SpringFestivalItemAni, {-1, -8.5f}, medallion(kRed, thing::bag(kGold))},
        {"Valentine", MainValentineItemAni, {-1, -18}, medallion(kPink, thing::heart())},
        {"Halloween", MainHalloweenItemAni, {2.5f - 16, -28.5f}, medallion(kPlum, thing::pumpkin())},
        {"Autumn", MainHarvestItemAni, {3.5f, 0}, medallion(kYellow, tree(kOrange))},
        {"Thanksgiving", MainThanksgivingItemAni, {5.5f, -33}, medallion(kWood, thing::pumpkin())},
        {"BlackFriday",
         MainBlackFridayItemAni,
         {3, -5},
         medallion(kNight, thing::bag(kRed), 0.6f) + at({0, -84}, {236, 66}, pill(kNight))},
        {"ChristmasGift2", MainChristmasAni1, {9, 0.5f}, medallion(kRed, pine(true))},
        {"NewYear", MainNewYearItemAni, {2, 0.5f}, medallion(kNight, firework())},
    };
    for (const Holiday& holiday : holidays) {
        sheet.add(kFrames + holiday.name + ".png", {250, 250}, holiday.look);
        Skeleton& button = content.skeleton(holiday.file).moves("*", motion::shine().lasting(1.4f));
        // The offset is turned round to bring the picture back over the frame: a skeleton at {-4,
        // -16} gets its picture at {4, 16}. Both use the same look and the same 250, or their
        // edges would not meet.
        button.add({250, 250}, holiday.look).at(holiday.skeletonAt * -1);
    }
}

void addButtons(Content& content) {
    Sheet& sheet = content.sheet("MainLayer/MainButtonLayer");
    addGates(content);
    addPlaces(content, sheet);
    addEvents(content, sheet);
    addDaily(content, sheet);
    addOffers(content, sheet);
}

// Constants of one file are initialised from the top down, so kFrames is ready before this one is
// built.
const Feature kFeature(addButtons);

}
