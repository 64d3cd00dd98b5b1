#pragma once

#include "puzzle/model/play/Minecart.h"
#include "ui/animation/Figures.h"

class CarGoalItemNumBG;

// A track over a block of tiles, and on it the car with an icon and a count for each thing that it collects.
class TileAboveMinecart : public Node {
public:
    static TileAboveMinecart* create(Minecart* minecart) { return make<TileAboveMinecart>(minecart); }
    TileAboveMinecart();
    ~TileAboveMinecart() override;
    using Node::init;
    bool init(Minecart* shownMinecart);

    Minecart* getMinecart() const { return minecart; }
    CarGoal* getCarGoal() const { return minecart->getCarGoal(); }
    // Where the element flies to; zero when the car does not take it.
    Vec2 getCarGoalWorldPos(const Element* element) const;

    // An element is counted when it sets off, and shown as counted when it has landed.
    void collectGoal(const Element* element) { getCarGoal()->collectItem(element); }
    void didCollectGoal(const Element* element);
    // The last element has landed, and the tiles below will be free in a moment.
    bool isLeaving() const { return leaving; }
    // The car has jumped off and the track has faded.
    bool isDone() const { return done; }

private:
    void buildTrack();
    void buildCar();
    Sprite* getIcon(const Element* element) const;
    void bounce(Sprite* hitIcon);
    void sparkle(const Sprite* icon);
    void reload();
    void playCompleteAnim();
    void didPlayCompleteAnim();

    RefPtr<Minecart> minecart;
    bool leaving = false;
    bool done = false;
    // Four for each tile, row by row.
    RefVector<Sprite> trackPieces;
    RefPtr<Sprite> carSprite;
    RefVector<Sprite> goalIcons;
    RefVector<CarGoalItemNumBG> goalBadges;
};
