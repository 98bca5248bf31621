/*
 * Opens window 10 of type 2 at its fifth tab and checks that tapped titles and the next page
 * change the text shown.
 */
#include "GameUIs/ModelUI.h"
#include "tests/GameTest.h"

using NoticesTest = GameTest;

TEST_F(NoticesTest, ShowFiveTitlesAPageAndTheTextOfTheChosenOne) {
    enter("one");
    make<ModelUI>(2, 10)->setMenuItemSelectedIndex(4, true);
    play(R"(expect "画中世界今日开卷。"
            tap "账号安全"
            expect "请勿把账号和密码告诉他人。"
            refuse "画中世界今日开卷。"
            tap 135 35       # the next page
            expect "周四清晨"
            refuse "账号安全"
            tap "维护预告"
            expect "周四清晨")");
}
