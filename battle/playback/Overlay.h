#pragma once

#include "core/game.h"

class CBattleRole;

/** What the player reads over a battle: numbers, speech and the names of skills. It lies above all cards and
 *  effects, and what it shows stays on the screen. */
class Overlay : public Node {
public:
    static constexpr int NumberTag = 100010, SpeechTag = 150, SkillNameTag = 20;

    /** Red for damage, green for healing; critical ones are larger, and yellow if they hurt. */
    void hpAnimation(const CBattleRole* figure, int change, bool critical);
    void showSpeech(const CBattleRole* figure, const std::string& speech);
    void showSkillName(const CBattleRole* figure, const std::string& name);

private:
    Rect freePlace(Rect wanted);

    struct Standing {
        Weak<Node> number;
        Rect place; // where it ends up
    };
    std::vector<Standing> numbers;
};
