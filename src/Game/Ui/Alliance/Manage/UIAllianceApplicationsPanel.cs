/*
 * Lists the applicants and passes on the answers given to them. SetContent binds a provider, shows
 * the waiting node and asks for data; the provider's event then leads to SetInfo, which fills the
 * rows. A row finds this panel above itself and calls HandleApplicationOn or HandleApplicationOff.
 */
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
        // Unbinding first stops the old provider's events and keeps the same provider from being
        // subscribed twice.
        Unbind();
        m_infoProvider = provider;
        if (provider is null) return;
        // Subscribing and showing the waiting node come before the request, because an answer
        // during the call would otherwise be missed or hidden again.
        provider.OnApplicationDataReady += HandleApplicationDataReady;
        updatingRoot.Show(true);
        panelRoot.Show(false);
        provider.ReqApplicationData(HandleAnswer);
    }

    public void SetInfo(int memberCountValue, int memberCountMax, IReadOnlyCollection<UIAllianceMemberBaseInfo> applications)
    {
        updatingRoot.Show(false);
        panelRoot.Show(true);
        memberCount.Write($"{memberCountValue}/{memberCountMax}");
        RowList.Fill(itemRoot, itemPrefab, applications.Where(static applicant => applicant.type == UIAllianceMemberType.Application),
            static (UIAllianceApplicationItem row, UIAllianceMemberBaseInfo applicant) => row.SetContent(applicant), scrollView);
        if (applications.Count == 0) Close();
    }

    protected override void OnCreated() => btnClose?.OnClick.Add(Close);

    protected override void OnDisabled()
    {
        // When the whole UI is hidden the binding stays, so data that arrives meanwhile still
        // reaches the panel.
        if (GameUI.IsVisible) Unbind();
    }

    void Unbind()
    {
        // Does nothing when no provider is bound, so it may be called at any time.
        m_infoProvider?.OnApplicationDataReady -= HandleApplicationDataReady;
        m_infoProvider = null;
    }

    /// <summary>After a refusal the list is as it was, and can be touched again.</summary>
    void HandleAnswer(ErrorCode error)
    {
        // Success needs no work here, as new data comes by the event. A refusal redraws from what
        // the provider holds, which also ends the waiting if the first request fails.
        if (error != ErrorCode.NONE) HandleApplicationDataReady();
    }

    void HandleApplicationDataReady()
    {
        // Without a provider or an own alliance the panel stays as it is.
        if (m_infoProvider is { } provider && provider.GetOwnAllianceInfo() is { } alliance)
            SetInfo(alliance.memberNum, alliance.maxMemberNum, provider.GetApplicationList());
    }

    public void HandleApplicationOn(string playerId) => m_infoProvider?.ApplicationOn(playerId, HandleAnswer);

    public void HandleApplicationOff(string playerId) => m_infoProvider?.ApplicationOff(playerId, HandleAnswer);

    void Close()
    {
        Node.GetUp<GameScreenAlliance>()?.ShowMainView();
        Node.Active = false;
    }
}

/// <summary>One of them.</summary>
public sealed class UIAllianceApplicationItem : UIAllianceMemberItem
{
    public Button? btnOff, btnOn, btnPeek;

    protected override void InitButtons()
    {
        // The base adds the tap on the row itself; leaving this call out would lose it.
        base.InitButtons();
        btnOff?.OnClick.Add(() => Answer(static (host, id) => host.HandleApplicationOff(id)));
        btnOn?.OnClick.Add(() => Answer(static (host, id) => host.HandleApplicationOn(id)));
        btnPeek?.OnClick.Add(Peek);
    }

    /// <summary>One answer is enough; the realm's reply or refusal brings a new list.</summary>
    void Answer(Action<UIAllianceApplicationsPanel, string> how)
    {
        if (playerId == "") return;
        // Disabled before the call rather than after it, since a refusal may come back during the
        // call and refill the list.
        btnOn?.Enabled = false;
        btnOff?.Enabled = false;
        if (Node.GetUp<UIAllianceApplicationsPanel>() is { } panel) how(panel, playerId);
    }

    void Peek()
    {
        if (memberInfo is { } info)
            PeekMgr.Peek(playerId, info.name, UIUtility.GetLocal("LEVEL_WITH_COLON") + info.level, info.icon, info.frameIcon, info.level);
    }
}
