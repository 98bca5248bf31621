#pragma once

#include "GameUIs/windows/ModelView.h"
#include "SkeletonFramework/UIWrapper/CSwitchButton.h"
#include "heroes/training/records.h"

/** Inheritance: one hero passes its growth to another. The giver stands on the left; on the right is the
 *  receiver, with what would become of it. */
class InheritanceView : public ModelView, private CSwitchButtonDelegate {
public:
    static InheritanceView* create() { return make<InheritanceView>(); }
    bool init() override;
    void startGameAction() override;

private:
    void askForGivers();
    void askForReceivers();
    void showGivers(const InheritancePetList& list);
    void showReceivers(const InheritanceEnabelList& list);
    template <class Hero>
    void offer(Weak<CSelectMenu>& menu, Point place, const std::vector<Hero>& heroes);

    void btnSelected(CSelectMenu* menu, int index) override;
    void stateSwitch(Object*) override { askForReceivers(); }
    void chooseGiver(size_t index);
    void chooseReceiver(size_t index);
    int inheritType() const { return typeSwitch->getIsSelect() ? 2 : 1; }
    void inherit();

    std::vector<InheritancePetDetail> givers;
    std::vector<InheritanceInfoDetail> receivers;
    int giverId = 0;    // 0: none
    int receiverId = 0; // the last one chosen, who is chosen again when the next list has them

    Weak<CSelectMenu> giverMenu, receiverMenu;
    Ref<Node> giverPanel, receiverPanel;
    Ref<CSwitchButton> typeSwitch;
    Ref<CCButton> inheritButton;
};
