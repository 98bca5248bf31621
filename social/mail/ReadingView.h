#pragma once

#include "SkeletonFramework/UIWrapper/CCButton.h"
#include "SkeletonFramework/UIWrapper/CScrollTextLabel.h"
#include "social/mail/MailReplies.h"

struct StatusMessage;

/** One mail, opened over the mail box: who has sent it, what it says and what comes with it. The player
 *  takes that, answers, befriends the sender, or watches the battles of a report. */
class ReadingView : public Node, public CCLabelExtHTMLDelegate {
public:
    bool init(Handler<CCButton> goBack);
    void show(const CEmailDetail& mail, MailKind kind);
    int getMailId() const { return mail.mailId; }

private:
    void showContent();
    void showValues();
    void taken(const StatusMessage& result);

    void take();
    void answer();
    void befriend();
    void ccLabelExtHTMLTouchedEnded(CCLabelExtHTML*, const _CSringHTML& cell) override;

    CEmailDetail mail;
    MailKind kind = MailKind::System;
    Ref<Node> values; // the captioned lines and the attachments
    Ref<CScrollTextLabel> content;
    Ref<CCButton> answerButton, takeButton, friendButton;
};
