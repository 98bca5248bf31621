#include "sample/art/Gallery.h"

#include <cstdio>
#include <exception>
#include <string>
#include <vector>

/** draw-art OUT TABLE...: makes what the tables name in the folder OUT, as far as it isn't there yet.
 */
int main(int count, char** words) {
    if (count < 3) {
        std::fprintf(stderr, "usage: draw-art OUT TABLE...\n");
        return 2;
    }
    try {
        Gallery gallery(words[0], words[1]);
        for (int i = 2; i < count; i++) gallery.read(words[i]);
        int made = gallery.make();
        if (made > 0) std::printf("Made %d pieces of art\n", made);
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "draw-art: %s\n", error.what());
        return 1;
    }
}
