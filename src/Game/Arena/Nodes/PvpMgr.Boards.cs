/*
 * Translates between board types and the text keys the boards are stored under, and keeps for each
 * key the ranking rows and the player's own rank. A server reply enters at
 * HandlePvpLeaderboardResponse, which works out the key, stores rating, rank and rows, and then
 * tells the listeners. Screens read the result afterwards through GetPvpLeaderBoards and
 * GetOwnRank. The data lies in the shared state S, so it outlasts a single screen.
 */
using System.Collections.Immutable;
using static net.quarnel.proto.PvpLeaderboardType;

namespace Quarnel;

/// <summary>The boards: one for each chapter, known by its number, one for everybody's best chapter and one for all together.</summary>
public sealed partial class PvpMgr
{
    /// <summary>
    /// Read in both directions, by type and by element, so each type and each element may stand
    /// here once.
    /// </summary>
    static readonly ImmutableArray<(PvpLeaderboardType Type, Element Element)> CHAPTER_BOARDS =
    [
        (PvpLBEarth, Element.EARTH), (PvpLBAir, Element.AIR), (PvpLBFire, Element.FIRE), (PvpLBWater, Element.WATER), (PvpLBVoid, Element.VOID),
    ];

    /// <summary>
    /// A type without a row falls back to the default pair and so to the default Element, which is
    /// why TypeToString accepts only chapters above 0.
    /// </summary>
    public static int TypeToChapter(PvpLeaderboardType type) =>
        CampaignMgr.GetChapterByElement(CHAPTER_BOARDS.FirstOrDefault(board => board.Type == type).Element);

    public static string TypeToString(PvpLeaderboardType type) => type switch
    {
        PvpLBTotal => RANK_TOTAL,
        PvpLBBest => RANK_BEST,
        _ => TypeToChapter(type) is var chapter and > 0 ? chapter.ToString() : "",
    };

    public static PvpLeaderboardType StringToType(string key)
    {
        // Text that is no number is one of the named boards: "best" gives PvpLBBest, anything
        // else, "total" included, gives PvpLBTotal.
        if (Numbers.Int(key) is not { } chapter) return key == RANK_BEST ? PvpLBBest : PvpLBTotal;
        var element = CampaignMgr.GetElementByChapter(chapter);
        // The explicit default sends a number whose element has no board to the total board.
        return CHAPTER_BOARDS.FirstOrDefault(board => board.Element == element, (Type: PvpLBTotal, Element: element)).Type;
    }

    public static void HandlePvpLeaderboardResponse(MsgPvpLeaderBoardRsp? rsp)
    {
        var key = rsp is null ? "" : TypeToString(rsp.type);
        if (rsp is not null)
        {
            // Best and total belong to no single chapter, so their rating is not written into a
            // chapter record.
            if (rsp.type is not (PvpLBBest or PvpLBTotal) && PlayerMgr.GetLocalPlayer()?.GetPvpChapterInfo(TypeToChapter(rsp.type)) is { } own) own.rating = rsp.rating;
            if (key != "")
            {
                UpdateOwnRank(key, rsp.rank);
                UpdateRankings(key, rsp.pvpLeaderBoard);
            }
        }
        // Raised last, so that listeners find the new rows, and for a null reply too, with an
        // empty key.
        S.OnLeaderBoard?.Invoke(key);
    }

    public static List<PvpLeaderBoardEntry>? GetPvpLeaderBoards(string key) => S.s_rankings.GetValueOrDefault(key);

    public static void UpdateRankings(string key, List<PvpLeaderBoardEntry> board) => S.s_rankings[key] = board;

    public static int GetOwnRank(string key) => S.s_myRank.GetValueOrDefault(key);

    /// <summary>
    /// A stored rank of 0 means none is known, so the first rank is not traced as a change. From 12
    /// to 9 the traced change is -3: a climb is negative.
    /// </summary>
    public static void UpdateOwnRank(string key, int rank)
    {
        var old = GetOwnRank(key);
        if (old > 0 && rank != old) Guard.Call(() => TraceRankChange(key, rank, rank - old));
        S.s_myRank[key] = rank;
        // The player object carries only the rank of the best board.
        if (key == RANK_BEST && PlayerMgr.GetLocalPlayer() is { } player) player.rank = rank;
    }

    static void TraceRankChange(string key, int rank, int change)
    {
        var report = QBi.CreatBIEvent();
        report.AddValue("m1", "new_rank", rank.ToString());
        report.AddValue("m2", "change_value", change.ToString());
        QBi.TraceEvent($"player_pvp_{key}_rank_change", report);
    }
}
