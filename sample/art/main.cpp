#include "sample/art/Gallery.h"

#include <cstdio>
#include <exception>
#include <string>
#include <vector>

/** art OUT TABLE...: draws the pictures of the tables into the folder OUT, as far as they aren't there yet.
 */
int main(int count, char** words) {
    if (count < 3) {
        std::fprintf(stderr, "usage: art OUT TABLE...\n");
        return 2;
    }
    try {
        Gallery gallery(words[0], words[1]);
        for (int i = 2; i < count; i++) gallery.read(words[i]);
        int drawn = gallery.draw();
        if (drawn > 0) std::printf("Drew %d pictures\n", drawn);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "art: %s\n", error.what());
        return 1;
    }
}
