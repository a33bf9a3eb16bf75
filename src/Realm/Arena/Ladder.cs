/*
 * Ranks all robots and real players by rating, for one chapter or for all together. Robots'
 * figures come from their cards; those of real players come from shared arrays that Note fills. A
 * change to a real player's rating or defence therefore shows on a board only after Note has run
 * for him. Rows and Together join both sources, Board sorts them, and RankOf finds a player's
 * place in the sorted list.
 */
using static net.quarnel.proto.PvpLeaderboardType;

namespace Quarnel.Realm;

/// <summary>Everybody's ratings, so that no board has to open all players.</summary>
static class Ladder
{
    /// <summary>
    /// Limits only the lines sent; a player's own rank is sought on the whole board.
    /// </summary>
    const int SHOWN = 50;

    /// <param name="Power">Of the defence that stands there; 0 without one.</param>
    public sealed record Row(string Id, int Rating, int Power, bool IsRobot);

    /// <summary>
    /// Chapter 1 stands at index 0, and a rating of 0 means that he has no arena there. Note writes
    /// both dictionaries together, and Rows relies on finding each key of Ratings in Defences.
    /// </summary>
    sealed class RealRatings
    {
        /// <summary>By player: his rating and his defence's power in each chapter.</summary>
        public Dictionary<long, int[]> Ratings = [], Defences = [];
    }

    /// <summary>Notes what has changed in a real player's arenas.</summary>
    public static void Note(Player player)
    {
        if (player.IsRobot) return;
        var all = player.Turn.Shared.Thing<RealRatings>();
        // New arrays replace the old ones whole, so the power of ground that was lost falls back
        // to 0.
        var ratings = new int[Robots.CHAPTERS];
        var defences = new int[Robots.CHAPTERS];
        foreach (var arena in player.Data.pvpChapters)
        {
            ratings[arena.chapter - 1] = arena.rating;
            if (!arena.hasDefense || !Arenas.Holds(arena)) continue;
            defences[arena.chapter - 1] = arena.defendTeam!.units.Select(member => player.FindUnit(member.id)).OfType<MemHero>().Sum(Growth.Power);
        }
        all.Ratings[player.Number] = ratings;
        all.Defences[player.Number] = defences;
    }

    /// <summary>
    /// Takes chapters from 1 to Robots.CHAPTERS. The rows are made only while the caller enumerates
    /// them, and come unsorted.
    /// </summary>
    public static IEnumerable<Row> Rows(Turn turn, int chapter)
    {
        var real = turn.Shared.Thing<RealRatings>();
        return Robots.All(turn).Select(card => new Row(card.Id, card.Ratings[chapter - 1], card.Power, true))
            .Concat(real.Ratings.Where(player => player.Value[chapter - 1] > 0)
                .Select(player => new Row(player.Key.ToString(), player.Value[chapter - 1], real.Defences[player.Key][chapter - 1], false)));
    }

    /// <summary>The best first. Equals stand in the order of their ids, so that nobody's place changes by itself.</summary>
    public static List<Row> Board(Turn turn, PvpLeaderboardType type)
    {
        var rows = type switch
        {
            PvpLBBest => Together(turn, static ratings => ratings.Max()),
            PvpLBTotal => Together(turn, static ratings => ratings.Sum()),
            _ => Rows(turn, ChapterOf(type)),
        };
        // Ids compare as text, so among equals "10" stands before "9".
        return [.. rows.OrderByDescending(row => row.Rating).ThenBy(row => row.Id, StringComparer.Ordinal)];
    }

    /// <summary>From 1; 0 for a player who has no rating there.</summary>
    public static int RankOf(IReadOnlyList<Row> board, string id) => 1 + board.Index().FirstOrDefault(row => row.Item.Id == id, (-1, null!)).Index;

    /// <summary>
    /// Goes from the board to its element and from there to the chapter in the sheet, so the order
    /// of the boards need not be that of the chapters. The boards for best and total have no
    /// chapter and are refused.
    /// </summary>
    public static int ChapterOf(PvpLeaderboardType type)
    {
        var element = type switch
        {
            PvpLBEarth => Element.EARTH, PvpLBAir => Element.AIR, PvpLBFire => Element.FIRE, PvpLBWater => Element.WATER, PvpLBVoid => Element.VOID,
            _ => throw new Refusal(ErrorCode.PVP_INVALID_CHAPTER),
        };
        return Design.Rows("CampaignChapterInfo").First(row => row["Element"] == element.ToString()).Int("Chapter");
    }

    [Answers(MSG_PVP_LEADER_BOARD_REQ, MSG_PVP_LEADER_BOARD_RSP)]
    static MsgPvpLeaderBoardRsp TellBoard(Turn turn, MsgPvpLeaderBoardReq request)
    {
        // Brings the player's own row up to date before it is ranked.
        Note(turn.Player);
        var board = Board(turn, request.type);
        var rank = RankOf(board, turn.Player.Id);
        var reply = new MsgPvpLeaderBoardRsp { type = request.type, rank = rank, rating = rank > 0 ? board[rank - 1].Rating : 0 };
        foreach (var (place, row) in board.Take(SHOWN).Index())
        {
            // A row without a name is left out but keeps its place: if the third is missing, the
            // ranks run 1, 2, 4.
            if (Names.Of(turn, row.Id) is not { } name) continue;
            reply.pvpLeaderBoard.Add(new()
            {
                userId = row.Id, name = name.userName, level = name.level, rating = row.Rating, rank = place + 1, icon = name.portrait, frameIcon = name.portraitFrame,
                allianceName = name.allianceName,
            });
        }
        return reply;
    }

    /// <summary>
    /// One row for each player over all chapters: ratings of 1000 and 1200 give 1200 for the best
    /// and 2200 for the total. Power is not reckoned for these boards and stays 0.
    /// </summary>
    static IEnumerable<Row> Together(Turn turn, Func<IReadOnlyList<int>, int> join) =>
        Robots.All(turn).Select(card => new Row(card.Id, join(card.Ratings), 0, true))
            .Concat(turn.Shared.Thing<RealRatings>().Ratings.Select(player => new Row(player.Key.ToString(), join(player.Value), 0, false)));
}
