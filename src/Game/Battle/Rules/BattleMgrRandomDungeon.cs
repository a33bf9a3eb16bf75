/*
 * Runs a timed battle in which the damage done counts, even in defeat. Each UpdateBattle adds the
 * frame's time, then UpdateProgress sums the enemy's hit points and decides whether the battle is
 * over. m_result stays Unknown until then; once it is set, further updates and retreats do
 * nothing. GetFinalResults hands out the result together with the share of hit points taken.
 */
namespace Quarnel;

/// <summary>As many of the enemy's hit points as can be had within a time limit.</summary>
/// <param name="duration">In seconds. Without it the cart's own.</param>
public sealed class BattleMgrRandomDungeon(float? duration = null) : BattleKind
{
    CombatResult m_result;
    /// <summary>
    /// Progress runs from 0 to 1, the time passed is in seconds.
    /// </summary>
    float m_realmProgress, m_timePassed;

    /// <summary>
    /// The first read fixes the duration for good, so Opening must be set by then. A duration given
    /// to the constructor goes before the realm's.
    /// </summary>
    float TimeRemaining => (duration ??= DurationOf(Opening.realmId)) - m_timePassed;

    public override BattleMode Mode => BattleMode.BATTLE_MODE_RANDOM_DUNGEON;
    public override string Title => UIUtility.GetLocal("REALMS/RANDOMGOBLINS_NAME");
    protected override GameThingInfo? PriceNow => Food(RandomDungeonMgr.Instance.FoodCost);
    public override string? EnemyId => Opening.realmId;
    public override bool MayHaveGuests => true;
    public override float BattleEndDelay => 1.5f;
    public override bool ShowUIProgressBar => true;
    public override bool ShowUIProgressLabel => true;
    public override ProgressValueFormat ShowUIProgressBarTime => ProgressValueFormat.Time;

    /// <summary>In whole seconds.</summary>
    public int BattleDuration => (int)MathF.Ceiling(m_timePassed);

    /// <summary>Counts as a defeat, and keeps what was reached.</summary>
    public override void SetRetreat()
    {
        // A retreat that comes after the end must not overwrite the result.
        if (IsComplete()) return;
        m_result = CombatResult.CombatResult_Defeat;
        BattleMgr.SignalWinner(Team.TEAM_ENEMY);
    }

    public override void UpdateBattle()
    {
        if (IsComplete()) return;
        // Time is added before the check, so this frame already counts against the limit.
        m_timePassed += CombatTimebase.Instance.DeltaTime;
        UpdateProgress();
        // Set before the return below, so that the bar also shows the last frame. The last step
        // can overshoot the limit, hence the floor of 0.
        Battle.SetUIProgress(m_realmProgress, MathF.Max(TimeRemaining, 0));
        // Past this point the battle has ended in this very frame, so the cheer is given once. It
        // also follows a defeat by time: the living friends, told to retreat by SignalWinner, get
        // Victory after it.
        if (!IsComplete()) return;
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
            if (ai.MyArmy.Team == Team.TEAM_FRIEND && ai.MyArmy.IsAlive) ai.Victory();
    }

    public override bool IsComplete() => m_result != CombatResult.CombatResult_Unknown;

    public override void GetFinalResults(out CombatResult result, out int score, out float progress)
    {
        result = m_result;
        // There is no score in this mode; the progress carries what was achieved.
        score = 0;
        progress = m_realmProgress;
    }

    /// <summary>
    /// A realm of another type or without info gives 0, and then the first update ends the battle
    /// in defeat if an enemy lives.
    /// </summary>
    static float DurationOf(string? realmId) =>
        (RealmMgr.Instance.GetInfo(realmId) as RealmRandomGather)?.GetRealmInfo(realmId)?.Duration ?? 0;

    /// <summary>
    /// Whoever isn't on the friendly team counts as enemy, and the dead add to the total but not to
    /// the living. Enemies of 1000 and 500 hit points, the first dead and the second at 300, give
    /// (1500 - 300) / 1500 = 0.8. A total below 1 gives 0 instead of a division by zero.
    /// </summary>
    void UpdateProgress()
    {
        int totalHp = 0, livingHp = 0;
        bool friendLives = false, enemyLives = false;
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            if (army.Team == Team.TEAM_FRIEND)
            {
                friendLives |= army.IsAlive;
                continue;
            }
            totalHp += army.MaxHp;
            enemyLives |= army.IsAlive;
            if (army.IsAlive) livingHp += army.Stats.CurrentHp;
        }

        // Asked first, so a win stands even if the last friend falls or time runs out in the same
        // frame. A field without enemies is won at once.
        if (!enemyLives)
        {
            m_result = CombatResult.CombatResult_Victory;
            m_realmProgress = 1;
        }
        else if (!friendLives || TimeRemaining <= 0)
        {
            // The progress isn't worked out anew here: it keeps the value of the update before.
            m_result = CombatResult.CombatResult_Defeat;
            BattleMgr.SignalWinner(Team.TEAM_ENEMY);
        }
        else m_realmProgress = totalHp < 1 ? 0 : Math.Clamp((totalHp - livingHp) / (float)totalHp, 0, 1);
    }

    /// <summary>The kind of cart, and behind ";" its tier.</summary>
    public override string? NameOf(string key) => key.Split(';') is [var cart, var number] && int.TryParse(number, out var tier)
        ? Local(RandomDungeonMgr.GetDef(cart)?.GetTier(tier)?.nameLocKey)
        : null;

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportRandomDungeonSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);

    public override void LeaveField()
    {
        if (Context.IsNodeAbove(ContextNodeType.RegionSelect)) Context.SwitchOutToRegions("");
        else base.LeaveField();
    }
}
