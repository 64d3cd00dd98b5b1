/*
 * Compares the engine's frame of turning sprites with SDL's renderer, which draws as many quads at
 * the same places. The SDL side runs to its end first and leaves nothing but its best time; then
 * the engine's scene is built and timed frame by frame. `ratio` divides the engine's best by
 * SDL's, and the number of draw calls is reported beside it.
 */
#include "engine/render/Sprite.h"

#include "benchmarks/Ratio.h"
#include "benchmarks/engine/MovingSprites.h"
#include "engine/render/Renderer.h"

#include <SDL.h>

#include <cmath>

namespace {

// The same quads through SDL's renderer, a geometry call for each sheet.
class SdlSprites {
public:
    SdlSprites() {
        // The hints have to be set before the calls below: SDL reads the first when video starts
        // and the second when the renderer is made.
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        window = SDL_CreateWindow("", 0, 0, RunningScene::kWidth, RunningScene::kHeight, SDL_WINDOW_OPENGL);
        renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
        for (SDL_Texture*& sheet : sheets) {
            sheet = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, MovingSprites::kSide,
                                      MovingSprites::kSide);
            SDL_SetTextureBlendMode(sheet, SDL_BLENDMODE_BLEND);
        }
        for (int i = 0; i < MovingSprites::kSpritesOfASheet; i++) {
            // Two triangles make a quad, and quad 1 uses the vertices 4 to 7. The order is the
            // same for each sheet, so one list serves them all.
            for (int corner : {0, 1, 2, 1, 3, 2}) indices.push_back(4 * i + corner);
        }
    }
    ~SdlSprites() {
        // This frees the sheets too, since SDL destroys textures along with their renderer.
        SDL_DestroyRenderer(renderer);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }

    bool isReady() const { return renderer; }

    void frame() {
        turn += 1;
        SDL_RenderClear(renderer);
        for (int i = 0; i < MovingSprites::kSheets; i++) {
            vertices.clear();
            for (int j = 0; j < MovingSprites::kSpritesOfASheet; j++) addQuad(MovingSprites::place(i, j));
            SDL_RenderGeometry(renderer, sheets[i], vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                               static_cast<int>(indices.size()));
        }
        SDL_RenderPresent(renderer);
    }

private:
    void addQuad(const Vec2& middle) {
        // Half a side, turned by the angle; (-arm.y, arm.x) is the other half, at a right angle to
        // it. At angle 0 the arm is (32, 0), so corner 0 lies at middle - (32, 32) and corner 3 at
        // middle + (32, 32).
        Vec2 arm = Vec2(std::cos(radians(turn)), std::sin(radians(turn))) * (MovingSprites::kSide / 2.0f);
        for (int corner = 0; corner < 4; corner++) {
            float x = corner % 2 ? 1 : -1;
            float y = corner / 2 ? 1 : -1;
            vertices.push_back({{middle.x + x * arm.x - y * arm.y, middle.y + x * arm.y + y * arm.x},
                                {255, 255, 255, 255},
                                {(x + 1) / 2, (y + 1) / 2}});
        }
    }

    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    SDL_Texture* sheets[MovingSprites::kSheets] = {};
    std::vector<SDL_Vertex> vertices;
    std::vector<int> indices;
    float turn = 0;
};

// One after the other, since only one of the two contexts can be current.
double bestSdlFrame() {
    constexpr int kFrames = 200;
    SdlSprites sprites;
    double best = std::numeric_limits<double>::infinity();
    auto frame = [&sprites] { sprites.frame(); };
    // Without a renderer no frame is timed. The result then stays infinite, and `ratio` becomes 0.
    for (int i = 0; sprites.isReady() && i < kFrames; i++) best = std::min(best, secondsOf(frame));
    return best;
}

}

static void drawMovingSprites(benchmark::State& state) {
    double reference = bestSdlFrame();
    MovingSprites sprites;
    double best = std::numeric_limits<double>::infinity();
    auto frame = [&sprites] { sprites.frame(); };
    for (auto _ : state) {
        double seconds = secondsOf(frame);
        state.SetIterationTime(seconds);
        best = std::min(best, seconds);
    }
    state.counters["ratio"] = best / reference;
    state.counters["drawCalls"] = sprites.running.director.getRenderer()->getStatistics().drawCalls;
}
BENCHMARK(drawMovingSprites)->UseManualTime()->Iterations(300)->Unit(benchmark::kMicrosecond);
