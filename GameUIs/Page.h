#pragma once

/** What every page uses: its base, texts, pictures and buttons, the ways to tell the player something, and
 *  what the client knows of them. A page adds its lists, its records and its feature's requests. */
#include "GameUIs/areas/UIViewControll.h"
#include "GameUIs/messages/CCAlertLayer.h"
#include "GameUIs/messages/ResultNotice.h"
#include "GameUIs/messages/TipsWarnLayer.h"
#include "GameUIs/windows/ModelView.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/CColorLabel.h"
#include "SkeletonFramework/UIWrapper/Pictures.h"
#include "SkeletonFramework/UIWrapper/SoundController.h"
#include "SkeletonFramework/UIWrapper/TextColor.h"
#include "SkeletonFramework/UIWrapper/Window.h"
#include "SkeletonFramework/UIWrapper/put.h"
#include "core/data/CPublicData.h"
#include "core/data/SharedValues.h"
#include "core/data/StatusMessage.h"
#include "core/findBy.h"
#include "core/text/CCLocalizedString.h"
#include "core/text/strFormat.h"
