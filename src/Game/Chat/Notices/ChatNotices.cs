/*
 * Turns incoming chat messages into changes of the game's state. Act drops old messages and the
 * player's own, handles special commands, then reads the message as a link and picks a branch by
 * its kind and number of parts. News of a boss, a war or a tournament is checked for whom it
 * concerns before a manager is called. The HearOf methods that take the raw parts index them by
 * fixed places, so they rely on the patterns and length checks in Act. ComesTooLate is a separate
 * question and acts on nothing.
 */
using static Quarnel.ChatLink;

namespace Quarnel;

/// <summary>What a message changes in the game. It does so once, when it arrives; whoever shows it only reads.</summary>
static class ChatNotices
{
    /// <summary>The house's stray is known already, or gone.</summary>
    public static bool ComesTooLate(ChatMgr.MsgInfo msg)
    {
        // History, other kinds and an unreadable start time are never late.
        if (msg.history || Read(msg) is not [TYPE_ALLIANCE_MINI_BOSS_CAMPAIGN, _, _, var what, var start, ..] || !long.TryParse(start, out var startTime)) return false;
        var isArrival = what == TRIGGER;
        // An arrival is late if its start time is known already; any other news is late if it
        // isn't.
        return isArrival == AllianceMiniBossMgr.Instance.CheckStartTime(startTime);
    }

    public static void Act(ChatMgr.MsgInfo msg)
    {
        if (msg.history || msg.from is not null && msg.from == QNetworkClient.Instance?.UserId) return;     // it has ended since, or he has done it himself
        if (msg.special) HandleSpecialMessage(msg);
        if (Read(msg) is not { } parms) return;
        switch (parms)
        {
            case [TYPE_CHAT_DOMAIN, var domain, ..]:
                if (msg is { id: > 0, from: null }) ChatMgr.Instance.UpdateDomain(domain);      // only the chat's own server may
                break;
            case [TYPE_ALLIANCECAMPAIGN, _, _, nameof(ChatCommand.ReloadAC)]:
                AllianceMgr.Instance.ReloadRaidsUI();
                break;
            case [TYPE_ALLIANCE_WAR, ..]:
                if (WarNews.Read(parms) is { IsOwn: true } war) HearOfWar(war);
                break;
            case [TYPE_ALLIANCE_WAR_NODE, ..]:
                // Place 19 is the last that HearOfPlace needs; 20 and 21 may be missing.
                if (parms.Length >= 20) HearOfPlace(parms);
                break;
            case [TYPE_WORLD_BOSS_CAMPAIGN, _, var sender, _, ..]:
                if (IsWorldBossForPlayer(sender)) HearOfWorldBoss(parms);
                break;
            case [TYPE_ALLIANCE_MINI_BOSS_CAMPAIGN, _, var house, _, _, ..]:
                if (IsOwnHouse(house)) HearOfStray(parms);
                break;
            case [TYPE_GLOBAL_TOURNAMNET, ..]:
                if (TournamentNews.IsForPlayer && TournamentNews.Read(parms) is { } tournament) HearOfTournament(tournament);
                break;
            case [TYPE_TV_LIKE, var channel, var count, var battle]:
                if (IsWatched(channel) && int.TryParse(count, out var hearts) && long.TryParse(battle, out var battleId))
                    TVMgr.Instance.HandleHeartStreamerChatMessage(battleId, hearts);
                break;
            case [TYPE_TV_GEM_CLAIM, var channel]:
                if (IsWatched(channel)) TVMgr.Instance.HandleGemClickChatMessage();
                break;
        }
    }

    /// <summary>The word before the first "#" may be a command to this program.</summary>
    static void HandleSpecialMessage(ChatMgr.MsgInfo msg)
    {
        // The commands ask for a second part, so "ReloadAC#" works but "ReloadAC" alone does not.
        // Text that starts with '#' gives an empty first part, which the join and leave notices
        // look for.
        switch (msg.msg.Split('#'))
        {
            case [nameof(ChatCommand.ReloadAC), _, ..]:
                AllianceMgr.Instance.ReloadRaidsUI();
                break;
            case [nameof(ChatCommand.QuitAlliance), _, ..]:
                AllianceMgr.Instance.BeKicked();
                break;
            case ["", "LOC_ALLIANCE/MSG_JOIN" or "LOC_ALLIANCE/MSG_LEAVE", ..] when msg.source == MessageSource.Alliance:
                AllianceMgr.Instance.HearOfMove();
                break;
        }
    }

    /// <summary>
    /// Null stands both for plain text and for a link whose version limits shut this game out, so
    /// callers need only one check.
    /// </summary>
    static string[]? Read(ChatMgr.MsgInfo msg) => ParseMsgParameters(msg.msg, out _) is { } parms && IsForThisVersion(parms) ? parms : null;

    static void HearOfWar(WarNews war)
    {
        var player = PlayerMgr.GetLocalPlayer()!;
        if (war.IsRunning)
        {
            player.allianceWarStart = war.Phase != AllianceWarPhase.AllianceWarPhaseNone;
            // News of a round is only announced; other news of a running war updates the war's
            // data.
            if (war.Round is { } round) Announce(war.Sentence!, $"{round}_TITLE", "AllianceWarStartNotificationIcon");
            else AllianceMgr.Instance.UpdateWarInfo(war.WarId, war.StartTime, war.State);
        }
        else if (war.IsOver)
        {
            player.allianceWarStart = false;
            if (GameUI.CurrentScreen == "AllianceWarMap") AllianceWarMgr.Instance.UpdateWar(war.State);
            else AllianceMgr.Instance.UpdateWarInfo(war.WarId, war.StartTime, war.State);
        }
    }

    /// <summary>What the player has done himself he knows from the realm's answer.</summary>
    static void HearOfPlace(string[] parms)
    {
        var defender = parms[3];
        // Stops if neither side is the player's house, or if he is the defender.
        if (!IsOwnHouse(parms[1]) && !IsOwnHouse(parms[17]) || PlayerMgr.GetLocalPlayer()?.m_userId == defender) return;
        // The names on the left take the numbers in the order of the places given. One unreadable
        // number drops the whole update.
        if (NumbersAt(parms, 1, 8, 9, 10) is not [var owner, var ownPoints, var ownRate, var ownTime]
            || NumbersAt(parms, 17, 11, 12, 13) is not [var opponent, var points, var rate, var time]
            || NumbersAt(parms, 6, 16, 19) is not [var captured, var power, var shieldedUntil]) return;
        // A missing or unreadable part leaves the enum's default value and doesn't stop the
        // update.
        Enum.TryParse(parms.ElementAtOrDefault(20), out AllianceWarPhase phase);
        Enum.TryParse(parms.ElementAtOrDefault(21), out Element element);
        AllianceWarMgr.Instance.UpdateNode(
            nodeId: parms[5], ownerId: owner, defenderId: defender, captureTime: captured, ownWarPoint: (int)ownPoints, ownGenRate: (int)ownRate, ownTime: ownTime,
            oppId: opponent, oppWarPoint: (int)points, oppGenRate: (int)rate, oppTime: time, portrait: parms[14], portraitFrame: parms[15],
            power: (int)power, protectTime: shieldedUntil, phase: phase, element: element);
    }

    /// <summary>None if one of them can't be read.</summary>
    static long[]? NumbersAt(string[] parms, params ReadOnlySpan<int> places)
    {
        // Results keep the order of places, not of the message: 4, 2 gives the fifth part, then
        // the third. A place past the end would throw, so callers need the length checked first.
        var numbers = new long[places.Length];
        for (var i = 0; i < places.Length; i++)
            if (!long.TryParse(parms[places[i]], out numbers[i])) return null;
        return numbers;
    }

    static void HearOfWorldBoss(string[] parms)
    {
        // An end needs no further parts. A start needs the fifth part and a campaign known by
        // parms[1], or nothing happens.
        if (parms[3] is SUCCESS or TIMEOUT) WorldBossMgr.Instance.WorldBossEnd();
        else if (parms[3] == TRIGGER && parms.Length > 4 && MgrResWorldBossCampaign.GetWorldBossCampaign(parms[1]) is { } campaign)
            WorldBossMgr.Instance.WorldBossTrigger(parms[1], campaign.icon ?? "", parms[4], ChapterIn(parms));
    }

    static void HearOfStray(string[] parms)
    {
        if (parms[3] is SUCCESS or TIMEOUT) AllianceMiniBossMgr.Instance.EndBattle();
        else if (parms[3] == TRIGGER && NumbersAt(parms, 4, 2) is [var start, var house]) AllianceMiniBossMgr.Instance.SpawnNotify(parms[1], start, house, ChapterIn(parms));
    }

    /// <summary>
    /// Chapter 0 stands for a part that is missing or isn't a number.
    /// </summary>
    static int ChapterIn(string[] parms) => parms.Length > 5 && int.TryParse(parms[5], out var chapter) ? chapter : 0;

    static void HearOfTournament(TournamentNews news)
    {
        if (news.IsInvitation) Announce(UIUtility.GetLocal("TOURNAMENT/MESSAGE_BEGIN"), "TOURNAMENT/TITLE", "TournamentApplyNotificationIcon");
        // An invitation is announced in any mode; the reload happens only in the manor, with a
        // screen named that isn't the tournament's own.
        if (ClientControl.Instance?.GameMode == GameMode.GAMEMODE_MANOR && GameUI.CurrentScreen is { Length: > 0 } and not "Tournament")
            TournamentMgr.Instance.Reload(news.Start, news.End, news.Period, news.Phase, news.Count, news.HasApplied);
    }

    /// <summary>
    /// The text comes ready for display, so useLoc is off; the title is a key that is looked up
    /// here.
    /// </summary>
    static void Announce(string text, string title, string iconSetting) =>
        GameUI.CenterMessage(text, UIUtility.GetLocal(title), GameCore.Configuration.Get(iconSetting, ""), 3, useLoc: false);

    /// <summary>
    /// The channel is compared as text; without a player nothing is watched.
    /// </summary>
    static bool IsWatched(string channel) => PlayerMgr.GetLocalPlayer() is { } player && $"{player.tvChannel}" == channel;
}
