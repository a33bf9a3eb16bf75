namespace Quarnel.Realm;

/// <summary>Brings letters to a player's box, and tells him that they are there.</summary>
static class Post
{
    const int MOST_MAILS = 100;

    /// <summary>A letter from the realm itself, which is never turned away.</summary>
    /// <param name="title">A text's key; parameters follow it behind "#". The same holds for the text.</param>
    public static Mail Send(Player reader, string title, string text, IEnumerable<GameThingInfo>? attachments = null,
        GameAdmin sender = GameAdmin.GAMEADMIN_SYSTEM)
    {
        var mail = new Mail { senderId = ((int)sender).ToString(), icon = "", title = title, text = text };
        mail.attachments.AddRange((attachments ?? []).Select(Packing.Copy));
        Deliver(reader, mail);
        return mail;
    }

    /// <exception cref="Refusal">The reader's box is full.</exception>
    public static void SendLetter(Player writer, Player reader, string title, string text)
    {
        if (BoxOf(reader).mails.Count >= MOST_MAILS) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
        var from = writer.Data;
        Deliver(reader, new()
        {
            senderId = writer.Id, sender = from.name, icon = from.portrait, frameIcon = from.portraitFrame,
            title = title, text = text,
        });
    }

    public static void Remind(Player player) => player.News.Mail |= BoxOf(player).mails.Exists(mail => !mail.readed);

    public static Mailbox BoxOf(Player player) => player.Thing<Mailbox>();

    static void Deliver(Player reader, Mail mail)
    {
        var box = BoxOf(reader);
        mail.mailId = ++box.availableMailId;
        mail.sendTime = reader.Turn.Millisecond;
        box.mails.Insert(0, mail);
        reader.News.Mail = true;
    }
}
