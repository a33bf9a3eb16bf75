/*
 * Passes on what happens to the player, his heroes and his artifacts to the screens that show this
 * snapshot. The constructor calls Follow for a lasting snapshot, and the small handlers then raise
 * the matching event here. Screens thus need to know only the snapshot, not the managers behind
 * it.
 */
namespace Quarnel;

public partial class PlayerSnapshot
{
    public event Action? OnChangeSelectedHero;
    public event Action<ScreenUnitType>? OnScreenTypeChange;
    public event Action<UIHeroEvolvedInfo>? onHeroEvolved;
    public event Action<UIHeroChangeArtifactInfo>? onHeroChangeArtifact;
    public event Action<UIHeroLevelUpInfo>? onHeroLevelUp;
    public event Action<UIHeroLevelUpInfo>? onArtifactLevelUp;
    public event Action<UIHeroEvolvedInfo>? onArtifactStarUp;
    public event Action? onPlayerInfoChanged;
    public event Action<string>? onHeroFocus;
    /// <summary>Units have changed: raised once a frame, however many and by whomever.</summary>
    public event Action? onHeroListRefresh;

    /// <summary>
    /// Reads s_instance and not Instance, so that telling does not create a snapshot when nobody
    /// has asked for one.
    /// </summary>
    public static void TellUnitsChanged() => S.s_instance?.onHeroListRefresh?.Invoke();

    void Follow(Player player, HeroMgr heroes)
    {
        player.OnPlayerDataChanged += PlayerDataChanged;
        PlayerMessage.PlayerDataChanged += PlayerDataChanged;
        player.OnPlayerItemChanged += OnPlayerItemChanged;
        heroes.heroEvolved += TirggerHeroEvolved;
        heroes.heroChangeArtifact += TriggerHeroChangeArtifact;
        heroes.heroLevelUp += TriggerHeroLeveledUp;
        ArtifactMgr.HandleOnArtifactLevelUp += TriggerArtifactLevelUp;
        ArtifactMgr.HandleOnArtifactStarlUp += TriggerArtifactStarUp;
    }

    void PlayerDataChanged(Player ins)
    {
        // Fills the object that PlayerInfo has already handed out, and does so before the event,
        // so that listeners read the new values.
        PlayerMgr.FillInfo(ins, playerInfo);
        onPlayerInfoChanged?.Invoke();
    }

    /// <summary>
    /// Attached by the constructor and not by Follow, so temporary snapshots with an owner hear of
    /// it too.
    /// </summary>
    void UpdateGlobalFocus(string id) => onHeroFocus?.Invoke(id);
    void TriggerHeroLeveledUp(Hero hero, UIHeroLevelUpInfo info) => onHeroLevelUp?.Invoke(info);
    void TirggerHeroEvolved(Hero hero, UIHeroEvolvedInfo info) => onHeroEvolved?.Invoke(info);
    void TriggerHeroChangeArtifact(Hero hero, UIHeroChangeArtifactInfo info) => onHeroChangeArtifact?.Invoke(info);
    void TriggerArtifactLevelUp(UIHeroLevelUpInfo info) => onArtifactLevelUp?.Invoke(info);
    void TriggerArtifactStarUp(UIHeroEvolvedInfo info) => onArtifactStarUp?.Invoke(info);
}
