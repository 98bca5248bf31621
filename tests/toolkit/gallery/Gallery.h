#pragma once

#include "core/game.h"

/** A page that shows a widget in all its looks. Every widget has a file of its own here:
 *
 *      static GalleryPage page("buttons", [](Node* page) { page->addChild(textButton("A_QUEDING", {})); });
 */
struct GalleryPage {
    GalleryPage(std::string name, std::function<void(Node* page)> build);

    std::string name;
    /** Fills a page as large as the screen. */
    std::function<void(Node* page)> build;
};
