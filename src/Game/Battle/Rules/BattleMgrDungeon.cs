/*
 * Hands the course of a dungeon battle to RealmMgr: update, retreat, completion and final results
 * are passed on, and no result is kept here. What remains is the dungeon's price, names, report
 * and exit. After the verdict, Book first brings DungeonMgr up to date and then reports a win.
 */
namespace Quarnel;

/// <summary>Each dungeon has rules of its own.</summary>
public sealed class BattleMgrDungeon : BattleKind
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_DUNGEON;
    public override string Title => UIUtility.GetLocal("COMBAT/DUNGEON");
    /// <summary>
    /// Goes from realm id to tier, from the tier's defId to the player's dungeon, and from there to
    /// the cost. A realm without a tier has no price.
    /// </summary>
    protected override GameThingInfo? PriceNow =>
        DungeonMgr.GetDungeonTier(Opening.realmId) is { } tier ? Food(DungeonMgr.GetFoodCost(DungeonMgr.Instance[tier.defId])) : null;

    public override bool HasObjective => true;
    public override string? EnemyId => Opening.realmId;
    /// <summary>
    /// Asked of the realm on each read, as dungeons differ in this.
    /// </summary>
    public override bool EnemyFiresAbilities => RealmMgr.Instance.RequiresEnemyBot();
    public override bool MayHaveGuests => true;
    public override string Merchant => StoreMgr.S_ROL_MERCHAN_NAME;
    public override float BattleEndDelay => 1.5f;
    public override bool ShowUIProgressBar => true;
    public override bool ShowUIProgressBarGradient => true;
    public override ProgressValueFormat ShowUIProgressBarTime => RealmMgr.Instance.ShowUIProgressBarTime();

    public override void SetRetreat() => RealmMgr.Instance.Retreat();

    public override void UpdateBattle() => RealmMgr.Instance.UpdateRealm();

    public override bool IsComplete() => RealmMgr.Instance.IsRealmComplete();

    public override void GetFinalResults(out CombatResult result, out int score, out float progress) =>
        RealmMgr.Instance.GetFinalResults(out result, out score, out progress);

    /// <summary>The door, and behind ";" its tier.</summary>
    public override string? NameOf(string key)
    {
        // A key "x;3" gives the name of x followed by " 3", and "x" the name alone. If x has no
        // name the result is null, even with a tier behind it.
        var parts = key.Split(';');
        var name = Local(DungeonMgr.GetDungeonDef(parts[0])?.locTagName);
        return name is not null && parts.Length > 1 ? $"{name} {parts[1]}" : name;
    }

    public override void Book(Player player, MsgCombatEndRsp verdict)
    {
        // Without dungeon data in the verdict neither the stored dungeon nor the listeners learn
        // anything.
        if (verdict.dungeon is not { } dungeon) return;
        DungeonMgr.Instance.UpdateDungeon(dungeon);
        // The event carries one less than the verdict's tier: 4 there is reported as 3. A defeat
        // sends none, though the dungeon above is updated all the same.
        if (IsVictory(verdict)) Notify(GameEventType.GAME_EVENT_TYPE_DUNGEON_END_BATTLE, new(dungeon.defId, dungeon.tier - 1));
    }

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportRolSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo);

    public override void LeaveField()
    {
        // The setup screen is returned to only if it lies above in the context; the lesson
        // condition is added after that switch.
        if (Context.IsNodeAbove(ContextNodeType.RolSetup))
        {
            Context.SwitchOutParam(new() { Trigger = ContextNodeType.RolSetup });
            TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_RolSetup);
        }
        else base.LeaveField();
    }
}
