#pragma once

#include "GameUIs/areas/ModelLayer.h"

/** What the screens before the game have in common, besides their backdrop. */

/** A scene for one of them, with their music. */
Scene* startScene(ModelLayer* screen);
/** Puts a screen in place of another, on the same scene. */
void replaceScreen(ModelLayer* old, ModelLayer* next);

/** "当前版本：1.5.2" */
Label* versionLabel();
/** The switches for music and effects, in the upper right corner. */
void addSoundButtons(Node* layer);
