/*
 * Declares what a battle screen reads from a fight and what it can order, such as abilities,
 * retreat, camera and automatic mode. Events report changes as they happen, while armies and
 * settings are read on demand. Energy has an interface of its own, so a display that needs nothing
 * else can depend on that alone.
 */
namespace Quarnel;

public enum ProgressValueFormat { None, Time, Integer }

public interface IEnergyInfoProvider
{
    /// <summary>
    /// isPlayer picks the side. Both values are out parameters, so an implementation has to set
    /// them before it returns.
    /// </summary>
    void GetEnergy(bool isPlayer, out float current, out float total);
    /// <summary>
    /// The event does not say whose energy changed; GetEnergy is asked per side.
    /// </summary>
    event Action<float, float>? onEnergyChanged;  // current, total
}

/// <summary>A running or replayed battle, as its screen reads and steers it.</summary>
public interface ICombatInfoProvider : IEnergyInfoProvider
{
    event Action? onCombatReady;
    event Action? onCombatFinish;
    event Action? onGlobalCooldownReset;
    event Action<int>? onAbortAbility;
    event Action<int, UICombatArmyStatus>? onArmyStatusChange;
    event Action<float, float>? onProgressUpdate;
    event Action<int, int>? onAbilityHit;
    event Action? onCombatPause;
    /// <summary>
    /// The status in an entry may be null, apart from the changes that onArmyStatusChange reports.
    /// </summary>
    List<UICombatArmyInfo> GetArmies(bool isPlayer);
    void TriggerCommanderAbility(int id, bool enableAutoCenter);
    bool CanRetreat { get; }
    bool Retreat();
    bool AutoCameraSuspended { get; }
    void ResumeAutoCamera();
    bool AutoBattleMode { get; set; }
    bool showProgressBar { get; }
    bool showProgressGradient { get; }
    bool showProgressLabel { get; }
    ProgressValueFormat showProgressValueType { get; }
    List<Army> needShowHeroes { get; }
    bool NotRetreatConfirm { get; }
    bool IsPvP { get; }
    float PvpTimer { get; }  // seconds
    bool CanAutoBattleMode { get; }
    bool isReplay { get; }
    bool isTv { get; }
    /// <summary>
    /// Nullable in itself, so test it directly and do not rely on isReplay alone.
    /// </summary>
    ICombatReplayInfoProvider? replayInfoProvider { get; }
    long ICIP_BattleId { get; }
    bool Use2XBattleMode { get; set; }
    bool IsAllianceWar { get; }
    bool IsTournament { get; }
    List<UIPVPRealmBuffInfo> GetPlayerRealmBuffs();
    List<UIPVPRealmBuffInfo> GetEnemyRealmBuffs();
}

public interface ICombatEmptyInfoProvider
{
    void Skip();
}
