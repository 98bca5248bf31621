#pragma once

#include "SkeletonFramework/UIWrapper/CCPageIndicator.h"
#include "heroes/lineup/records.h"

/** The heroes, six to a page, beside the nine places of a formation. The player drags them onto the open
 *  places, from one to another, and off again. It lies over a page, at the same origin. */
class LineupBoard : public Node {
public:
    static constexpr int NoPlace = 0;
    /** A hero and their place, which is `NoPlace` in the list. */
    using Unit = CMatrixPlayData;
    using Listener = std::function<void(const Unit&)>;

    /** `moved` hears the new place, where the hero stays until the next `show`. */
    bool init(Listener moved, Listener tapped);
    /** The open places have a bit each, 1 for the first. */
    void show(std::vector<CMatrixSysDetail> heroes, std::vector<Unit> placed, int openPlaces);

    // For the guide to point at; null when there is none.
    Node* firstFreeHero() const;
    Node* firstFreePlace() const;
    /** Around all heroes on the page of the list. */
    Node* listArea() const { return list; }

    bool touchBegan(const Touch& touch) override;
    void touchMoved(const Touch& touch) override;
    void touchEnded(const Touch& touch) override;
    void touchCancelled(const Touch& touch) override;

private:
    struct Figure {
        Unit unit;
        Ref<Node> icon;
        Point home;
    };
    void redraw();
    void addListed(const CMatrixSysDetail& hero, Point cell);
    void addFigure(const Unit& unit, Point cell);
    bool isOpen(int place) const;
    bool isTaken(int place) const;
    int placeAt(Point point) const;
    void drop(Unit unit, int place);

    Listener moved, tapped;
    std::vector<CMatrixSysDetail> heroes;
    std::vector<Unit> placed;
    int openPlaces = 0;

    Ref<Node> list, places, drawing;
    Ref<CCPageIndicator> pager;
    std::vector<Figure> figures;

    std::optional<Figure> held;
    Point touchStart;
    bool isDragging = false;
};
