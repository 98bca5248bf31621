#pragma once

/** What the button of an NPC does. */
struct NpcFunction {
    int type; // as table 9001 has it
    void (*open)(int npcId);
};

/** Null for a type that has no button. */
const NpcFunction* findNpcFunction(int type);
