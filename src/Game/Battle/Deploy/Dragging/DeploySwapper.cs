namespace Quarnel;

/// <summary>For one drag: whoever stands under the finger steps over to the cell that the dragged one has left.</summary>
public sealed class DeploySwapper(DeployMgr mgr, DeployAreaArmy area, IDeployOccupier dragOccupier)
{
    /// <summary>A finger that sweeps over a line of armies must not bury them in dust.</summary>
    const int MAX_FX_COUNT = 3;
    const float FX_TIME_DELAY = 0.25f;

    readonly DeployGridPosition m_swapGridPos = dragOccupier.OccupyOrigin;
    float m_fxTimer;
    int m_fxCount;

    /// <summary>Who has stepped aside.</summary>
    public IDeployOccupier? Occupier { get; private set; }

    public void Update()
    {
        if (m_fxTimer <= 0) return;
        m_fxTimer -= Clock.Delta;
        if (m_fxTimer > 0) return;
        m_fxCount--;
        m_fxTimer = m_fxCount > 0 ? FX_TIME_DELAY - m_fxTimer : 0;
    }

    public void UpdateDrag(DeployAreaArmy.CellInfo? cell)
    {
        var holder = cell?.occupier;
        if (holder == Occupier) return;
        Release();
        if (holder is not { CanSwap: true } || holder == dragOccupier) return;
        Occupier = holder;
        Put(holder, m_swapGridPos, final: false);
    }

    public void Release()
    {
        if (Live.Exists(Occupier) && area != null) Put(Occupier!, Occupier!.OccupyOrigin, final: true);
        Occupier = null;
    }

    /// <summary>The partner, released from its own cell, takes the other for good.</summary>
    public void Commit()
    {
        if (Occupier is not { } partner) return;
        partner.OccupyOrigin = m_swapGridPos;
        area.Occupy(partner);
        mgr.UpdateDeployAbilityTargetIndicators(partner, m_swapGridPos, final: true);
    }

    void Put(IDeployOccupier partner, DeployGridPosition cell, bool final)
    {
        var place = area.GridToWorld(cell);
        partner.OccupierWorldPosition = place;
        DeployAreaArmy.MoveMarker(partner, place);
        PlayFxs(partner);
        mgr.UpdateDeployAbilityTargetIndicators(partner, cell, final);
    }

    void PlayFxs(IDeployOccupier partner)
    {
        if (m_fxCount >= MAX_FX_COUNT) return;
        if (m_fxTimer <= 0) m_fxTimer = FX_TIME_DELAY;
        m_fxCount++;
        partner.PlayDropFXs();
    }
}
