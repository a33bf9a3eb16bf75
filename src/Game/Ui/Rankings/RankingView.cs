namespace Quarnel;

/// <summary>One of the rankings of players. It asks for its own anew whenever it opens.</summary>
public abstract class RankingView : Component
{
    public Node? updatingRoot, panelRoot, emptyMark;

    bool m_isListening;

    protected abstract PlayerRankType Type { get; }

    /// <summary>The ranking has come.</summary>
    protected abstract void UpdateRankListView();

    /// <summary>Names have come for players who stand in the list already.</summary>
    protected abstract void OverrideData();

    protected void Ask()
    {
        Ignore();
        m_isListening = true;
        PowerRankMgr.Instance.OnMaskActive += HandleMaskActive;
        PowerRankMgr.Instance.HandleRankUpdate += UpdateRankListView;
        PowerRankMgr.Instance.HandleOverrideData += OverrideData;
        PowerRankMgr.Instance.SendPowerRankingReq(Type);
    }

    protected void Fill(Grid? grid, Template? row, List<UIPowerListItemBaseInfo> players)
    {
        RowList.Fill<UIPowerRankingListItem, UIPowerListItemBaseInfo>(grid, row, players, static (item, player) => item.SetContent(player));
        emptyMark.Show(players.Count == 0);
    }

    protected override void OnDisabled()
    {
        if (GameUI.IsVisible) Ignore();
    }

    protected override void OnDestroyed() => Ignore();

    void Ignore()
    {
        if (!m_isListening) return;
        m_isListening = false;
        PowerRankMgr.Instance.OnMaskActive -= HandleMaskActive;
        PowerRankMgr.Instance.HandleRankUpdate -= UpdateRankListView;
        PowerRankMgr.Instance.HandleOverrideData -= OverrideData;
    }

    void HandleMaskActive(bool isWaiting)
    {
        updatingRoot.Show(isWaiting);
        panelRoot.Show(!isWaiting);
    }
}

/// <summary>One with a dialog of its own.</summary>
public abstract class RankingDialog : RankingView, IGameDialog
{
    protected abstract string DialogName { get; }

    public virtual bool OnOpen(object? passby)
    {
        Ask();
        return true;
    }

    public bool OnClose() => false;

    protected void Close() => GameUI.CloseDialog(DialogName);

    /// <summary>A place's battle can be watched.</summary>
    protected void HandlePowerRankReplay(long battleId)
    {
        CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, battleId);
        Close();
    }
}
