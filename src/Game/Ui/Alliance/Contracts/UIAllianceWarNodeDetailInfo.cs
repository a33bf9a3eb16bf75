/*
 * Holds what the player sees of a war-map node and works out from its state which actions to
 * offer. The checks read the fields at the time of the call, so fill these in first.
 */
namespace Quarnel;

/// <summary>A node of the war map with its holder, and what the player may do there.</summary>
public sealed class UIAllianceWarNodeDetailInfo : UIAllianceWarNodeBaseInfo
{
    public string playerId = "", playerName = "";
    public int playerRating;
    public string allianceName = "";
    public List<UIBattlePlayerHeroInfo> heroes = [];
    public int victoryPointGenerationRate, captureVictoryPointAmount, foodCost, warTokenCost;
    public string nodeDesc = "", nodeTitle = "";
    public AbilityInfo? abilityInfo;
    public bool hasBounty;
    public long pecalBuffLevelTime;

    public bool IsOwner() => QNetworkClient.Instance is { } client && playerId == client.UserId;

    public bool CanRetreat()
    {
        // Both settings fall back to 0, and 0 < 0 is false, so without configuration nobody can
        // retreat.
        var config = GameCore.Configuration;
        return config.GetInt("AllianceWarRetreatTime", 0) < config.GetInt("AllianceWarLimitTime", 0)
            && status != AllianceWarNodeStatus.Neutral
            && IsOwner() && allianceName == PlayerMgr.GetLocalPlayer()?.allianceName;
    }

    public bool CanDefend() => status != AllianceWarNodeStatus.Neutral && isFriend;

    /// <summary>
    /// An owned node ignores hubbleLeftTime; in the other states it must have run down to 0 first.
    /// </summary>
    public bool CanAttack() => status switch
    {
        AllianceWarNodeStatus.Owned => !isFriend,
        AllianceWarNodeStatus.Captured => hubbleLeftTime <= 0 && !isFriend,
        _ => hubbleLeftTime <= 0,
    };
}
