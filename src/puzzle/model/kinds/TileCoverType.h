/*
 * Names one cover per value, so a single field cannot combine two.
 */
#pragma once

enum class TileCoverType : int { None, Grass, Water, Conveyor, Carpet, Flower };
