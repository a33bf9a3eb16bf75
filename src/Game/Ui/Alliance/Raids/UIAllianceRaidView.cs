namespace Quarnel;

/// <summary>The house's chapters. From here the player helps to open one, or goes into one that is open.</summary>
public sealed class UIAllianceRaidView : Component
{
    IAllianceRaidInfoProvider? m_infoProvider;

    public Grid? allianceRaidRoot;
    public ScrollView? scrollView;
    public Node? listRoot;
    public Template? itemPrefab;
    public UIAllianceRaidUnlockPanel? unlockPanel;
    public UIAllianceRaidViewDetail? viewPanel;

    /// <summary>A row has asked for the gift's dialog; the next chapter that can be opened shows it.</summary>
    bool m_openDonateView;

    /// <summary>The chapter that the player comes back to. Whether it is still open, the list of them tells.</summary>
    string m_chapterToReopen = "";

    public void SetInfo(IAllianceRaidInfoProvider? infoProvider)
    {
        StopListening();
        if (infoProvider is null)
        {
            Log.Error("Passby of view \"AllianceRaid\" should implement IAllianceRaidInfoProvider");
            return;
        }
        m_infoProvider = infoProvider;
        infoProvider.UpdateRaidItem += HandleUpdateRaidItem;
        infoProvider.OnRaidDataReady += HandleDataReady;
        infoProvider.OnUnlockDataReady += HandleUnlockDataReady;
        infoProvider.OnViewDataReady += HandleViewDataReady;
        QUtility.ClearChildren(allianceRaidRoot?.Node);
        infoProvider.SetUIDisplayStatus(true);
        HideRaidDetailAndUnlockPanel();
        SendReqGetRaidData();
    }

    public void HideRaidDetailAndUnlockPanel()
    {
        viewPanel.OrNone()?.Node.Active = false;
        unlockPanel.OrNone()?.Node.Active = false;
        listRoot.Show(true);
    }

    public void SendReqGetRaidData() => m_infoProvider?.ReqGetRaidData();

    public void HandleAllianceRaidUnlock(string chapterId) => m_infoProvider?.RaidUnlock(chapterId);

    public void HandleAllianceRaidUnlockDonate(string chapterId)
    {
        m_openDonateView = true;
        HandleAllianceRaidUnlock(chapterId);
    }

    public void HandleAllianceRaidView(string chapterId) => m_infoProvider?.RaidView(chapterId);

    public void OnAllianceRaidsRequestBonus(string chapterId) => m_infoProvider?.RaidBonus(chapterId);

    public void OnAllianceRaidsRequestAttack(string chapterId) => m_infoProvider?.RaidAttack(chapterId);

    public void OnAllianceRaidsContribute(int count)
    {
        if (unlockPanel != null && unlockPanel.Node.ActiveInScene && unlockPanel.Enabled)
            m_infoProvider?.Contribute(unlockPanel.chapterId, unlockPanel.DonateThing, count, HandleGiftAnswer);
    }

    protected override void OnEnabled()
    {
        if (m_infoProvider is not { } provider) return;
        m_chapterToReopen = provider.contextChapterId;
        provider.contextChapterId = "";
        provider.SetUIDisplayStatus(true);
    }

    protected override void OnDisabled()
    {
        if (!GameUI.IsVisible) return;
        StopListening();
        if (!GameCore.IsQuiting) m_infoProvider?.SetUIDisplayStatus(false);
    }

    void StopListening()
    {
        if (m_infoProvider is not { } provider) return;
        provider.UpdateRaidItem -= HandleUpdateRaidItem;
        provider.OnRaidDataReady -= HandleDataReady;
        provider.OnUnlockDataReady -= HandleUnlockDataReady;
        provider.OnViewDataReady -= HandleViewDataReady;
    }

    /// <summary>Also when another member has opened a chapter: whoever looks at one meanwhile goes on with it.</summary>
    void HandleDataReady()
    {
        if (viewPanel != null && viewPanel.Node.ActiveInScene) m_chapterToReopen = viewPanel.ChapterId;
        HideRaidDetailAndUnlockPanel();
        Node.GetUp<UIAllianceMainView>(inactiveToo: true)?.ShowAllianceBaseInfo(true);
        CreatItems(m_infoProvider?.GetRaidList() ?? []);
        ReopenChapter();
    }

    void ReopenChapter()
    {
        var chapter = m_chapterToReopen;
        m_chapterToReopen = "";
        if (chapter == "") return;
        var (house, number) = (AllianceMgr.Instance, int.Parse(chapter));
        // If it has been closed and opened anew meanwhile, nobody is asked for the fee before he has tapped.
        if (house.GetChapterState(number) == AllianceRaidsState.AllianceRaidsInProcess && house.HasPaidForRaid(number)) HandleAllianceRaidView(chapter);
    }

    void CreatItems(IReadOnlyCollection<UIAllianceRaidItemInfo> chapters) =>
        RowList.Fill(allianceRaidRoot, itemPrefab, chapters, static (UIAllianceRaidItem row, UIAllianceRaidItemInfo chapter) =>
        {
            row.Node.Name += chapter.chapterId;
            row.SetContent(chapter);
        }, scrollView);

    /// <summary>A gift may have come too late: others have given meanwhile.</summary>
    void HandleGiftAnswer(ErrorCode error)
    {
        if (error == ErrorCode.NONE || unlockPanel == null || !unlockPanel.Node.ActiveInScene) return;
        HideRaidDetailAndUnlockPanel();
        SendReqGetRaidData();
    }

    void HandleUpdateRaidItem(UIAllianceRaidItemInfo chapter)
    {
        if (itemPrefab is not null) allianceRaidRoot.OrNone()?.Node.Find(itemPrefab.Name + chapter.chapterId)?.Get<UIAllianceRaidItem>()?.SetContent(chapter);
    }

    void HandleViewDataReady(UIAllianceRaidChapterViewDetail chapter)
    {
        unlockPanel.OrNone()?.Node.Active = false;
        if (viewPanel != null)
        {
            viewPanel.Node.Active = true;
            viewPanel.SetContent(chapter);
        }
        GiveRoom();
    }

    void HandleUnlockDataReady(UIAllianceRaidChpaterUnlockDetail chapter)
    {
        viewPanel.OrNone()?.Node.Active = false;
        if (unlockPanel != null)
        {
            unlockPanel.Node.Active = true;
            unlockPanel.SetContent(chapter);
            if (m_openDonateView) unlockPanel.HandleBtnDonateClick();
            m_openDonateView = false;
        }
        GiveRoom();
    }

    /// <summary>One chapter takes the place of the list and of the house's face.</summary>
    void GiveRoom()
    {
        listRoot.Show(false);
        Node.GetUp<UIAllianceMainView>(inactiveToo: true)?.ShowAllianceBaseInfo(false);
    }
}
