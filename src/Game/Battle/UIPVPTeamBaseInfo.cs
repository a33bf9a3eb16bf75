namespace Quarnel;

/// <summary>One side of a battle between players.</summary>
public class UIPVPTeamBaseInfo
{
    public string guildShortName = "", playerIcon = "", playerFrameIcon = "", name = "";
    public int level, power, rating;
    public List<UIBattlePlayerHeroInfo> heroes = [];
    public UIHeroItemDetailInfo? troopInfo;
}
