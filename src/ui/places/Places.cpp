/*
 * Keeps a shared list of the marks in the scene, from back to front, and the last resting point of
 * places whose marks have left. A mark is a child of the node it stands for, so it joins and
 * leaves the list along with that node. Lookups take the last mark of their kind; bringing to
 * front or sending to back merely reorders the list, while settling also freezes positions.
 */
#include "ui/places/Places.h"

#include "engine/base/Shared.h"
#include "engine/scene/Director.h"
#include "engine/scene/Node.h"
#include "ui/home/MainMenuBase.h"

#include <map>
#include <optional>

namespace {

class PlaceMark;

struct KnownPlaces {
    // The one in front is the last.
    std::vector<PlaceMark*> inScene;
    // One point for each place; a later departure overwrites an earlier one.
    std::map<Place, Vec2> left;

    const PlaceMark* find(Place place) const;
};

KnownPlaces& places() { return *shared<KnownPlaces>(); }

// A child of what it marks.
class PlaceMark : public Node {
public:
    using Node::init;
    bool init(Place of) {
        place = of;
        return Node::init();
    }

    Place getPlace() const { return place; }
    // The root counts as below itself. With a null root the walk ends at null and the answer is
    // false.
    bool isBelow(const Node* root) const {
        const Node* node = this;
        while (node && node != root) node = node->getParent();
        return node;
    }
    void settle() { rest = measure(); }
    // Until it is settled, a mark is measured anew at each call and so follows its node.
    Vec2 whereItRests() const { return rest ? *rest : measure(); }

    void onEnter() override {
        Node::onEnter();
        places().inScene.push_back(this);
    }
    void onExit() override {
        // Measured before Node::onExit, while the mark still has its parents to be measured
        // through.
        places().left[place] = whereItRests();
        std::erase(places().inScene, this);
        Node::onExit();
    }

private:
    // A row of the home bar may be away, or on its way.
    Vec2 measure() const {
        Vec2 middle;
        const auto read = [&] { middle = getParent()->toWorld(Vec2(getParent()->getContentSize()) / 2); };
        Node* above = getParent();
        while (above && !dynamic_cast<MainMenuBase*>(above)) above = above->getParent();
        // Below a home bar the reading is done inside whileInPlace, so that it gives the spot
        // where the row belongs.
        above ? dynamic_cast<MainMenuBase*>(above)->whileInPlace(read) : read();
        return middle;
    }

    Place place = Place::Play;
    std::optional<Vec2> rest;
};

const PlaceMark* KnownPlaces::find(Place place) const {
    // Searched from the back, since the last mark is the one in front.
    const auto found = std::find_if(inScene.rbegin(), inScene.rend(),
                                    [place](const PlaceMark* mark) { return mark->getPlace() == place; });
    return found == inScene.rend() ? nullptr : *found;
}

}

void markPlace(Node* node, Place place) { node->addChild(make<PlaceMark>(place)); }

void bringPlacesToFront(const Node* root) {
    // Marks for which the test holds go first, so those below the root end up last, in front.
    // Being stable, the partition keeps the order within both groups.
    std::ranges::stable_partition(places().inScene, [root](const PlaceMark* mark) { return !mark->isBelow(root); });
}

void sendPlacesToBack(const Node* root) {
    std::ranges::stable_partition(places().inScene, [root](const PlaceMark* mark) { return mark->isBelow(root); });
}

void settlePlaces(const Node* root) {
    bringPlacesToFront(root);
    for (PlaceMark* mark : places().inScene) {
        if (mark->isBelow(root)) mark->settle();
    }
}

Vec2 placeOf(Place place) {
    if (const PlaceMark* mark = places().find(place)) return mark->whereItRests();
    // What nobody has seen yet is above the window.
    const Size& window = Director::sharedInstance()->getWindowSize();
    // A mark in the scene wins over a remembered point. With neither, a window of 1080 by 1920
    // gives (540, 1920).
    const auto left = places().left.find(place);
    return left == places().left.end() ? Vec2(window.width / 2, window.height) : left->second;
}

bool isInScene(Place place) { return places().find(place); }

bool holdsPlace(const Node* root, Place place) {
    return std::ranges::any_of(places().inScene,
                               [=](const PlaceMark* mark) { return mark->getPlace() == place && mark->isBelow(root); });
}
