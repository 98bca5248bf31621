/*
 * Times pictures, texts and nested clips drawn through the scene graph against plain SDL copies.
 * build makes both sides together, with each node inside the one before it and a matching list of
 * levels. The scene counts 480 by 320 points from the bottom left and SDL 960 by 640 pixels from
 * the top left, so places are doubled and turned over.
 */
#include "bench/Benchmark.h"

#include "engine/Text.h"
#include "engine/engine.h"

#include <vector>

using namespace engine;

static constexpr int Sprites = 400, Textures = 40, Texts = 60, Clips = 4;
static constexpr float Margin = 20; // points that every clip is smaller on all sides than the one around it

struct Quad {
    SDL_Texture* texture;
    SDL_FRect target;
};
/** What lies in one clip, apart from the next clip. */
struct Level {
    SDL_Rect clip;
    std::vector<Quad> quads;
};

/** Spreads things over a clip; the pixels of a point are 2. */
static Point placeOf(int number, const Rect& clip) {
    // In the full clip the ranges are 416 and 288, so number 7 lands at 32 + 259 = 291 and 16 +
    // 371 % 288 = 99. A picture reaches 16 points each way and so stays inside.
    const int width = int(clip.width) - 64, height = int(clip.height) - 32;
    return {clip.x + 32 + float(number * 37 % width), clip.y + 16 + float(number * 53 % height)};
}

static Quad quadOf(SDL_Texture* texture, Point center) {
    int width = 0, height = 0;
    SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
    // For a 64 pixel picture centred at (291, 99), x is 582 - 32 = 550 and y is 640 - 198 - 32 =
    // 410.
    return {texture,
            {center.x * 2 - width / 2, 640 - center.y * 2 - height / 2, float(width), float(height)}};
}

static Texture* makePicture(int number) {
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 64, 64, 32, SDL_PIXELFORMAT_ARGB8888);
    // The highest number, 39, adds 234, 117 and 39 to the three colour bytes, so none runs over
    // into the next or into the alpha.
    SDL_FillRect(surface, nullptr, 0x80000000 + Uint32(number) * 0x060301);
    Texture* texture = TextureCache::instance().fromSurface(surface);
    SDL_FreeSurface(surface);
    return texture;
}

/** Fills the scene and the levels with the same things at the same places. */
static std::vector<Level> build(Node* scene, std::vector<Ref<Texture>>& textures) {
    for (int i = 0; i < Textures; ++i) textures.push_back(makePicture(i));
    std::vector<Level> levels;
    Node* parent = scene;
    for (int depth = 0; depth <= Clips; ++depth) {
        const float inset = Margin * float(depth);
        const Rect clip(inset, inset, 480 - 2 * inset, 320 - 2 * inset);
        // The inset is the same on all sides, so y needs no turning over: depth 1 gives 40, 40,
        // 880, 560.
        Level level{{int(clip.x) * 2, int(clip.y) * 2, int(clip.width) * 2, int(clip.height) * 2}, {}};
        Node* node = Node::create();
        if (depth > 0) node->setClip(clip);
        // Deals the things out in turn over five levels, 80 sprites and 12 texts to each.
        for (int i = depth; i < Sprites; i += Clips + 1) {
            // Textures of texts are added behind the pictures, so this index still finds pictures
            // only.
            Texture* texture = textures[i % Textures];
            Sprite* sprite = Sprite::create(texture);
            sprite->setPosition(placeOf(i, clip));
            node->addChild(sprite);
            level.quads.push_back(quadOf(texture->sdl(), sprite->position()));
        }
        for (int i = depth; i < Texts; i += Clips + 1) {
            const std::string text = "第" + std::to_string(i) + "回合";
            Label* label = Label::create(text);
            label->setPosition(placeOf(i, clip));
            node->addChild(label);
            const Surface drawn = drawText(breakText(text, "Arial", 12), "Arial", 12);
            textures.push_back(TextureCache::instance().fromSurface(drawn.get()));
            level.quads.push_back(quadOf(textures.back()->sdl(), label->position()));
        }
        parent->addChild(node);
        parent = node;
        levels.push_back(std::move(level));
    }
    return levels;
}

void compareFrames(const char* name, SDL_Renderer* renderer) {
    TextureCache::instance().setRenderer(renderer);
    {
        const Ref<Scene> scene = Scene::create();
        std::vector<Ref<Texture>> textures;
        // The quads hold bare SDL pointers, so `textures` must live as long as the levels.
        const std::vector<Level> levels = build(scene, textures);
        Canvas canvas(renderer);
        const auto ours = [&] {
            canvas.begin();
            scene->visit(canvas);
            SDL_RenderPresent(renderer);
        };
        const auto bare = [&] {
            SDL_RenderSetClipRect(renderer, nullptr);
            SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
            SDL_RenderClear(renderer);
            for (const Level& level : levels) {
                SDL_RenderSetClipRect(renderer, &level.clip);
                for (const Quad& quad : level.quads)
                    SDL_RenderCopyF(renderer, quad.texture, nullptr, &quad.target);
            }
            SDL_RenderPresent(renderer);
        };
        compare(name, ours, bare);
    }
    Object::deleteUnowned();
    TextureCache::instance().setRenderer(nullptr);
}
