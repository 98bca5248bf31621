#pragma once

#include "GameUIs/goods/ItemBoxLayer.h"
#include "GameUIs/windows/ModelView.h"
#include "guild/home/PageReplies.h"

/** The three buildings of the home land. A tap on one tells what its next level takes. */
class BuildedModel : public ModelView {
public:
    bool init() override;
    void startGameAction() override;

private:
    void reload();
    void showBuildings(const CBuildedData& list);
    void fillCell(const CBuildedDetail& building, ItemBoxLayer* cell);
    void upgrade(int type);

    std::vector<Ref<ItemBoxLayer>> cells;
};
