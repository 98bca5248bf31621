#pragma once

#include "engine/MemoryScreen.h"
#include "engine/engine.h"
#include "tests/AssetFolders.h"
#include "tests/TempFolder.h"

#include <SDL_image.h>

namespace engine {

inline void PrintTo(Color color, std::ostream* out) {
    *out << "(" << int(color.r) << "," << int(color.g) << "," << int(color.b) << ")";
}

/** Draws scenes into memory, to look at telling pixels. */
class PictureTest : public testing::Test {
protected:
    void SetUp() override {
        writePicture("quarters.png", 80, 80, [](int x, int y) -> Uint32 {
            if (y < 40) return x < 40 ? 0xffff0000 : 0xff00ff00;
            return x < 40 ? 0xff0000ff : 0x00000000;
        });
        scene = Scene::create();
        Director::instance().replaceScene(scene);
        Director::instance().step();
    }
    void TearDown() override {
        Director::instance().end();
        TextureCache::instance().removeAll();
        FrameCache::instance().removeAll();
    }

    /** `color` gives ARGB for pixels counted from the upper left. */
    void writePicture(const std::string& name, int width, int height,
                      const std::function<Uint32(int, int)>& color) {
        SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                static_cast<Uint32*>(surface->pixels)[y * surface->pitch / 4 + x] = color(x, y);
        ASSERT_EQ(IMG_SavePNG(surface, (folder.path + name).c_str()), 0);
        SDL_FreeSurface(surface);
    }

    /** The colour of a drawn point; `tolerance` for mixed ones is the caller's. */
    Color drawn(Point point) {
        screen.draw();
        return screen.at(point);
    }

    TempFolder folder;
    const AssetFolders assets{folder.path};
    MemoryScreen screen;
    Ref<Scene> scene;
};

} // namespace engine
