#pragma once

#include "core/game.h"

/** A page of the gallery, which shows a widget in all its looks. Every widget has a file of its own here, and
 *  beside it a script that tries it:
 *
 *      static GalleryPage page("按钮", [](Node* page) { page->addChild(textButton("A_QUEDING", {})); });
 *
 *  The sample server runs along, its tables are loaded, and the role of the account "one" is logged in.
 */
struct GalleryPage {
    /** `build` fills a page as large as the screen. */
    GalleryPage(std::string name, std::function<void(Node* page)> build);

    std::string name;
    std::function<void(Node* page)> build;
};

/** Shows a line at the foot of the page: what a handler wants to tell the script. */
void say(const std::string& news);
