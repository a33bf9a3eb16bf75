/*
 * Keeps the player's letters and the rows that show them, and sends what he does with them to the
 * server. ReloadMails replaces both lists. Reading changes a letter only after the server has
 * agreed, and deleting waits for HandleDeleteMailRsp. Rows are rebuilt on a new day and get their
 * senders' names when the name cache learns them. Letters and rows are matched by id, a number in
 * one and text in the other.
 */
namespace Quarnel;

/// <summary>The player's letterbox: the letters as the server last sent them, and a row for each.</summary>
public sealed partial class MailMgr : Component, IMailInfoProvider
{
    sealed class Shared { public MailMgr? s_instance; }

    readonly Dictionary<int, string> m_sendIdToName = [];       // a letter's id to its writer's, then to his name
    List<Mail> mails = [];
    List<UIMailItemInfo> mailItems = [];
    bool newMailReceive;

    public event Action<Dictionary<int, string>>? OnMailSenderUpdate;
    public event Action? OnMailUpdate;
    public event Action<MailOp, string>? OnMailOperate;

    /// <summary>
    /// Nothing is assigned here, because OnCreated puts the new instance into the shared state.
    /// </summary>
    public static MailMgr Instance => World.State<Shared>().s_instance.OrNone() ?? Node.Kept("MailMgr").Add<MailMgr>();

    public bool NewMailReceive { set => newMailReceive = value; }
    public List<Mail> Mails { set => mails = value; }

    public int food => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResFoodCurrency) ?? 0;
    public int foodMax => PlayerMgr.GetResourceLimit(ResourceType.ResFoodCurrency);
    public int gold => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResGoldCurrency) ?? 0;
    public int gemCurrency => PlayerMgr.GetLocalPlayer()?.gemCurrency ?? 0;

    public bool TurnBack()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    public List<UIMailItemInfo> GetMailList() => mailItems;

    /// <summary>Whether the overlay shows its mark.</summary>
    public bool GetMailNotice() => newMailReceive || HasNewMail();

    public bool HasNewMail() => mails.Exists(static mail => !mail.readed);

    public Mail? FindMail(int mailId) => mails.Find(mail => mail.mailId == mailId);

    public UIMailItemInfo? FindMailItem(string mailID) => mailItems.Find(item => item.mailID == mailID);

    public void ReloadMails(List<Mail> maillist)
    {
        // The fresh letters tell by themselves whether something is unread, so the flag is no
        // longer needed.
        newMailReceive = false;
        mails = maillist;
        mailItems = maillist.ConvertAll(RowOf);
    }

    public UIMailDetailInfo? GetMailDetail(string mailID) => FindMail(mailID) is { } mail ? DetailOf(mail) : null;

    /// <summary>The player has opened this letter.</summary>
    public void MarkRead(string mailID)
    {
        // Passes only for a letter that exists and is unread, so opening it again sends nothing.
        if (FindMail(mailID) is not { readed: false } mail) return;
        PlayerMessage.SendMailOpReq(mail.mailId, MailOp.MAIL_READ, error =>
        {
            if (error != ErrorCode.NONE) return;
            // Letter and row are both marked, as the row holds its own copy of the flag.
            mail.readed = true;
            if (FindMailItem(mailID) is { } item) item.read = true;
            OnMailOperate?.Invoke(MailOp.MAIL_READ, mailID);
            // Has to come after the letter is marked: if it was the last unread one, the notice
            // goes out; with another still unread it stays.
            newMailReceive = HasNewMail();
        });
    }

    /// <summary>Takes what is in the letter. The server gives it once, and removes the letter.</summary>
    public bool ClaimMail(string mailID)
    {
        if (FindMail(mailID) is not { } mail) return false;
        // Collected before the request, since the letter may be gone from the list when the answer
        // comes.
        var gains = new UIGameThingGainsSnapshot
        {
            items = [.. DetailOf(mail).rewards], desc = UIUtility.GetLocal("MAIL/CLAIM_CONTENT"), title = UIUtility.GetLocal("MAIL/CLAIM_TITLE"), needLoc = false,
        };
        PlayerMessage.SendMailOpReq(mail.mailId, MailOp.MAIL_CLAIM, error =>
        {
            if (error == ErrorCode.NONE) GameUI.OpenDialog("GameThingGains", gains);
        });
        // True says that the request was sent, not that the server granted it.
        return true;
    }

    /// <summary>The letter stays until the server has removed it.</summary>
    public bool DeleteMail(string mailID)
    {
        if (FindMail(mailID) is not { } mail) return false;
        PlayerMessage.SendMailOpReq(mail.mailId, MailOp.MAIL_DELETE);
        return true;
    }

    public bool Reply(string mailID)
    {
        // The row is used rather than the letter because it has the sender's name and the title as
        // shown.
        if (FindMailItem(mailID) is not { } item) return false;
        GameUI.OpenMailEdit(item.senderId, item.sender, toGroup: false, context: "MailReply", subject: item.title);
        return true;
    }

    public void HandleDeleteMailRsp(string mailID)
    {
        // An unknown id ends here, so a repeated answer raises no second event.
        if (FindMail(mailID) is not { } mail) return;
        mails.Remove(mail);
        mailItems.RemoveAll(item => item.mailID == mailID);
        OnMailOperate?.Invoke(MailOp.MAIL_DELETE, mailID);
    }

    protected override void OnCreated()
    {
        World.State<Shared>().s_instance = this;
        PlayerMgr.Instance.onNameCacheUpdated += HandleOnMailNameCacheUpdated;
        DailyTimerMgr.Instance.onLocalDayChanged += HandleNewDay;
    }

    /// <summary>
    /// An id that is no number finds nothing instead of throwing.
    /// </summary>
    Mail? FindMail(string mailID) => int.TryParse(mailID, out var id) ? FindMail(id) : null;

    /// <summary>What came today has come yesterday.</summary>
    void HandleNewDay()
    {
        // The rows hold finished date texts, so they must be built anew to match the new day.
        mailItems = mails.ConvertAll(RowOf);
        OnMailUpdate?.Invoke();
    }

    void HandleOnMailNameCacheUpdated(ICollection<IdNameMapping> names)
    {
        var isAnyNew = false;
        // Matches each new name with the letters waiting for it, and walks a copy because the loop
        // writes to the dictionary. If letter 7 waits for writer "42" and 42 turns out to be Ann,
        // the entry becomes 7 and "Ann".
        foreach (var known in names)
            foreach (var (mailId, sender) in m_sendIdToName.ToArray())
            {
                if (sender != known.userId) continue;
                m_sendIdToName[mailId] = known.userName;
                isAnyNew = true;
            }
        // Names that no letter waits for cause neither changes nor an event.
        if (!isAnyNew) return;
        foreach (var (mailId, sender) in m_sendIdToName)
            if (FindMailItem(mailId.ToString()) is { } item) item.sender = sender;
        OnMailSenderUpdate?.Invoke(m_sendIdToName);
    }
}
