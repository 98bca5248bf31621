/*
 * Turns a run of picture numbers into one animation, both ends included: 3 to 5 gives three
 * frames.
 */
#include "heroes/animatePictures.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"

Action* animatePictures(int first, int last, float secondsEach) {
    std::vector<Ref<Frame>> frames;
    for (int id = first; id <= last; ++id) frames.push_back(getCCSpriteByID(id)->frame());
    return animate(secondsEach, frames);
}
