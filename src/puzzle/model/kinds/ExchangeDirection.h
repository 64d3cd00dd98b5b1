#pragma once

// The way an element moves in a swap.
enum class ExchangeDirection : int { None, Left, Right, Up, Down };

inline constexpr ExchangeDirection kExchangeDirections[] = {ExchangeDirection::Left, ExchangeDirection::Right,
                                                            ExchangeDirection::Up, ExchangeDirection::Down};
