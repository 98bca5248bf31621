/*
 * Checks that pages, windows, areas and display pieces refuse a second entry with a logic_error
 * that names it.
 */
#include "GameUIs/areas/AreaRegistry.h"
#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "tests/GameTest.h"

using RegistryTest = GameTest;

TEST_F(RegistryTest, WhatIsAddedTwiceIsNamed) {
    enter("one");
    enter("one"); // setting the game up again doubles nothing
    // An empty text means that nothing is thrown. In the last case an area without an id or
    // without a scene type does not clash with others that lack the same, so leaving a field out
    // never counts as a duplicate there.
    const std::pair<std::string, void (*)()> cases[] = {
        {"Added twice: page 22", [] { addPages({{22}}); }},
        {"Added twice: window settings", [] { addWindows({{"settings"}}); }},
        {"Added twice: area -1", [] { addAreas({{.id = SceneId::WorldMap}}); }},
        {"Added twice: area of scene type 2", [] { addAreas({{.sceneType = 2}}); }},
        {"Added twice: display piece 2", [] { addDisplayPieces({{GoldValue}}); }},
        {"", [] { addAreas({{.id = -50, .sceneType = Area::GuidedType}, {.id = -51}, {.sceneType = 50}}); }},
    };
    for (const auto& [expected, add] : cases) {
        std::string complaint;
        try {
            add();
        } catch (const std::logic_error& error) {
            complaint = error.what();
        }
        EXPECT_EQ(complaint, expected);
    }
}
