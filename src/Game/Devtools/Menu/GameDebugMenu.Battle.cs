/*
 * Switches battle aids such as god mode and stun immunity, logs army stats, and clears the screen
 * for pictures and films. The buttons share a few helpers: DemandBattle guards entries that need
 * the battle screen, Armies lists the armies, and InMainUI finds components below the roots of the
 * main UI, on which BattleScreens and HideInMainUI build. DemandBattle and Armies also serve the
 * menu's other battle entries, so a change to them reaches beyond the buttons here.
 */
namespace Quarnel;

/// <summary>Entries for battles, and for pictures and films of the game.</summary>
public sealed partial class GameDebugMenu
{
    const string BATTLE_SCREEN = "CombatNew", NOT_IN_COMBAT = "Marketing: Must be in combat";

    bool m_iphoneX_area_on, m_marketingHeroView;

    public void OnButtonMenuGodCombat()
    {
        combatGodMode = !combatGodMode;
        Log.Warn("combat god mode is now :" + combatGodMode);
    }

    public void OnButtonHeroStatsClick()
    {
        // Each army adds its line to the logger first; the one dump after the loop writes them out
        // together.
        foreach (var army in Armies) CombatLogger.AddLogMsg(DescribeStats(army));
        CombatLogger.DumpToLog();
        TargetMgr.Instance.MyMatchMaker.LogTargets();
    }

    public void ArmyIgnoreStun() => SetStunImmunity(true);

    public void RemoveArmyIgnoreStun() => SetStunImmunity(false);

    public void AllEnemyKiller() => DebugConsoleMgr.Instance.ExecuteClientCommand("combat", "win");

    public void AllKiller() => DebugConsoleMgr.Instance.ExecuteClientCommand("combat", "all");

    public void OnButtonTestCameraPath()
    {
        if (DemandBattle()) CombatMgr.Instance.TestCameraWalk(false);
    }

    public void OnButtonTestCameraPathAndHideUI()
    {
        if (DemandBattle()) CombatMgr.Instance.TestCameraWalk(true);
    }

    public void StartRecord() => ReplayMgr.StartRecording();

    public void StopRecord() => ReplayMgr.StopRecording();

    public void ShareOnline() => ReplayMgr.Preview();

    public void OnButtonIphoneXSafeArea()
    {
        // Flips before the value is passed on, so the first tap passes true; the hero view below
        // passes its flag first and flips it afterwards.
        m_iphoneX_area_on = !m_iphoneX_area_on;
        GameUI.Common?.SetIphoneXSafeArea(m_iphoneX_area_on);
    }

    public void OnMarketingCamera()
    {
        // Asks the battle manager and not the screen name, because either answer has a camera to
        // set: the town's when idle, the battle's otherwise.
        if (CombatMgr.Instance.IsIdle) CityCamera.SetMarketingCamera();
        else CombatCameraControl.SetMarketingCamera();
    }

    public void HideWaterMark() => HideInMainUI<GamePanelWatermark>();

    public void OnMarketingCombatHudHp()
    {
        if (!DemandBattle()) return;
        foreach (var screen in BattleScreens) screen.MarketingTurnOffNumbers();
        foreach (var army in Armies) army.DisposeArmyHud();
    }

    public void OnMarketingCombatHudEnergy()
    {
        if (!DemandBattle()) return;
        foreach (var screen in BattleScreens) screen.MarketingTurnOffEnergy();
    }

    public void OnMarketingCombatHudClear()
    {
        if (!DemandBattle()) return;
        HideInMainUI<GamePanelChatToggle>();
        HideInMainUI<GamePanelWatermark>();
        foreach (var screen in BattleScreens) screen.MarketingTurnOffNonBattleElements();
    }

    public void OnMarketingFriendGodMode() => GiveGodMode(Team.TEAM_FRIEND, "Marketing: Must be in combat, no friends found");

    public void OnMarketingEnemeyGodMode() => GiveGodMode(Team.TEAM_ENEMY, "Marketing: Must be in combat, no enemies found");

    public void OnMarketingHeroView()
    {
        if (GameUI.CurrentScreen != "Hero") return;
        HideInMainUI<GamePanelChatToggle>();
        HideInMainUI<GamePanelWatermark>();
        // The flag starts false and is flipped only after use, so the first tap passes false and
        // the second true.
        foreach (var screen in InMainUI<GameScreenHero>()) screen.MarketingAbilityView(m_marketingHeroView);
        m_marketingHeroView = !m_marketingHeroView;
    }

    /// <summary>
    /// Builds a new list at each access, so a loop over it is not disturbed when armies come or go;
    /// keep the result in a local if it is needed twice.
    /// </summary>
    static List<Army> Armies => [.. CombatObjMgr.Instance.GetAllArmies()];

    static IEnumerable<GameScreenCombatNew> BattleScreens => InMainUI<GameScreenCombatNew>();

    /// <summary>
    /// Without a main UI this is an empty sequence, so callers' loops simply do nothing. It is
    /// evaluated lazily: each enumeration searches the roots again.
    /// </summary>
    static IEnumerable<T> InMainUI<T>() where T : class => (GameUI.Objects?.MainUI ?? []).SelectMany(static root => root.GetAllDown<T>());

    static void HideInMainUI<T>() where T : Component
    {
        // The parts are gathered into a list before the first is switched off, so that the search
        // is over when the tree changes.
        foreach (var part in InMainUI<T>().ToList()) part.Node.Active = false;
    }

    /// <summary>
    /// Goes by the name of the current screen alone. On any other screen it shows the notice
    /// itself, so callers only have to return on false.
    /// </summary>
    static bool DemandBattle()
    {
        if (GameUI.CurrentScreen == BATTLE_SCREEN) return true;
        GameUI.Message(NOT_IN_COMBAT);
        return false;
    }

    static void SetStunImmunity(bool isImmune)
    {
        foreach (var army in Armies) army.ImmuneToStun = isImmune;
    }

    /// <summary>
    /// Only ever sets the mode, so a second tap does not undo it. The screen is not checked: the
    /// complaint appears when the team has no army in the list.
    /// </summary>
    static void GiveGodMode(Team team, string complaint)
    {
        var armies = Armies.FindAll(army => army.Team == team);
        foreach (var army in armies) army.Stats.GodMode = true;
        if (armies.Count == 0) GameUI.Message(complaint, GameUI.MessageType.Warning);
    }

    static string DescribeStats(Army army)
    {
        var stats = army.Stats;
        return UIUtility.Format("Hero Id : {0}", army.MyHero.Def?.id ?? "") + string.Concat(
            $", AttackRange : {stats.AttackRange}, BasicAttackSpeed (Atk/min) : {stats.BasicAttackSpeed}, Command : {stats.Command}",
            $", CooldownReduction : {stats.CooldownReduction}, CriticalBonus : {stats.CriticalBonus}, BasicAttackDamage : {stats.BasicAttackDamage}",
            $", CriticalChance : {stats.CriticalChance}, CriticalResistance : {stats.CriticalResistance}, CurrentHp : {stats.CurrentHp}")
            + $", DamageShield : {stats.DamageShield}, EnergyGenRate : {stats.EnergyGenerationRate}, ExtendHp : {stats.DamageShield}"
            + $", HasHpCap :{stats.HasHpCap}, HpCap : {stats.HpCap}, LifeSteal : {stats.LifeSteal}, Defense : {stats.Defense}"
            + $", Penetration : {stats.Penetration}%, MaxHp : {stats.MaxHp}, MortalWound : {stats.MortalWound}"
            + $", BasicAttackSpeedBase (Atk/min) : {stats.BasicAttackSpeedBase}";
    }
}
