#pragma once

#include "SkeletonFramework/UIWrapper/CCLabelExt.h"
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "core/data/CPetData.h"
#include "heroes/PlannedPoints.h"

/** What the window holds in which a hero's free points are spent by hand. A held button moves all of them. */
class PointsWindow : public Node {
public:
    using Spend = std::function<void(const PlannedPoints&)>;

    /** Without `spend` it only shows. `closed` hears the cross. */
    static PointsWindow* open(Spend spend, std::function<void()> closed);
    bool init(Spend spend);

    void show(const CPetDetailData& hero);
    CCModalLayer* window() const { return static_cast<CCModalLayer*>(parent()); }

private:
    void addAttribute(int index);
    void showPlan();

    Spend spend;
    BaseAttributes attributes;
    PlannedPoints plan;
    std::array<Ref<Label>, PlannedPoints::Attributes> values;
    Ref<Label> pointsLeft, advice;
};
