#pragma once

#include "engine/base/RefPtr.h"
#include "ui/home/MainSceneType.h"
#include "ui/home/MainSource.h"

class GameData;

enum class SceneType { Main = 0, Puzzle = 1, Outside = 2 };

// Names the scene that a LoadingTransitionScene is to build, and carries what that scene needs.
class SceneParam : public Ref {
public:
    explicit SceneParam(SceneType type) : type(type) {}

    SceneType getType() const { return type; }

private:
    SceneType type;
};

// One of the home scenes.
class SceneParamMain : public SceneParam {
public:
    static SceneParamMain* create(MainSource source, MainSceneType target);
    // Back from a level, to where the player has been before it.
    static SceneParamMain* create(MainSource source, GameData* gameData);
    SceneParamMain(MainSource source, MainSceneType target);
    ~SceneParamMain() override;

    MainSource getSourceFrom() const { return sourceFrom; }
    MainSceneType getTargetScene() const { return targetScene; }
    // The level just left, or null.
    GameData* getGameData() const { return gameData; }
    void setGameData(GameData* data);
    // Whether the cover tells of the years between two scenes, in place of a picture.
    bool getDisplayYears() const { return displayYears; }
    void setDisplayYears(bool display) { displayYears = display; }

private:
    MainSource sourceFrom;
    MainSceneType targetScene;
    RefPtr<GameData> gameData;
    bool displayYears = false;
};

// A level.
class SceneParamPuzzle : public SceneParam {
public:
    static SceneParamPuzzle* create(GameData* gameData);
    explicit SceneParamPuzzle(GameData* gameData);
    ~SceneParamPuzzle() override;

    GameData* getGameData() const { return gameData; }

private:
    RefPtr<GameData> gameData;
};

// The story in front of the castle.
class SceneParamOutside : public SceneParam {
public:
    static SceneParamOutside* create(MainSource source) { return makeValue<SceneParamOutside>(source); }
    explicit SceneParamOutside(MainSource source) : SceneParam(SceneType::Outside), sourceFrom(source) {}

    MainSource getSourceFrom() const { return sourceFrom; }
    bool getDisplayYears() const { return displayYears; }
    void setDisplayYears(bool display) { displayYears = display; }

private:
    MainSource sourceFrom;
    bool displayYears = true;
};
