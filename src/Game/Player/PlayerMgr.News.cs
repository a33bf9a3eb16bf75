namespace Quarnel;

/// <summary>
/// Whoever changes the player tells nobody. The setters note it, and the screens hear of it at the frame's end, when all that belongs together is booked.
/// </summary>
public sealed partial class PlayerMgr
{
    int m_toldUnits;        // at so many changes
    (Player? Who, int Level) m_toldLevel;

    /// <summary>For a report, which tells of a new level at its own moment.</summary>
    public void NoteLevelTold() => m_toldLevel = (GetLocalPlayer(), LocalPlayerLevel);

    protected override void OnLateFrame()
    {
        if (GetLocalPlayer() is not { } player) return;
        if (m_toldLevel != (player, player.level)) TellNewLevel(player);
        if (player.TakePurseNews()) GameUI.HandleResourceUpdate();
        if (m_toldUnits == HeroMgr.Changes) return;
        m_toldUnits = HeroMgr.Changes;
        PlayerSnapshot.TellUnitsChanged();
    }

    /// <summary>However he has come by it, the player hears of a level once, as soon as nothing else lies over his screen.</summary>
    void TellNewLevel(Player player)
    {
        var known = m_toldLevel.Who == player ? m_toldLevel.Level : 0;
        if (known > 0 && known < player.level)
        {
            if (GameUI.Place is null || !GameUI.IsIdle || GameUI.IsAnyDialogOpened) return;
            if (!CombatMgr.Instance.IsIdle || Place.Of(ClientContext.Instance.GetStackTopType()) is { IsReport: true }) return;
            GameUI.OpenDialog("PlayerLevelUp", UIPlayerLevelUpInfo.OfPlayer(known, player.level), "level_up");
        }
        NoteLevelTold();
    }
}
