#pragma once

#include "engine/base/RefVector.h"
#include "engine/scene/Node.h"

#include <functional>
#include <string>

class Fit;
class LabelExt;
class Reward;

// The bubble that explains a prize: what a box holds, or how many times a win counts in the events. The tip of its
// arrow is the middle of its upper edge. The owner shows and hides it, and may fill it anew in any form.
class MysteryDetailBubble : public Node {
public:
    // Either may be empty.
    static MysteryDetailBubble* create(const RefVector<Reward>& rewards, const std::string& text);
    static MysteryDetailBubble* createMoreRewards(int count);
    // The factor is that of the multiplier prop.
    static MysteryDetailBubble* createMoreRewards2(int count, int factor);

    bool init() override;

    void reload(const RefVector<Reward>& rewards, const std::string& text);
    void reloadMoreRewards(int count);
    void reloadMoreRewards2(int count, int factor);

    void onLanguageChanged();

private:
    void loadCommon();
    void loadRewardBubble(const Size& size);
    void loadHintLabel(const std::string& text, const Fit& fontSize, const Fit& width);
    void loadMoreRewards(int times, const std::function<Node*()>& makeCount);
    void resize(const Size& size);

    Node* arrow = nullptr;
    Node* bubble = nullptr;
    Node* panel = nullptr;
    LabelExt* hintLabel = nullptr;
};
