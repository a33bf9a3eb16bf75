/*
 * Keeps one board of remarks per hero in the shared state and answers requests to read it, add to
 * it and like a remark. Reading and adding go through BoardOf, which checks the hero and, on first
 * use, seeds the board from the HeroRemarks sheet. Seeds and players' remarks alike get their ids
 * from one shared counter, so Like can search all boards by id alone.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>What players and townsfolk say about each hero.</summary>
static class GossipAnswers
{
    const int MOST_REMARKS = 50, MOST_HOT = 2, LIKES_TO_BE_HOT = 3, MOST_LIKED = 400;
    const string HERO = "Hero Id";

    /// <summary>The client waits a minute; its clock may be a little ahead.</summary>
    static readonly TimeSpan PAUSE = TimeSpan.FromSeconds(55);

    sealed class Board
    {
        /// <summary>
        /// Oldest first: Add appends and drops from the front, and the seeds are put in to match.
        /// </summary>
        public List<HeroDiscussData> Remarks = [];
    }

    sealed class RemarkCount { public long Last; }

    sealed class Speaker { public long LastWord; }

    [Answers(MSG_OPEN_HERO_DISCUSS_REQ, MSG_OPEN_HERO_DISCUSS_RSP)]
    static MsgOpenHeroDiscussRsp Read(Turn turn, MsgOpenHeroDiscussReq request)
    {
        var remarks = BoardOf(turn, request.heroId).Remarks;
        // At most two are hot: with 7, 5, 4 and 1 likes, those with 7 and 5. The sort is stable,
        // so a tie goes to the one earlier on the board.
        var hot = remarks.Where(remark => remark.likeTwice >= LIKES_TO_BE_HOT).OrderByDescending(remark => remark.likeTwice).Take(MOST_HOT).ToList();
        var reply = new MsgOpenHeroDiscussRsp();
        foreach (var remark in remarks)
        {
            var told = Packing.Copy(remark);
            // Set on the copy, because the ranking is worked out anew at each reading.
            told.isHot = hot.Contains(remark);
            reply.data.Add(told);
        }
        return reply;
    }

    [Answers(MSG_HERO_DISCUSS_ADD_REQ, MSG_PRE_CALC_RSP)]
    static void Add(Turn turn, MsgHeroDiscussAddReq request)
    {
        var text = PlayersText.Clean(request.context);
        var speaker = turn.Player.Thing<Speaker>();
        // A refusal comes before LastWord is set, so a rejected remark does not start the pause
        // again.
        if (text == "" || turn.Since(speaker.LastWord) < PAUSE) throw new Refusal(ErrorCode.HERO_DISCUSS_ADD_FAILED);
        speaker.LastWord = turn.Millisecond;
        var remarks = BoardOf(turn, request.heroId).Remarks;
        remarks.Add(Remark(turn, request.heroId, text, turn.Player.Id, turn.Player.Data.name, turn.Millisecond));
        if (remarks.Count > MOST_REMARKS) remarks.RemoveAt(0);
    }

    /// <summary>One that has fallen off its board meanwhile has been liked in vain, which hurts nobody.</summary>
    [Answers(MSG_HERO_DISCUSS_LIKE_REQ, MSG_PRE_CALC_RSP)]
    static void Like(Turn turn, MsgHeroDiscussLikeReq request)
    {
        var liked = turn.Player.Data.likedDisscussId;
        if (liked.Contains(request.discussId)) throw new Refusal(ErrorCode.HERO_DISCUSS_ALREADY_LIKED);
        var remark = turn.Shared.All<Board>().SelectMany(board => board.Remarks).FirstOrDefault(remark => remark.discussId == request.discussId);
        // Nothing is noted in the player's list either, so it holds only ids that were found.
        if (remark is null) return;
        remark.likeTwice++;
        liked.Add(request.discussId);
        // The oldest id goes first, so the check above covers the last 400 likes.
        if (liked.Count > MOST_LIKED) liked.RemoveAt(0);
    }

    /// <summary>The townsfolk have talked before anybody else comes.</summary>
    static Board BoardOf(Turn turn, string hero)
    {
        // The hero is the board's key, so an id with a # or @ part is refused rather than given a
        // board of its own.
        if (Growth.KindOf(hero) != hero) throw new Refusal(ErrorCode.HERO_NOT_FOUND);
        // Called only for its refusal of an unknown hero, before a board is made.
        Growth.Definition(hero);
        if (turn.Shared.Find<Board>(hero) is { } board) return board;
        board = turn.Shared.Thing<Board>(hero);
        // Each row goes in front of the one before it, and RemarkOf dates it some 20 hours further
        // back, so the first row ends up last, as the newest.
        foreach (var (i, row) in Design.Rows("HeroRemarks").Where(row => row[HERO] == hero).Index()) board.Remarks.Insert(0, RemarkOf(turn, row, i));
        return board;
    }

    static HeroDiscussData RemarkOf(Turn turn, SheetRow row, int place)
    {
        var dice = FixedDice.For(row["Text"], 0);
        var writer = Robots.All(turn).ElementAt(dice.Next(Robots.COUNT));
        var said = turn.Now - TimeSpan.FromHours(20 * place + dice.Next(1, 20));
        var remark = Remark(turn, row[HERO], GameTexts.All[row["Text"]], writer.Id, writer.Name, said.ToUnixTimeMilliseconds());
        remark.likeTwice = row.Int("Likes");
        return remark;
    }

    static HeroDiscussData Remark(Turn turn, string hero, string text, string writerId, string writer, long time) => new()
    {
        heroId = hero, content = text, userId = writerId, playerName = writer, recordTime = time, discussId = ++turn.Shared.Thing<RemarkCount>().Last,
    };
}
