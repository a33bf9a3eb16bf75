/*
 * Shows how much of a random dungeon was saved, reading tier, progress and time bonus from
 * randomDungeonResult, with zeros when it is absent. Victory, defeat and retreat all show as a
 * victory; AllVictory still tells a real one. GetRewards splits the gold in two, so the bonus
 * appears under its own tag and is taken off the main list.
 */
namespace Quarnel;

/// <summary>The report of a spilled cart. Whatever was saved counts as a victory, and being quick is paid apart.</summary>
public sealed class CombatReportRandomDungeonSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo), ICombatReportRandomDungeonInfo
{
    const string TIME_BONUS = "TimeBonus";

    public int TierNum => rsp.randomDungeonResult?.campaignTier ?? 0;
    public float Progress => rsp.randomDungeonResult?.progress ?? 0;
    public int TimeBonusGold => rsp.randomDungeonResult?.timeBonusGold ?? 0;
    public bool AllVictory => rsp.result == CombatResult.CombatResult_Victory;

    public override UICombatResult Result() =>
        rsp.result is CombatResult.CombatResult_Victory or CombatResult.CombatResult_Defeat or CombatResult.CombatResult_Retreat
            ? UICombatResult.Victory : UICombatResult.Unknown;

    public override List<UIGameThingInfo?> GetRewards(string? tag)
    {
        // With no bonus the tag falls through to the next check and gives an empty list.
        if (tag == TIME_BONUS && TimeBonusGold > 0)
        {
            var bonus = SnapshotUtility.Shown(new() { thing = GameThing.GameGoldCurrency, count = TimeBonusGold });
            bonus.context = "Speical";
            bonus.speicalTexTOverride = UIUtility.GetLocal("TIME_BONUS");
            return [bonus];
        }
        if (!string.IsNullOrEmpty(tag)) return [];
        var rewards = ReportRewards.Of(rsp.rewards);
        if (rewards.Find(static reward => reward.thing == GameThing.GameGoldCurrency) is { } gold)
        {
            // The reward list already includes the bonus: 500 gold with a bonus of 120 shows as
            // 380 here and 120 apart. The change hits a display object made for this call, so rsp
            // stays as it was and a second call gives the same.
            gold.count -= TimeBonusGold;
            // If the bonus was all the gold there was, no entry of zero is left behind.
            if (gold.count < 1) rewards.Remove(gold);
        }
        return [.. rewards];
    }

    public void SendMessageToChat() { }

    public override void TurnForward()
    {
        if (TakeTurnForwardLock()) ClientContext.Instance.SwitchOutToRegions("");
    }
}
