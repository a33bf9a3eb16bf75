/*
 * Answers the game's requests to list, handle and send mail, working on the boxes that Post finds
 * for the players.
 */
namespace Quarnel.Realm;

static class MailAnswers
{
    [Answers(MSG_MAIL_LIST_REQ, MSG_MAIL_LIST_RSP)]
    static MsgMailListRsp TellAll(Turn turn)
    {
        var reply = new MsgMailListRsp();
        reply.mails.AddRange(Post.BoxOf(turn.Player).mails);
        return reply;
    }

    /// <summary>What lies in a letter that is thrown away is taken out first.</summary>
    [Answers(MSG_MAIL_OP_REQ, MSG_MAIL_OP_RSP)]
    static MsgMailOpRsp Handle(Turn turn, MsgMailOpReq request)
    {
        var box = Post.BoxOf(turn.Player);
        var mail = box.mails.Find(mail => mail.mailId == request.mailId) ?? throw new Refusal(ErrorCode.MAIL_NOT_FOUND);
        mail.readed = true;
        if (request.op != MailOp.MAIL_READ)
        {
            // Every operation but MAIL_READ gives out what is attached, deleting too. The list is
            // cleared so that asking again gives nothing more.
            turn.Player.Give(mail.attachments);
            mail.attachments.Clear();
        }
        if (request.op == MailOp.MAIL_DELETE) box.mails.Remove(mail);
        return new() { mailId = request.mailId, op = request.op };
    }

    [Answers(MSG_MAIL_SEND_REQ, MSG_MAIL_SEND_RSP)]
    static void Send(Turn turn, MsgMailSendReq request)
    {
        // Only the title is checked here; an empty text passes, and SendLetter itself refuses when
        // the reader already has 100 letters.
        if (request.title == "") throw new Refusal(ErrorCode.MAIL_TITLE_INVALID);
        Post.SendLetter(turn.Player, turn.Other(request.toUserId), request.title, request.text);
    }
}
