#pragma once

#include "showcase/Page.h"

class Armature;
class Bird;
class GemBoard;
class Label;
class LoadingBar;

// The first page: a board of gems, a bird, and a chest that opens when enough gems have gone.
class TitlePage : public Page {
public:
    static TitlePage* create() { return make<TitlePage>(); }
    bool init() override;

private:
    void addTitle();
    void addBoard();
    void addBird();
    void addChest();
    void addDial();
    void addMenu();
    Node* makePlayFace() const;
    void collect(const Vec2& place);
    void showCollected();
    void openChest();

    GemBoard* board = nullptr;
    Bird* bird = nullptr;
    Armature* chest = nullptr;
    LoadingBar* bar = nullptr;
    Label* counter = nullptr;
    int collected = 0;
};
