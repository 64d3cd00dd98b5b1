/*
 * Builds the evening garden behind a page and the light that follows a finger across it. init()
 * lays sky, moon, clouds and hills into the lowest layer and lets the drifting lights join them a
 * second later. Touches come in through one listener: a new touch leaves a ring, and if no other
 * finger holds the trail, it takes the trail until it ends. Derived pages stand their own nodes
 * between garden and trails, using find() and put() to turn a Place into a position.
 */
#include "showcase/Page.h"

#include "engine/actions/Actions.h"
#include "engine/effects/MotionStreak.h"
#include "engine/effects/ParticleSystem.h"
#include "engine/events/EventDispatcher.h"
#include "engine/events/TouchListener.h"
#include "engine/files/PropertyList.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Director.h"

#include <algorithm>

namespace {

constexpr Page::Place kMoon{{{0.25f, 0.52f}, {-146, 0}}, {{0.84f, 0.83f}, {}}};

struct Hill {
    const char* picture;
    // The height of its middle, as a fraction of the page's.
    float height;
};
constexpr Hill kHills[] = {{"Garden/Hills1.webp", 0.28f}, {"Garden/Hills2.webp", 0.18f}, {"Garden/Hills3.webp", 0.1f}};

// Up to this height of the page the hills are as large as they were drawn.
constexpr float kHillsHeight = 640;

struct Cloud {
    // Where the first trip begins, as fractions of the page; later trips keep only the height.
    Vec2 start;
    float scale;
    // Has to stay between 0 and 255, as addClouds() casts it to a byte.
    float opacity;
    // To cross the page.
    float seconds;
};
constexpr Cloud kClouds[] = {
    {{0.05f, 0.68f}, 0.9f, 150, 90}, {{0.45f, 0.9f}, 1.3f, 190, 70}, {{0.8f, 0.6f}, 0.7f, 130, 110}};

// The lights come out when the page has settled.
constexpr float kLightsDelay = 1;

// Used for the ribbon and for the fingertip, so that both go out together.
constexpr float kTrailFade = 0.5f;
constexpr float kTrailWidth = 20;
constexpr Color3 kTrailColor(255, 244, 205);
constexpr float kFingertipScale = 1.9f;
constexpr float kRingTime = 0.4f;

}

bool Page::init() {
    if (!Scene::init()) return false;
    addGarden();
    addTrail();
    return true;
}

Vec2 Page::find(const Place& place) const {
    const Size& size = getContentSize();
    const Spot& spot = size.width > size.height ? place.wide : place.tall;
    return Vec2(spot.fraction.x * size.width, spot.fraction.y * size.height) + spot.offset;
}

void Page::put(Node* node, const Place& place) {
    node->setPosition(find(place));
    addChild(node, Content);
}

void Page::addGarden() {
    const Size& size = getContentSize();
    Sprite* sky = Sprite::create("Garden/Sky.png");
    sky->setContentSize(size);
    sky->setPosition(Vec2(size) / 2);
    addChild(sky, Ground);

    Sprite* moon = Sprite::create("Garden/Moon.png");
    moon->setPosition(find(kMoon));
    addChild(moon, Ground);
    addClouds();
    addHills();
    // Though they come late, the lights stay behind the content, because they join the Ground
    // layer.
    runAction(sequence({delay(kLightsDelay), call([this] { addLights(); })}));
}

void Page::addHills() {
    const Size& size = getContentSize();
    for (const Hill& hill : kHills) {
        Sprite* sprite = Sprite::create(hill.picture);
        // On a page 1280 high the scale is 1280 / 640 = 2; at 500 the quotient is below 1 and the
        // scale stays 1.
        sprite->setScale(std::max(size.height / kHillsHeight, 1.0f));
        sprite->setPosition(size.width / 2, hill.height * size.height);
        addChild(sprite, Ground);
    }
}

void Page::addClouds() {
    const Size& size = getContentSize();
    for (const Cloud& cloud : kClouds) {
        Sprite* sprite = Sprite::create("Garden/Cloud.png");
        sprite->setScale(cloud.scale);
        sprite->setOpacity(static_cast<std::uint8_t>(cloud.opacity));
        const float height = cloud.start.y * size.height;
        // Half the width at the cloud's own scale, so the scale has to be set before. With its
        // middle this far beyond an edge, the cloud is just out of sight.
        const float margin = sprite->getBoundingBox().size.width / 2;
        sprite->setPosition(cloud.start.x * size.width, height);
        addChild(sprite, Ground);

        // The later trips: the cloud jumps back to the left, out of sight, and drifts across the
        // whole page.
        auto cross =
            repeatForever(sequence({place({-margin, height}), moveTo(cloud.seconds, {size.width + margin, height})}));
        // The first trip starts within the page and gets only its share of the time: from 0.45 the
        // second cloud needs 70 * (1 - 0.45) = 38.5 seconds. Until that trip is over nothing runs
        // the endless action, so the captured RefPtr keeps it alive.
        sprite->runAction(sequence({moveTo(cloud.seconds * (1 - cloud.start.x), {size.width + margin, height}),
                                    call([sprite, cross = RefPtr<Action>(cross)] { sprite->runAction(cross); })}));
    }
}

void Page::addLights() {
    const Size& size = getContentSize();
    ParticleSystem* fireflies = ParticleSystem::create("Particles/Fireflies.plist");
    fireflies->setPosition(size.width / 2, size.height * 0.2f);
    addChild(fireflies, Ground);
    ParticleSystem* petals = ParticleSystem::create("Particles/Petals.plist");
    petals->setPosition(size.width / 2, size.height + 20);
    addChild(petals, Ground);
}

void Page::addTrail() {
    trail = MotionStreak::create(kTrailFade, -1, kTrailWidth, kTrailColor, "Lights/Ribbon.png");
    addChild(trail, Trails);
    fingertip = Sprite::create("Lights/Firefly.png");
    fingertip->setScale(kFingertipScale);
    fingertip->setOpacity(0);
    // As a child of the streak the fingertip moves along with it, and the listener has to set only
    // one position.
    trail->addChild(fingertip);
    listen();
}

// The ring comes before the check for a followed finger, so further fingers get one too. They
// return false and do not claim their touch, which leaves the moves and the end to the finger that
// holds the trail. Ending and cancelling must both clear followed, or no later touch could take
// the trail.
void Page::listen() {
    TouchListener* listener = TouchListener::create();
    listener->onTouchBegan = [this](Touch* touch, Event*) {
        showRing(touch->getLocation());
        if (followed) return false;
        followed = touch;
        startTrail(touch->getLocation());
        return true;
    };
    listener->onTouchMoved = [this](Touch* touch, Event*) { trail->setPosition(touch->getLocation()); };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch*, Event*) {
        followed = nullptr;
        fingertip->runAction(fadeOut(kTrailFade));
    };
    Director::sharedInstance()->getEventDispatcher()->addListener(listener, trail);
}

// The streak is moved first and then reset, so that no ribbon stretches from where the last touch
// ended. A fade from that touch may still be running, and unless it is stopped it would pull the
// opacity down again.
void Page::startTrail(const Vec2& place) {
    trail->setPosition(place);
    trail->reset();
    fingertip->stopAllActions();
    fingertip->setOpacity(255);
}

void Page::showRing(const Vec2& place) {
    Sprite* ring = Sprite::create("Lights/Ring.png");
    ring->setPosition(place);
    ring->setBlend(Blend::Additive);
    ring->setScale(0.2f);
    // Growing and fading run side by side for 0.4 seconds; then the ring removes itself, so that
    // taps do not pile up nodes.
    ring->runAction(sequence({spawn({sineOut(scaleTo(kRingTime, 0.8f)), fadeOut(kRingTime)}), removeSelf()}));
    addChild(ring, Trails);
}

void Page::sparkle(const Vec2& place) {
    // Read at the first call and kept from then on, so that later bursts do not go back to the
    // file.
    static const ValueMap description = PropertyList::readMap("Particles/Sparkles.plist");
    ParticleSystem* stars = ParticleSystem::create(description);
    stars->setPosition(place);
    stars->runAction(sequence({delay(1), removeSelf()}));
    addChild(stars, Trails);
}
