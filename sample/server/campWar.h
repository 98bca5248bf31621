#pragma once

#include "battle/campWar/records.h"
#include "core/tables/InterfaceTables.h"
#include "sample/server/Answer.h"

#include <variant>

/** The camp war shares three actions with the beginners' guide, whose ids begin where its own end. */
namespace sample {

CampWarJoining joinOrLeaveWar(const Request& request);
CampBattleField battlefield(const Request& request);
CampHistoryInfo pastWars(const Request& request);

template <class First, class Second>
struct Either {
    std::variant<First, Second> record;
    void wire(auto& field) { std::visit(field, record); }
};

/** One answer made of theirs: the request's id says whose it is. */
template <class War, class Guide>
auto warOrGuide(War (*war)(const Request&), Guide (*guide)(const Request&)) {
    return [=](const Request& request) -> Either<War, Guide> {
        if (request.number("ID") < FirstGuideId) return {war(request)};
        return {guide(request)};
    };
}

} // namespace sample
