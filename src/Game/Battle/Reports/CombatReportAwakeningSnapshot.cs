/*
 * Presents an awakening trial that is still running, with figures taken from the awakeningResult
 * of the server's reply. A reply without that part reads as zero progress and zero damage. The
 * report calls itself a victory whatever rsp.result holds, and TurnForward, which works once,
 * leads to the choice of a hero.
 */
namespace Quarnel;

/// <summary>A try that has not ended its trial. Every wound counts, so it is never shown as a defeat.</summary>
public sealed class CombatReportAwakeningSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : CombatReportSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo), IAllianceRaidReportInfo
{
    /// <summary>
    /// Progress is the share reached in total and AddProgress the share this try added; both go
    /// through ShareOf.
    /// </summary>
    public float Progress => ShareOf(rsp.awakeningResult?.progress);
    public float AddProgress => ShareOf(rsp.awakeningResult?.progressInc);
    public int Damage => rsp.awakeningResult?.damageDealt ?? 0;
    public bool HasChoose { get; set; } = true;

    /// <summary>The trial's time has run out meanwhile.</summary>
    public override string? RewardCustomisedText => rsp.rewards.Count > 0 ? UIUtility.GetLocal("DAILYCHALLENGE/REFUND_HINT") : null;

    public override UICombatResult Result() => UICombatResult.Victory;
    public override UICombatType GetCombatType() => UICombatType.Boss;
    /// <summary>
    /// The list stays empty even when the reply has rewards; they only decide whether the refund
    /// hint is shown.
    /// </summary>
    public override List<UIGameThingInfo?> GetRewards(string? tag) => [];

    public bool SetSelectedItem(UIGameThingInfo gameThingInfo) => true;
    public bool SaveSelectedThing() => true;
    public string GetRankDesc() => "";
    public string GetRewardDesc() => "";
    public void SendMessageToChat() { }

    public override void TurnForward()
    {
        if (!TakeTurnForwardLock()) return;
        AwakeningMgr.ChooseHero();
        ClientContext.Instance.SwitchOut(ContextNodeType.HeroTempleSelect);
    }

    /// <summary>
    /// The cast to float keeps the fraction, since integer division would turn a share below one
    /// into 0. Half of PRECISION_PERCENTAGE gives 0.5, and null gives 0.
    /// </summary>
    static float ShareOf(int? tenThousandths) => (tenThousandths ?? 0) / (float)QUtility.PRECISION_PERCENTAGE;
}
