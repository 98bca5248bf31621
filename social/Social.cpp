/*
 * Makes chat, mail and relations known to the rest of the client. Nothing is built here: each
 * entry hands over a function that makes its view when asked for, display pieces with their depth,
 * pages by number and windows by name.
 */
#include "social/Social.h"

#include "GameUIs/windows/PageRegistry.h"
#include "GameUIs/windows/Windows.h"
#include "SkeletonFramework/UIWrapper/SceneOrder.h"
#include "social/chat/ChatPiece.h"
#include "social/chat/SpeakerLouder.h"
#include "social/mail/EmailSysLayer.h"
#include "social/mail/WriteEmailLayer.h"
#include "social/relations/RelationUIModel.h"

void addSocial() {
    addDisplayPieces({
        {Loudspeaker, make<SpeakerLouder>, AreaZ::Loudspeaker},
        {Chat, make<ChatPiece>, AreaZ::Chat},
    });
    addPages({
        {22, make<FriendSysLayer>},
        {23, make<BlackRelationView>},
        {35, EmailSysLayer::create},
        {36, WriteEmailLayer::create},
        {37, GMWriteEmailLayer::create},
    });
    addWindows({
        {"relations", [](int) { make<RelationUIModel>(); }},
    });
}
