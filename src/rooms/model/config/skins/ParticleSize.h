/*
 * Sizes of a particle item, numbered from 0 for None to 3 for Large.
 */
#pragma once

enum class ParticleSize : int { None, Small, Medium, Large };
