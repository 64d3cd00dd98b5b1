#pragma once

#include "ui/dialogs/AlertBase.h"

#include <array>

class AvatarConfirmButton;
class AvatarItem;
class AvatarItemData;
class AvatarNode;
class AvatarPageButton;
class StretchedHint;

namespace quarn2d {
class QNScrollLayer;
}

// Lets the player try avatars and frames on a portrait, and leads to the name. The choice becomes theirs with the
// button; for a locked picture that tells how to get it, or opens the offer that sells it.
class AvatarAlert : public AlertBase {
public:
    static AvatarAlert* create() { return make<AvatarAlert>(); }

    bool init() override;
    void close() override { leave(); }
    void loadResources() override;

private:
    // The avatars, or the frames.
    struct Page {
        bool isFrames = false;
        AvatarPageButton* tab = nullptr;
        quarn2d::QNScrollLayer* grid = nullptr;
        AvatarItem* selected = nullptr;
    };

    void addNamePlate();
    void addGrid(Page& page);
    void addTab(Page& page);
    // What was bought under a pushed offer is there when the picker comes back.
    void playEntrance() override;
    void reloadGrid(Page& page);
    void reloadNameLabel();
    void updateConfirmButton();

    void showPage(const Page& shown);
    void selectAction(Page& page, AvatarItem* cell);
    void confirmAction();
    void storeChoice();
    void showOffer(const AvatarItemData* item);
    void showNameAlert();
    void showHint();
    void showHint(const std::string& message);

    AvatarItemData* getChoice(const Page& page) const;
    // That of the open page first.
    std::vector<AvatarItemData*> getLockedChoices() const;

    std::array<Page, 2> pages{{{false}, {true}}};
    AvatarNode* avatarNode = nullptr;
    LabelExt* nameLabel = nullptr;
    AvatarConfirmButton* confirmButton = nullptr;
    StretchedHint* hint = nullptr;
};
