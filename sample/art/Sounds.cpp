/*
 * Composes the sound effects and the two looping tunes of the game from a small set of voices, and
 * hands them to Content under their paths. A Sound is made from a list of hits, from a score
 * written as text, or from both: play adds a score to what the Sound already holds, and loop gives
 * it the length of a round. In a score, blanks separate the beats, a plus joins notes that sound
 * together, and a dash is a beat on which no new note starts.
 */
#include "sample/generator/Content.h"
#include "sample/kit/Sound.h"

namespace {

// Bells, wood and breath, one family of instruments for the whole game. Each is soft enough for the many that sound
// together in a level's last fireworks.
const Sound::Voice kBell{{1, 0.35f, 0.12f, 0.2f}, 0.3f, 0.11f};
// The voices are shared, so a change to one is heard wherever its name stands below: this one in
// coins, matches, chains, ice and more.
const Sound::Voice kChime{{1, 0.1f, 0.3f}, 0.09f, 0.12f};
const Sound::Voice kKnock{{1, 0.1f, 0.25f}, 0.05f, 0.24f};
const Sound::Voice kBubble{{1}, 0.05f, 0.21f};
const Sound::Voice kDrum{{1, 0.4f}, 0.13f, 0.19f};
// This voice, kBreath, kSwell and kGust give a fourth number; the others leave it at its default.
const Sound::Voice kHorn{{1, 0.6f, 0.4f, 0.2f}, 0.22f, 0.08f, 0.03f};
const Sound::Voice kPad{{1, 0.3f, 0.08f}, 1.1f, 0.04f};
const Sound::Voice kPluck{{1, 0.5f, 0.2f, 0.1f}, 0.3f, 0.065f};
const Sound::Voice kCrack{{}, 0.04f, 0.18f};
const Sound::Voice kBlast{{}, 0.2f, 0.15f};
const Sound::Voice kBreath{{}, 0.09f, 0.12f, 0.1f};
const Sound::Voice kSwell{{}, 0.1f, 0.12f, 0.5f};
// Used by Building/Snow, which starts it at 0, 3.1, 7.4, 10 and 13.6 in a round of 17. The gaps of
// 3.1, 4.3, 2.6, 3.6 and 3.4 differ, which keeps the wind from falling into a beat.
const Sound::Voice kGust{{}, 1.6f, 0.035f, 2.6f};

// Each match of a cascade sounds a step higher.
constexpr float kMatchNotes[] = {72, 74, 76, 79, 81, 84};

// Starts from an empty Sound and plays one score. The beat is the time of one step, so "B5 E6" at
// 0.06 starts its second note at 0.06.
Sound tune(std::string_view notes, float beat, const Sound::Voice& voice) { return Sound().play(notes, beat, voice); }

// The files hold plain samples: the game tells sounds by their content, not by their names.
void addEffects(Content& content) {
    const auto add = [&](const std::string& name, const Sound& sound) {
        content.sound("Sound_Android/" + name + ".ogg", sound);
    };
    // A hit gives its start, its note and its voice, and a further number may follow. Starts count
    // from the beginning of the sound, not from the hit before.
    add("Common/Alert", Sound({{0, 84, kBreath, 12}, {0.06f, 72, kBubble, 7}}));
    add("Common/Button", Sound({{0, 76, kKnock, 4}}));
    add("Common/Coin", tune("B5 E6", 0.06f, kChime));
    add("Common/CoinFly", tune("E6 G6 E6 B6 G6 C7", 0.05f, kChime));
    add("Common/Prop", tune("G5 C6 E6", 0.06f, kBell));
    add("Common/PiggyShow", Sound({{0, 55, kHorn, 5}, {0.16f, 58, kHorn, 7}}));
    // The score starts together with the hits. Its leading dash leaves the first beat to the crack
    // and the drum, and the chimes enter at 0.06.
    add("Common/PiggyBreak", Sound({{0, 96, kCrack}, {0, 48, kDrum, -7}}).play("- E6 C7 G6 B6 E6", 0.06f, kChime));

    // The bound must agree with the six notes of kMatchNotes. Files are numbered from 1, so Match1
    // takes note 72: a bubble at 67 and, 0.03 later, a chime at 84.
    for (int step = 0; step < 6; ++step) {
        // The notes climb by 2, 2, 3, 2 and 3, together 12, which is an octave in semitones.
        const float note = kMatchNotes[step];
        add("Puzzle/Match" + std::to_string(step + 1), Sound({{0, note - 5, kBubble, 5}, {0.03f, note + 12, kChime}}));
    }
    add("Puzzle/Fall", Sound({{0, 57, kBubble, -4}}));
    add("Puzzle/Swap", Sound({{0, 67, kKnock, 5}, {0.07f, 74, kKnock, 5}}));
    add("Puzzle/RowCol", Sound({{0, 76, kBlast, 24}, {0, 52, kDrum, 12}}));
    add("Puzzle/Area", Sound({{0, 66, kBlast, -18}, {0, 43, kDrum, -12}}));
    add("Puzzle/SingleFire", Sound({{0, 80, kBreath, 14}, {0, 72, kChime, 12}}));
    add("Puzzle/SingleHit", Sound({{0, 84, kCrack}, {0, 55, kDrum, -9}}));
    add("Puzzle/RainbowReady", tune("C5 E5 G5 A5 C6 E6 G6 A6", 0.07f, kChime));
    add("Puzzle/RainbowDisappear", Sound({{0, 96, kBlast, -12}}).play("C6+G6 E6 C7", 0.06f, kBell));
    add("Puzzle/Mix", Sound({{0, 72, kSwell, 24}}).play("C5 G5 C6 G6", 0.12f, kChime));
    add("Puzzle/Wave", Sound({{0, 90, kBlast, -24}, {0, 40, kDrum, -5}}));
    add("Puzzle/AreaAreaReady", Sound({{0, 60, kSwell, 24}, {0, 48, kHorn, 12}}));
    add("Puzzle/AreaAreaBomb", Sound({{0, 62, kBlast, -18}, {0, 38, kDrum, -12}, {0.14f, 56, kBlast, -12}}));
    add("Puzzle/Combine", tune("G5 D6 G6", 0.045f, kChime));
    add("Puzzle/Hammer", Sound({{0, 50, kDrum, -10}, {0, 88, kCrack}, {0, 69, kKnock}}));
    add("Puzzle/Vase", Sound({{0, 100, kCrack}, {0, 93, kChime}, {0.04f, 98, kChime}, {0.1f, 95, kChime}}));
    add("Puzzle/Box", Sound({{0, 76, kCrack}, {0, 55, kKnock}, {0.06f, 51, kKnock}}));
    add("Puzzle/Artwork", Sound({{0, 92, kCrack, -10}, {0.03f, 62, kKnock}}));
    add("Puzzle/Grass", Sound({{0, 102, kCrack}, {0.05f, 98, kCrack}}));
    // Notes of hits may be fractions: 96.5 lies between two semitones, which the letters of a
    // score cannot name.
    add("Puzzle/Chain", Sound({{0, 90, kChime}, {0.03f, 96.5f, kChime}, {0.08f, 91, kChime}}));
    add("Puzzle/Ice", Sound({{0, 104, kCrack}, {0, 100, kChime, -2}}));
    // Three equal bubbles, each 0.06 later and 6 notes higher than the one before.
    add("Puzzle/Potion", Sound({{0, 64, kBubble, 9}, {0.06f, 70, kBubble, 9}, {0.12f, 76, kBubble, 9}}));
    add("Puzzle/Swan", Sound({{0, 69, kHorn, 3}, {0.16f, 72, kHorn, -2}}));
    add("Puzzle/DogCollect", Sound({{0, 62, kKnock, 7}, {0, 62, kHorn, 5}, {0.15f, 64, kKnock, 7}}));
    add("Puzzle/GeneratorElement", Sound({{0, 62, kBubble, 14}}));
    add("Puzzle/BoosterUse", Sound({{0, 88, kBreath, 10}}).play("- E6 G6 C7", 0.05f, kChime));
    add("Puzzle/Fish", Sound({{0, 88, kBreath, -8}, {0.05f, 67, kBubble, 12}, {0.14f, 72, kBubble, 12}}));
    // The dash holds the second note back to 0.18; without it the two would be 0.09 apart.
    add("Puzzle/LastMoves", tune("A5 - A5", 0.09f, kBell));
    add("Puzzle/OutOfMoves", tune("G4 E4 C4", 0.17f, kHorn));
    add("Puzzle/PlayOn", tune("C5 E5 G5 C6", 0.07f, kBell));
    add("Puzzle/LevelComplete", tune("G4 C5 E5 G5 - E5 G5+C6", 0.11f, kHorn));
    // Both scores start at once. Six dashes of 0.12 hold the bells back to 0.72, where the horns
    // reach their last chord.
    add("Puzzle/LevelSuccess",
        tune("C5+E5 - C5+E5 D5+F5 E5+G5 - G5+C6", 0.12f, kHorn).play("- - - - - - C6 E6 G6 C7", 0.12f, kBell));
    add("Puzzle/LevelFail", tune("E4 D#4 D4 C#4+A3", 0.24f, kHorn));

    add("Building/CrownUse", tune("E6 C6 G6", 0.07f, kBell));
    add("Building/UnlockRoom", Sound({{0, 60, kKnock}}).play("- C5 F5 A5 C6+F6", 0.1f, kBell));
    add("Building/OpenDesign", Sound({{0, 94, kBreath, 6}, {0.12f, 84, kChime}}));
    // The bells run at half the beat of the horns. Eight dashes of 0.075 make 0.6, as do four
    // beats of 0.15, so the bells enter with the last chord. Change one beat and the other has to
    // follow.
    add("Building/DecoratingComplete",
        tune("F4+A4 - G4+B4 - C5+E5+G5", 0.15f, kHorn).play("- - - - - - - - C6 E6 G6 C7", 0.075f, kBell));
    // The wind blows round and round under the first story, in gusts of which no two are alike.
    add("Building/Snow", Sound({{0, 62, kGust, 7},
                                {3.1f, 70, kGust, -6},
                                {7.4f, 58, kGust, 10},
                                {10, 73, kGust, -9},
                                {13.6f, 65, kGust, 3}})
                             .loop(17));

    add("Merge/TileHeal", tune("A5 E6", 0.06f, kChime));
    add("Merge/ItemTouch", Sound({{0, 69, kBubble, 5}}));
    add("Merge/ItemMerge", Sound({{0, 64, kBubble, 12}}).play("- C6 G6", 0.06f, kBell));
    // Two dashes leave the swell alone for 0.22 before the bells begin.
    add("Merge/CloudUnlock", Sound({{0, 78, kSwell, 14}}).play("- - G5 B5 D6 G6", 0.11f, kBell));
    add("Merge/MergeCombo", tune("C6 D6 E6 G6 C7", 0.055f, kBell));
}

// Eight bars of eight beats each.
void addMusic(Content& content) {
    // Counted in beats of the melody. A round lasts 64 × 0.3 = 19.2 in the room and 64 × 0.25 = 16
    // in the game, and the scores must fill the same length.
    constexpr int kBeats = 64;
    constexpr float kRoomBeat = 0.3f;
    constexpr float kGameBeat = 0.25f;
    // Eight groups of eight steps, set apart by wider gaps. The dashes carry the time of the long
    // notes, so dropping one moves what follows off its chord.
    Sound room = tune("E5 - G5 - C6 - B5 G5   A5 - - - E5 - - -   F5 - A5 - D6 - C6 A5   G5 - - - - - - -  "
                      "E5 - G5 - C6 - D6 E6   C6 - - - A5 - - -   F5 - A5 - G5 - D5 -   C5 - - - - - - -",
                      kRoomBeat, kPluck);
    // Laid under the melody from its beginning, not after it: 32 steps at twice the beat fill the
    // same 19.2. The result is ignored because play changes the Sound itself.
    room.play("C4+E4 G3 C4+E4 G3   A3+C4 E3 A3+C4 E3   F3+A3 C4 F3+A3 C4   G3+B3 D4 G3+B3 D4  "
              "C4+E4 G3 C4+E4 G3   A3+C4 E3 A3+C4 E3   F3+A3 C4 G3+B3 D4   C4+E4 G3 C4+E4 -",
              2 * kRoomBeat, kPad);
    // The length is given outright, since the last note of the melody starts on beat 56 and seven
    // dashes follow it.
    content.sound("BGM/Room.mp3", room.loop(kBeats * kRoomBeat));

    Sound game = tune("A4 C5 F5 - E5 F5 G5 -   A5 - F5 - D5 - - -   A#4 D5 F5 - G5 F5 D5 -   E5 - G5 - C5 - - -  "
                      "A4 C5 F5 - E5 F5 G5 -   A5 - C6 - A5 - F5 -   G5 - D5 - E5 - G5 -   F5 - - - - - C5 -",
                      kGameBeat, kPluck);
    // The same count as in the room: 32 steps of 0.5 make 16.
    game.play("F3 A3+C4 C3 A3+C4   D3 F3+A3 A3 F3+A3   A#2 F3+D4 F3 A#3+D4   C3 G3+E4 G3 C4+E4  "
              "F3 A3+C4 C3 A3+C4   D3 F3+A3 A3 F3+A3   G3 A#3+D4 C3 G3+E4   F3 A3+C4 F3 -",
              2 * kGameBeat, kPad);
    content.sound("BGM/Game.mp3", game.loop(kBeats * kGameBeat));
}

// Defined below the voices, because objects of one source file are initialised from top to bottom
// and the functions use those voices.
const Feature kEffects(addEffects);
const Feature kMusic(addMusic);

}
