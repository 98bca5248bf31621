/*
 * Adds one line per resonance in the order given; unknown ids are skipped, so the result can be
 * empty.
 */
#include "GameUIs/heroes/resonanceLines.h"

#include "core/tables/rows.h"

DetailLines resonanceLines(const std::vector<CHeroGuid>& resonances) {
    DetailLines lines;
    for (const auto& [id] : resonances)
        if (const CResonateInfo* row = resonanceRow(id))
            lines.addLabel("☆" + row->resonateName + ": " + row->resonateText);
    return lines;
}
