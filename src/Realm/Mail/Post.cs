namespace Quarnel.Realm;

/// <summary>Brings letters to a player's box, and tells him that they are there.</summary>
static class Post
{
    const int MOST_MAILS = 100;

    static readonly TimeSpan KEPT = TimeSpan.FromDays(30);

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

    /// <summary>A name among a letter's parameters. Bare, one that is also the key of a text would be read as that text; no key has a "=".</summary>
    public static string Name(string name) => name.Contains('=') ? name : $"${{{name}}}";

    /// <exception cref="Refusal">The reader's box is full.</exception>
    public static void SendLetter(Player writer, Player reader, string title, string text)
    {
        if (!HasRoom(reader)) throw new Refusal(ErrorCode.NOT_ENOUGH_SPACE);
        var from = writer.Data;
        Deliver(reader, new()
        {
            senderId = writer.Id, sender = from.name, icon = from.portrait, frameIcon = from.portraitFrame,
            title = title, text = text,
        });
    }

    /// <summary>One that finds the box full goes back.</summary>
    public static void SendLetter(RobotCard writer, Player reader, string title, string text)
    {
        if (HasRoom(reader)) Deliver(reader, new() { senderId = writer.Id, sender = writer.Name, icon = writer.Portrait, frameIcon = writer.Frame, title = title, text = text });
    }

    public static void Remind(Player player) => player.News.Mail |= BoxOf(player).mails.Exists(mail => !mail.readed);

    public static Mailbox BoxOf(Player player) => player.Thing<Mailbox>();

    public static void Remove(Player player, Mail mail)
    {
        TakeOut(player, mail);
        BoxOf(player).mails.Remove(mail);
    }

    /// <summary>What lies in a letter is never lost with it.</summary>
    public static void RemoveExpired(Player player)
    {
        if (player.Find<Mailbox>() is not { } box) return;
        foreach (var mail in box.mails.Where(mail => ExpiryOf(mail) <= player.Turn.Millisecond).ToList()) Remove(player, mail);
    }

    /// <summary>Saves hold letters from before there was an expiry.</summary>
    static long ExpiryOf(Mail mail) => mail.expireTimeSpecified ? mail.expireTime : mail.sendTime + (long)KEPT.TotalMilliseconds;

    static void TakeOut(Player player, Mail mail)
    {
        player.Give(mail.attachments);
        mail.attachments.Clear();
    }

    public static bool HasRoom(Player reader) => BoxOf(reader).mails.Count < MOST_MAILS;

    static void Deliver(Player reader, Mail mail)
    {
        var box = BoxOf(reader);
        mail.mailId = ++box.availableMailId;
        mail.sendTime = reader.Turn.Millisecond;
        mail.expireTime = ExpiryOf(mail);
        box.mails.Insert(0, mail);
        reader.News.Mail = true;
    }
}
