#pragma once

#include "engine/scene/Node.h"
#include "puzzle/model/board/TileArea.h"

class ElementLayer;
class ElementNode;
class MatchHint;
class MatchHintGroup;
class ParticleSystem;

// Shows an idle player the page's moves, one after another: the element to move wiggles, those that it would match
// pulse, and a glowing line runs around the match. It is in the scene only while a hint is.
class MatchHintNode : public Node {
public:
    // Idle seconds before the first hint, and between two.
    static constexpr float kHintStartInterval = 5;
    static constexpr float kHintNextInterval = 2;

    static MatchHintNode* create(MatchHintGroup* group, ElementLayer* layer) {
        return make<MatchHintNode>(group, layer);
    }

    MatchHintNode();
    ~MatchHintNode() override;
    using Node::init;
    bool init(MatchHintGroup* group, ElementLayer* layer);

    // Another group begins the wait anew.
    void updateMatchHintGroup(MatchHintGroup* group);
    bool hasHint() const;
    // Once for each idle frame.
    void checkHints(float delta);
    // The next hint is the group's first, after the long wait. The second forgets the group too.
    void stopHints();
    void clearHints();

private:
    void showHint();
    void stirElements();
    void createDisplayLines();
    void createLine(TilePos cell, ExchangeDirection side);
    ParticleSystem* createLineParticle();
    void stopDisplayLines();
    void hintFinished();
    void takeHintDown();

    RefPtr<MatchHintGroup> hintGroup;
    ElementLayer* elementLayer = nullptr;
    bool hasShownHint = false;
    float idleTime = 0;
    // Null between hints.
    RefPtr<MatchHint> currentHint;
    RefVector<ElementNode> movingNodes;
    RefVector<ElementNode> toMatchNodes;
    TileArea area;
    RefVector<ParticleSystem> lineParticles;
    RefVector<ParticleSystem> linePool;
};
