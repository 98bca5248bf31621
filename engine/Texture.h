#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"

#include <SDL_render.h>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

/** A picture that the renderer can draw. */
class Texture : public Object {
public:
    /** Takes over `texture`. `pixelsPerPoint` is 2 for all pictures of the game. */
    static Texture* create(SDL_Texture* texture, float pixelsPerPoint = 2);
    ~Texture() override;

    /** Null once the texture's renderer is gone. */
    SDL_Texture* sdl() const { return birth == era ? handle : nullptr; }
    /** Without any transparency. */
    bool isOpaque() const { return opaque; }
    Size pixels() const { return pixelSize; }
    /** In points. */
    Size size() const { return pixelSize * (1 / density); }
    float pixelsPerPoint() const { return density; }

private:
    friend class TextureCache;
    static inline unsigned era = 0; // counts renderers: SDL deletes the textures of one with it
    unsigned birth = era;
    SDL_Texture* handle = nullptr;
    Size pixelSize;
    float density = 2;
    bool opaque = false;
};

/** A part of a texture: a frame of a sheet, or the whole picture. */
class Frame : public Object {
public:
    static Frame* create(Texture* texture);
    /** `area` in points from the picture's upper left. */
    static Frame* create(Texture* texture, const Rect& area);

    Texture* texture() const { return picture; }
    /** Pixels from the picture's upper left. */
    const Rect& source() const { return area; }
    /** In points, with the transparent margins that a sheet leaves out. */
    Size size() const { return whole; }
    /** Where the visible part lies in the frame, in points from its lower left. */
    const Rect& visible() const { return part; }
    /** The sheet holds the picture turned clockwise by a quarter. */
    bool isTurned() const { return turned; }

private:
    friend class FrameCache;
    Ref<Texture> picture;
    Rect area, part;
    Size whole;
    bool turned = false;
};

/** A wish for new textures. SDL's renderers keep all of them in 32 bits. */
enum class PixelFormat { bits32, bits16 };

/** Loads every picture once. A picture's format is told from its content, not from its name. */
class TextureCache {
public:
    static TextureCache& instance();

    /** Textures belong to a renderer: the host sets it before the first picture and clears the cache when it
     * goes. */
    void setRenderer(SDL_Renderer* renderer);
    SDL_Renderer* renderer() const { return sdl; }

    /** Null when the file is missing or broken; that is logged once for each name. */
    Texture* texture(const std::string& name);
    /** The same for a picture that comes inside another file: `file` is all that its own would hold. */
    Texture* texture(const std::string& name, const std::string& file);
    /** Whether the picture can be found; logs nothing. */
    bool has(const std::string& name) const;
    Texture* fromSurface(SDL_Surface* surface, float pixelsPerPoint = 2);

    void setPixelFormat(PixelFormat format) { format_ = format; }
    PixelFormat pixelFormat() const { return format_; }

    /** Drops what nobody uses. */
    void removeUnused();
    void remove(const std::string& name) { textures.erase(name); }
    void removeAll();

private:
    Texture* keep(const std::string& name, Texture* texture);
    SDL_Renderer* sdl = nullptr;
    PixelFormat format_ = PixelFormat::bits32;
    std::unordered_map<std::string, Ref<Texture>> textures;
};

class PropertyList;

/** Named frames of sheets (".plist" files that name a picture and its parts). */
class FrameCache {
public:
    static FrameCache& instance();
    void addSheet(const std::string& plist);
    void removeSheet(const std::string& plist);
    void add(const std::string& name, Frame* frame) { frames[name] = frame; }
    /** Null when no sheet has brought it. */
    Frame* frame(const std::string& name) const;
    /** Drops sheets of which no frame is in use. */
    void removeUnused();
    void removeAll();

private:
    static Frame* frameOf(Texture* texture, const PropertyList& entry);
    std::unordered_map<std::string, Ref<Frame>> frames;
    std::unordered_map<std::string, std::vector<std::string>> sheets;
};

} // namespace engine
