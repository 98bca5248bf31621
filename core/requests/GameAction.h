#pragma once

/** Every request that the client can send; how they work is said in "core/requests/Request.h". */
#include "core/requests/BattleRequests.h"
#include "core/requests/CommerceRequests.h"
#include "core/requests/GuildRequests.h"
#include "core/requests/HeroRequests.h"
#include "core/requests/ItemRequests.h"
#include "core/requests/LoginRequests.h"
#include "core/requests/SocialRequests.h"
#include "core/requests/TableRequests.h"
#include "core/requests/WorldRequests.h"
