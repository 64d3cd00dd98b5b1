#pragma once

#include "benchmarks/Ratio.h"
#include "benchmarks/engine/RunningScene.h"
#include "desktop/OffscreenSurface.h"
#include "engine/render/Graphics.h"
#include "engine/render/Image.h"
#include "engine/render/Sprite.h"

#include <vector>

// 3,000 sprites from five sheets, all of which turn in every frame. Drawn on a real surface.
class MovingSprites {
public:
    static constexpr int kSheets = 5;
    static constexpr int kSpritesOfASheet = 600;
    static constexpr int kSide = 64;

    // Where a sprite stands.
    static Vec2 place(int sheet, int sprite) {
        return {static_cast<float>(2 * sprite), static_cast<float>(100 * (sheet + 1))};
    }

    MovingSprites() {
        Graphics::contextCreated();
        for (int i = 0; i < kSheets; i++) {
            Image* image = Image::create();
            image->initWithPixels(kSide, kSide, std::vector<std::uint8_t>(kSide * kSide * 4, 200));
            RefPtr<Texture> texture = Texture::create(image);
            for (int j = 0; j < kSpritesOfASheet; j++) {
                sprites.push_back(running.add(Sprite::createWithTexture(texture)));
                sprites.back()->setPosition(place(i, j));
            }
        }
        frame();
    }
    ~MovingSprites() { Graphics::contextLost(); }

    void frame() {
        for (Sprite* sprite : sprites) sprite->setRotation(sprite->getRotation() + 1);
        running.director.frame();
    }

    OffscreenSurface surface{RunningScene::kWidth, RunningScene::kHeight};
    RunningScene running;
    std::vector<Sprite*> sprites;
};

// The best of a hundred, for what needs the director itself and so cannot take turns with them.
inline double frameOfSprites() {
    MovingSprites sprites;
    auto frame = [&] { sprites.frame(); };
    double best = secondsOf(frame);
    for (int count = 0; count < 100; ++count) best = std::min(best, secondsOf(frame));
    return best;
}

// Plays rounds in one game, whose class prepares it. A round tells how long what it measures took; the least of them
// counts, which a busy machine disturbs least, and `ratio` sets it against a frame of moving sprites.
template <class PreparedGame, class Round> void playRounds(benchmark::State& state, Round round) {
    double best = std::numeric_limits<double>::infinity();
    {
        PreparedGame game;
        for (auto _ : state) {
            const double seconds = round(game);
            state.SetIterationTime(seconds);
            best = std::min(best, seconds);
        }
    }
    state.counters["ratio"] = best / frameOfSprites();
}
