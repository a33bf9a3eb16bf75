namespace Quarnel;

/// <summary>Whom one may apply with, and whom the player has chosen.</summary>
public sealed class UITournamentHeroSelectInfo
{
    public List<Hero> heroList = [];
    public List<string> selected = [];
    public int maxSelected;
}

/// <summary>The rules, with what can be won.</summary>
public sealed class UITournamentRuleInfo : UIRuleInfo
{
    public List<UIGameThingInfo>? rewardList;
    public Action? OkayCallback, OkayGreyCallBack;
    public bool showGreyOkay;       // the team is not complete
}
