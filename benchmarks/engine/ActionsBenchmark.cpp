#include "engine/actions/Actions.h"

#include "benchmarks/Ratio.h"
#include "desktop/OffscreenSurface.h"
#include "engine/actions/ActionManager.h"
#include "engine/render/Graphics.h"
#include "engine/render/Image.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Director.h"
#include "engine/scene/Scene.h"

namespace {

constexpr int kWidth = 1280;
constexpr int kHeight = 720;
constexpr int kActions = 2000;
constexpr int kSheets = 5;
constexpr int kSpritesOfASheet = 600;

// A scene whose frames last one tick each.
class Running {
public:
    Running() {
        director.reset();
        director.setWindowSize({kWidth, kHeight});
        director.setFixedStep(director.getFrameInterval());
        scene = Scene::create();
        director.runScene(scene);
        director.frame();
    }
    ~Running() {
        scene = nullptr;
        director.reset();
    }

    template <class T> T* add(T* node) {
        scene->addChild(node);
        return node;
    }

    Director& director = *Director::sharedInstance();
    RefPtr<Scene> scene;
};

Texture* sheet() {
    constexpr int kSide = 64;
    Image* image = Image::create();
    image->initWithPixels(kSide, kSide, std::vector<std::uint8_t>(kSide * kSide * 4, 200));
    return Texture::create(image);
}

}

// Against a frame of 3,000 moving sprites from five sheets.
static void stepActions(benchmark::State& state) {
    OffscreenSurface surface(kWidth, kHeight);
    Graphics::contextCreated();
    Running running;
    std::vector<Sprite*> sprites;
    for (int i = 0; i < kSheets; i++) {
        RefPtr<Texture> texture = sheet();
        for (int j = 0; j < kSpritesOfASheet; j++) {
            sprites.push_back(running.add(Sprite::createWithTexture(texture)));
            sprites.back()->setPosition(static_cast<float>(2 * j), static_cast<float>(100 * i));
        }
    }
    RefVector<Node> nodes;
    ActionManager actions;
    for (int i = 0; i < kActions; i++) {
        nodes.append(Node::create());
        actions.run(sineInOut(moveBy(1e6f, {100, 100})), nodes.back(), true);
    }
    running.director.frame();
    compare(
        state, [&] { actions.tick(1.0 / 60); },
        [&] {
            for (Sprite* sprite : sprites) sprite->setRotation(sprite->getRotation() + 1);
            running.director.frame();
        });
    Graphics::contextLost();
}
BENCHMARK(stepActions)->UseManualTime()->Unit(benchmark::kMicrosecond);

// That many sequences started on one node and run to their ends.
static void runSequencesOnOneNode(benchmark::State& state) {
    Running running;
    Node* node = running.add(Node::create());
    for (auto _ : state) {
        for (int i = 0; i < state.range(0); i++) node->runAction(sequence({delay(0), call([] {})}));
        running.director.frame();
        running.director.frame();
    }
    state.SetComplexityN(state.range(0));
}
BENCHMARK(runSequencesOnOneNode)->Range(100, 100000)->Complexity(benchmark::oN)->Unit(benchmark::kMicrosecond);
