/*
 * Answers the client's arena requests outside battle: state, opponents, defence, retreat and
 * leader board. The handlers fetch a PvpChapterInfo through Arenas.Of and change it in place, so
 * what Defend and Retreat set is what ArenaBattle later reads. State goes out through News.Arena,
 * not through a reply.
 */
namespace Quarnel.Realm;

static class ArenaAnswers
{
    [Answers(MSG_PVP_NTY_REQ)]
    static void TellState(Turn turn)
    {
        // Until the unlocking node is won nothing is told, and News.Arena stays as it is.
        if (!Road.IsWon(turn.Player, Design.Row("GameConfig", "PVPUnlockNode")["Value"])) return;
        // The result of Arenas.Of is not used; the call is made for its effect on the chapters
        // whose first node the player has reached.
        for (var chapter = 1; chapter <= Robots.CHAPTERS; chapter++)
            if (Road.IsReached(turn.Player, Road.NameOf($"C{chapter}_E1", 1))) Arenas.Of(turn.Player, chapter);
        turn.Player.News.Arena = true;
    }

    [Answers(MSG_COMBAT_OPPONENT_LIST_REQ, MSG_COMBAT_OPPONENT_LIST_RSP)]
    static MsgCombatOpponentListRsp TellOpponents(Turn turn, MsgCombatOpponentListReq request)
    {
        var chapter = Arenas.Of(turn.Player, request.pvpChapter);
        // Asking for the current list is free. A new one costs marks of the chapter's element,
        // paid before the opponents are sought.
        if (!request.isGetCurrent)
        {
            var row = Design.Row("CampaignChapterInfo", request.pvpChapter.ToString());
            turn.Player.Pay(Growth.MarkOf(Enum.Parse<Element>(row["Element"])), row.Int("Refresh Cost"));
            Arenas.SeekOpponents(turn.Player, chapter);
        }
        var reply = new MsgCombatOpponentListRsp();
        reply.opponents.AddRange(chapter.opponents.Select(id => Arenas.Describe(turn.Other(id), chapter.chapter)));
        return reply;
    }

    [Answers(MSG_SAVE_DEFENDER_TEAM_REQ, MSG_PRE_CALC_RSP)]
    static void Defend(Turn turn, MsgSaveDefenderTeamReq request)
    {
        // Checked before anything is stored, so a refused team leaves the old defence in place. An
        // empty team is stored too, but counts as no defence; either way an earlier retreat is
        // lifted.
        TeamAnswers.DemandFit(turn.Player, request.defenders.units.ConvertAll(unit => unit.id));
        var chapter = Arenas.Of(turn.Player, request.pvpChapter);
        (chapter.defendTeam, chapter.hasDefense, chapter.retreat) = (request.defenders, request.defenders.units.Count > 0, false);
    }

    [Answers(MSG_PVP_NODE_RETREAT_REQ, MSG_PVP_NODE_RETREAT_RSP)]
    static MsgPvpNodeRetreatRsp Retreat(Turn turn, MsgPvpNodeRetreatReq request)
    {
        // The flags alone change. The team stays stored, and a trial can still fall back on it.
        var chapter = Arenas.Of(turn.Player, request.pvpChapter);
        (chapter.retreat, chapter.hasDefense) = (true, false);
        return new() { pvpChapterInfo = chapter };
    }

    [Answers(MSG_PVP_LEADER_BOARD_REQ, MSG_PVP_LEADER_BOARD_RSP)]
    static MsgPvpLeaderBoardRsp TellBoard(Turn turn, MsgPvpLeaderBoardReq request)
    {
        var data = turn.Player.Data;
        // The best rating over all chapters, or 0 for a player who has none.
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
}
