#pragma once

#include "ui/dialogs/AlertTouchBase.h"

class CollectBubbleNode;
class GameData;
class SideFigure;

// Asks whether to give up a level that has been begun, and tells what that costs.
class QuitLevelAlert : public AlertTouchBase {
public:
    enum class ButtonTag { Quit = 1001, Continue = 1002 };

    static QuitLevelAlert* create(GameData* play) { return make<QuitLevelAlert>(play); }

    QuitLevelAlert();
    ~QuitLevelAlert() override;

    using AlertTouchBase::init;
    bool init(GameData* play);

    // Called once, before the dialog leaves.
    std::function<void(QuitLevelAlert*, ButtonTag)> resultCallback;

    void close() override { answer(ButtonTag::Continue); }
    std::string getBGFrameName() const override;
    void loadResources() override;

private:
    void addLossLine();
    void playEntrance() override;
    void playExit() override;
    void quitAction();
    void answer(ButtonTag tag);

    RefPtr<GameData> gameData;
    SideFigure* figure = nullptr;
    CollectBubbleNode* bubble = nullptr;
};
