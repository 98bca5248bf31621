#pragma once

#include "core/game.h"
#include "core/property.h"

class CItemCard;
class CNumSprite;

struct CItemCardDelegate : virtual Trackable {
    /** The card's tips button has been pressed. */
    virtual void didClickEvloution(CItemCard* card, int petId) {}
};

/** A hero's card: the portrait in a frame that tells the card's level, with the name on top. Numbers and
 *  badges appear when they are first set.
 *
 *      if (CItemCard* card = heroCard(hero.kindId)) put(this, card, {80, 130})->setHeroLv(hero.level, 1);
 */
class CItemCard : public Node {
public:
    /** These two have their anchor at the lower left. Levels are 1 to 5, and others count as the nearest of
     *  them. */
    static CItemCard* itemCardWithID(int picture, int cardLevel, const std::string& name = {});
    static CItemCard* itemFightCardWithID(int picture, int cardLevel, const std::string& name = {});
    /** These two have it at their centre. The second lifts its numbers above the life bar of a battle. */
    static CItemCard* itemCardWithFile(const std::string& file, int cardLevel, const std::string& name);
    static CItemCard* itemFightCardWithFile(const std::string& file, int cardLevel, const std::string& name);
    bool init(Sprite* portrait, int cardLevel, const std::string& name, bool isFightCard);

    /** Which hero it is, for the screen that shows the card. */
    PROPERTY(int, PetId, 0)
    PROPERTY(Weak<CItemCardDelegate>, CardDelegate)

    /** The digits of these two change with the next frame. */
    void setHp(int value);
    void setSp(int value, float scale);
    void setHeroLv(int level, float scale);
    void setProficiency(int value);
    void setEvolutionLv(int level);
    /** The badge in the upper left corner, by picture id; none without such a picture. */
    void setQualityLv(int picture, float scale);
    /** A star for every half of a decimal number that is begun, five at most: "1.2" gives three. */
    void setStarLv(const std::string& value);
    /** The badge of group 1, 2 or 3 with its step beside it; none for other groups. */
    void setGroupBadge(int group, int step);
    /** Shows the tips button, which 0 disables. */
    void setGuid(int value);
    void showGuidTips();

    int getHp() const { return hp; }
    int getSp() const { return sp; }
    int getHeroLv() const { return heroLv; }
    int getProficiency() const { return proficiency; }
    int getEvolutionLv() const { return evolutionLv; }
    int gtStarLv() const { return int(stars.size()); }
    int getGuid() const { return guid; }

    void setBossCard();
    void setNameScale(float factor);
    /** Portrait and frame grow pale and come back, again and again. */
    void showFightGraySprite(bool on);
    /** Fades the card out, all but proficiency, stars and the evolution's badge. */
    void runCardAction(float seconds);

private:
    struct Row;
    void addRow(const Row& row, int value, float scale);
    void fitToFrame();

    Ref<Sprite> portrait, frame;
    Ref<Node> nameLabel; // null without a name
    std::vector<Ref<Sprite>> stars;
    int hp = 0, sp = 0, heroLv = 0, proficiency = 0, evolutionLv = 0, guid = 0;
    bool isFightCard = false;
    float numbersOffset = 0;
};

/** The card of a kind of hero, placed by its centre; null if the table of heroes lacks the kind. A name or a
 *  picture that is given stands for the kind's. */
CItemCard* heroCard(int kindId, const std::string& name = {}, int picture = 0);
