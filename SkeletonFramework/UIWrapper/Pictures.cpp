#include "SkeletonFramework/UIWrapper/Pictures.h"

constexpr const char* MissingPicture = "60160";

bool IS_IPAD() { return Director::instance().size().width == 960; }

std::string FIT_STR(const std::string& name, const std::string& extension) {
    return name + "@2x." + extension;
}

Sprite* getCCSpriteByID(int id) { return getCCSprite(FIT_STR(std::to_string(id), "png")); }

Sprite* getCCSpriteByID(int id, Size size) {
    Sprite* sprite = getCCSpriteByID(id);
    // Each axis has its own scale, so proportions may change: 40 by 20 stretched to 40 by 40 is
    // scaled by 1 and 2.
    sprite->setScale(size.width / sprite->contentSize().width, size.height / sprite->contentSize().height);
    return sprite;
}

bool hasPicture(int id) { return Files::instance().exists(FIT_STR(std::to_string(id), "png")); }

Sprite* getCCSprite(const std::string& name, const std::string& sheet) {
    Sprite* sprite = Sprite::create();
    sprite->setFrame(getCCSpriteFrame(name, sheet));
    return sprite;
}

static Frame* wholePicture(const std::string& file) {
    return Frame::create(TextureCache::instance().texture(file));
}

Frame* getCCSpriteFrame(const std::string& name, const std::string& sheet) {
    FrameCache& frames = FrameCache::instance();
    if (!sheet.empty() && !name.empty()) {
        // The cache is asked first, so a sheet is added only when its frame isn't known yet. The
        // lookup goes by frame name alone, so sheets should not share names.
        if (Frame* frame = frames.frame(name)) return frame;
        frames.addSheet(sheet);
        if (Frame* frame = frames.frame(name)) return frame;
    }
    Frame* frame = name.empty() ? nullptr : wholePicture(name);
    return frame ? frame : wholePicture(FIT_STR(MissingPicture, "png"));
}
