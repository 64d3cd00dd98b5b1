#pragma once

#include "engine/scene/Node.h"

#include <functional>
#include <string>
#include <vector>

class LabelAnimated;
class NineSliceSprite;
class Sprite;

// The guide's portrait beside a bubble in which her words are typed, one page at a time. A width is that of the longest
// line, in design units.
class GuideGirlTalk : public Node {
public:
    // The side on which she stands.
    enum class GirlType { Left = 1, Right = 2 };

    static GuideGirlTalk* create(const std::string& text, float width, GirlType side) {
        return create(std::vector{text}, width, side);
    }
    static GuideGirlTalk* create(const std::vector<std::string>& texts, float width, GirlType side) {
        return make<GuideGirlTalk>(texts, width, side);
    }

    using Node::init;
    bool init(const std::vector<std::string>& texts, float width, GirlType side);

    // The last page is typed.
    std::function<void()> talkOverCallback;

    void clearTalk();
    void addTalk(const std::string& text) { pages.push_back(text); }
    void addTalks(const std::vector<std::string>& texts) { pages.insert(pages.end(), texts.begin(), texts.end()); }
    // Lays the page out, types it, and shows the rest of it at once.
    void updateCurrentTalk(float width);
    void showCurrentTalk();
    void finishTalk();
    // Whether there was another page, which is being typed now.
    bool nextTalk(float width);
    bool isTalking() const { return talking; }
    // Also after the last page.
    void setShowArrowAlways(bool always) { showArrowAlways = always; }

private:
    void didGirlTalk();

    GirlType girlType = GirlType::Left;
    Sprite* portraitBackground = nullptr;
    Sprite* portrait = nullptr;
    NineSliceSprite* bubble = nullptr;
    LabelAnimated* label = nullptr;
    Node* arrow = nullptr;
    std::vector<std::string> pages;
    std::size_t currentPage = 0;
    bool talking = false;
    bool showArrowAlways = false;
};
