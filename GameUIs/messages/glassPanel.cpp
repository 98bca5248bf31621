/*
 * Stacks glass pictures of the full size and draws a thin edge over them, slightly inside the
 * border. If the picture is missing, the edge is drawn all the same.
 */
#include "GameUIs/messages/glassPanel.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"

constexpr int Panes = 2; // through one, the page's own texts could be read between the lines
constexpr Color EdgeColor{176, 138, 72};
constexpr float EdgeInset = 1.5f, EdgeWidth = 0.5f;

Node* glassPanel(Size size) {
    Node* panel = Node::create();
    panel->setContentSize(size);
    panel->setCascadesOpacity(true);
    for (int pane = 0; pane < Panes; ++pane)
        if (auto* glass = NineSlice::create(getCCSpriteFrame(FIT_STR("60158", "png")), size))
            put(panel, glass, Rect({}, size).center());
    const Rect edge{EdgeInset, EdgeInset, size.width - 2 * EdgeInset, size.height - 2 * EdgeInset};
    // Bottom, top, left and right. The far strips start one width inside the edge: on a panel of
    // 100 by 50 it ends at 48.5, so the top strip lies at 48.
    for (const Rect side : {Rect{edge.x, edge.y, edge.width, EdgeWidth},
                            {edge.x, edge.top() - EdgeWidth, edge.width, EdgeWidth},
                            {edge.x, edge.y, EdgeWidth, edge.height},
                            {edge.right() - EdgeWidth, edge.y, EdgeWidth, edge.height}})
        put(panel, ColorLayer::create(EdgeColor, 255), side.origin())->setContentSize(side.size());
    return panel;
}
