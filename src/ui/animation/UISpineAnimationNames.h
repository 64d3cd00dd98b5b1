#pragma once

// The names that skeletons give their animations, by UISpineAnimationID from 1 on. Many skeletons share a name. A
// number before a block is that of its first name.
inline constexpr const char* kUISpineAnimationNames[] = {
    // 1
    "DailyBonusCheckmark", "DailyBonusLight", "ShowCurtainLeft", "ShowCurtainRight", "DismissCurtainLeft",
    "DismissCurtainRight", "Light", "Open", "Show", "Wait",
    // 11
    "Full", "Show", "show", "CrownShow", "CrownIdle", "CrownLight", "CrownFly", "GirlEnter", "GirlHappy", "GirlIdle",
    // 21
    "TitleShow", "GirlHappy", "HintShow", "Fly", "CloseIdle", "Open", "Idle", "Show", "Show", "Show",
    // 31
    "Show", "Light", "Enter", "Hint", "CrownHelpAni", "InfoShow1", "InfoHide1", "InfoShow2", "InfoHide2", "InfoShow3",
    // 41
    "InfoHide3", "InfoShow4", "InfoHide4", "InfoShow5", "InfoHide5", "InfoShow6", "InfoHide6", "InfoShow7", "InfoHide7",
    "InfoShow8",
    // 51
    "InfoHide8", "InfoShow9", "InfoHide9", "InfoShow10", "InfoHide10", "InfoShow11", "InfoHide11", "InfoShow",
    "InfoHide", "InfoShow",
    // 61
    "InfoHide", "InfoShow", "InfoHide", "InfoShow", "InfoHide", "ButtonHint", "DoorOpen", "Idle", "Help", "Light",
    // 71
    "Disappear", "Fly", "Idle", "Open", "Countdown", "KeyShow", "KeyIdle", "Light", "CupFly", "CupOpen",
    // 81
    "Complete", "Idle1", "Idle2", "Idle3", "Idle4", "Idle5", "Shine1", "Shine2", "Shine3", "Shine4",
    // 91
    "Shine5", "UpgradeLv1", "UpgradeLv2", "UpgradeLv3", "UpgradeLv4", "SmallIdle2", "SmallIdle3", "SmallIdle4",
    "SmallIdle5", "SmallShine2",
    // 101
    "SmallShine3", "SmallShine4", "SmallShine5", "UpgradeSmallLv2", "UpgradeSmallLv3", "UpgradeSmallLv4", "CoinUpdate",
    "Rotate", "LightShow", "LightIdle",
    // 111
    "LightHide", "LockIdle", "LockOpen", "Disappear", "Fly", "Idle", "Open", "LockBreak1", "LockBreak2", "LockIdle1",
    // 121
    "LockIdle2", "LockLight", "Disappear", "Fly", "Idle", "Open", "Idle", "ChangeToFullLv1", "ChangeToFullLv2",
    "ChangeToFullLv3",
    // 131
    "CollectCoinsLv1", "CollectCoinsLv2", "CollectCoinsLv3", "IdleFullLv1", "IdleFullLv2", "IdleFullLv3", "IdleLv1",
    "IdleLv2", "IdleLv3", "Show",
    // 141
    "Show", "Collect", "CollectToFull", "CollectFlyOut", "PiggyBankLightLarge", "Break", "BreakFull", "Show",
    "ShowFull", "Show",
    // 151
    "Hit", "Idle", "MoveOn", "Light", "Lock", "Unlock", "ShowBoat", "ShowKnight", "Idle", "Move",
    // 161
    "Reborn", "FallDown", "Idle", "Move", "Reborn", "BoatDismiss", "BoatIdle", "BoatJump", "BoatShow", "KnightDismiss",
    // 171
    "KnightIdle", "KnightJump", "KnightShow", "CloseIdle", "Disappear", "Fly", "Idle", "Open", "ShowUp", "ShowDown",
    // 181
    "Idle", "HitUp", "HitDown", "Idle", "IdleLight", "IdleOpen", "Open", "Light", "Light_Standby", "CardBreak",
    // 191
    "CardIdle", "CardShow", "LightIdle", "LightShow", "Idle", "Wait", "Idle", "IdleGray", "Idle", "Light",
    // 201
    "Lock", "Unlock", "Show", "Idle", "Light", "ShowDungeonQuest", "Dismiss", "Idle1", "Idle2", "LightUp",
    // 211
    "LightDown", "Idle1", "Dismiss1", "Idle2", "Dismiss2", "Idle3", "Dismiss3", "Idle4", "Dismiss4", "Idle5",
    // 221
    "Dismiss5", "Idle6", "Dismiss6", "Light1", "Light2", "Show", "Wait", "Show", "BoxLight", "CardLight1",
    // 231
    "CardLight2", "CardLightIn1", "CardLightIn2", "LockIdle", "LockOpen", "LockShake", "Idle", "Show", "Idle", "Open",
    // 241
    "Show", "Hit", "Idle", "Lock", "MoveOn", "Unlock", "Shoot", "Shoot", "GirlShow", "GirlIdle",
    // 251
    "Wait", "MainHarvestItemAni", "Wait", "Wait", "Show", "Show", "Idle", "Unlock", "Lock", "Show",
    // 261
    "FlowerIdle", "FlowerShow", "Light1", "Light2", "Idle", "IdleDown", "IdleLight", "ShowDown", "ShowLight", "Idle",
    // 271
    "Fly", "Light", "Open", "OpenIdle", "OpenIdle2", "Down", "Light", "Show", "", "Light1",
    // 281
    "Light2", "RibbonLeft", "RibbonRight", "Show1", "Show2", "Show3", "Show4", "Show5", "Show6", "Show7",
    // 291
    "Show8", "Show9", "Idle1", "Idle2", "Idle3", "Idle4", "Idle5", "Idle6", "Idle7", "Idle8",
    // 301
    "Idle9", "Hide1", "Hide2", "Hide3", "Hide4", "Hide5", "Hide6", "Hide7", "Hide8", "Hide9",
    // 311
    "Begin1", "Begin2", "Begin3", "Begin4", "Begin5", "Begin6", "Begin7", "Begin8", "Begin9", "Happy1",
    // 321
    "Happy2", "Happy3", "Happy4", "Happy5", "Happy6", "Happy7", "Happy8", "Happy9", "Splash1", "Splash2",
    // 331
    "Splash3", "Splash4", "Splash5", "Splash6", "Splash7", "Splash8", "Splash9", "Show", "Idle", "BombRowExplode",
    // 341
    "BombColExplode", "BombRowLeft", "BombRowRight", "BombCrossExplode", "BombRowHit", "BombRowWait", "BombColWait",
    "Combine", "CombineCol", "BombExplodeArea",
    // 351
    "BombExplodeArea3", "BombExplodeArea2", "BombExplodeAreaWait", "Combine", "BombRainbowShine", "BombRainbowShoot",
    "BombRainbowDisappear", "BombRainbowReady", "BombRainbowLight", "BombRainbowExplode",
    // 361
    "BombRainbowWait", "Combine", "BombSingleFire", "BombSingleFly", "BombSingleHit", "BombSingleWait", "Combine",
    "SingleMixLight", "Ready", "Disappear",
    // 371
    "Appear", "Light", "Shoot", "BombSingleSingleFire", "Mix1", "Mix2", "BombRainbowRainbowMix",
    "BombSuperRainbowRainbowMix", "BombAreaAreaMix", "BombAreaRowMix",
    // 381
    "BombAreaColMix", "BombAreaRowColMixLight", "BombRainbowRainbowWave", "Wave", "Wave2", "Light", "BreakDouble",
    "BreakLeft", "BreakRight", "IdleLeftLv1",
    // 391
    "IdleLeftLv2", "IdleRightLv1", "IdleRightLv2", "TouchLeftLv1", "TouchLeftLv2", "TouchRightLv1", "TouchRightLv2",
    "BoxDogCollect", "BoxDogOutWait", "BoxDogInWait",
    // 401
    "BoxDogOutMatch", "BoxDogInMatch", "BoxDogOutBack", "BoxDogInBack", "BoxDogPiece1", "BoxDogPiece2", "BoxDogPiece3",
    "BoxDogPiece4", "BoxDogClear", "BoxClearLv1",
    // 411
    "BoxClearLv2", "BoxClearLv3", "BoxClearLv4", "BoxClearLv5", "BreakDouble", "BreakLv1", "BreakLv2", "Touch",
    "LightLarge", "LightSmall",
    // 421
    "ClearLv1", "ClearLv2", "ClearLv3", "ClearLv1", "ClearLv2_1", "ClearLv2_2", "ClearLv3", "ClearLv4", "ClearLv5",
    "ClearLv1_1",
    // 431
    "ClearLv4_1", "ClearLv5_1", "Collect_1", "Collect_2", "ClearBothLv2", "ClearBothLv3", "ClearBothLv4",
    "ClearBothLv5", "ClearBothLv2_1", "ClearBothLv3_1",
    // 441
    "ClearBothLv4_1", "ClearBothLv5_1", "SwanCollect", "SwanIdle", "WaterSpreadSpot", "WaterLink", "BoosterLight",
    "ClearLv2", "ClearLv1", "InIdle",
    // 451
    "OutIdle", "InIdle2", "OutIdle2", "Enter", "Exit", "Clear", "Close", "Idle", "Coin", "ChangeLight",
    // 461
    "FlyLight", "Clear", "ClearBox", "Combo", "Hit", "Show", "ClearLv3", "ClearLv2", "ClearLv1", "Idle3",
    // 471
    "Idle2", "Idle1", "Shoot", "Ready", "ClearLv3", "ClearLv2", "BoxIdle", "Idle", "ToIdle", "Light",
    // 481
    "ToLight", "JumpDown", "JumpUp", "JumpLeft", "JumpRight", "Breeze", "ClearLv1", "ClearLv2", "ClearLv3", "Idle",
    // 491
    "BookCollect", "BookcaseBreak", "Clear", "ClearLv1", "ClearLv2", "ClearLv3", "Link", "Spread", "Show", "Idle",
    // 501
    "Hide", "GlintClearEffect", "ClearLv3", "ClearLv2", "ClearLv1", "Break", "Collect", "ClearLv2", "ClearLv1",
    "ClearFlower",
    // 511
    "Flower", "ClearLv3", "ClearLv2", "IdleLv1", "Collect", "Light", "CollectDown", "CollectUp", "CollectRight",
    "CollectLeft",
    // 521
    "DisappearDown", "DisappearUp", "DisappearRight", "DisappearLeft", "Light", "Idle", "Ready", "Shoot", "Cloud",
    "Light",
    // 531
    "ClearLv5", "ClearLv4", "ClearLv3", "ClearLv2", "Rectangle1", "Rectangle2", "Rectangle3", "Rectangle4", "Square1",
    "Square2",
    // 541
    "Square3", "Square4", "ClearLv3", "ClearLv2", "ClearLv1", "Ready", "Idle", "Jump1", "Jump2", "ClearLv4",
    // 551
    "ClearLv3", "ClearLv2", "ClearLv1", "Light", "UpgradeLv0", "UpgradeLv1", "UpgradeLv2", "Idle0", "Idle1", "Idle2",
    // 561
    "Idle3", "Wait0", "Wait1", "Wait2", "Wait3", "DownClose", "DownIdle", "DownOpen", "UpClose", "UpIdle",
    // 571
    "UpOpen", "UpOpenIdle", "Break", "Lock", "UpgradeLv1", "UpgradeLv2", "UpgradeLv3", "UpgradeLv4", "UpgradeLv5",
    "Idle0",
    // 581
    "Idle1", "Idle2", "Idle3", "Idle4", "Idle5", "Wait0", "Wait1", "Wait2", "Wait3", "Wait4",
    // 591
    "Wait5", "Launch", "Color", "Full", "Color_Full", "Idle", "IdleFull", "BreakLv1", "BreakLv2", "BreakLv3",
    // 601
    "BreakLv4", "BreakLv5", "ClearLv2", "ClearLv3", "ClearLv4", "ClearLv5", "IdleLv1", "IdleLv2", "IdleLv3", "IdleLv4",
    // 611
    "IdleLv5", "Break", "Clear4", "Clera6", "Clera8", "Light", "Break", "Show", "ClearLv1", "ClearLv2",
    // 621
    "ClearLv3", "ClearLv4", "ClearLv1", "ClearLv2", "ClearLv3", "ClearLv4", "ClearLv5", "BreakLeft", "BreakRight",
    "BreakUp",
    // 631
    "BreakDown", "HClearLv1", "HClearLv2", "VClearLv1", "VClearLv2", "Dismiss", "FlyFishOut", "Idle", "Idle", "Collect",
    // 641
    "FlyFishIn", "Idle", "IdleFish", "ClearLv2", "ClearLv3", "Hit", "Shoot1", "Shoot2", "Shoot3", "Born",
    // 651
    "Born2", "ClearBoth", "ClearLv2", "ClearLv3", "ClearLv3_2", "IdleLv1", "IdleLv2", "IdleLv3", "ClearBothLv2",
    "ClearBothLv3",
    // 661
    "ClearLv1", "ClearLv2", "ClearLv3", "CloseLv1", "CloseLv2", "CloseLv3", "IdleLv0", "IdleLv1", "IdleLv2", "IdleLv3",
    // 671
    "Ready", "Shoot", "Clear", "Hit", "Idle", "Light", "LightClear", "LightHit", "LightIdle", "ShakeLv1",
    // 681
    "ShakeLv2", "ShakeLv3", "ShakeLv4", "ShakeLv5", "ClearBothLv2", "ClearBothLv3", "ClearBothLv4", "ClearBothLv5",
    "ClearLv1", "ClearLv2",
    // 691
    "ClearLv3", "ClearLv4", "ClearLv5", "IdleLv1", "IdleLv2", "IdleLv3", "IdleLv4", "IdleLv5", "BackLv2", "ClearLv2",
    // 701
    "IdleLv1", "IdleLv2", "CupAppear", "CupEmpty", "CupEmptyHit", "CupFull", "CupFullHit", "CupFullIdle", "ClearLv2_1",
    "ClearLv2_2",
    // 711
    "ClearLv2_3", "Disappear", "Full1", "Full2", "Full3", "HitLv1_0", "HitLv1_1", "HitLv1_2", "HitLv1_3", "HitLv2_1",
    // 721
    "HitLv2_2", "HitLv2_3", "IdleLv1_0", "IdleLv1_1", "IdleLv1_2", "IdleLv1_3", "IdleLv2_1", "IdleLv2_2", "IdleLv2_3",
    "Show",
    // 731
    "Light", "NormalDisappear", "NormalIdle", "NormalShow", "ExpDisappear", "ExpIdle", "ExpItemIdle", "ExpShow",
    "UIShow", "LevelUpDown",
    // 741
    "LevelUpUp", "UnlockDown", "UnlockUp", "UnlockCloud1", "UnlockCloud2", "Unlock", "Idle", "Add", "Idle1", "Idle2",
    // 751
    "Unlock", "LightIdle", "LightCollect", "Idle", "Idle2", "Wait", "Click", "Collect", "Idle", "Show",
    // 761
    "Show", "Disappear", "Show", "Disappear", "Show", "Disappear", "Show", "Fly", "Born_1", "Born_2",
    // 771
    "Hit", "Idle", "Lock", "Unlock", "Idle", "Lock", "Unlock", "Idle", "Lock", "Unlock",
    // 781
    "Fly", "Show", "Idle", "Disappear", "Show", "Complete"};
