/*
 * Keeps the player rankings and turns each reply of the server into rows. HandleLeaderBorardRsp
 * empties rankListCache, rebuilds the lists of the reply's type through RowsOf or ReadDungeons,
 * and raises HandleRankUpdate. While rows are built, NeedUpdateRankInfo collects the ids of
 * unknown players; if there are any, the manager listens for names and raises HandleOverrideData
 * when they come. Lists of other types stay as they were.
 */
using static net.quarnel.proto.MessageId;
using Row = Quarnel.UIPowerListItemBaseInfo;

namespace Quarnel;

/// <summary>The rankings of players as the server told them last. Names that are not known yet come after the rows.</summary>
public sealed partial class PowerRankMgr : Component
{
    sealed class Shared { public PowerRankMgr? s_instance; }

    static readonly Vector4 GOLD = Shade(255, 215, 0), SILVER = Shade(192, 192, 192), BRONZE = Shade(198, 145, 69);

    /// <summary>
    /// A reply puts a new list in place of the old one and does not empty it. Whoever holds a list
    /// from before keeps the old rows and must ask again after HandleRankUpdate.
    /// </summary>
    List<Row> powerRankList = [], scRankList = [], allianceWarRankList = [], campaignRankList = [], randomDungeonList = [];
    List<Row> goblinsRankList = [], defendlordRankList = [], teleportRankList = [], armoredRankList = [];
    List<PlayerPowerRankRewardData> rewards = [];

    /// <summary>Players of the last reply who had no name then.</summary>
    List<string> rankListCache = [];
    /// <summary>
    /// Tells the name handler which lists to go through, so names that come late reach only the
    /// ranking of the last reply.
    /// </summary>
    PlayerRankType m_rankType;

    /// <summary>
    /// Created on a node of its own when first asked for, and again if OrNone finds the old one
    /// gone.
    /// </summary>
    public static PowerRankMgr Instance =>
        World.State<Shared>().s_instance.OrNone() ?? (World.State<Shared>().s_instance = Node.Kept("PowerRankMgr").Add<PowerRankMgr>());

    /// <summary>True: a reply is awaited.</summary>
    public event Action<bool>? OnMaskActive;
    public event Action? HandleRankUpdate;
    /// <summary>Names have come for rows that are there already.</summary>
    public event Action? HandleOverrideData;

    public List<Row> GetPowerRankList => powerRankList;
    public List<Row> GetGoblinsRankList => goblinsRankList;
    public List<Row> GetDefendlordRankList => defendlordRankList;
    public List<Row> GetTeleportRankList => teleportRankList;
    public List<Row> GetArmoredRankList => armoredRankList;
    public List<Row> GetScRankList => scRankList;
    public List<Row> RandomDungeonList => randomDungeonList;
    public List<PlayerPowerRankRewardData> Rewards => rewards;

    public static Vector4 GetColor(int rank, Vector4 defaultColor) => rank switch
    {
        1 => GOLD,
        2 => SILVER,
        3 => BRONZE,
        _ => defaultColor,
    };

    /// <summary>
    /// A new list each time, empty for a chapter without results; the rows in it are shared with
    /// campaignRankList.
    /// </summary>
    public List<Row> GetCampaignRank(int chapter) => campaignRankList.FindAll(row => row.campaignChapter == chapter);

    public void SendPowerRankingReq(PlayerRankType type)
    {
        OnMaskActive?.Invoke(true);
        // The callback only ends the waiting. The rows are made by HandleLeaderBorardRsp, which
        // has to be given the reply.
        QNetworkClient.Ask(MSG_PLAYER_RANK_REQ, new MsgPlayerRankReq { type = type }, MSG_PLAYER_RANK_RSP, _ => OnMaskActive?.Invoke(false));
    }

    public void HandleLeaderBorardRsp(MsgPlayerRankRsp? rsp)
    {
        // Must be emptied before the rows are built, because building them fills it again.
        rankListCache = [];
        if (rsp!.rankLastTimeSpecified) PlayerMgr.GetLocalPlayer()?.rankLastTime = rsp.rankLastTime;
        m_rankType = rsp.type;
        // A type without a case changes no list, but HandleRankUpdate is still raised.
        switch (rsp.type)
        {
            case PlayerRankType.PRT_POWER:
                powerRankList = RowsOf(rsp, FillPower);
                rewards = [.. rsp.rankRewards];
                break;
            case PlayerRankType.PRT_ROL: ReadDungeons(rsp); break;
            case PlayerRankType.PRT_SC: scRankList = RowsOf(rsp, FillChallenge); break;
            case PlayerRankType.PRT_AW: allianceWarRankList = RowsOf(rsp, FillWar); break;
            case PlayerRankType.PRT_CAMPAIGN:
                campaignRankList = RowsOf(rsp, FillCampaign);
                // RowsOf has numbered the rows across all chapters, so each chapter is numbered
                // anew in the order of the reply. Rows of chapters 1, 2, 1 had places 1, 2, 3 and
                // now get 1, 1, 2.
                foreach (var chapter in campaignRankList.GroupBy(static row => row.campaignChapter))
                    foreach (var (at, row) in chapter.Index()) SetPlace(row, at + 1);
                break;
            case PlayerRankType.PRT_RANDOMDUNGEON: randomDungeonList = RowsOf(rsp, FillCart); break;
        }
        // Taken off first, so that a second reply before all names have come does not attach the
        // handler twice. Removing one that is not attached does nothing.
        PlayerMgr.Instance.onNameCacheUpdated -= HandleOnRankNameCacheUpdated;
        if (rankListCache.Count > 0) PlayerMgr.Instance.onNameCacheUpdated += HandleOnRankNameCacheUpdated;
        HandleRankUpdate?.Invoke();
    }

    /// <summary>
    /// Brings the bytes to the range 0 to 1, with full opacity: 255, 215, 0 becomes about 1, 0.84,
    /// 0, 1.
    /// </summary>
    static Vector4 Shade(byte red, byte green, byte blue) => new Vector4(red, green, blue, 255) / 255;

    /// <summary>Places count from 1, also those of players who are not named.</summary>
    /// <param name="fill">False if the record lacks what this ranking is about.</param>
    List<Row> RowsOf(MsgPlayerRankRsp rsp, Func<Row, PlayerRankData, bool> fill)
    {
        var rows = new List<Row>();
        // The place is the record's position in the reply, so a record that is left out leaves a
        // gap: if the second of three has no user id, the rows get places 1 and 3.
        foreach (var (at, record) in rsp.rank.Index())
        {
            if (!record.useridSpecified) continue;
            var row = new Row { playerId = record.userid };
            // Comes before the name is looked up, so that nobody is asked for whose record is
            // dropped.
            if (!fill(row, record)) continue;
            SetPlace(row, at + 1);
            // The answer is not needed here; an unknown player is by now in rankListCache, and his
            // row is listed without a name.
            NeedUpdateRankInfo(row);
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>
    /// index and rank are both the place, counted from 1. From the fourth on the colour is white.
    /// </summary>
    static void SetPlace(Row row, int place)
    {
        row.index = place;
        row.rank = place;
        row.color = GetColor(place, Vector4.One);
    }

    /// <summary>
    /// Needs no part of the record that could be lacking, so no row is dropped; the same goes for
    /// FillWar.
    /// </summary>
    static bool FillPower(Row row, PlayerRankData record)
    {
        row.power = record.maxTeamPower;
        row.showPower = true;
        return true;
    }

    static bool FillChallenge(Row row, PlayerRankData record)
    {
        if (record.scRank is not { } result) return false;
        row.scTier = result.scMaxTier;
        row.scBattleTime = result.scBattleTime;
        row.battleId = result.scBattleId;
        row.showSc = true;
        return true;
    }

    static bool FillWar(Row row, PlayerRankData record)
    {
        row.warTotalScore = record.alliancewartotalscore;
        row.warDefenseScore = record.alliancewardefensescore;
        row.warTimes = record.alliancewartimes;
        row.records = record.alliancewarreocrd;
        row.warCount = record.monthlyWarCount;
        return true;
    }

    /// <summary>
    /// The chapter set here is what the rows are grouped by afterwards and what GetCampaignRank
    /// looks for.
    /// </summary>
    static bool FillCampaign(Row row, PlayerRankData record)
    {
        if (record.campaignRank is not { } result) return false;
        row.campaignChapter = result.campaignChapter;
        row.campaignTier = result.tier;
        row.campaignTime = result.time;
        row.showCampaignRecord = true;
        return true;
    }

    static bool FillCart(Row row, PlayerRankData record)
    {
        if (record.dungeonRank is not { } result) return false;
        row.randomDungeonProgress = result.progress;
        row.randomDungeonTime = result.time;
        row.showRandomDungeon = true;
        return true;
    }

    /// <summary>One reply holds the results behind all four doors; each door has its own places.</summary>
    void ReadDungeons(MsgPlayerRankRsp rsp)
    {
        // All four begin anew, so a door without results in this reply ends up empty and does not
        // keep old rows.
        goblinsRankList = [];
        defendlordRankList = [];
        teleportRankList = [];
        armoredRankList = [];
        foreach (var record in rsp.rank)
        {
            // A record without a user or without a dungeon result takes no place.
            if (!record.useridSpecified || record.rolRank is not { } result) continue;
            var row = new Row
            {
                playerId = record.userid, rolTier = result.rolMaxTier, rolTierTimes = result.rolMaxTierTimes, rolBattleTime = result.rolBattleTime, showRol = true,
            };
            NeedUpdateRankInfo(row);
            switch (result.id)
            {
                case "goblins": AddBehind(goblinsRankList, ItemType.goblins, row); break;
                case "defendlord": AddBehind(defendlordRankList, ItemType.defendlord, row); break;
                case "teleport": AddBehind(teleportRankList, ItemType.teleport, row); break;
                case "armored": AddBehind(armoredRankList, ItemType.armored, row); break;
            }
        }
    }

    /// <summary>
    /// The row is added first, so that the count is its place: the first behind a door gets 1.
    /// Unlike in RowsOf, skipped records leave no gaps.
    /// </summary>
    static void AddBehind(List<Row> rows, ItemType type, Row row)
    {
        row.itemType = type;
        rows.Add(row);
        SetPlace(row, rows.Count);
    }
}
