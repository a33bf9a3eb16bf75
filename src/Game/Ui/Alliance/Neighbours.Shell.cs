/*
 * Gives the raid, guardian, war and war rank views as components whose methods have empty bodies.
 * A call draws nothing and keeps nothing, so the order of calls doesn't matter.
 */
namespace Quarnel;

public sealed class UIAllianceRaidView : Component
{
    public void SetInfo(IAllianceRaidInfoProvider? infoProvider) { }
    public void HideRaidDetailAndUnlockPanel() { }
}

public sealed class UIAllianceGuardianView : Component
{
    public void SeContent(object? passInfo) { }
}

public sealed class UIAllianceWarView : Component
{
    public void HideAllRoot() { }
    public void SetRating(int rating) { }
    public void SetContent(object? info) { }
}

public sealed class UIAllianceWarRank : Component
{
    public void ClearChildren() { }
    public void SetRankList(IEnumerable<UIAllianceRankInfo> rankList) { }
}
