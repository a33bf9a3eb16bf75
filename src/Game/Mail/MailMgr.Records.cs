/*
 * Turns a letter into the row of the list and the detail view. Both take their title through
 * WordsOf, which translates the server's texts but leaves a player's own words alone. SenderOf
 * also notes writers whose names aren't known yet, for HandleOnMailNameCacheUpdated to fill in
 * later.
 */
namespace Quarnel;

/// <summary>Letters as the screens show them.</summary>
public sealed partial class MailMgr
{
    const string MAIL_ICON = "icon_mail";

    public static string GetMailSubject(Mail mail) => string.IsNullOrEmpty(mail.subject) ? mail.title ?? "" : mail.subject;

    public static string GetMailContent(Mail mail) => string.IsNullOrEmpty(mail.content) ? mail.text ?? "" : mail.content;

    /// <summary>
    /// Dates and remaining time are worked out when the row is built and don't move on by
    /// themselves. An expireTime of 0 leaves the remaining time at 0.
    /// </summary>
    UIMailItemInfo RowOf(Mail mail) => new()
    {
        mailID = mail.mailId.ToString(),
        mailIcon = string.IsNullOrEmpty(mail.icon) ? MAIL_ICON : mail.icon,
        read = mail.readed,
        dateStr = QUtility.DateTimeToString(QUtility.MsToUserLocalTime(mail.sendTime)),
        title = TitleOf(mail),
        senderId = mail.senderId ?? "",
        sender = SenderOf(mail),
        remainTime = mail.expireTime != 0 ? QUtility.SecondsUntil(mail.expireTime) : 0,
    };

    static UIMailDetailInfo DetailOf(Mail mail)
    {
        var detail = new UIMailDetailInfo { mailID = mail.mailId.ToString(), title = TitleOf(mail), link = mail.link ?? "", bZendeskLink = mail.zendeskLink };
        if (mail.text is not null)
        {
            var placeholder = GameCore.Configuration.Get("ReplaceString", "[PLAYER]");
            detail.body = WordsOf(mail, GetMailContent(mail));
            // Replace throws on an empty search text, hence the check. Without a local player the
            // name is null and the placeholder is simply removed.
            if (placeholder != "") detail.body = detail.body.Replace(placeholder, PlayerMgr.GetLocalPlayer()?.name);
        }
        // A sender id that is no number leaves the letter without reply or replay.
        if (long.TryParse(mail.senderId, out var sender))
        {
            detail.replyable = !IsAdmin(sender);
            detail.replayBattleId = mail.replayBattleId;
            detail.replayable = mail.replayBattleIdSpecified && GameCore.Configuration.GetBool("DailyChallengeReplayInMail", true);
        }
        foreach (var attachment in mail.attachments) detail.rewards.Add(SnapshotUtility.Shown(attachment));
        return detail;
    }

    static string TitleOf(Mail mail) => WordsOf(mail, GetMailSubject(mail));

    /// <summary>What a player has written is shown as it is, also if it looks like a text's key.</summary>
    static string WordsOf(Mail mail, string text)
    {
        // A player's letter has a numeric sender that is neither an admin nor one of the
        // townsfolk, who are told by their frame icon.
        var isFromPlayer = long.TryParse(mail.senderId, out var sender) && !IsAdmin(sender) && !PlayerMgr.IsTownsfolk(mail.frameIcon);
        return isFromPlayer ? text : GetLocalizeMailInfo(text);
    }

    string SenderOf(Mail mail)
    {
        if (!string.IsNullOrEmpty(mail.sender)) return mail.sender;
        // The name of the admin's enum member serves as the text key.
        if (long.TryParse(mail.senderId, out var id) && IsAdmin(id)) return UIUtility.GetLocal(((GameAdmin)(int)id).ToString());
        if (PlayerMgr.Instance.GetNameById(mail.senderId) is { } name) return name;
        // Remembers the writer's id under the letter's; TryAdd keeps an entry that is there
        // already.
        m_sendIdToName.TryAdd(mail.mailId, mail.senderId ?? "");
        // Shown until the name arrives: sender 42 is "User42".
        return "User" + mail.senderId;
    }

    static bool IsAdmin(long senderId) => Enum.IsDefined((GameAdmin)(int)senderId);
}
