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
        {Loudspeaker, make<SpeakerLouder>, AreaZ::CommonWorld + 1}, // whose buttons would cut its text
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
