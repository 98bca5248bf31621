#pragma once

#include "GameUIs/lists/Picker.h"

/** The escort's routes, one a page with its picture and its description. "确定" hands back the one on show. */
class PopDartLayer : public Picker {
public:
    /** It opens on this route, or else on the first. */
    static PopDartLayer* create(int routeId) { return make<PopDartLayer>(routeId); }
    bool init(int routeId);
    void setDelegate(std::function<void(int routeId)> function) { choose = std::move(function); }

private:
    void showRoute(int index);
    void confirm();

    std::function<void(int)> choose;
    std::optional<int> shownRoute;
    Ref<Node> sheet;
};
