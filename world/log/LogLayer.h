#pragma once

#include "GameUIs/windows/ModelView.h"

class PagedList;
class TableCellLayer;
struct LogInfoDetail;

/** One kind of the entries that the server has last pointed the player to: places to go to, functions to
 *  open, or mere news. */
class LogLayer : public ModelView {
public:
    enum Kind { Places = 1, Functions, News };

    /** `type` counts the kinds in the server's order, from 0. */
    bool init(int type);
    void startGameAction() override;
    void setLogType(int type);

private:
    void initLogData();
    void fillRow(int kind, const LogInfoDetail& entry, TableCellLayer* row);
    void travel(int sceneId);
    void openFunction(int number);

    int logType = 0;
    Weak<PagedList> list;
};
