/*
 * Scans the cultivation table in order; the first row matching level, stage and kind together
 * wins.
 */
#include "core/tables/cultivation.h"

const CXiuWeiCfgDetail* cultivationRow(int level, int stage, CultivationRows kind) {
    for (const CXiuWeiCfgDetail& row : CXiuWeiCfgInfo::instance()->xiuWeiRows)
        if (row.xiuWeiA == level && row.xiuWeiB == stage && row.xiuWeiByte == int(kind)) return &row;
    return nullptr;
}
