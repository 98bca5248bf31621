#pragma once

/** A panel that introduces the hunt for souls. Its button plays the altar's light, and asks the server
 *  nothing. */
struct HuntingGod {
    static void open();
};
