/*
 * Lists the letters of an IMailInfoProvider and opens one of them in the read panel. OnOpen
 * subscribes to the provider's three events and builds the list; after that the events either
 * touch a single row or build the list again. Rows and the read panel find this screen above them
 * in the node tree and call its public On... methods, which pass the wish on to the provider. The
 * list itself changes only when the provider reports back.
 */
namespace Quarnel;

/// <summary>The letterbox: a row for each letter, and the open one over them.</summary>
public sealed class GameScreenMail : Component, IGameScreen<IMailInfoProvider>, IGameResourceUpdate
{
    const float ALMOST_BOTTOM = 0.99f;

    public Button? btnClose;
    public UIWrapListHelper? mailWrapList;
    public Node? scrollViewNotice;              // more rows lie below
    public UIGameResourcePanel? resPanel;
    public UIMailReadPanel? readPanel;
    public Node? emptyRoot;

    IMailInfoProvider? m_infoProvider;
    /// <summary>
    /// UpdateItem indexes into this list, so it has to be replaced before the wrap list is told the
    /// new count.
    /// </summary>
    List<UIMailItemInfo> m_mailItems = [];

    public string Context { get; set; } = "";

    public void OnOpen(IMailInfoProvider provider)
    {
        // The screen can be opened again without being destroyed. Letting go of the former
        // provider first keeps one event from being handled twice, or a provider no longer shown
        // from rebuilding the list.
        if (m_infoProvider is not null) Forget(m_infoProvider);
        m_infoProvider = provider;
        provider.OnMailUpdate += HandleMailUpdate;
        provider.OnMailOperate += HandleMailOperate;
        provider.OnMailSenderUpdate += HandleMailSenderUpdate;
        readPanel.Show(false);
        SetContent(reset: true);
        SetResource(isInit: true);
    }

    public void HandleResourceUpdate() => SetResource(isInit: false);

    public void SetContent(bool reset) => CreateMailList(reset);

    public void SetResource(bool isInit) => resPanel?.SetResource(isInit);

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(HandleClose);
        if (mailWrapList == null) return;
        mailWrapList.OnScrollStopMove = UpdateScrollNotice;
        mailWrapList.OnScrollMoveStart = () => scrollViewNotice.Show(false);
        scrollViewNotice.Show(false);
    }

    protected override void OnDestroyed()
    {
        if (m_infoProvider is not null) Forget(m_infoProvider);
    }

    /// <summary>
    /// Has to mirror the subscriptions in OnOpen: a handler left out here would keep the provider
    /// calling a destroyed screen.
    /// </summary>
    void Forget(IMailInfoProvider provider)
    {
        provider.OnMailUpdate -= HandleMailUpdate;
        provider.OnMailOperate -= HandleMailOperate;
        provider.OnMailSenderUpdate -= HandleMailSenderUpdate;
    }

    void CreateMailList(bool reset)
    {
        if (m_infoProvider is not { } provider) return;
        m_mailItems = provider.GetMailList();
        var isEmpty = m_mailItems.Count == 0;
        emptyRoot.Show(isEmpty);
        mailWrapList?.OnRenderEvent = UpdateItem;
        // An empty list resets the view too, even when the caller wanted to keep the scroll
        // position.
        mailWrapList?.RefreshCount(m_mailItems.Count, reset || isEmpty);
        // After a reset the notice is decided only once SETTLING_TIME has passed. Without one it
        // stays as it is until the next scroll.
        if (isEmpty) scrollViewNotice.Show(false);
        else if (reset) Call(nameof(UpdateNoticeAtTop), UIWrapListHelper.SETTLING_TIME);
    }

    void UpdateItem(Node row, int index)
    {
        if (row.Get<UIMailListItem>() is not { } item) return;
        item.SetContent(m_mailItems[index]);
        // The name ties the row to the letter it shows now and is written at each render.
        // GetMailItemFromID searches by it, so a letter that no row shows gives null and its
        // callers skip it.
        row.Name = NameOf(m_mailItems[index].mailID);
    }

    UIMailListItem? GetMailItemFromID(string mailID) => mailWrapList?.wrapContentRoot?.Find(NameOf(mailID))?.Get<UIMailListItem>();

    static string NameOf(string mailID) => "mail_" + mailID;

    /// <summary>
    /// y is 0 at the top and grows downwards: at 0.5 the notice shows, from 0.99 on it is gone. A
    /// list that cannot be dragged does not get it.
    /// </summary>
    void UpdateScrollNotice(float x, float y) => scrollViewNotice.Show(mailWrapList?.CheckCanDoDrag() == true && y < ALMOST_BOTTOM);

    void UpdateNoticeAtTop() => UpdateScrollNotice(0, 0);

    void HandleClose()
    {
        if (ButtonMgr.Instance.NotifyButtonActivate("mail_close")) m_infoProvider?.TurnBack();
    }

    void HandleMailUpdate() => CreateMailList(reset: false);

    void HandleMailOperate(MailOp op, string mailID)
    {
        // Reading only takes the mark off one row; other operations may add or remove letters and
        // need the list built again, with the scroll position kept.
        if (op == MailOp.MAIL_READ) GetMailItemFromID(mailID)?.SetReadNotice();
        else CreateMailList(reset: false);
    }

    void HandleMailSenderUpdate(Dictionary<int, string> senders)
    {
        // Senders come with numeric ids, rows are named by text: 7 is looked up as "mail_7". A row
        // rendered later takes its sender from the list instead.
        foreach (var (mailId, sender) in senders) GetMailItemFromID(mailId.ToString())?.UpdateSender(sender);
    }

    // What rows and the open letter tell.

    public void OnMailItemClick(string mailID)
    {
        // The letter is marked as read only when it can be shown, so one without details stays
        // unread.
        if (m_infoProvider?.GetMailDetail(mailID) is not { } detail || readPanel == null) return;
        m_infoProvider.MarkRead(mailID);
        // The content goes in before the panel is shown, because the panel's OnEnabled picks the
        // scroll view to reset by what SetContent found.
        readPanel.SetContent(detail);
        readPanel.Show(true);
    }

    public void OnClaimMail(string mailID) => m_infoProvider?.ClaimMail(mailID);

    public void OnReply(string mailID) => m_infoProvider?.Reply(mailID);

    public void OnDeleteMail(string mailID) => m_infoProvider?.DeleteMail(mailID);
}
