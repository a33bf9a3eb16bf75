/*
 * Sums up both sides of the stored war for the score display. Every figure passes through
 * RealmsOf, which keeps the realms whose phase equals war.phase, so scores and rates belong to one
 * round and not to the whole war. That phase is the one stored with the war, not the one GetPhase
 * works out from the clock.
 */
namespace Quarnel;

/// <summary>Both sides of the war, and what they have in the present round.</summary>
public sealed partial class AllianceWarMgr
{
    public static int MostPoints => GameCore.Configuration.GetInt("AllianceWarTotalVictoryPoints", 0);

    public UIAllianceWarMainInfo? GetWarInfo()
    {
        // One side is enough here, and the fields of the missing side keep their defaults, whereas
        // GetOwnAllianceInfo and GetOppAllianceInfo insist on two.
        if (war is not { alliances.Count: > 0 }) return null;
        var info = new UIAllianceWarMainInfo { WarPhase = war.phase, maxScore = MostPoints };
        foreach (var alliance in war.alliances)
        {
            var realms = RealmsOf(alliance).Select(static realm => new UIAllianceWarRealmInfo
            {
                element = realm.realm, realmPoint = realm.warPoint, genRate = realm.genRate, genTime = realm.generateTime,
            }).ToList();
            // A side that is not the player's own goes to the opponent fields.
            if (alliance.allianceId == OwnAllianceId)
            {
                info.ownAllianceName = alliance.name ?? "";
                info.ownIconIndex = alliance.logo;
                info.ownRealms = realms;
                info.ownScore = GetTotalRealmPoint(alliance);
            }
            else
            {
                info.oppAllianceName = alliance.name ?? "";
                info.oppIconIndex = alliance.logo;
                info.oppRealms = realms;
                info.oppScore = GetTotalRealmPoint(alliance);
            }
        }
        // Must follow the loop, since a war that is over is judged by the two scores. Only a
        // higher own score is a victory: 500 to 500 gives FAIL.
        info.WarInProgress = war.state switch
        {
            AllianceWarState.AllianceWarNone => AllianceWarStatus.NONE,
            AllianceWarState.AllianceWarInProcess => AllianceWarStatus.InProgress,
            _ => info.ownScore > info.oppScore ? AllianceWarStatus.Victory : AllianceWarStatus.FAIL,
        };
        return info;
    }

    /// <summary>
    /// Null, or no stored war, gives 0.
    /// </summary>
    public int GetTotalRealmPoint(AllianceWarAlliance? warAlliance) => RealmsOf(warAlliance).Sum(static realm => realm.warPoint);

    /// <summary>
    /// Null unless the war has exactly two sides, which makes the totals below 0.
    /// </summary>
    public AllianceWarAlliance? GetOwnAllianceInfo() => war is { alliances.Count: 2 } ? war.alliances.Find(static side => side.allianceId == OwnAllianceId) : null;

    public AllianceWarAlliance? GetOppAllianceInfo() => war is { alliances.Count: 2 } ? war.alliances.Find(static side => side.allianceId != OwnAllianceId) : null;

    public int GetOwnTotalRealmPoint() => GetTotalRealmPoint(GetOwnAllianceInfo());

    public int GetOppTotalRealmPoint() => GetTotalRealmPoint(GetOppAllianceInfo());

    public int GetOwnTotalGen() => RealmsOf(GetOwnAllianceInfo()).Sum(static realm => realm.genRate);

    public int GetOppTotalGen() => RealmsOf(GetOppAllianceInfo()).Sum(static realm => realm.genRate);

    public int GetMaxWarPoint() => MostPoints;

    /// <summary>Of the present round.</summary>
    IEnumerable<AllianceWarRealm> RealmsOf(AllianceWarAlliance? alliance) =>
        war is null || alliance is null ? [] : alliance.realms.Where(realm => realm.phase == war.phase);
}
