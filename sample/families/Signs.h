#pragma once

#include "sample/kit/Shape.h"

// Plain shapes that fill a box of 100 × 100, for buttons and badges, or as a `symbol` or `glyph` by themselves.
namespace sign {

Shape cross();
Shape check();
Shape plus();
Shape minus();
// These point upwards, and so many degrees clockwise from there.
Shape arrow(float degrees = 0);
Shape chevron(float degrees = 0);
Shape triangle(float degrees = 0);
Shape play();
Shape pause();
Shape skip();
Shape refresh();
Shape download();
Shape leave();
Shape info();
Shape question();
Shape exclamation();
Shape infinity();
Shape gear();
Shape lock();
Shape clock();
Shape note();
Shape speaker();
Shape vibration();
Shape bell();
Shape globe();
Shape mail();
Shape talk();
Shape pencil();
Shape brush();
Shape home();
Shape cart();
Shape video();
Shape magnifier();
Shape person();
Shape list();
Shape trash();
Shape thumb();
Shape bulb();
Shape shield();
Shape flag();
Shape bolt();
Shape star();
Shape heart();
Shape crown();
Shape moon();
Shape snowflake();
Shape paw();
// A few letters, such as "x2" or "AD".
Shape text(std::string_view letters);
// Struck through.
Shape off(const Shape& sign);

}
