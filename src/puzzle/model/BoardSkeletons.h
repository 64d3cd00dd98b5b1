/*
 * Names the skeletons of the board as compile-time constants, so that other code can write a name
 * where it would otherwise need a bare number. There is no logic and no changing state here: each
 * constant wraps one number in a UISpineFileID, and the numbers rise from 149 to 226 with a few
 * gaps. The number is what tells two skeletons apart, so a constant can be renamed or moved within
 * the list freely, while a changed number makes its name stand for another id.
 */
#pragma once

#include "ui/animation/UISpineFileID.h"

// The skeletons of the board.
namespace BoardSkeletons {

// `inline` lets many source files include this header and still share one object for each
// constant. `constexpr` fixes the value at compile time, so no start-up order between source files
// matters.
inline constexpr UISpineFileID LockChainAniNew{149};
inline constexpr UISpineFileID BombRowAni{150};
inline constexpr UISpineFileID BombExplodeAni{151};
inline constexpr UISpineFileID BombColoringAni{152};
// The numbers skip 153 here, so an id can't be worked out from its place in the list or by
// counting on from the first one.
inline constexpr UISpineFileID BombSingleAni{154};
// A different id from BombColoringAni, 155 against 152. Both have the same type, so the compiler
// can't notice when one is used in place of the other.
inline constexpr UISpineFileID BombColoringAni2{155};
inline constexpr UISpineFileID BombSingleSingleAni{156};
inline constexpr UISpineFileID BombMixAni{157};
inline constexpr UISpineFileID BombWaveAni{158};
inline constexpr UISpineFileID CombineBombAni{159};
inline constexpr UISpineFileID BoxDog{160};
inline constexpr UISpineFileID BoxDogClearNew{161};
inline constexpr UISpineFileID BoxDogPieceNew{162};
inline constexpr UISpineFileID BoxAniNew{163};
inline constexpr UISpineFileID LockIceAniNew{164};
inline constexpr UISpineFileID PlayOnMovesAni{165};
inline constexpr UISpineFileID GrassAniNew{166};
inline constexpr UISpineFileID PearlBoxAniNew{167};
inline constexpr UISpineFileID SwanAni{168};
inline constexpr UISpineFileID BoosterAni{169};
inline constexpr UISpineFileID VaseAniNew{170};
inline constexpr UISpineFileID PortalAni{171};
inline constexpr UISpineFileID ToasterAni{172};
inline constexpr UISpineFileID CompleteCoinAni{173};
inline constexpr UISpineFileID CompleteMovesAni{174};
inline constexpr UISpineFileID PotionAniNew{175};
inline constexpr UISpineFileID ComboAniEn{176};
inline constexpr UISpineFileID PropHammerAni{177};
inline constexpr UISpineFileID PropHammerCrossAni{178};
inline constexpr UISpineFileID PropHammerColorAni{179};
inline constexpr UISpineFileID ToolSelectAni{180};
inline constexpr UISpineFileID GeneratorAni{181};
inline constexpr UISpineFileID ArtworkAniNew{182};
inline constexpr UISpineFileID RingAni{183};
inline constexpr UISpineFileID BushAniNew{184};
inline constexpr UISpineFileID BookcaseAniNew{185};
inline constexpr UISpineFileID PocketWatchAniNew{186};
inline constexpr UISpineFileID CarpetAni{187};
inline constexpr UISpineFileID TapToAni{188};
inline constexpr UISpineFileID GlintClearEffect{189};
inline constexpr UISpineFileID ColorBoxAniNew{190};
inline constexpr UISpineFileID MinecartAni{191};
inline constexpr UISpineFileID FlowerAniNew{192};
inline constexpr UISpineFileID LanternAni{193};
inline constexpr UISpineFileID CurtainAni{194};
inline constexpr UISpineFileID WeederLightAni{195};
inline constexpr UISpineFileID WeederEnergyAni{196};
inline constexpr UISpineFileID GiftAniNew{197};
inline constexpr UISpineFileID StatueAni{198};
inline constexpr UISpineFileID PinataAniNew{199};
inline constexpr UISpineFileID PinataBoxAniNew{200};
inline constexpr UISpineFileID PinataJumpAni{201};
inline constexpr UISpineFileID MagicGiftAni{202};
// 203 and 204 have no name here, and neither have 206 and 207 after this entry. A loop from the
// first id to the last would therefore run over numbers that this list doesn't cover.
inline constexpr UISpineFileID RoyalGiftAni{205};
inline constexpr UISpineFileID StreakWinBoosterAni{208};
inline constexpr UISpineFileID JamJarAni{209};
inline constexpr UISpineFileID BowKnotAni{210};
inline constexpr UISpineFileID BombBoxAni{211};
inline constexpr UISpineFileID BombBoxPieceAni{212};
inline constexpr UISpineFileID CanBoxAniNew{213};
inline constexpr UISpineFileID KeyGeneratorAniNew{214};
inline constexpr UISpineFileID CarpetRollAni{215};
inline constexpr UISpineFileID WallSoftAniNew{216};
inline constexpr UISpineFileID BigFishBoxAni{217};
inline constexpr UISpineFileID FishAni{218};
inline constexpr UISpineFileID SmallFishBoxAni{219};
inline constexpr UISpineFileID SingleBoxAni{220};
inline constexpr UISpineFileID PumpkinBoxAni{221};
inline constexpr UISpineFileID PumpkinAni{222};
inline constexpr UISpineFileID TreasureBoxAni{223};
inline constexpr UISpineFileID SafeAni{224};
inline constexpr UISpineFileID PufferfishAni{225};
inline constexpr UISpineFileID DrinkMachineAni{226};

}
