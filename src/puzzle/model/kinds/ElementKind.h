#pragma once

#include "puzzle/model/kinds/CarGoalID.h"
#include "puzzle/model/kinds/ElementStage.h"
#include "puzzle/model/kinds/ElementTable.h"
#include "puzzle/model/kinds/GoalID.h"

enum class SoundEffect : int;
enum class UISpineFileID : int;

// What a number behind the type stands for in a level's text.
enum class ElementTrait { Nothing, Color, Level, Direction, Stage, Bomb, Hold };

// What the rules ask of a kind of element, whatever state it is in. A row of ElementKind.cpp says only what differs
// from the common case: a box that stands firm on one cell, loses a level to every gem that matches beside it, and is
// gone with the last one. A field with the name of a question that Element answers is explained there.
//
// Some kinds change with their stages: a box of pinatas is larger than a pinata. Element and ElementCfg know those.
struct ElementKind {
    struct Text {
        ElementTrait first = ElementTrait::Nothing;
        ElementTrait second = ElementTrait::Nothing;
    };
    enum class Falls { Never, OnlyInIce, Always };
    enum class Locks { None, Chain, ChainOrIce };
    enum class Locked { Always, WithLevels, Never };
    enum class Beside { EveryGem, GemOfItsColor, GemOfPlainMatch, WholeMatch, Nothing };
    enum class Hits { Taken, OnlyOnItsLock, Ignored };

    static const ElementKind& of(ElementType type) { return ElementTable::rowOf(kAll, type); }

    ElementType type = ElementType::None;

    // The two numbers that a level writes behind the type, and what the element has unless they say otherwise.
    Text text = {ElementTrait::Level};
    int level = 1;
    ElementStage stage = ElementStage::None;
    // What a designer may choose: a level up to this one, and how often it shoots.
    int maxLevel = 0;
    bool hasShootNum = false;

    int width = 1;
    int height = 1;
    Falls falls = Falls::Never;
    bool isWindable = false;
    bool isBlastable = false;
    bool canSpreadFlower = true;

    // Whether it is gone at level 0: for the rules, which neither hit nor move it then…
    bool isEmptyAtZero = true;
    // …and for a bush that has just left it, which sets free only what is still there.
    bool isDisplayEmptyAtZero = true;

    // What may lock it.
    Locks locks = Locks::None;
    // How long a lock on it counts: for the rules, which neither hit it from the next cell then nor take it for gone…
    Locked locked = Locked::Always;
    // …and for what is on screen, which decides that a hit takes the lock and that the element stays in its cell.
    Locked lockedDisplay = Locked::Always;

    bool isMatchType = false;
    // What it takes hits from in the next cell.
    Beside beside = Beside::EveryGem;
    Hits hits = Hits::Taken;
    bool takesKeys = true;
    bool canChangeWithRainbow = true;
    bool canClearAgain = true;
    bool canClearMulti = false;
    // Whatever covers a single cell can.
    bool canBeSpecialCenter = false;
    bool canStopRowCol = false;

    GoalID goal = GoalID::None;
    CarGoalID cargo = CarGoalID::None;
    bool needCollectAnim = true;

    // What a game level with it loads. Unused places stay 0.
    UISpineFileID files[3] = {};
    SoundEffect sounds[3] = {};

    static const ElementKind kAll[];
};
