/*
 * Shows an effect over a building while an event, a full stock of war tokens or the dungeon waits
 * for the player. OnFrame refreshes the three notices, and each Notice remembers its running
 * effect so that repeated refreshes neither restart nor stack it. All three depend on
 * m_cityTagForFx, so they stop when the player leaves the city.
 */
namespace Quarnel;

public sealed partial class ManorMgr
{
    const string FX_OF_FREE_FORTUNETELLER_HUD = "fx_fortuneteller_free_hud", FX_OF_FREE_WARTOKEN_HUD = "fx_enemy_challenge", FX_OF_FREE_ROL_HUD = "fx_rol_free_hud";
    const int FX_FREE_UPDATE_RATE = 100;

    /// <summary>An effect over a building where something waits for the player.</summary>
    sealed class Notice(string effect, Func<Node?> findAnchor)
    {
        IFXInstance? m_playing;
        Node? m_anchor;

        /// <summary>
        /// If no anchor is found, nothing is stored and the next call tries again. A found anchor
        /// is reused until it is gone.
        /// </summary>
        public void Refresh(bool isDue)
        {
            if (!isDue)
            {
                if (m_playing is not null) FXMgr.StopFX(m_playing);
                m_playing = null;
            }
            else if (m_playing is null && (m_anchor = m_anchor.OrNone() ?? findAnchor()) is { } anchor)
                m_playing = FXMgr.PlayFX(effect, anchor.Position, default);
        }
    }

    readonly Notice m_eventNotice = new(FX_OF_FREE_FORTUNETELLER_HUD, static () => BuildingBehavior.Instance.GetCtrl(BuildingType.BUILDING_EVENTAREA)?.Node.Child("HUD"));
    readonly Notice m_wartokenNotice = new(FX_OF_FREE_WARTOKEN_HUD, static () => BuildingBehavior.Instance.GetCtrl(BuildingType.BUILDING_ALLIANCE)?.GetHUD());
    readonly Notice m_rolNotice = new(FX_OF_FREE_ROL_HUD, static () => BuildingBehavior.Instance.GetCtrl(BuildingType.BUILDING_DUNGEON)?.GetHUD());
    int m_hudFreeUpdateCounter;

    public void UpdateEventNotice() => m_eventNotice.Refresh(m_cityTagForFx && SpecialEventMgr.Instance.IsEventNotice);

    public void UpdateWarTokenNotice() => m_wartokenNotice.Refresh(m_cityTagForFx && PlayerMgr.GetLocalPlayer() is { allianceWarStart: true } player
        && player.GetResource(ResourceType.ResWarToken) >= PlayerMgr.GetResourceLimit(ResourceType.ResWarToken));

    public void UpdateRolNotice() => m_rolNotice.Refresh(m_cityTagForFx && DungeonMgr.Instance.Notify());

    protected override void OnFrame()
    {
        // In the city 100 frames are skipped, with the counter at 0 to 99, and the 101st
        // refreshes. Elsewhere the first test fails and each frame refreshes, so the effects stop
        // without that wait.
        if (ClientControl.Instance is { GameMode: GameMode.GAMEMODE_MANOR } && m_hudFreeUpdateCounter++ < FX_FREE_UPDATE_RATE) return;
        m_hudFreeUpdateCounter = 0;
        UpdateEventNotice();
        UpdateWarTokenNotice();
        UpdateRolNotice();
    }
}
