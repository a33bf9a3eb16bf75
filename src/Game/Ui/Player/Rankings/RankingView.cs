namespace Quarnel;

/// <summary>One of the rankings of players. It asks for its own anew whenever it opens.</summary>
public abstract class RankingView : Component
{
    public Node? updatingRoot, panelRoot, emptyMark;

    bool m_isListening;

    protected abstract PlayerRankType Type { get; }

    /// <summary>The ranking has come.</summary>
    public abstract void UpdateRankListView();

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
