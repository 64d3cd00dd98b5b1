#pragma once

// The strength of a bush or a cover. The rules lower the real level as soon as a hit is decided; the shown one
// follows when the player sees it land.
class LayerLevel {
public:
    LayerLevel(int level = 0) : real(level), shown(level) {}

    int getReal() const { return real; }
    int getShown() const { return shown; }

    void lower();
    // Takes the real level along when the rules have not lowered it for this hit.
    void lowerShown();
    void remove();

private:
    int real;
    int shown;
};
