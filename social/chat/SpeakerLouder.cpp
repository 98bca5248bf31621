#include "social/chat/SpeakerLouder.h"

#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/SpeakerInfoData.h"
#include "social/chat/RunningLine.h"
#include "social/chat/chatText.h"

constexpr int HornPicture = 60307, BarPicture = 60298;
// Between the two rows of the world panel, and above what there is to tap in the areas.
constexpr Rect Bar{172, 265, 243, 18};
constexpr Point HornPlace{183, 274};
constexpr float SlitLeft = 194;
constexpr float PulseTime = 0.5f, HornScale = 0.7f, PulseScale = 0.84f;

constexpr const char* Format = "<vuk><1>【%s】:<1/><2>254,200,10<2/><vuk/>%s";
constexpr Color ShoutColor{254, 254, 150};
constexpr RunningLine::Pace Pace{.speed = 45, .runOut = 620};

namespace {

constexpr int PassIsOver = 10000;

/** How far the loudspeaker has come. It outlives the display. */
struct Pass : DataStore<Pass> {
    int g_index = 0;       // the next shout
    bool g_repeat = false; // the last change of area has stepped back: the next one won't, or a hasty player
                           // would never get past one shout
};

} // namespace

bool SpeakerLouder::init() {
    repeatSpeak();
    return true;
}

void SpeakerLouder::initClip() {
    bar = put(this, getCCSpriteByID(BarPicture, Bar.size()), Bar.center());
    horn = put(this, getCCSpriteByID(HornPicture), HornPlace);
    const Size slit{Bar.right() - SlitLeft, Bar.height};
    line = put(this, make<RunningLine>(slit, Pace, on(this, &SpeakerLouder::repeatSpeak)), {SlitLeft, Bar.y});
}

void SpeakerLouder::startSpeaker() {
    Pass::instance()->g_index = 0;
    repeatSpeak();
}

void SpeakerLouder::stopSpeaker() {
    if (!line) return;
    unschedule(&SpeakerLouder::loudRepeat);
    line->stop();
    bar->setVisible(false);
    horn->setVisible(false);
}

bool SpeakerLouder::getIsEnd() const { return Pass::instance()->g_index == PassIsOver; }

void SpeakerLouder::repeatSpeak() {
    Pass& pass = *Pass::instance();
    const std::vector<SpeakerSysData> shouts = SpeakerInfoData::instance()->speakerList();
    if (pass.g_index >= std::ssize(shouts)) {
        pass.g_index = PassIsOver;
        pass.g_repeat = false;
        // News for the chat alone lets a shout run out.
        if (line && !line->isUnderWay()) stopSpeaker();
        return;
    }
    stopSpeaker();
    if (!line) initClip();
    bar->setVisible(true);
    horn->setVisible(true);
    horn->setScale(HornScale);
    schedule(&SpeakerLouder::loudRepeat, PulseTime);
    line->start(renderShout(Format, shouts[pass.g_index++]), ShoutColor, true);
}

void SpeakerLouder::loudRepeat(float) { horn->setScale(horn->scale() == HornScale ? PulseScale : HornScale); }

/** The shout that is interrupted runs again in the next area. */
void SpeakerLouder::leave() {
    DisplayPiece::leave();
    if (!line || !line->isUnderWay()) return;
    Pass& pass = *Pass::instance();
    pass.g_repeat = !pass.g_repeat;
    if (pass.g_repeat) --pass.g_index;
}
