/*
 * Reports a dungeon run and leads on to the next tier, a retry or back out. The figures of the run
 * come from rsp.realmResult, while the player's standing comes from DungeonMgr, looked up by the
 * dungeon's id. Comparing the two tells whether a new tier was opened. TurnForward and NextTier
 * share ToSetup and go only if the context can switch out. ReportRewards, at the end, builds the
 * reward list for this report and for the random dungeon's.
 */
namespace Quarnel;

/// <summary>What the report of a dungeon shows beside what all do.</summary>
public interface ICombatReportRolInfo : ICombatReportInfo
{
    int stage { get; }
    int tier { get; }
    float progress { get; }
    float maxProgress { get; }
    string clearedIcon { get; }
    List<UIGameThingInfo> GetRewards();
    bool NotifyUnlockRune();
    void NotifyNewTier();
    void NextTier();
}

/// <summary>How far the player came in a dungeon. A lost battle has its stages too.</summary>
public sealed class CombatReportRolSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo), ICombatReportRolInfo
{
    const float NOTICE_SECONDS = 3;

    /// <summary>
    /// Never null, so the getters below need no check when the reply has no realm result.
    /// </summary>
    readonly CombatRealmResult m_result = rsp.realmResult ?? new();

    public int stage => m_result.stage;
    public int tier => m_result.tier;
    public float progress => m_result.progress;
    public float maxProgress => m_result.maxProgress;
    public string clearedIcon => Def?.clearedIcon ?? "";
    public override int foodCost => DungeonMgr.GetFoodCost(Record);

    /// <summary>
    /// Has to be asked before the forward lock is taken: a refusal then leaves the lock free, and a
    /// later tap can still succeed.
    /// </summary>
    static bool HasWayBack
    {
        get
        {
            if (ClientContext.Instance.CanSwitchOut) return true;
            Log.Info("Rol Tutorial SwitchOut error!");
            return false;
        }
    }

    /// <summary>
    /// Looked up anew at each use; a missing id is passed on as an empty string.
    /// </summary>
    ResDungeonDef? Def => DungeonMgr.GetDungeonDef(m_result.dungeonDefId ?? "");
    /// <summary>
    /// The player's own record of this dungeon, whose tier may already be above the one just
    /// fought.
    /// </summary>
    Dungeon? Record => DungeonMgr.Instance[m_result.dungeonDefId ?? ""];

    public override void Open() => ClientContext.Instance.SwitchIn(ContextNodeType.RolReport, new() { Snapshot = this, BI = "screen_combat_replayend" });

    public List<UIGameThingInfo> GetRewards() => ReportRewards.Of(rsp.rewards);

    public bool NotifyUnlockRune() => BuildingBehavior.Instance.CheckRuneTabUnlock();

    public void NotifyNewTier()
    {
        // Speaks only if the record has passed the tier of this battle: fought 3 with record 4
        // shows the notice for 4, fought 3 with record 3 shows nothing.
        if (Record is not { } record || tier >= record.tier || Def is not { } def) return;
        // The text is already translated here, which is why CenterMessage is called with useLoc
        // false.
        var text = UIUtility.Format(UIUtility.GetLocal("ROL/NEW_TIER_DESC"), record.tier, UIUtility.GetLocal(def.locTagName));
        GameUI.CenterMessage(text, UIUtility.GetLocal("ROL/NEW_TIER_TITLE"), def.clearedIcon, NOTICE_SECONDS, useLoc: false);
    }

    public override void TurnForward()
    {
        if (!HasWayBack || !TakeTurnForwardLock()) return;
        // After tier 1 the way leads to the region map instead of the dungeon's setup.
        if (tier == 1) ClientContext.Instance.SwitchTo(ContextNodeType.RegionSelect, new() { EnterRegion = 2, Instant = false, OverrideLoader = true });
        else ToSetup("screen_rolreport_btn_quit");
    }

    public void NextTier()
    {
        if (HasWayBack) ToSetup("screen_rolreport_btn_nexttier");
    }

    public override void Retry()
    {
        // DemandFood is given the price of this dungeon, not the campaign's; if it says no, the
        // report stays open.
        if (!SideBattle.DemandFood(foodCost, "screen_rol_retry_check")) return;
        ClientContext.Instance.SwitchOutToEditor();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatResultConfirm);
    }

    /// <summary>
    /// The label tells the statistics which button was used, as quitting and going on to the next
    /// tier end at the same screen.
    /// </summary>
    static void ToSetup(string label)
    {
        ClientContext.Instance.SwitchOutParam(new() { Trigger = ContextNodeType.RolSetup, BI = label, Snapshot = null });
        TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_RolSetup);
    }
}

/// <summary>
/// Turns raw rewards into display entries in the server's order, without sorting and without nulls.
/// </summary>
static class ReportRewards
{
    /// <summary>Experience is shown elsewhere.</summary>
    public static List<UIGameThingInfo> Of(IEnumerable<GameThingInfo> rewards) =>
        [.. rewards.Where(static reward => reward.thing is not (GameThing.GameHeroExp or GameThing.GameExp)).Select(Describe)];

    /// <summary>
    /// Makes a new object for each reward. The random dungeon's report relies on this when it
    /// lowers the gold count in place.
    /// </summary>
    static UICombatReward Describe(GameThingInfo thing)
    {
        var reward = new UICombatReward { notice = false };
        SnapshotUtility.GtToCombatReward(thing, reward);
        return reward;
    }
}
