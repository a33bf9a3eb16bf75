/*
 * Answers the trial screen's questions about one trial and handles its two buttons. The trial's
 * awakening id leads to a boss id and that to the design in CurrentTrialRes, from which most
 * answers come, with a fallback where it is null. Back returns to the hero, and EnterEdit goes on
 * to the team screen once the food suffices.
 */
namespace Quarnel;

/// <summary>One running trial, as its screen asks about it.</summary>
public sealed class AwakeningTrialInfoProvider : IBattleAwakeningTrialSetupProvider
{
    /// <summary>
    /// A null trial is allowed and only logged; the members below have to cope with it.
    /// </summary>
    public AwakeningTrialInfoProvider(AwakeningTrial? trial)
    {
        awakeningTrial = trial;
        if (trial is null) Log.Warn("Hero awakening trial info is null !");
    }

    public AwakeningTrial? awakeningTrial { get; }
    /// <summary>
    /// Looked up anew at each read, as is CurrentTrialRes.
    /// </summary>
    public string? CurrentTrialId => MgrResAwakening.GetAwakeningRes(awakeningTrial?.awakeningId)?.bossId;
    public ResAwakeningTrial? CurrentTrialRes => MgrResAwakeningTrial.GetAwakeningTrial(CurrentTrialId);
    public string? promptName => CurrentTrialRes?.promptNameKey;
    public string? promptDesc => CurrentTrialRes?.promptDescKey;
    /// <summary>
    /// The price depends on the tries already made, so it can differ from one try to the next.
    /// Without a design it is 0.
    /// </summary>
    public int food => CurrentTrialRes?.GetFoodCost(awakeningTrial!.tryCount) ?? 0;
    public int foodCapacity => 0;

    public UICombatRewardDetail? GetRewardDetail(string id) => null;

    public int GetResetTime() => AwakeningMgr.SecondsLeft(awakeningTrial);

    /// <summary>
    /// Without a design the trial counts as fully done, 1, and not as 0.
    /// </summary>
    public float GetProgressValue() =>
        CurrentTrialRes is { } design ? AwakeningMgr.GetAwakeningProgress(awakeningTrial!, design.encounterId) : 1;

    public UICampaignBaseInfo? GetCampaignInfo() => CurrentTrialRes is { } design
        ? new() { campaignName = design.nameKey, campaignDescription = design.descKey, armyHeros = EnemyCard.AllOf(design.encounterId, out _) }
        : null;

    public bool Back()
    {
        AwakeningMgr.ReturnToHero();
        return true;
    }

    /// <summary>
    /// False means the player stays on this screen, for want of a design or of food.
    /// </summary>
    public bool EnterEdit()
    {
        if (!CheckFoodEnoughToBattle()) return false;
        var snapshot = new AwakeningTrialEditTeamSnapshot(awakeningTrial!.awakeningId);
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new()
        {
            Snapshot = snapshot, BI = "screen_awakening_setup_btn_enter",
        });
        return true;
    }

    /// <summary>
    /// Only compares and takes no food away.
    /// </summary>
    bool CheckFoodEnoughToBattle()
    {
        if (CurrentTrialRes is null)
        {
            Log.Error("not found awakening trial res to check food before edtiteam");
            return false;
        }
        // Having exactly the price is enough. With no local player the comparison with null is
        // false, so the shortage offer follows.
        if (PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResFoodCurrency) >= food) return true;
        Shortage.Offer(GameThing.GameFoodCurrency, "screen_awakening_setup_enter_check");
        return false;
    }
}
