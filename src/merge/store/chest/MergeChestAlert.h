#pragma once

#include "ui/dialogs/AlertBase.h"

class MainCoinItem;
class MainMoneyItem;
class MergeChestButton;
class MergeItem;
class MergeStoreItem;
class VideoFlow;

// Shows a chest of the map or of the store, and what it may hold. It spends and grants nothing: it makes sure that the
// player can pay, and tells its opener what was chosen.
class MergeChestAlert : public AlertBase {
public:
    enum ButtonTag {
        ButtonTagNone,
        ButtonTagClose,
        ButtonTagOpen,
        ButtonTagBuyInMap,
        ButtonTagBuyInStore,
        ButtonTagWatchedVideo,
        ButtonTagMoneyNotEnough,
    };

    // A chest of the map has no slot.
    static MergeChestAlert* create(MergeItem* chest, MergeStoreItem* slot) {
        return make<MergeChestAlert>(chest, slot);
    }

    MergeChestAlert();
    ~MergeChestAlert() override;
    using AlertBase::init;
    bool init(MergeItem* chest, MergeStoreItem* slot);

    // Called once, when the dialog has gone.
    std::function<void(MergeChestAlert*, ButtonTag)> buttonTagCallback;

    MergeItem* getItem() const { return item; }
    MergeStoreItem* getStoreItem() const { return storeItem; }
    bool isInStore() const { return storeItem != nullptr; }
    bool isInMap() const;

    void close() override;
    void closeAction() override;
    void didDismiss() override;
    void loadResources() override;

private:
    void addContents();
    void addCounter();
    void playEntrance() override;
    void playExit() override;

    void buttonAction();
    void watchAdAction();
    void showCoinNotEnough();
    void showMoneyNotEnough();
    void openMoneyPage();
    void closeWith(ButtonTag tag);

    RefPtr<MergeItem> item;
    RefPtr<MergeStoreItem> storeItem;
    MergeChestButton* chestButton = nullptr;
    // That of the currency which the button asks for, if any.
    Node* counter = nullptr;
    MainCoinItem* coinItem = nullptr;
    MainMoneyItem* moneyItem = nullptr;
    // From the first request for a video on.
    RefPtr<VideoFlow> video;
    ButtonTag buttonTag = ButtonTagNone;
};
