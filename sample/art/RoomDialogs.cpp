/*
 * Draws the dialogs around rooms: new room, new story, furniture delivery, free coins, design mode
 * and two help scenes. addRoomDialogs calls one function per group; they share no state besides
 * the Content they add to. The title in addDesign is made once per language with its text taken
 * from Content, and the animated parts are bound to skeleton IDs from the home, room and shared
 * headers.
 */
#include "home/HomeSkeletons.h"
#include "rooms/view/RoomSkeletons.h"
#include "sample/art/Art.h"
#include "ui/animation/SharedSkeletons.h"

namespace {

void addNewRoom(Content& content) {
    const std::string folder = "Alert/UnlockNewRoom/";
    content.picture(folder + "OrangeLight.webp", {2200, 1600}, rays(kOrange.light, 16), Scaled::From480);
    content.picture(folder + "BlueLight.webp", {2200, 1600}, rays(kCyan.light, 16), Scaled::From480);
    content.picture(folder + "NewRoomBG.webp", {1380, 870}, panel(kGold, 60));
    content.picture(folder + "ComingSoonBG.webp", {1380, 870}, panel(kBlue, 60));
    // The clouds follow the castle in the sum, so they cover its foot.
    content.picture(folder + "ComingSoon.webp", {1300, 790},
                    framed(landscape(Sky::Day) + at({0, -30}, {560, 560}, castle()) +
                               at({-260, -230}, {480, 300}, cloud()) + at({280, -210}, {520, 340}, cloud()),
                           kCream, 36));
    content.sheet(folder + "UnlockNewRoomAlert").add("UnlockNewRoomAlert/RoomTitleBG.png", {860, 200}, banner(kOrange));
    Skeleton& light = content.skeleton(RoomSkeletons::UnlockNewRoomAni);
    light.add({1700, 1100}, sparkles());
    light.moves("Light", motion::flash().lasting(2.2f));
}

// A band whose middle is raised, for a title on an arc.
Drawing titleRibbon(const Tone& tone) {
    return [=](Canvas& canvas) {
        constexpr float kRadius = 2900;
        // A circle of radius 2900 with its top at y = 92 gives a shallow arc: at x = 530 it has
        // dropped about 49 units.
        const Vec2 centre(0, 92 - kRadius);
        // A stretch of the arc, width units thick; lift moves it outward, so a negative one lowers
        // it.
        const auto along = [&](float width, float lift = 0) { return ring(width, circle(centre, kRadius + lift)); };
        const Shape ends =
            outline({{480, -300}, {600, -300}, {622, -78}, {580, -14}, {640, 40}, {660, 200}, {520, 200}});
        // The tails are painted first and start at x = 480, while the band reaches at least 530,
        // so their inner ends are hidden behind it. pair mirrors the right one to the left.
        canvas.thing(along(160, -52) & pair(ends), darker(tone), 18);
        const Shape band = along(200) & outline({{-530, -100}, {530, -100}, {580, 200}, {-580, 200}});
        canvas.thing(band, tone, 28);
        canvas.fill(grown(-6, band) & (along(5, 74) + along(5, -74)), faded(kGold.light, 0.75f));
    };
}

void addNewStory(Content& content) {
    const std::string folder = "Alert/UnlockNewStory/";
    Sheet& sheet = content.sheet(folder + "UnlockNewStoryAlert");
    sheet.add("UnlockNewStoryAlert/CompleteTitle.png", {1300, 400}, titleRibbon(kRed));
    sheet.add("UnlockNewStoryAlert/UnlockTitle.png", {1300, 400}, titleRibbon(kOrange));
    // A panel turned by 4 degrees needs about 1420 by 993 units, which is why the canvas is larger
    // than the 1360 by 900 panel.
    content.picture(folder + "CompleteBG.webp", {1480, 1040}, at({}, {1360, 900}, turned(-4, panel(kGold, 30))),
                    Scaled::From720);
    content.picture(folder + "UnlockBG.webp", {1400, 940}, at({}, {1280, 820}, turned(3, panel(kIce, 30))),
                    Scaled::From720);
    // Each plays twice: behind the card as its light, and in front of it.
    Skeleton& done = content.skeleton(RoomSkeletons::StoryBuildDoneAni);
    done.add({2000, 1600}, rays(kGold.light, 16)).in("*Light");
    done.add({2200, 1400}, confetti()).in("*Down");
    Skeleton& unlock = content.skeleton(RoomSkeletons::StoryBuildUnlockAni);
    // Down and Light share the rays but move differently, and Show has the sparkles instead, so
    // one skeleton serves three uses.
    unlock.add({2000, 1600}, rays(kIce.light, 16)).in("Down Light");
    unlock.add({1500, 1000}, sparkles(kIce)).in("Show");
    unlock.moves("Down", motion::appear())
        .moves("Light", motion::breathe())
        .moves("Show", motion::flash().lasting(1.5f));
}

void addDelivery(Content& content) {
    Sheet& sheet = content.sheet("Alert/FurnitureDelivery/FurnitureDelivery");
    sheet.add("FurnitureDelivery/Info.png", {1320, 640},
              panel(kCyan, 50) + at({-300, -110}, {560, 320}, furniture::sofa(kRed)) +
                  at({60, -130}, {110, 110}, symbol(sign::arrow(270), kYellow)));
    sheet.add("FurnitureDelivery/VideoBlue.png", {270, 270}, thing::clapperboard());
    sheet.add("FurnitureDelivery/VideoGray.png", {270, 270}, greyed(thing::clapperboard()));
    sheet.add("FurnitureDelivery/Coin.png", {84, 84}, thing::coin());
    sheet.add("FurnitureDelivery/OrangeButton.png", {620, 240}, button(kOrange));
    sheet.digits("FurnitureDelivery/CoinNum/", 76, {kWhite, kGreen.deep});

    Sheet& buttons = content.sheet("Alert/FreeCoinAlert/FreeCoinAlert");
    buttons.add("FreeCoinAlert/GreenButton.png", {620, 240}, button(kGreen));
    buttons.add("FreeCoinAlert/BlueButton.png", {620, 240}, button(kBlue));
    buttons.add("FreeCoinAlert/GrayButton.png", {620, 240}, button(kGrey));
    buttons.add("FreeCoinAlert/Video.png", {120, 110}, glyph(sign::video(), {kWhite, kBlue.deep}));
    buttons.add("FreeCoinAlert/LoadIcon.png", {96, 96}, glyph(sign::refresh(), {kWhite, kGrey.deep}));
}

void addDesign(Content& content) {
    content.picture("Alert/Design/TipsBG.webp", {900, 130}, flat(faded(kBrown.deep, 0.6f), 65));
    Skeleton& brush = content.skeleton(RoomSkeletons::DesignAni);
    // The beam is drawn lying down, at 1620 by 260, and turned by 90 degrees; its sides are
    // swapped against the canvas so that it fills it once upright.
    brush.add({260, 1620}, [](Canvas& canvas) { canvas.draw(beam(kGold.light), Vec2(), {1620, 260}, 90); });
    brush.moves("Show", motion::still());
    brush.part("brush").moves("Show", motion::sway()).add({420, 420}, symbol(sign::brush(), kGold));

    // The IDs are counted up from the English one, a step per language. They therefore have to be
    // consecutive and in the order of kLanguages, or a title lands in another language's file.
    int file = static_cast<int>(SharedSkeletons::DecoratingCompleteTitleShowAniEn);
    for (const char* language : kLanguages) {
        content.skeleton(UISpineFileID{file++})
            .add({1700, 340},
                 ribbon(kRed) + at({0, 14}, {1200, 190},
                                   word(content.text("Decorating.Complete", language), {kYellow, kRed.deep})));
    }
}

// The three steps stand in a ring: a level, what it earns, and what that is spent on.
void addHelp(Content& content, UISpineFileID file, float topY, const Drawing& currency, const Drawing& goal) {
    Skeleton& help = content.skeleton(file);
    help.moves("*", motion::appear()).reach(0);
    // topY moves the board and the two arrows beside it: 470 puts them at 470, 360 and 300, while
    // 366 puts them at 366, 256 and 196. The other two pictures and the arrow between them stay
    // fixed.
    help.add({520, 380}, littleBoard()).at({0, topY});
    help.part("earned").at({725, -110}).add({400, 400}, rays() + inset(0.7f, currency));
    help.part("goal").at({-643, -250}).add({520, 400}, goal);
    help.part("first arrow").at({540, topY - 110}).add({170, 170}, symbol(sign::arrow(135), kYellow));
    help.part("second arrow").at({60, -400}).add({170, 170}, symbol(sign::arrow(270), kYellow));
    help.part("third arrow").at({-540, topY - 170}).add({170, 170}, symbol(sign::arrow(45), kYellow));
}

void addRoomDialogs(Content& content) {
    addNewRoom(content);
    addNewStory(content);
    addDelivery(content);
    addDesign(content);
    addHelp(content, HomeSkeletons::CrownHelpAni, 470, thing::crown(), furniture::sofa(kPurple));
    addHelp(content, HomeSkeletons::FlowerHelpAni, 366, thing::flower(), house(kIce, kWood));
    content.sheet("Common/Complete").words("Complete/Complete", {620, 130}, "Common.Completed2", {kYellow, kRed.deep});
}

// addRoomDialogs has internal linkage, so this object is how the rest of the program gets to it.
const Feature kFeature(addRoomDialogs);

}
