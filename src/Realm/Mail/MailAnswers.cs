/*
 * Lists a player's letters, handles what he does with one, and sends those he writes. The box
 * itself is kept by Post, which also hands over attachments when a letter is removed. Letters to
 * robots go to RobotLetters, which drafts an answer for later.
 */
namespace Quarnel.Realm;

static class MailAnswers
{
    /// <summary>The newest first: a letter about an earlier evening may have come after it.</summary>
    [Answers(MSG_MAIL_LIST_REQ, MSG_MAIL_LIST_RSP)]
    static MsgMailListRsp TellAll(Turn turn)
    {
        var reply = new MsgMailListRsp();
        reply.mails.AddRange(Post.BoxOf(turn.Player).mails.OrderByDescending(mail => mail.sendTime));
        return reply;
    }

    /// <summary>A letter goes with what was in it.</summary>
    [Answers(MSG_MAIL_OP_REQ, MSG_MAIL_OP_RSP)]
    static MsgMailOpRsp Handle(Turn turn, MsgMailOpReq request)
    {
        var mail = Post.BoxOf(turn.Player).mails.Find(mail => mail.mailId == request.mailId) ?? throw new Refusal(ErrorCode.MAIL_NOT_FOUND);
        mail.readed = true;
        // Deleting gives out the attachments just as claiming does, because Post.Remove empties
        // the letter into the player's hands first.
        if (request.op != MailOp.MAIL_READ) Post.Remove(turn.Player, mail);
        if (request.op == MailOp.MAIL_CLAIM) turn.Player.Push(MSG_MAIL_OP_RSP, new MsgMailOpRsp { mailId = mail.mailId, op = MailOp.MAIL_DELETE });
        return new() { mailId = mail.mailId, op = request.op };
    }

    [Answers(MSG_MAIL_SEND_REQ, MSG_MAIL_SEND_RSP)]
    static void Send(Turn turn, MsgMailSendReq request)
    {
        var title = PlayersText.Clean(request.title);
        var text = PlayersText.Clean(request.text, keepLines: true);
        // Tested after cleaning, so a title of which nothing remains is refused too.
        if (title == "") throw new Refusal(ErrorCode.MAIL_TITLE_INVALID);
        if (text == "") throw new Refusal(ErrorCode.MAIL_TEXT_INVALID);
        // A robot's answer reuses the title and ignores the text. A reader who has blocked the
        // writer gets nothing, and the writer isn't told.
        if (Robots.Card(turn, request.toUserId) is { } robot) RobotLetters.Answer(turn.Player, robot, title);
        else if (turn.Other(request.toUserId) is var reader && !reader.Data.blackInfoList.Exists(blocked => blocked.userId == turn.Player.Id))
            Post.SendLetter(turn.Player, reader, title, text);
    }
}
