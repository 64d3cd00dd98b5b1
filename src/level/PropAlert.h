#pragma once

#include "ui/dialogs/AlertBase.h"

class GameData;
class Level;
class MainCoinItem;
class Prop;

// So many props come with one purchase.
inline constexpr int kPurchasePropNumInGame = 3;

enum class PropTag { Buy = 0, Unlocked = 1 };

// Shows a booster or a hammer and tells what it does: to sell three of it for coins, or because it is new.
class PropAlert : public AlertBase {
public:
    // The level may be null.
    static PropAlert* create(Prop* prop, PropTag tag, Level* level) { return make<PropAlert>(prop, tag, level); }
    PropAlert();
    ~PropAlert() override;
    using AlertBase::init;
    bool init(Prop* shownProp, PropTag purpose, Level* forLevel);

    // The props have been added, and the dialog is leaving.
    std::function<void(PropAlert*)> buySuccessCallback;

    Prop* getProp() const { return prop; }
    // The play that is running, if any.
    GameData* getGameData() const { return gameData; }
    void setGameData(GameData* play);

    using AlertBase::dismiss;
    using AlertBase::showInNode;
    void showInNode(Node* parent, Animation style) override;
    void dismiss(Animation style) override;
    void close() override { leave(); }
    std::string getTitle() const override;
    float getTitleFontSize() const override;

private:
    void addPicture();
    void addOffer();
    void playEntrance() override;
    void playExit() override;
    void buyAction();
    void reportPurchase(int price);
    void addCoinAction();

    RefPtr<Prop> prop;
    RefPtr<Level> level;
    RefPtr<GameData> gameData;
    PropTag propTag = PropTag::Buy;
    MainCoinItem* coinItem = nullptr;
    // It gives way to the store, and comes back from it, with its own pop.
    bool hasPushedStore = false;
};
