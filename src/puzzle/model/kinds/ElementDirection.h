#pragma once

// The way a weeder drives off.
enum class ElementDirection : int { None, Up, Down, Left, Right };
