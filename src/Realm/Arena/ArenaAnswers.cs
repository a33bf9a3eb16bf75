namespace Quarnel.Realm;

/// <summary>Each chapter has an arena with a rating of its own.</summary>
static class ArenaAnswers
{
    const int CHAPTERS = 5, FIRST_RATING = 1000, MOST_AT_STAKE = 32, SURE_WIN = 400;

    [Answers(MSG_PVP_NTY_REQ)]
    static void TellState(Turn turn)
    {
        if (!Road.IsWon(turn.Player, Design.Row("GameConfig", "PVPUnlockNode")["Value"])) return;
        for (var chapter = 1; chapter <= CHAPTERS; chapter++)
            if (Road.IsReached(turn.Player, Road.NameOf($"C{chapter}_E1", 1))) Chapter(turn, chapter);
        turn.Player.News.Arena = true;
    }

    [Answers(MSG_COMBAT_OPPONENT_LIST_REQ, MSG_COMBAT_OPPONENT_LIST_RSP)]
    static MsgCombatOpponentListRsp TellOpponents(Turn turn, MsgCombatOpponentListReq request)
    {
        var chapter = Chapter(turn, request.pvpChapter);
        if (!request.isGetCurrent)
        {
            var row = Design.Row("CampaignChapterInfo", request.pvpChapter.ToString());
            turn.Player.Pay(Growth.MarkOf(Enum.Parse<Element>(row["Element"])), row.Int("Refresh Cost"));
            SeekRival(chapter, turn.Dice);
        }
        var reply = new MsgCombatOpponentListRsp();
        reply.opponents.Add(RivalOf(chapter.opponents[0]).Describe());
        return reply;
    }

    [Answers(MSG_SAVE_DEFENDER_TEAM_REQ, MSG_PRE_CALC_RSP)]
    static void Defend(Turn turn, MsgSaveDefenderTeamReq request)
    {
        if (request.defenders is null) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        foreach (var unit in request.defenders.units) turn.Player.Unit(unit.id);
        var chapter = Chapter(turn, request.pvpChapter);
        (chapter.defendTeam, chapter.hasDefense, chapter.retreat) = (request.defenders, request.defenders.units.Count > 0, false);
    }

    [Answers(MSG_PVP_NODE_RETREAT_REQ, MSG_PVP_NODE_RETREAT_RSP)]
    static MsgPvpNodeRetreatRsp Retreat(Turn turn, MsgPvpNodeRetreatReq request)
    {
        var chapter = Chapter(turn, request.pvpChapter);
        (chapter.retreat, chapter.hasDefense) = (true, false);
        return new() { pvpChapterInfo = chapter };
    }

    [Answers(MSG_PVP_LEADER_BOARD_REQ, MSG_PVP_LEADER_BOARD_RSP)]
    static MsgPvpLeaderBoardRsp TellBoard(Turn turn, MsgPvpLeaderBoardReq request)
    {
        var data = turn.Player.Data;
        var rating = data.pvpChapters.Select(chapter => chapter.rating).DefaultIfEmpty().Max();
        var reply = new MsgPvpLeaderBoardRsp { type = request.type, rank = 1, rating = rating };
        reply.pvpLeaderBoard.Add(new()
        {
            userId = turn.Player.Id, name = data.name, level = data.level, rating = rating, rank = 1, icon = data.portrait, frameIcon = data.portraitFrame,
        });
        return reply;
    }

    [Answers(MSG_COMBAT_BATTLE_LIST_REQ, MSG_COMBAT_BATTLE_LIST_RSP)]
    static MsgCombatBattleListRsp TellHistory(Turn turn) => new();

    public static PvpChapterInfo Chapter(Turn turn, int number)
    {
        if (number is < 1 or > CHAPTERS) throw new Refusal(ErrorCode.PVP_INVALID_CHAPTER);
        if (turn.Player.Data.pvpChapters.Find(chapter => chapter.chapter == number) is { } found) return found;
        var made = new PvpChapterInfo { chapter = number, rating = FIRST_RATING, lastRating = FIRST_RATING, defensePoint = Design.Setting("PVPDefenseMaxPoint") };
        SeekRival(made, turn.Dice);
        turn.Player.Data.pvpChapters.Add(made);
        return made;
    }

    public static void SeekRival(PvpChapterInfo chapter, Random dice)
    {
        var rival = Rival.For(chapter.chapter, chapter.rating, chapter.opponents.FirstOrDefault(""), dice);
        chapter.opponents.Clear();
        chapter.opponents.Add(rival.Id);
    }

    public static Rival RivalOf(string id) => Rival.Find(id) ?? throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_EXIST);

    /// <summary>Who beats a better one gains more.</summary>
    public static int Stake(int own, int other, bool isWon)
    {
        var chance = 1 / (1 + Math.Pow(10, (other - own) / (double)SURE_WIN));
        return (int)Math.Round(MOST_AT_STAKE * ((isWon ? 1 : 0) - chance));
    }
}
