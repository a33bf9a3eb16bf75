/*
 * Puts names, alliances and portraits on ranking rows, at once or later. NeedUpdateRankInfo fills
 * a row if the player is known and otherwise remembers his id in rankListCache. When names arrive,
 * HandleOnRankNameCacheUpdated goes through the rows of the last reply's ranking and stops
 * listening once all ids are known.
 */
using Row = Quarnel.UIPowerListItemBaseInfo;

namespace Quarnel;

public sealed partial class PowerRankMgr
{
    /// <summary>Writes down who the player is. True if that is still to be learned; then it is asked for.</summary>
    public bool NeedUpdateRankInfo(Row rankInfo)
    {
        if (PlayerMgr.Instance.GetInfoById(rankInfo.playerId, true) is { } known)
        {
            Name(rankInfo, known);
            return false;
        }
        // An id is kept once, however many rows it has; OverrideRankListInfo finds them all by
        // playerId.
        if (!rankListCache.Contains(rankInfo.playerId)) rankListCache.Add(rankInfo.playerId);
        return true;
    }

    static void Name(Row row, IdNameMapping known)
    {
        row.playerName = known.userName;
        row.allianceName = known.allianceName ?? "";
        row.allianceLogo = known.allianceFlag;
        row.level = known.level;
        row.icon = known.portrait ?? "";
        row.frameIcon = known.portraitFrame ?? "";
    }

    /// <summary>A player may stand in a list more than once.</summary>
    /// <returns>Whether all are known now.</returns>
    bool OverrideRankListInfo(List<Row> rows)
    {
        // With no ids waiting this stays true. Known ids are not taken out, so their rows are
        // simply written again next time.
        var areAllKnown = true;
        foreach (var id in rankListCache)
        {
            if (PlayerMgr.Instance.GetInfoById(id, true) is { } known)
                foreach (var row in rows.Where(row => row.playerId == id)) Name(row, known);
            else areAllKnown = false;
        }
        return areAllKnown;
    }

    void HandleOnRankNameCacheUpdated(ICollection<IdNameMapping> names)
    {
        // The four dungeon lists are joined in a new list, but the rows in it are the same
        // objects, so names written here show in each list.
        List<Row> rows = m_rankType switch
        {
            PlayerRankType.PRT_POWER => powerRankList,
            PlayerRankType.PRT_ROL => [.. goblinsRankList, .. defendlordRankList, .. teleportRankList, .. armoredRankList],
            PlayerRankType.PRT_SC => scRankList,
            PlayerRankType.PRT_AW => allianceWarRankList,
            PlayerRankType.PRT_CAMPAIGN => campaignRankList,
            PlayerRankType.PRT_RANDOMDUNGEON => randomDungeonList,
            _ => [],
        };
        if (OverrideRankListInfo(rows)) PlayerMgr.Instance.onNameCacheUpdated -= HandleOnRankNameCacheUpdated;
        // Raised even if some names are still lacking, so that those that came can be shown.
        HandleOverrideData?.Invoke();
    }
}
