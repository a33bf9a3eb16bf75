namespace Quarnel;

/// <summary>A report's lists in the form in which its views want them.</summary>
public static class ReportReading
{
    public static List<UIGameThingInfo> Rewards(this ICombatReportNormalInfo report, string tag = RewardTag.MAIN) =>
        [.. (report.GetRewards(tag) ?? []).OfType<UIGameThingInfo>()];

    public static bool ShowsPlayer(this ICombatReportNormalInfo report) =>
        report.GetCombatType() == UICombatType.Campaign && report.GetLastPlayerInfo() is not null;

    /// <summary>For each star the player's experience up to and with it.</summary>
    public static List<int> ExperienceTotals(this ICombatReportNormalInfo report)
    {
        var total = 0;
        return (report.GetRewards(RewardTag.EXP) ?? []).ConvertAll(entry => total += entry?.count ?? 0);
    }
}
