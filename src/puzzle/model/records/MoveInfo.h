#pragma once

#include "puzzle/model/records/MoveTilePos.h"

#include <optional>
#include <vector>

// An element's way across the board: the cells that it has still to pass, and how fast it falls.
class MoveInfo {
public:
    // In design units and seconds.
    static constexpr float kMoveSpeedStart = 60.000004f;
    static constexpr float kMoveSpeedMax = 900.00006f;
    static constexpr float kGravityStart = 1950.0001f;
    static constexpr float kGravityMax = 2100;
    static constexpr float kGravityAcceleration = 6000;

    bool isEmpty() const { return movePaths.empty(); }
    // The first is the one that the element is heading for.
    const std::vector<MoveTilePos>& getMovePaths() const { return movePaths; }
    void addMovePath(TilePos pos, float topY);
    void removeFrontMovePath();

    // The end of the step under way, beginning one if need be; null when the path is used up.
    MoveTilePos* getNextMoveTilePos();
    void moveToNextTilePos();
    // Of the latest step.
    TileDirection getMoveDirection() const { return moveDirection; }
    void checkDirection(TilePos from, TilePos to);

    void updateVelocity(float seconds);
    void setMoveSpeed(float speed, float gravity);
    float getMoveSpeed() const { return moveSpeed; }
    float getMoveGravity() const { return moveGravity; }

    // Where the element last came to rest.
    std::optional<TilePos> getEndTilePos() const { return endTilePos; }
    void setEndTilePos(TilePos pos) { endTilePos = pos; }

private:
    std::vector<MoveTilePos> movePaths;
    std::optional<TilePos> previousPos;
    std::optional<MoveTilePos> nextPos;
    std::optional<TilePos> endTilePos;
    float moveSpeed = kMoveSpeedStart;
    float moveGravity = kGravityStart;
    TileDirection moveDirection = TileDirection::Down;
};
