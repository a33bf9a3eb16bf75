namespace Quarnel.Realm;

static class MailAnswers
{
    const int LONGEST_TITLE = (int)Limitations.MAX_MAIL_TITLE_LENGTH, LONGEST_TEXT = (int)Limitations.MAX_MAIL_TEXT_LENGTH, MOST_MAILS = 200;

    [Answers(MSG_MAIL_LIST_REQ, MSG_MAIL_LIST_RSP)]
    static MsgMailListRsp TellAll(Turn turn)
    {
        var reply = new MsgMailListRsp();
        reply.mails.AddRange(Box(turn.Player).mails);
        return reply;
    }

    [Answers(MSG_MAIL_OP_REQ, MSG_MAIL_OP_RSP)]
    static MsgMailOpRsp Handle(Turn turn, MsgMailOpReq request)
    {
        var box = Box(turn.Player);
        var mail = box.mails.Find(mail => mail.mailId == request.mailId) ?? throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        mail.readed = true;
        if (request.op == MailOp.MAIL_DELETE) box.mails.Remove(mail);
        else if (request.op == MailOp.MAIL_CLAIM)
        {
            Loot.Give(turn.Player, mail.attachments, turn.Dice);
            mail.attachments.Clear();
        }
        return new() { mailId = request.mailId, op = request.op };
    }

    [Answers(MSG_MAIL_SEND_REQ, MSG_MAIL_SEND_RSP)]
    static void Send(Turn turn, MsgMailSendReq request)
    {
        if (request.title is not { Length: > 0 and <= LONGEST_TITLE } || request.text is not { Length: <= LONGEST_TEXT }) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        var reader = request.toUserId == turn.Player.Id ? turn.Player : turn.Find(request.toUserId) ?? throw new Refusal(ErrorCode.PLAYER_NOT_EXIST);
        var (box, sender) = (Box(reader), turn.Player.Data);
        if (box.mails.Count >= MOST_MAILS) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
        box.mails.Insert(0, new()
        {
            mailId = ++box.availableMailId, senderId = turn.Player.Id, sender = sender.name, icon = sender.portrait, frameIcon = sender.portraitFrame,
            title = request.title, text = request.text, sendTime = turn.Now.ToUnixTimeMilliseconds(),
        });
        box.unreadMailNum++;
        reader.Save();
    }

    /// <summary>Says once that something has come.</summary>
    public static void Announce(Turn turn)
    {
        var box = Box(turn.Player);
        if (box.unreadMailNum == 0) return;
        box.unreadMailNum = 0;
        var purse = turn.Player.Purse();
        purse.newMail = true;
        turn.Tell(MSG_GAME_DATA_UPDATE_NTY, new MsgGameDataUpdateNty { data = purse });
    }

    static Mailbox Box(Player player) => player.Thing<Mailbox>();
}
