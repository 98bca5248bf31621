#pragma once

#include "GameUIs/areas/DisplayPiece.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"

/** The book below the header opens the hero handbook. Written on it is the next feature, with the level that
 *  opens it; while there is one, the book glows. */
class TaskGuidTab : public DisplayPiece {
public:
    bool init() override;
    void updateData(const CMainSceneInfo&) override { showGuidAnimate(); }
    Node* guideButton(int) override { return getTaskGuidBtn(); }
    CCButton* getTaskGuidBtn() const { return book.get(); }
    static void btnCallback();

private:
    void showGuidAnimate();

    Weak<CCButton> book;
    Weak<Sprite> glow;
    Weak<CCLabelExt> title, level, feature;
};
