#pragma once

#include "app/LoadingHelpID.h"
#include "engine/scene/Layer.h"
#include "ui/words/Resources.h"

#include <functional>
#include <vector>

class GameData;
class UISpineAnimation;

// The cover under which scenes are changed. It shows a tip for the way ahead, the pictures of the snow room, or a black
// card that tells of the years between two scenes; and a banner ad, for those who get one.
class LoadingLayer : public Layer {
public:
    using Callback = std::function<void(LoadingLayer*)>;

    static LoadingLayer* create(SceneParam* param) { return make<LoadingLayer>(param); }
    using Layer::init;
    bool init(SceneParam* param);

    // Called when it has hidden the screen for long enough to be read, and when it has faded away.
    void setShowCallback(Callback callback) { showCallback = std::move(callback); }
    void setDismissCallback(Callback callback) { dismissCallback = std::move(callback); }

    void show();
    void dismiss();

private:
    void buildYearsCard();
    void buildLoadingPicture(const GameData* gameData);

    void showPart2();
    void didShow();
    void didDismiss();
    // Keeps the caption clear of the banner.
    void checkBannerDisplaying();

    Callback showCallback;
    Callback dismissCallback;
    LoadingHelpID helpID = LoadingHelpID::Level1;
    Resources resources;

    Node* contentNode = nullptr;
    // The black through which the content comes.
    Node* coverLayer = nullptr;
    Node* background = nullptr;
    // Of these, only what belongs to this kind of cover is there.
    UISpineAnimation* spineAnimation = nullptr;
    std::vector<Node*> pictures;
    Node* yearsLabel = nullptr;
    Node* loadingLabel = nullptr;
};
