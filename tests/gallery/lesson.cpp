/*
 * Plays a short guide in a window of its own. The window reports its moments, and the table of
 * steps turns each into a step number and a thing to point at. The start button first prepares the
 * messages and the guide's state, then makes the window.
 */
#include "GameUIs/areas/GuideSteps.h"
#include "SkeletonFramework/UIWrapper/CCModalLayer.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CPublicData.h"
#include "core/tables/InterfaceTables.h"
#include "tests/gallery/Gallery.h"

namespace {

constexpr int Lesson = 6;
enum Moment { Opened, Trained, Saved, Closed };
// Opening leads to step 2, training to 3, saving to 4 and closing to 5, which ends the guide.
const GuideStep Steps[] = {
    {{Lesson}, Opened, 2, Guide::Control},
    {{Lesson}, Trained, 3, Guide::Control},
    {{Lesson}, Saved, 4, Guide::CloseButton},
    {{Lesson}, Closed, 5, Guide::Handbook, Guide::End},
};

/** A window whose whole part in a guide is the table above. */
struct Training : CCModalLayer, CCModalLayerDelegate {
    bool init() override {
        CCModalLayer::init({435, 292});
        initBgImageAndCloseButton();
        setDelegate(this);
        show();
        // Made before the train button, whose handler passes it on as the next control to point
        // at.
        auto* save = textButton("保存", [this] { guideAt(this, Steps, Saved); });
        auto* train = textButton("培养", [this, save] { guideAt(this, Steps, Trained, save); });
        put(this, train, {150, 60});
        put(this, save, {330, 60});
        guideAt(this, Steps, Opened, train);
        return true;
    }
    void notifyCCModalLayerWillDimiss(CCModalLayer*) override { guideAt(this, Steps, Closed); }
};

void begin() {
    constexpr int Id = Lesson + FirstGuideId;
    // The third number matches the step in the table: 2, 3 and 4 have a text, the closing step 5
    // has none.
    CBeginGuidMessData::instance()->messages = {{1, Id, 2, "点击这里，提升英雄的资质。"},
                                                {2, Id, 3, "满意的话，就留下这次的结果。"},
                                                {3, Id, 4, "大功告成，关闭窗口吧。"}};
    CPublicData::instance()->setGuideIndex(Lesson);
    CPublicData::instance()->setIsBeginGuider(true);
    // Comes last, because init already reports the Opened moment.
    make<Training>();
}

} // namespace

static GalleryPage page("引导步骤", [](Node* page) { put(page, textButton("开始", begin), {240, 160}); });
