#pragma once

#include "core/game.h"
#include "heroes/souls/records.h"

/** All about the selected soul, in the lower right of its page: picture, name, attributes, and the extra
 *  lines with their locks. Its positions are those of the page. */
class SoulSheet : public Node {
public:
    struct Deeds {
        std::function<void(const CAttriTipsInfo&)> toggleLock;
        std::function<void()> activate; // one more line
        std::function<void()> inspect;  // a tap on the picture
    };
    bool init(Deeds deeds);

    void showSoul(const CAttriTipsData& soul);
    void clear() { content->removeAllChildren(); }

private:
    void addFace(const CAttriTipsData& soul);
    void addAttributes(const CAttriTipsData& soul);
    void addLockTable(const CAttriTipsData& soul);
    void fillLine(const CAttriTipsInfo& line, Node* row);

    Deeds deeds;
    Ref<Node> content;
};
