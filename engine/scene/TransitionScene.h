#pragma once

#include "engine/scene/Scene.h"

// The base of scenes that lead from one scene to another. It draws both, then its own children above them.
//
// Switching to a transition calls none of the outgoing scene's life-cycle operations: the transition holds that scene
// and ends it by calling them itself. When it is replaced by its own incoming scene, only the transition gets exit and
// clean-up; it has entered the incoming scene before and tells it "entry transition finished" from its own exit.
class TransitionScene : public Scene {
public:
    bool isTransition() const override { return true; }
    Scene* getIncomingScene() const { return incomingScene; }
    Scene* getOutgoingScene() const { return outgoingScene; }

    void visit(Renderer* renderer, const Affine& parentTransform, std::uint32_t parentFlags) override;

protected:
    // Called once, before the first drawing: decides which scene lies on top.
    virtual void sceneOrder() { incomingOnTop = true; }

    // The plain scene's behaviour, past what a transition adds.
    void enterPlain() { Scene::onEnter(); }
    void exitPlain() { Scene::onExit(); }
    void cleanupPlain() { Scene::cleanup(); }

    RefPtr<Scene> incomingScene;
    RefPtr<Scene> outgoingScene;
    bool incomingOnTop = false;
    bool cleanUpOutgoing = false;
};
