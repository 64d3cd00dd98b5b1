#pragma once

#include "engine/scene/Node.h"
#include "level/UnlockHint.h"

#include <functional>

class ColorLayer;
class GameData;
class LevelGuideLayer;
class LevelGuideStepCfg;
class Menu;
class Prop;
class ToolInfoNode;
class ToolMenuItem;
enum class PropID : int;

// The column of the three hammers to the right of the board. A chosen one waits, above a darkened screen, for the
// player's next touch on the board.
class ToolLayer : public Node {
public:
    static constexpr int kPropAlertTag = 2001;

    // For whoever grants hammers while a level may be running.
    static void notifyHammerChanged();

    static ToolLayer* create(GameData* data) { return make<ToolLayer>(data); }
    ToolLayer();
    ~ToolLayer() override;
    using Node::init;
    bool init(GameData* data);

    // A hammer was chosen; it was used or put back.
    std::function<void()> showToolMaskCallback;
    std::function<void()> hideToolMaskCallback;
    // The dialog that sells hammers has come; it has closed for good.
    std::function<void()> shopShownCallback;
    std::function<void()> shopClosedCallback;

    void setEnabled(bool enabled);
    // Puts the chosen hammer back.
    void hideBlackMask();
    void hideUnlockHint() { unlockHint.hide(); }

    // Null for what is no hammer.
    ToolMenuItem* getButton(PropID id) const;

    // A tutorial borrows the button that it points at, and hands it back.
    void setLevelGuide(LevelGuideLayer* guide);
    void guideComplete();
    void onGuideStepChange(LevelGuideStepCfg* step);
    void onGuideStepComplete(Node* lent);

private:
    void toolSelectedAction(ToolMenuItem* button);
    void selectTool(ToolMenuItem* button);
    void showBlackMask(Prop* prop);
    void offerMore(Prop* prop);

    RefPtr<GameData> gameData;
    RefPtr<Menu> barMenu;
    // Holds the chosen button above the mask.
    RefPtr<Menu> liftedMenu;
    RefPtr<ColorLayer> mask;
    RefVector<ToolMenuItem> buttons;
    ToolMenuItem* selectedButton = nullptr;
    RefPtr<ToolInfoNode> description;
    RefPtr<LevelGuideLayer> levelGuide;
    UnlockHint unlockHint{UnlockHint::Side::Left};
};
