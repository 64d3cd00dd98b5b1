#pragma once

#include "puzzle/view/elements/ElementNode.h"

// A jar that the first hit gives a colour, the second fills, and the third takes off the board.
class JamJarNode : public ElementNode {
public:
    static JamJarNode* create(Element* element) { return make<JamJarNode>(element); }

    void updateElementSprite() override;
    void runMatchJamJarAction() { clearLevel(); }
    void runClearJamJarAction();
    void runDisappearAction() { popAwayAndLeave(jamJarSpine); }

protected:
    Node* getReboundingSkeleton() const override { return jamJarSpine; }

private:
    bool showJar();
    void fill(UISpineAnimationID animation, float time);

    bool playingClearAnim = false;
    RefPtr<UISpineAnimation> jamJarSpine;
};
