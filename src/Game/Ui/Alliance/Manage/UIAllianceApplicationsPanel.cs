namespace Quarnel;

/// <summary>Those who would like to join. It closes with the last of them.</summary>
public sealed class UIAllianceApplicationsPanel : Component
{
    public Button? btnClose;
    public Grid? itemRoot;
    public ScrollView? scrollView;
    public Template? itemPrefab;
    public Label? memberCount;
    public Node? updatingRoot, panelRoot;

    IAllianceMemberInfoProvider? m_infoProvider;

    public void SetContent(IAllianceMemberInfoProvider? provider)
    {
        Unbind();
        m_infoProvider = provider;
        if (provider is null) return;
        provider.OnApplicationDataReady += HandleApplicationDataReady;
        AllianceMessage.onRequestRefused += HandleApplicationDataReady;
        updatingRoot.Show(true);
        panelRoot.Show(false);
        provider.ReqApplicationData();
    }

    public void SetInfo(int memberCountValue, int memberCountMax, IReadOnlyCollection<UIAllianceMemberBaseInfo> applications)
    {
        updatingRoot.Show(false);
        panelRoot.Show(true);
        memberCount.Write($"{memberCountValue}/{memberCountMax}");
        RowList.Fill<UIAllianceApplicationItem, UIAllianceMemberBaseInfo>(itemRoot, itemPrefab,
            applications.Where(static applicant => applicant.type == UIAllianceMemberType.Application), static (row, applicant) => row.SetContent(applicant));
        Call(nameof(Arrange));
        if (applications.Count == 0) Close();
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(Close);

    protected override void OnDisabled()
    {
        if (GameUI.IsVisible) Unbind();
    }

    void Unbind()
    {
        AllianceMessage.onRequestRefused -= HandleApplicationDataReady;
        m_infoProvider?.OnApplicationDataReady -= HandleApplicationDataReady;
        m_infoProvider = null;
    }

    void HandleApplicationDataReady()
    {
        if (m_infoProvider is { } provider && provider.GetOwnAllianceInfo() is { } alliance)
            SetInfo(alliance.memberNum, alliance.maxMemberNum, provider.GetApplicationList());
    }

    void HandleApplicationOn(string playerId) => m_infoProvider?.ApplicationOn(playerId);

    void HandleApplicationOff(string playerId) => m_infoProvider?.ApplicationOff(playerId);

    void Close()
    {
        Node.GetUp<GameScreenAlliance>()?.ShowMainView();
        Node.Active = false;
    }

    void Arrange() => RowList.Arrange(itemRoot, scrollView);
}

/// <summary>One of them.</summary>
public sealed class UIAllianceApplicationItem : UIAllianceMemberItem
{
    public Button? btnOff, btnOn, btnPeek;

    protected override void InitButtons()
    {
        base.InitButtons();
        btnOff?.OnClick.Add(() => Answer("HandleApplicationOff"));
        btnOn?.OnClick.Add(() => Answer("HandleApplicationOn"));
        btnPeek?.OnClick.Add(Peek);
    }

    /// <summary>One answer is enough; the realm's reply or refusal brings a new list.</summary>
    void Answer(string how)
    {
        if (playerId == "") return;
        btnOn?.Enabled = false;
        btnOff?.Enabled = false;
        Node.SendUp(how, playerId);
    }

    void Peek()
    {
        if (memberInfo is { } info)
            PeekMgr.Peek(playerId, info.name, UIUtility.GetLocal("LEVEL_WITH_COLON") + info.level, info.icon, info.frameIcon, info.level);
    }
}
