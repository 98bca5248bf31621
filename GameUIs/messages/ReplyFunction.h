#pragma once

#include "core/data/StatusMessage.h"

#include <functional>

/** The record that a function's first argument names; `StatusMessage` where it has none. */
template <class Result, class Record, class... More>
std::remove_cvref_t<Record> recordOf(std::function<Result(Record, More...)>);
template <class Result>
StatusMessage recordOf(std::function<Result()>);
template <class Function>
using RecordOf = decltype(recordOf(std::function{std::declval<Function>()}));

/** Holds any function of a reply's record and `More`, or of `More` alone, and is called with the packet. So
 *  whoever calls it needn't know the record. */
template <class Result, class... More>
class ReplyFunction {
public:
    ReplyFunction() = default;
    template <class Function>
    ReplyFunction(Function function)
        : call([function](ByteArray& packet, More... more) mutable -> Result {
              if constexpr (std::is_invocable_v<Function, More...>)
                  return Result(function(more...));
              else
                  return Result(function(readReply<RecordOf<Function>>(packet), more...));
          }) {}

    explicit operator bool() const { return bool(call); }
    Result operator()(ByteArray& packet, More... more) const { return call(packet, more...); }

private:
    std::function<Result(ByteArray&, More...)> call;
};
