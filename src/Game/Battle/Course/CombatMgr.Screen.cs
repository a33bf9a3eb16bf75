using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>What the battle's screen reads and steers.</summary>
public sealed partial class CombatMgr : ICombatInfoProvider, ICombatSpellStateMachineProvider
{
    bool m_autoBattleMode, m_2XBattleMode;
    TaskHandle? m_screenSwitch;

    public event Action? onCombatReady, onCombatFinish, onCombatPause;
    public event Action<int>? onAbortAbility, onArmyDied;
    public event Action<int, UICombatArmyStatus>? onArmyStatusChange;
    /// <summary>Hears the army and how many it has newly hit.</summary>
    public event Action<int, int>? onAbilityHit;
    /// <summary>Hears the bar's fill and the value written on it.</summary>
    public event Action<float, float>? onProgressUpdate;

    /// <summary>Abilities share no cooldown, so it is never raised.</summary>
    public event Action? onGlobalCooldownReset { add { } remove { } }

    public event Action<float, float>? onEnergyChanged
    {
        add => Energy.onEnergyChanged += value;
        remove => Energy.onEnergyChanged -= value;
    }

    public long ICIP_BattleId => BattleId;
    public bool isReplay => IsPlayback;
    public bool isTv => GetCombatMode() == GameMode.GAMEMODE_TV;
    public bool IsPvP => BattleMode == BATTLE_MODE_PVP;
    public bool IsAllianceWar => BattleMode == BATTLE_MODE_ALLIANCE_WAR;
    public bool IsTournament => BattleMode == BATTLE_MODE_TOURNAMENT;
    public bool UseEnemyAnimationCamera { get => true; set { } }

    public bool showProgressBar => Kind.ShowUIProgressBar;
    public bool showProgressGradient => Kind.ShowUIProgressBarGradient;
    public bool showProgressLabel => Kind.ShowUIProgressLabel;
    public ProgressValueFormat showProgressValueType => Kind.ShowUIProgressBarTime;
    public List<Army> needShowHeroes => Kind.needShowHeroes() ?? [];

    /// <summary>A lesson ends its fight itself.</summary>
    public bool CanRetreat => !Kind.IsLesson;

    /// <summary>Nothing is at stake, so nobody is asked.</summary>
    public bool NotRetreatConfirm => Kind.IsForNothing;

    public bool AutoCameraSuspended => BattleCamera is { AutoCenterSuspend: true } && !IsPlayback && !Kind.IsLesson;

    public bool CanAutoBattleMode => !Kind.MustEarnAuto || IsUnlocked("AutoBattleUnlock");

    public bool Can2XBattle => IsUnlocked("2XBattleUnlock");

    public bool AutoBattleMode
    {
        get => m_autoBattleMode;
        set
        {
            if (value) m_friendBot.EnableCombat();
            else m_friendBot.DisableCombat();
            m_autoBattleMode = value;
            if (IsInCombat) Tracker?.LatchAutoBattleMode(value);
        }
    }

    /// <summary>The player's own tap. He hears once that the spells, which count in his power, stay his to cast.</summary>
    public void SwitchAuto()
    {
        AutoBattleMode = !AutoBattleMode;
        var hasSpells = m_playerHeroes.Exists(static fighter => HeroMgr.GetUnitClass(fighter.memHero!.id) == UnitClass.SPELL);
        if (AutoBattleMode && hasSpells && Told.NoteIfNew(BattleChoices.AUTO, "spells")) GameUI.Message(UIUtility.GetLocal("DEPLOY/AUTO_SPELLS"));
    }

    /// <summary>Only the choice: the screen sets the speed.</summary>
    public bool Use2XBattleMode
    {
        get => m_2XBattleMode;
        set
        {
            m_2XBattleMode = value;
            if (IsInCombat) Tracker?.Latch2XBattleMode(value);
        }
    }

    public bool SavedAutoBattleMode
    {
        get => BattleChoices.GetBooleanFromPlayerPrefs(BattleChoices.AUTO, BattleMode);
        set => BattleChoices.SetBooleanToPlayerPrefs(BattleChoices.AUTO, BattleMode, value);
    }

    public bool Saved2XBattleMode
    {
        get => BattleChoices.GetBooleanFromPlayerPrefs(BattleChoices.DOUBLE_SPEED, BattleMode);
        set => BattleChoices.SetBooleanToPlayerPrefs(BattleChoices.DOUBLE_SPEED, BattleMode, value);
    }

    public bool Retreat()
    {
        Kind.SetRetreat();
        return true;
    }

    public void ResumeAutoCamera()
    {
        if (BattleCamera is not { } camera) return;
        camera.battleCenterSuspendPreState = camera.AutoCenterSuspend;
        camera.ResumeAutoCenter();
    }

    public void TriggerCommanderAbility(int id, bool enableAutoCenter)
    {
        if (enableAutoCenter) ResumeAutoCamera();
        AbilityQueue.Trigger(id);
    }

    public void GetEnergy(bool isPlayer, out float current, out float total)
    {
        var pool = GetEnergyMgr(SideOf(isPlayer));
        current = pool.CurrentEnergy;
        total = pool.MaxEnergy;
    }

    public List<UICombatArmyInfo> GetArmies(bool isPlayer) => [.. ArmiesOf(SideOf(isPlayer)).Select(army => army.GetUICombatArmyInfo())];

    public List<UIPVPRealmBuffInfo> GetPlayerRealmBuffs() => RealmBuffsOf(Team.TEAM_FRIEND);

    public List<UIPVPRealmBuffInfo> GetEnemyRealmBuffs() => RealmBuffsOf(Team.TEAM_ENEMY);

    public void SetUIProgress(float progress, float displayValue) => onProgressUpdate?.Invoke(progress, displayValue);

    public void ForceArmyUpdateStatus(Army army)
    {
        // Asked for even when no screen listens: the bots read the same record.
        var status = army.GetCombatStatus();
        onArmyStatusChange?.Invoke(army.ArmyId, status);
    }

    public void SetCurOccupier(IDeployOccupier? occupier) => SpellPlacement.Pick(occupier);
    public bool CanPressedSpell() => true;
    public bool CanDragSpell() => SpellPlacement.CanDrag;
    public bool CanReleasedSpell() => SpellPlacement.CanRelease;
    public void TriggerSpellPressed() { }
    public void TriggerSpellDragged() => SpellPlacement.Drag();
    public void TriggerSpellReleased() => SpellPlacement.Release();

    /// <summary>Stops the battle without a trace in its record.</summary>
    public void StopAction()
    {
        if (!CombatTimebase.Instance.CombatPaused) CombatTimebase.Instance.PauseCombatNoCommander();
    }

    public void ContinueAction()
    {
        if (CombatTimebase.Instance.CombatPaused) CombatTimebase.Instance.UnpauseCombatNoCommander();
    }

    /// <summary>
    /// A switch is refused while another is under way, and a realm next door answers faster than a screen fades.
    /// So the screen comes as soon as it can, unless the battle has asked for another or is over by then.
    /// </summary>
    internal void ShowScreen(string screen, object? passby = null, string context = "", bool transition = true)
    {
        m_screenSwitch?.Stop();
        if (GameUI.IsIdle) GameUI.SwitchScreen(screen, transition, passby, context);
        else m_screenSwitch = Run(WhenIdle());

        IEnumerator<Wait> WhenIdle()
        {
            while (!GameUI.IsIdle) yield return Wait.Frame;
            if (!m_sm.IsState(k_idleState)) GameUI.SwitchScreen(screen, transition, passby, context);
        }
    }

    static Team SideOf(bool isPlayer) => isPlayer ? Team.TEAM_FRIEND : Team.TEAM_ENEMY;

    static IEnumerable<Army> ArmiesOf(Team team) => CombatObjMgr.Instance.GetAllArmies().Where(army => army.Team == team);

    static List<UIPVPRealmBuffInfo> RealmBuffsOf(Team team) => ArmiesOf(team).Select(army => army.GetRealmBuffs()).MaxBy(buffs => buffs.Count) ?? [];

    static bool IsUnlocked(string key) => CampaignMgr.IsCampaignFinished(GameCore.Configuration.Get(key, ""), false);
}
