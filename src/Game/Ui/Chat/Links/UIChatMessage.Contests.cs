using ChatMsg = Quarnel.ChatMgr.MsgInfo;

namespace Quarnel;

/// <summary>Bosses that come and go, and the start of a tournament.</summary>
public sealed partial class UIChatMessage
{
    const string TRIGGER = "trigger", SUCCESS = "success", TIMEOUT = "timeout";

    static string? ConstructWorldBossCampaignLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = null;
        if (parms.Length < 4)
        {
            Log.Warn("Invalid world boss campaign info!");
            return null;
        }
        var sentence = IsWorldBossForPlayer(parms[2]) ? ReadWorldBoss(parms, isNews: IsFirstReading(S.executedBossMsgs, msg)) : null;
        if (sentence is null) decorator = KillNewRow;
        return sentence;
    }

    /// <param name="isNews">Older ones are only shown: meanwhile there may be another boss.</param>
    static string? ReadWorldBoss(string[] parms, bool isNews)
    {
        var boss = WorldBossMgr.Instance;
        switch (parms[3])
        {
            case SUCCESS:
                if (isNews) boss.WorldBossEnd();
                return YELLOW + UIUtility.GetLocal("WORLDBOSS/MESSAGE_SUCCESS");
            case TIMEOUT:
                if (isNews) boss.WorldBossEnd();
                return YELLOW + UIUtility.GetLocal("WORLDBOSS/MESSAGE_TIMEOUT");
            case TRIGGER when parms.Length > 4 && MgrResWorldBossCampaign.GetWorldBossCampaign(parms[1]) is { } campaign:
                if (isNews) boss.WorldBossTrigger(parms[1], campaign.icon ?? "", parms[4], ChapterAt(parms, 5));
                return YELLOW + UIUtility.GetLocal("WORLDBOSS/MESSAGE_TRIGGER_TITLE");
            case TRIGGER:
                Log.Warn($"ConstructWorldBossCampaignLinkText convert error! {string.Join(':', parms)}");
                return null;
            default:
                return null;
        }
    }

    /// <summary>Each group of servers has its own boss, and hears of it without this message.</summary>
    static bool IsWorldBossForPlayer(string userId)
    {
        if (!WorldBossMgr.Instance.CanWorldBossCampaign()) return false;
        if (!GameCore.Configuration.GetBool("WorldbossMessageGroupIdFilter", false)) return true;
        var group = ServerGroupMgr.GetGroupId(userId);
        return group == "" || group != PlayerMgr.GetLocalPlayer()?.groupId;
    }

    static int ChapterAt(string[] parms, int place) => parms.Length > place && int.TryParse(parms[place], out var chapter) ? chapter : 0;

    static string? ConstructAllianceMiniBossCampaignLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        string? sentence = null;
        if (parms.Length < 5) Log.Warn("Invalid alliance mini boss campaign info!");
        else if (!long.TryParse(parms[2], out var allianceId) || !long.TryParse(parms[4], out var startTime))
            Log.Warn($"ConstructAllianceMiniBossCampaignLinkText convert error! {string.Join(':', parms)}");
        else if (allianceId == PlayerMgr.GetLocalPlayer()?.allianceId) sentence = ReadAllianceBoss(msg, parms, allianceId, startTime);
        decorator = sentence is null ? RemoveRowOf(msg) : null;
        return sentence;
    }

    /// <summary>Null for what comes too late: the boss has gone, or has been there for some time.</summary>
    static string? ReadAllianceBoss(ChatMsg msg, string[] parms, long allianceId, long startTime)
    {
        var key = parms[3] switch
        {
            TRIGGER => "MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_TRIGGER_TEXT",
            SUCCESS => "MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_SUCCESS",
            TIMEOUT => "MINIEVENT/MESSAGE_ALLIANCE_MINIBOSS_TIMEOUT",
            _ => null,
        };
        if (key is null) return null;
        if (!S.executedBossMsgs.Exists(known => known.IsSameAs(msg)))
        {
            var boss = AllianceMiniBossMgr.Instance;
            var isArrival = parms[3] == TRIGGER;
            if (isArrival == boss.CheckStartTime(startTime)) return null;
            S.executedBossMsgs.Add(msg);
            if (isArrival) boss.SpawnNotify(parms[1], startTime, allianceId, ChapterAt(parms, 5));
            else boss.EndBattle();
        }
        return YELLOW + UIUtility.GetLocal(key);
    }

    static string? ConstructTournamentLinkText(ChatMsg msg, string[] parms, UIChatMessage? row, out ChatMessageDecorator? decorator)
    {
        decorator = RemoveRowOf(msg);
        if (parms.Length < 8)
        {
            Log.Warn("Invalid Tournament info!");
            return null;
        }
        var tournament = TournamentMgr.Instance;
        if (!tournament.CheckEnable() || tournament.NeedIntervalUpdate()) return null;
        if (!long.TryParse(parms[2], out var start) || !long.TryParse(parms[3], out var end) || !int.TryParse(parms[4], out var period)
            || !Enum.TryParse<TournamentGlobalPhase>(parms[5], out var phase) || !int.TryParse(parms[6], out var count) || !bool.TryParse(parms[7], out var hasApplied))
        {
            Log.Warn($"ConstructTournamentLinkText convert error! {string.Join(':', parms)}");
            return null;
        }
        var sentence = parms[1] == TRIGGER && IsTournamentOpen(start, period) ? UIUtility.GetLocal("TOURNAMENT/MESSAGE_BEGIN") : null;
        if (IsFirstReading(S.executedTournamentMsgs, msg))
        {
            if (sentence is not null) Notify(sentence, "TOURNAMENT/TITLE", "TournamentApplyNotificationIcon");
            if (ClientControl.Instance?.GameMode == GameMode.GAMEMODE_MANOR && GameUI.CurrentScreen is { Length: > 0 } and not "Tournament")
                tournament.Reload(start, end, period, phase, count, hasApplied);
        }
        if (sentence is null) return null;
        decorator = null;
        return YELLOW + sentence;
    }

    /// <param name="start">In milliseconds.</param>
    /// <param name="period">For how many seconds one can apply.</param>
    static bool IsTournamentOpen(long start, int period) => start > 0 && period >= 1 && QUtility.NowSecond - start / 1000 is >= 0 and var passed && passed < period;
}
