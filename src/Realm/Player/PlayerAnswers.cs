/*
 * Answers requests about the player himself: loading his data, his name, portrait, time zone and
 * options, and a look at another player. Each handler is bound to a message by its Answers
 * attribute; most return the reply, while Load sends its own through the turn. State lives in the
 * player's data and settings. The zone links two of the handlers: SetTimeZone stores the choice as
 * a setting, and Load prefers it to the machine's zone at the next start.
 */
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>What the client asks at its start, and what a player says about himself.</summary>
static class PlayerAnswers
{
    /// <summary>
    /// Key of the setting that holds the chosen zone as text, in seconds east of Greenwich.
    /// SetTimeZone writes it and Load parses it.
    /// </summary>
    const string ZONE = "TimeZone";

    [Answers(MSG_PLAYER_DATA_REQ)]
    static void Load(Turn turn, MsgPlayerDataReq request)
    {
        var player = turn.Player;
        // The client knows only its machine's zone until it has been told the one that the player has chosen.
        var hasChosen = int.TryParse(player.Setting(ZONE), out var chosen) && Math.Abs((long)chosen) <= Limits.WIDEST_ZONE;
        // A choice that is missing, no number or wider than WIDEST_ZONE gives way to the machine's
        // offset. The cast to long above is needed because Math.Abs throws for int.MinValue. The
        // zone is set first, since the player's day, on which the catching up rests, is reckoned
        // from it.
        player.Zone = hasChosen ? chosen : request.timeZoneOffset;
        Routine.CatchUp(player);
        if (request.incompleteBattle is { } left) BattleAnswers.Abandon(turn, left.battleId);
        Routine.BeforeLoading(turn);
        // The full data sent next already holds what changed up to here, so telling it as news as
        // well would repeat it. What AfterLoading changes comes after this and can still become
        // news.
        player.DropAllNews();
        turn.Tell(MSG_PLAYER_DATA_RSP, player.Data);
        Routine.AfterLoading(turn);
    }

    [Answers(MSG_BI_SERVER_INFO_REQ, MSG_BI_SERVER_INFO_RSP)]
    static MsgBIServerInfoRsp TellServer(Turn turn) => new();

    [Answers(MSG_PLAYER_BEHAVIOUR_INFO_REQ, MSG_PLAYER_BEHAVIOUR_INFO_RSP)]
    static MsgPlayerBehaviourInfoRsp TellDeeds(Turn turn) => turn.Player.Thing<MsgPlayerBehaviourInfoRsp>();

    [Answers(MSG_UPDATE_REAL_TIME_REQ, MSG_UPDATE_REAL_TIME_RSP)]
    static MsgUpdateRealTimeRsp TellTime(Turn turn) => new() { realtime = (int)(turn.Second - turn.PassedSeconds) };

    [Answers(MSG_ID_NAME_MAPPING_REQ, MSG_ID_NAME_MAPPING_RSP)]
    static MsgIdNameMappingRsp TellNames(Turn turn, MsgIdNameMappingReq request)
    {
        var reply = new MsgIdNameMappingRsp();
        // An id asked for twice is answered once, and one for which Names.Of finds nothing is left
        // out. The reply can therefore be shorter than the request and can't be matched to it by
        // position.
        reply.idnames.AddRange(request.userIds.Distinct().Select(id => Names.Of(turn, id)).OfType<IdNameMapping>());
        return reply;
    }

    [Answers(MSG_PEEK_PLAYER_REQ, MSG_PEEK_PLAYER_RSP)]
    static MsgPeekPlayerRsp Peek(Turn turn, MsgPeekPlayerReq request)
    {
        var other = turn.Other(request.peekUserId);
        // The setting is null if the other player's client has never sent that option.
        var reply = new MsgPeekPlayerRsp { peekUserId = other.Id, showHeroStat = other.Setting("HideHeroStatsFromPublic") };
        // Company is units of all classes, troops and structures too, not heroes alone.
        reply.heroes.AddRange(other.Company);
        return reply;
    }

    /// <summary>The first change is free.</summary>
    [Answers(MSG_PLAYER_SET_NAME_REQ, MSG_PLAYER_SET_NAME_RSP)]
    static MsgPlayerSetNameRsp SetName(Turn turn, MsgPlayerSetNameReq request)
    {
        // Trimmed before the tests, so that " Ann " is compared and stored as "Ann".
        var (data, name) = (turn.Player.Data, request.name.Trim());
        if (HiddenLetters.IsBlank(name) || !Names.IsPlain(name)) throw new Refusal(ErrorCode.PLAYER_NAME_VALUE_INVAILD);
        if (Robots.HasName(name) || Names.IsAnothers(turn, name)) throw new Refusal(ErrorCode.PLAYER_NAME_EXISTS);
        if (name == data.name) throw new Refusal(ErrorCode.PLAYER_NAME_SAME_AS_OLD);
        // Paid only after the name has passed its tests and before it is written: a refused name
        // costs nothing, and one who is short of gems keeps his old name.
        if (data.shouldSetNameCost) turn.Player.Pay(GameThing.GameGemCurrency, Design.Setting("ChangePlayerNameCost"));
        data.name = name;
        data.hasSetName = true;
        data.shouldSetNameCost = true;
        Quests.Note(turn.Player, GAME_EVENT_TYPE_SETPLAYERNAME);
        return new() { name = name };
    }

    [Answers(MSG_PLAYER_UPDATE_ICON_REQ, MSG_PLAYER_UPDATE_ICON_RSP)]
    static MsgPlayerUpdateIconRsp SetPortrait(Turn turn, MsgPlayerUpdateIconReq request)
    {
        var data = turn.Player.Data;
        data.portrait = request.iconStr;
        if (request.frameIconStr != "")
        {
            var frame = Design.Find("PlayerFrameIcon", request.frameIconStr, "IconName")?.Int("ID") ?? -1;
            // Frame 0 needs no unlocking. An unknown icon name becomes -1 and is refused like a
            // locked frame, as is any other frame while the player has no list of frames yet.
            if (frame != 0 && data.frames?.unlockedFrames.Contains(frame) != true) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
            data.portraitFrame = request.frameIconStr;
        }
        return new() { iconStr = data.portrait, frameIconStr = data.portraitFrame };
    }

    [Answers(MSG_PLAYER_UPDATE_TIME_ZONE_REQ, MSG_PLAYER_UPDATE_TIME_ZONE_RSP)]
    static MsgPlayerUpdateTimeZoneRsp SetTimeZone(Turn turn, MsgPlayerUpdateTimeZoneReq request)
    {
        // Moves the player's clock at once; the setting below only makes the choice last beyond
        // the next start.
        turn.Player.Zone = request.timeZone;
        turn.Player.Set(ZONE, request.timeZone.ToString());
        return new() { timeZone = request.timeZone };
    }

    [Answers(MSG_PLAYER_UPDATE_INITIAL_TIME_ZONE_REQ, MSG_PLAYER_UPDATE_INITIAL_TIME_ZONE_RSP)]
    static MsgPlayerUpdateInitialTimeZoneRsp SetFirstTimeZone(Turn turn, MsgPlayerUpdateInitialTimeZoneReq request)
    {
        // Only noted in the data. Unlike SetTimeZone, this moves neither the player's day nor his
        // stored choice.
        turn.Player.Data.initialTimeZone = request.timeZone;
        return new() { timeZone = request.timeZone };
    }

    /// <summary>Only what has changed comes.</summary>
    [Answers(MSG_USER_OPTION_SETTINGS_CHANGE_REQ)]
    static void KeepSettings(Turn turn, MsgUserOptionSettings request)
    {
        // Set replaces the value under the same key, so of duplicates the last one wins, and
        // options not named here stay as they were.
        foreach (var setting in request.settings.settings) turn.Player.Set(setting.key, setting.value);
    }

    /// <summary>Until it has an answer, the client keeps its next report back.</summary>
    [Answers(MSG_CLIENT_ERROR, MSG_CLIENT_ERROR)]
    static void NoteError(Turn turn, MsgClientError request) =>
        Log.Warn($"The game of {turn.Player.Id} reports: {OneLine(request.errorMessage)} {OneLine(request.stackTrace)}");

    /// <summary>Reports for those who watch a server; this one has nobody who does.</summary>
    [Answers(MSG_BI_LOG), Answers(MSG_BI_TAG_REQ), Answers(MSG_DEVICE_INFO_UPDATE_REQ), Answers(MSG_TUTORIAL_BI_STEP_COMPLETE)]
    static void Hear(Turn turn) { }

    /// <summary>
    /// Keeps a report on one line of the log: each control character becomes a space, so a line
    /// break of two characters leaves two spaces.
    /// </summary>
    static string OneLine(string text) => string.Concat(text.Select(static letter => char.IsControl(letter) ? ' ' : letter));
}
