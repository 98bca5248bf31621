#pragma once

#include "GameUIs/lists/Paging.h"

/** Pages without cells, for a screen that shows its entries in some other way and tells `setPageCount`. */
class BarePager : public Paging {
public:
    bool init(int pageSize, const Rect& pager, Ask ask) {
        initPaging(pageSize, pager, std::move(ask));
        return true;
    }

private:
    Node* makeCell(int, bool) override { return nullptr; }
};
