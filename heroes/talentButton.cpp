/*
 * Makes a talent's medal button from a table of pictures and tip keys, and shows the tip beside
 * the button when pressed. `talent` indexes the table directly, so it must lie between 0 and 5.
 */
#include "heroes/talentButton.h"

#include "GameUIs/goods/popups.h"
#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "core/text/CCLocalizedString.h"

constexpr struct {
    int picture;
    const char* tip;
} Talents[TalentCount] = {
    {60344, "M_C_LLTFUETAIL"}, {60343, "M_C_MJTFUETAIL"}, {60253, "M_C_TLTFUETAIL"},
    {60252, "M_C_ZLTFUETAIL"}, {60254, "M_C_SMTFUETAIL"}, {60251, "M_C_SDTFUETAIL"},
};
constexpr int TipWidth = 150;

CCButton* talentButton(int talent) {
    const auto explain = [talent](CCButton* button) {
        showTextPopup(CCLocalizedString(Talents[talent].tip), TipWidth, {.beside = button});
    };
    return CCButton::buttonWithFiles(explain, Talents[talent].picture);
}
