/*
 * Times a frame of 50 animated skeletons against one of plain sprites. All skeletons share one set
 * of data, which chain() builds once; the sprites share one texture. Both sides first move their
 * nodes and then pass them to the same renderer, without a director or a running scene.
 */
#include "benchmarks/Ratio.h"
#include "engine/base/AutoreleasePool.h"
#include "engine/render/Image.h"
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"
#include "engine/skeletal/SkeletonNode.h"

namespace {

constexpr int kSkeletons = 50;
constexpr int kBones = 20;
constexpr float kTick = 1.0f / 60;

class Skeleton : public SkeletonNode {
public:
    static Skeleton* create(SkeletonData* data) { return make<Skeleton>(data); }
    bool init(SkeletonData* data) { return initWithData(data); }
};

Texture* whiteTexture() {
    Image* image = Image::create();
    image->initWithPixels(1, 1, {255, 255, 255, 255});
    return Texture::create(image);
}

// A chain of bones, each with a picture and turning to and fro.
RefPtr<SkeletonData> chain() {
    auto data = makeRef<SkeletonData>();
    SkeletonData::Picture picture;
    picture.texture = whiteTexture();
    data->skins.push_back({"default", {picture}});
    // The references swing and motions are used to the end of the function, so nothing more may be
    // added to animations or timelines after them.
    auto& swing = data->animations.emplace_back();
    swing.name = "Swing";
    swing.duration = 1;
    auto& motions = data->timelines.emplace_back();
    for (int i = 0; i < kBones; i++) {
        // Bone i hangs on bone i - 1; the first gets -1, as there is none before it.
        data->bones.push_back({i - 1, {{10, 0}, 0, {1, 1}}});
        data->slots.push_back({i, false, {Color4F(), 0}});
        SkeletonData::Motion turn{SkeletonData::Motion::Kind::Rotation, i, {}};
        for (int key = 0; key <= 4; key++) {
            // The keys stand at 0, 0.25, 0.5, 0.75 and 1 with the values 0, 20, 0, 20 and 0. The
            // last equals the first, so the looped animation goes on without a jump.
            turn.channel.add({key / 4.0f, {key % 2 ? 20.0f : 0.0f}, Channel::Curve::InOut});
        }
        motions.push_back(turn);
    }
    swing.motions = motions;
    return data;
}

}

// Against as many sprites as the skeletons have pictures, turned one by one.
static void animatedSkeletons(benchmark::State& state) {
    Renderer renderer;
    RefPtr<SkeletonData> data = chain();
    RefPtr<Node> skeletons = Node::create();
    RefPtr<Node> sprites = Node::create();
    for (int i = 0; i < kSkeletons; i++) {
        auto* skeleton = Skeleton::create(data);
        skeleton->setAnimation(0, "Swing", true);
        skeletons->addChild(skeleton);
    }
    RefPtr<Texture> texture = whiteTexture();
    for (int i = 0; i < kSkeletons * kBones; i++) sprites->addChild(Sprite::createWithTexture(texture));

    compare(
        state,
        [&] {
            // No scene is running here, so the benchmark itself has to pass the time on to the
            // skeletons.
            for (const auto& skeleton : skeletons->getChildren()) skeleton->update(kTick);
            renderer.render(skeletons);
        },
        [&] {
            for (const auto& sprite : sprites->getChildren()) sprite->setRotation(sprite->getRotation() + 1);
            renderer.render(sprites);
        });
}
BENCHMARK(animatedSkeletons)->UseManualTime();
