#pragma once

#include "engine/scene/Scene.h"

// The base of scenes that lead from one scene to another. It draws both, then its own children above them.
//
// Switching to a transition calls none of the outgoing scene's life-cycle operations: the transition holds that scene
// and ends it by calling them itself. When it is replaced by its own incoming scene, only the transition gets exit and
// clean-up: it has entered the incoming scene before, and tells it "entry transition finished" from its own exit.
class TransitionScene : public Scene {
public:
    bool isTransition() const override { return true; }
    // Often null for long.
    Scene* getIncomingScene() const { return incomingScene; }
    Scene* getOutgoingScene() const { return outgoingScene; }
    // The director tells which scene the transition really replaces: another one may have come since it was made.
    void setOutgoingScene(Scene* scene) { outgoingScene = scene; }

    void draw(Renderer* renderer, const Affine& transform, std::uint32_t flags) override;

protected:
    // Decides which scene lies on top; subclasses call it when they are set up.
    virtual void sceneOrder() { incomingOnTop = true; }

    RefPtr<Scene> incomingScene;
    RefPtr<Scene> outgoingScene;
    bool incomingOnTop = false;
    bool cleanUpOutgoing = false;
};
