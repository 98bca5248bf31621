/*
 * Stacks the content of a popup from the bottom up: the description, then the pictures, then the
 * lines. Each helper is told where to begin and gives back a height or a top, from which the next
 * one starts; the last top becomes the height of the node. The lines are therefore walked
 * backwards, so that the first ends up highest. Inside a line the direction turns round: its
 * pieces hang down from the top of their row.
 */
#include "GameUIs/goods/detailContent.h"

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/CCLabelExtHTML.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"

namespace {

constexpr float Margin = 10, Foot = 5, LinePitch = 15, IconSize = 14;
constexpr float ImageSize = 35, ImagePitch = 45;
constexpr int MostImagesInRow = 4;

/** Pieces side by side, hanging from (left, 0) of `row`. One that doesn't fit wraps beside its caption, or
 *  below it where that would leave it little room. Gives back the height that they take. */
float addPieces(Node* row, const std::vector<_ColorLineInfo>& pieces, float left, float right) {
    // `x` is the next free place, `depth` how far the current row lies below the first, and
    // `height` what all rows take so far.
    float x = left, depth = 0, height = LinePitch;
    for (const _ColorLineInfo& piece : pieces) {
        if (piece.text.empty()) continue;
        auto* label = CCLabelExt::create(piece.text, "Arial", piece.fontSize);
        if (x + label->contentSize().width > right) {
            // With `left` 10 and `right` 190, a piece that would start at 120 is past the middle,
            // 100, and moves to a new row at 10. One that would start at 60 stays, and wraps
            // within the remaining 130.
            if (x > (left + right) / 2) x = left, depth = height;
            // Measured again, since the piece may fit now that it has a row to itself.
            if (x + label->contentSize().width > right) label->setDimensions({right - x, 0});
        }
        label->setColor(piece.color);
        label->setAnchor(0, 1);
        put(row, label, {x, -depth});
        x += label->contentSize().width;
        // A label of one row counts as `LinePitch`, whatever its font, which keeps single lines
        // evenly spaced. Only a wrapped one counts with its real height.
        const float lines = std::round(label->contentSize().height / lineHeight(piece.fontSize));
        height = std::max(height, depth + (lines > 1 ? label->contentSize().height : LinePitch));
    }
    // Without pieces this is still `LinePitch`, so an empty second column doesn't change the
    // height of its line.
    return height;
}

Sprite* fitted(Sprite* sprite, float size) {
    sprite->setScale(size / std::max(sprite->contentSize().width, sprite->contentSize().height));
    return sprite;
}

/** Gives back the top of the line. */
float addLine(Node* content, const DetailLine& line, float bottom, float width) {
    if (line.pieces.empty()) {
        put(content, NineSlice::create(getCCSpriteFrame(FIT_STR("60121", "png")), {width - 2 * Margin, 2}),
            {width / 2, bottom + LinePitch / 2});
        return bottom + LinePitch;
    }
    Node* row = Node::create();
    float left = Margin;
    if (line.icon != 0) {
        put(row, fitted(getCCSpriteByID(line.icon), IconSize), {left + IconSize / 2, -LinePitch / 2});
        left += IconSize + 1;
    }
    const float right = width - Margin, second = Margin + line.secondX;
    const float height =
        std::max(addPieces(row, line.pieces, left, line.secondColumn.empty() ? right : second),
                 addPieces(row, line.secondColumn, second, right));
    // The row is placed last because its origin is the top of the line, known only once both
    // columns are laid out.
    put(content, row, {0, bottom + height});
    return bottom + height;
}

Sprite* imageNamed(const std::string& name) {
    for (const std::string& file : {name, FIT_STR(name, "png")})
        if (!name.empty() && Files::instance().exists(file)) return Sprite::create(file);
    return nullptr;
}

/** Further rows lie above the first. Gives back their top. */
float addImages(Node* content, const std::vector<std::string>& names, float bottom, float width) {
    // A width of 100 gives 2 columns and 200 gives 4. The lower bound of 1 also keeps the
    // divisions by `columns` below from dividing by zero.
    const int columns = std::clamp(int(width / ImagePitch), 1, MostImagesInRow);
    float top = bottom;
    int index = 0;
    for (const std::string& name : names) {
        Sprite* image = imageNamed(name);
        if (!image) continue;
        const Point center{Margin + ImageSize / 2 + (ImagePitch - 3) * float(index % columns),
                           bottom + 20 + ImagePitch * float(index / columns)};
        put(content, fitted(image, ImageSize), center);
        top = center.y + ImageSize / 2;
        // Counts only pictures that were found, so a missing one leaves no gap.
        ++index;
    }
    return top;
}

/** Gives back its height. */
float addDescription(Node* content, const DetailLines& what, float width) {
    const _ColorLineInfo& text = what.description;
    if (text.text.empty()) return 0;
    const Size room{width - 2 * Margin, 0};
    Node* label = nullptr;
    if (what.descriptionIsRich) {
        label = CCLabelExtHTML::create(text.text, room, Align::left, "Arial", 12, text.color);
        label->setTouchEnabled(false);
    } else {
        label = CCLabelExt::create(text.text, room);
        label->setColor(text.color);
    }
    label->setAnchor(0, 0);
    return put(content, label, {Margin, Foot})->contentSize().height;
}

} // namespace

Node* detailContent(const DetailLines& what, float width) {
    Node* content = Node::create();
    // The description stands on `Foot`, but its height comes back without it, so it is added here.
    // Without pictures, a text 40 high reaches from 5 to 45, and the lines begin at 45.
    float top = addImages(content, what.images, addDescription(content, what, width), width) + Foot;
    for (auto line = what.lines.rbegin(); line != what.lines.rend(); ++line)
        top = addLine(content, *line, top, width);
    content->setContentSize({width, top});
    return content;
}
