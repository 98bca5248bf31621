#pragma once

#include "GameUIs/windows/ModelView.h"
#include "heroes/recruiting/records.h"

class HeroComLayer;

struct HeroComLayerDelegate : virtual Trackable {
    /** The close button was pressed; whoever shows the panel takes it away. */
    virtual void didCloseHeroComLayer(HeroComLayer* panel, int) {}
};

/** The panel of a building in the hero city. It leafs through the heroes whose cards the player holds, makes
 *  a hero from three cards, or uses a single one. It is placed by its centre. */
class HeroComLayer : public ModelView {
public:
    static HeroComLayer* create() { return make<HeroComLayer>(); }
    bool init() override;
    void lookAgain() override { load(); }
    PROPERTY(Weak<HeroComLayerDelegate>, Delegate)
    PROPERTY(int, ExtractType, 0)

    /** Asks for what this building makes. */
    void setBattleType(int type);
    int getBattleType() const { return battleType; }

    /** What lies below the panel feels no touch. */
    bool touchBegan(const Touch& touch) override;

private:
    void addArrow(int step, Point place);
    /** Null while there is none. */
    const CheroAttributeInfo* shownHero() const;
    void load();
    /** Says that there is none, unless it's the list that is missing: then it asks again. */
    void missHero();
    void showList(const CheroAttributeData& list);
    void showHero();
    void showSkill();

    void turn(int step);
    void makePressed();
    void askCount(int templateId, int most);
    void btnSelected(CSelectMenu*, int index) override { count = index + 1; }
    void makeHeroes(int templateId);
    void useCard();
    void close();

    int battleType = 0;
    CheroAttributeData offer;
    bool isListed = false; // the offer has come
    int shownIndex = 0;
    int count = 1; // of the heroes to make
    Ref<Node> values;
};
