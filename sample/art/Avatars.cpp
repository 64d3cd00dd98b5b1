/*
 * Draws the numbered avatars and avatar frames into one sheet, and gives the later ones a skeleton
 * that moves as well. A row's position in its table decides its number, and with it both the file
 * name and the skeleton, so inserting a row in the middle renumbers all that follow.
 */
#include "sample/art/Art.h"
#include "ui/animation/SharedSkeletons.h"

namespace {

constexpr Size kAvatarSize(320, 320);
constexpr Size kFrameSize(364, 364);
// Has to agree with the number in AvatarAni9, from which the skeletons are counted;
// kFirstLivelyFrame likewise with FrameAni6.
constexpr int kFirstLivelyAvatar = 9;
constexpr int kFirstLivelyFrame = 6;
constexpr Tone kTan{rgb(0xf0bc92), rgb(0xd89868), rgb(0xa0603c)};
constexpr Tone kDark{rgb(0xb87c54), rgb(0x94583a), rgb(0x5c3024)};

// Ground and face are kept apart so that a skeleton can move the face alone; the sheet gets both
// in one picture.
struct Avatar {
    Tone ground;
    Drawing face;
};

Drawing ground(const Tone& tone) { return flat(tone, 70) + light(faded(kLight, 0.55f)); }

// Its edge lies on that of the avatar; the rarer ones carry something in the corners.
Drawing frame(const Tone& tone, const Drawing& ornament = blank(), const Drawing& crest = blank()) {
    return border(tone, 28, 84) + icon([=](Canvas& canvas) {
               // The ornament sits in both lower corners, tilted by 18.5 degrees on the left and
               // -18.5 on the right, so the two mirror each other.
               for (float x : {-37.0f, 37.0f}) canvas.draw(ornament, {x, -37}, 25, -x / 2);
               canvas.draw(crest, {-35, 36}, 28, -32);
           });
}

// Relies on consecutive enumerators: avatar 12 takes the one 3 behind AvatarAni9.
UISpineFileID after(UISpineFileID first, int steps) { return UISpineFileID{static_cast<int>(first) + steps}; }

void addAvatars(Content& content) {
    const Avatar avatars[] = {
        {kPink, portrait({Hair::Bun, kNight, kYellow, kTan})},
        {kGreen, portrait({Hair::Short, kBrown, kRed})},
        {kYellow, portrait({Hair::Curls, kNight, kPurple, kDark})},
        {kBlue, portrait()},
        {kPurple, portrait({Hair::Pigtails, kGold, kPink}, Mood::Laughing)},
        {kOrange, portrait({Hair::Short, kSilver, kGreen, kTan}, Mood::Winking)},
        {kCyan, inset(0.9f, dog())},
        {kRed, portrait({Hair::Long, kNight, kBlue, kDark}, Mood::Laughing)},
        {kPlum, inset(0.86f, cat())},
        {kGreen, inset(0.86f, bear())},
        {kPink, inset(0.86f, rabbit())},
        {kYellow, inset(0.86f, bird())},
    };
    Sheet& sheet = content.sheet("Alert/AvatarAlert/Avatar");
    int id = 0;
    for (const auto& [tone, face] : avatars) {
        sheet.add(numbered("Avatar/Avatar", ++id, ".png"), kAvatarSize, ground(tone) + face);
        // The id was raised while adding the picture, so it counts from 1 here. The cat, ninth in
        // the table, is the first to go on.
        if (id < kFirstLivelyAvatar) continue;
        Skeleton& lively = content.skeleton(after(SharedSkeletons::AvatarAni9, id - kFirstLivelyAvatar));
        // The ground holds still for 2.4 seconds while the face sways as a part of its own.
        lively.moves("Idle", motion::still().lasting(2.4f)).add(kAvatarSize, ground(tone));
        lively.part("face").moves("Idle", motion::sway()).add(kAvatarSize, face);
    }
}

void addFrames(Content& content) {
    const Drawing frames[] = {
        frame(kCream),
        frame(kBlue),
        frame(kGreen),
        frame(kPink),
        frame(kPurple),
        frame(kGold, thing::star(), thing::crown()),
        frame(kGreen, thing::flower(), butterfly()),
        frame(kIce, thing::diamond(), symbol(sign::snowflake(), kWhite)),
        frame(kRed, thing::heart(kPink), thing::heart(kGold)),
    };
    Sheet& sheet = content.sheet("Alert/AvatarAlert/Avatar");
    int id = 0;
    for (const Drawing& drawing : frames) {
        sheet.add(numbered("Avatar/Frame", ++id, ".png"), kFrameSize, drawing);
        // From the sixth on, which are the rows with ornament and crest. These frames stand still
        // as one drawing and only twinkle.
        if (id < kFirstLivelyFrame) continue;
        Skeleton& lively = content.skeleton(after(SharedSkeletons::FrameAni6, id - kFirstLivelyFrame));
        lively.moves("Idle", motion::still().lasting(2).with(Motion::Sparkle::Twinkle));
        // The game raises the seventh by 6.
        lively.add(kFrameSize, drawing).at({0, id == 7 ? -6.0f : 0});
    }
}

const Feature kAvatars(addAvatars);
const Feature kFrames(addFrames);

}
