#pragma once

/** Everything of the engine layer that a screen may want. */
#include "engine/Action.h"
#include "engine/Audio.h"
#include "engine/Director.h"
#include "engine/Files.h"
#include "engine/Geometry.h"
#include "engine/ListView.h"
#include "engine/Menu.h"
#include "engine/Node.h"
#include "engine/Notifications.h"
#include "engine/Object.h"
#include "engine/PropertyList.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "engine/Texture.h"
