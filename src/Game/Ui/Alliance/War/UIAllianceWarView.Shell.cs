/*
 * Gives both components empty bodies, so each call here returns at once and leaves the screen
 * unchanged.
 */
namespace Quarnel;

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
