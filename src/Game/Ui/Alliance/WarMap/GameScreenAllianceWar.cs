/*
 * Runs the war screen on one provider. OnOpen subscribes to it and BeginTransitionIn asks for the
 * details; HandleWarInfoUpdate then shows the panel and fills the places and the scores. A touched
 * place comes back through OnNodeClicked, which opens the team panel, and the Handle methods pass
 * attack, defence and retreat on. The fields m_infoProvider, m_curStatus and m_curPhase are shared
 * with the code for the Heath and the scores.
 */
namespace Quarnel;

/// <summary>The war on the Heath: both houses' points, the time that is left, and every place to be touched.</summary>
public sealed partial class GameScreenAllianceWar : Component, IGameScreen<IAllianceWarInfoProvider>, IGameResourceUpdate, IWarBuffHost
{
    public UIGameResourcePanel? resPanel;
    public Button? btnBack, btnLeave, btnOverview;
    public Node? updatingRoot, panelRoot;
    public UIAllianceWarNodeTeamView? teamView;

    /// <summary>
    /// Null until OnOpen and again after LeaveProvider, so each use has to allow for a screen
    /// without a war.
    /// </summary>
    IAllianceWarInfoProvider? m_infoProvider;
    AllianceWarStatus m_curStatus = AllianceWarStatus.NONE;
    AllianceWarPhase m_curPhase;
    UIAllianceWarNodeDetailInfo? m_curSelectItemInfo;

    public string Context { get; set; } = "";

    public void OnOpen(IAllianceWarInfoProvider provider)
    {
        // Lets go of the former provider first; otherwise opening twice on the same one would
        // handle each event twice.
        LeaveProvider();
        m_infoProvider = provider;
        updatingRoot.Show(true);
        panelRoot.Show(false);
        resPanel?.SetResource(true);
        provider.OnWarInfoUpdate += HandleWarInfoUpdate;
        provider.OnNodeClicked += AllianceWarNodeClick;
        provider.OnNodeUpdated += UpdateAllianWarNodeState;
    }

    public bool BeginTransitionIn()
    {
        m_infoProvider?.RequestWarDetails(_ => updatingRoot.Show(false));        // if it was refused, the Heath stays empty
        return false;
    }

    public void HandleResourceUpdate()
    {
        resPanel?.SetResource(false);
        if (m_infoProvider is null) return;
        teamView?.UpdateResource(m_infoProvider.food);
        teamView?.UpdateWarTokenResource(m_infoProvider.warToken);
    }

    public void OnBuffItemPress(UIAllianceWarNodeBuffInfoItem? item)
    {
        if (item?.icon is not { } icon) return;
        // The level answered for the tip is written back to the item, so the label and the tip
        // agree.
        item.SetBuffLevel(AllianceWarMgr.Instance.ShowNodeBuffTips(item.m_nodeId, item.precalBuffTime, UIUtility.PlaceOnCanvas(icon.Node)));
    }

    public void OnBuffItemRelease() => GameUI.Common?.HideToolTips(null);

    protected override void OnCreated()
    {
        btnBack?.OnClick.Add(TurnBack);
        btnLeave?.OnClick.Add(TurnBack);
        btnOverview?.OnClick.Add(static () =>
            ClientContext.Instance.SwitchIn(ContextNodeType.AllianceWarNodeOverView, new() { Snapshot = AllianceWarMgr.Instance, BI = "btn_overview_click" }));
    }

    protected override void OnEnabled()
    {
        OpenHeath();
        AllianceWarMgr.OnEnterState();
    }

    protected override void OnDisabled()
    {
        if (GameCore.IsQuiting) return;
        CloseHeath();
        // The Heath is closed even if the interface is hidden, but the provider, its events and
        // the panels are then kept.
        if (!GameUI.IsVisible) return;
        LeaveProvider();
        teamView.Show(false);
        resultRoot.Show(false);
        winRoot.Show(false);
        lostRoot.Show(false);
    }

    protected override void OnFrame()
    {
        CountToStart();
        // This stands before GatherPoints: once it has set an outcome, the points are no longer
        // refreshed, not even in this frame.
        CountToEnd();
        GatherPoints();
        CountRound();
    }

    void TurnBack() => m_infoProvider?.TurnBack();

    void LeaveProvider()
    {
        if (m_infoProvider is not { } provider) return;
        // The handlers must come off before the field is cleared, or the old provider would go on
        // calling this screen.
        provider.OnWarInfoUpdate -= HandleWarInfoUpdate;
        provider.OnNodeClicked -= AllianceWarNodeClick;
        provider.OnNodeUpdated -= UpdateAllianWarNodeState;
        m_infoProvider = null;
    }

    void HandleWarInfoUpdate()
    {
        updatingRoot.Show(false);
        panelRoot.Show(true);
        OnUpdateAllianceWar();
        SetContent();
    }

    void AllianceWarNodeClick(string nodeSlot)
    {
        if (m_infoProvider is not { } provider) return;
        m_curSelectItemInfo = provider.GetNodeDetail(nodeSlot);
        m_curPhase = provider.GetPhase();
        // Before and after the fighting a touch opens no panel, yet the phase, the round time and
        // the points below are still renewed.
        if (m_curSelectItemInfo is { } detail && m_curStatus == AllianceWarStatus.InProgress)
        {
            teamView.Show(true);
            teamView?.SetContent(detail, provider.food, provider.warToken);
        }
        // Takes the provider's time in place of the running timer, so each touch sets the round
        // clock right.
        if (provider.GetRoundLeftTime(m_curPhase) is > 0 and var left) m_roundTimer = new(left, 1);
        UpdateInfo();
    }

    public void HandleAttackWarNode(string nodeSlot) => m_infoProvider?.Attack(nodeSlot);

    public void HandleDefendWarNode(string nodeSlot)
    {
        if (m_infoProvider is not { } provider) return;
        // Read anew, since the round may have changed after the place was touched.
        m_curPhase = provider.GetPhase();
        provider.Deploy(nodeSlot, m_curPhase);
    }

    public void HandleRetreatWarNode(string nodeSlot)
    {
        if (m_curSelectItemInfo is null) return;
        GameUI.Prompt(UIUtility.GetLocal("ALLIANCEWAR/RETREAT_NODE_TEXT"), UIUtility.GetLocal("ALLIANCEWAR/RETREAT_NODE_TITLE"), isConfirmed =>
        {
            // The answer may come much later, so the selection and CanRetreat are checked at that
            // moment and not when the prompt opens.
            if (isConfirmed && m_curSelectItemInfo is { } detail && detail.CanRetreat()) AllianceMessage.SendAllianceWarNodeRetreatReq(detail.nodeSlot);
        });
    }

    /// <summary>
    /// Goes the way of a touch, so the detail is read again and the panel shows the place without
    /// its protection time.
    /// </summary>
    public void AllianceWarNodeProtectionTimeOver(string nodeSlot) => AllianceWarNodeClick(nodeSlot);

    public void AllianceWarNodeRetreatTimeOver(string nodeSlot) => AllianceWarNodeClick(nodeSlot);
}
