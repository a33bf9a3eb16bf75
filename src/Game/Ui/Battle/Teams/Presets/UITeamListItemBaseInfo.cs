namespace Quarnel;

/// <summary>One of the player's saved teams.</summary>
public sealed class UITeamListItemBaseInfo
{
    public int index;
    public string name = "";
    public List<UIBattlePlayerHeroInfo> teamList = [];
    public UIHeroSelectInfo? troop;
}
