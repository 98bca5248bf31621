#pragma once

#include "GameUIs/areas/ModelLayer.h"

/** The area for a new password. It shows nothing of its own: passwords are changed on the binding page, or on
 *  the app's own. */
class ChangePSWView : public ModelLayer {};
