namespace Quarnel;

/// <summary>
/// Whoever changes the player tells nobody. The setters note it, and the screens hear of it at the frame's end, when all that belongs together is booked.
/// </summary>
public sealed partial class PlayerMgr
{
    int m_toldUnits;        // at so many changes

    protected override void OnLateFrame()
    {
        if (GetLocalPlayer() is not { } player) return;
        if (player.TakePurseNews()) GameUI.HandleResourceUpdate();
        if (m_toldUnits == HeroMgr.Changes) return;
        m_toldUnits = HeroMgr.Changes;
        PlayerSnapshot.TellUnitsChanged();
    }
}
