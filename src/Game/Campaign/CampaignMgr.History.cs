namespace Quarnel;

/// <summary>How far the player has come on the road. Buildings and features open by it.</summary>
public sealed partial class CampaignMgr
{
    const int ALL_STARS = 3;

    readonly Dictionary<string, CampaignRecord> campaignHistory = [];

    public static void Reset() => Instance.campaignHistory.Clear();

    public void ReloadCampaignHistory(List<CampaignRecord> history)
    {
        campaignHistory.Clear();
        foreach (var record in history) campaignHistory[record.name] = record;
    }

    public void UpdateCampaignHistory(CampaignRecord record) => campaignHistory[record.name] = record;

    /// <param name="checkStar">Only a victory with all stars counts.</param>
    public static bool IsCampaignFinished(string uname, bool checkStar) =>
        Instance.campaignHistory.TryGetValue(uname, out var record) && (checkStar ? PlayerMgr.CalcScoreStar(record.score) == ALL_STARS : record.score > 0);
}
