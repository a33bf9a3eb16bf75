/*
 * Holds the rows of a ranking: the base has the player's identity and standing, and the derived
 * types add a tier, pictures and a colour, or rewards.
 */
namespace Quarnel;

/// <summary>A row of an arena ranking.</summary>
public class UIRankListItemBaseInfo
{
    public string playerId = "", playerName = "", allianceName = "";
    public int allianceLogo, level, rank, rating;
    public bool isOwn, enableChallenge;
}

public sealed class UIRankOwnInfo : UIRankListItemBaseInfo
{
    public PvpTierType rankTier;
}

public class UIRankListItemInfo : UIRankListItemBaseInfo
{
    public string icon = "", frameIcon = "";
    public Vector4 color;
}

public sealed class UIRankListRewardInfo : UIRankListItemBaseInfo
{
    public Vector4 color;
    public List<UIGameThingInfo> itemsRewards = [];
}
