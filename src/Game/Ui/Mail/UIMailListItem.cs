/*
 * Shows one letter as a row and counts down how long it is still kept. GameScreenMail calls
 * SetContent whenever it renders the row, which swaps the id and starts a new timer; OnFrame then
 * rewrites the time at each interval until nothing is left. The click handlers are added once and
 * read the id at the press, so they fit whichever letter the row holds by then.
 */
namespace Quarnel;

/// <summary>A letter in the letterbox.</summary>
public sealed class UIMailListItem : Component
{
    const string REALM_REWARD = "icon_realms_01_reward";
    const float UPDATE_INTERVAL = 0.5f;

    public Node? iconValue, notice;
    public Label? title, fromValue, sendTimeValue, leftTimeValue;
    public Button? btnTarget, collectBtn;

    GameTimer? m_timer;
    string m_mailID = "";

    public bool SetContent(UIMailItemInfo? item)
    {
        if (item is null) return false;
        m_mailID = item.mailID;
        // The icon's name is all that tells a gift; the item has no flag for it here.
        var isGift = item.mailIcon == REALM_REWARD;
        collectBtn.Show(isGift);
        sendTimeValue.Show(!isGift);        // the button takes its place: how long the gift waits matters more
        if (iconValue != null) UIUtility.SetImage(iconValue, item.mailIcon, "missing_texture");
        title.Write(item.title);
        fromValue.Write(item.sender);
        sendTimeValue.Write(item.dateStr);
        notice.Show(!item.read);
        m_timer = new(item.remainTime, UPDATE_INTERVAL);
        UpdateTime();
        return true;
    }

    public void UpdateSender(string sender) => fromValue.Write(sender);

    public void SetReadNotice() => notice.Show(false);

    protected override void OnCreated()
    {
        btnTarget?.OnClick.Add(() => Node.GetUp<GameScreenMail>()?.OnMailItemClick(m_mailID));
        // Collecting goes straight to MailMgr and does not open the letter, while a click on the
        // row goes through the screen.
        collectBtn?.OnClick.Add(() => MailMgr.Instance.ClaimMail(m_mailID));
    }

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    void UpdateTime()
    {
        // During a realtime update the label keeps its text, and the next interval tries again.
        if (m_timer is not { } timer || QUtility.InRealtimeUpdateProgress) return;
        var remaining = timer.Remaining;
        leftTimeValue.Write(UIUtility.Format(UIUtility.GetLocal("MAIL/KEPT"), QUtility.GetFriendlyTimeString(remaining)));
        leftTimeValue.Show(remaining != 0);
        // Without a timer OnFrame has nothing left to do, and the label stays hidden until
        // SetContent brings another letter.
        if (remaining == 0) m_timer = null;
    }
}
