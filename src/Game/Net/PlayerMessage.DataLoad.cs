using System.Collections.Immutable;

namespace Quarnel;

public static partial class PlayerMessage
{
    /// <summary>Nobody can play without these. Each stands below what it reads: clocks come before whatever the time ripens.</summary>
    static readonly ImmutableArray<Action<Player, MsgPlayerDataRsp>> FIRST =
    [
        LoadSkippedTime, static (_, data) => LoadSettingsAndClocks(data), Player.LoadProfile, Player.LoadProduction, StoreMgr.LoadPlayer, AllianceMgr.LoadPlayer,
        ChatMgr.LoadPlayer, QuestMgr.LoadPlayer, SeasonEventMgr.LoadPlayer, Player.LoadPurse, static (_, _) => BuildingBehavior.Instance.InitPlayerRegister(),
        HeroMessage.LoadPlayer, PvpMgr.LoadPlayer, FortuneTellerMgr.LoadPlayer, CampaignMgr.LoadPlayer, Player.LoadBag, DungeonMgr.LoadPlayer,
        static (player, _) => player.UpdateResProduct(), DailyLoginMgr.LoadPlayer, Player.LoadBuffs, Player.LoadRank, ServerGroupMgr.LoadPlayer,
    ];

    /// <summary>What fails here is missing alone.</summary>
    static readonly ImmutableArray<Action<Player, MsgPlayerDataRsp>> THEN =
    [
        ReportTeamPower, HolidayMgr.LoadPlayer, GameEventMgr.LoadPlayer, DailyChallengeMgr.LoadPlayer, PremiumShopMgr.LoadPlayer, PlayerMgr.LoadPresets,
        PlayerMgr.LoadRelations, PlayerHeroElementMgr.LoadPlayer, Player.LoadMarks, static (_, _) => TellAnalytics(),
    ];

    /// <summary>
    /// Takes over the player's whole state, at login and whenever the client asks for it anew. Each feature reads its own; listeners of
    /// <see cref="PlayerDataChanged"/> are told when all have.
    /// </summary>
    public static void HandlePlayerDataRsp(MsgPlayerDataRsp? rsp)
    {
        ArgumentNullException.ThrowIfNull(rsp);
        ItemsSnapshot.Instance.SendGathered();      // somebody may be eating at this moment
        if (PreCalcClient.Pending.Count > 0)
        {
            SendPlayerDataReq(PlayerMgr.DATA_ALL);      // what the player has done meanwhile is not in it, and would vanish from his screen
            return;
        }
        Log.Info("HandlePlayerDataRsp. Load Player from server!");
        var player = LocalPlayer;
        foreach (var load in FIRST) load(player, rsp);
        foreach (var load in THEN) Guard.Call(() => load(player, rsp));
        S.PlayerDataChanged?.Invoke(player);

        QNetworkClient.Ask(MessageId.MSG_BI_SERVER_INFO_REQ);
        SendPlayerBehaviourInfoReq();
        QIap.UpdatePlayerCurrencyCode("", "HandlePlayerDataRsp");
        NotificationMgr.SyncNotificationSwitchTags();
    }

    static void LoadSkippedTime(Player player, MsgPlayerDataRsp data)
    {
        if (data.gmPassTimeSpecified) player.passTime = QUtility.s_gmPassTime = data.gmPassTime;
    }

    static void LoadSettingsAndClocks(MsgPlayerDataRsp rsp)
    {
        if (rsp.settings is not null) User.LoadUserSettings(rsp.settings);
        else User.Init();
        PlayerMgr.Instance.RealmsZone = User.TimeZone;
        QUtility.s_userTimeZoneOffset = User.TimeZone - (int)Clock.Date.ToLocalTime().Offset.TotalSeconds;
        if (rsp.serverTimeSpecified) QUtility.UpdateCSTimeDiff(rsp.serverTime, rsp.timeZoneOffset, rsp.timeZoneClientTOServer);
        DailyTimerMgr.Instance.Begin();
    }

    static void ReportTeamPower(Player player, MsgPlayerDataRsp data)
    {
        var leaderboard = GameCore.Configuration["GameCenterLeaderboard_TeamPower"];
        if (data.teamPower > 0 && leaderboard != "") QAccount.ReportScore(data.teamPower, leaderboard);
    }

    static void TellAnalytics()
    {
        QBi.LogUserInfoUpdate();
        QBi.TraceEvent("heroe_infos", new Dictionary<string, string>());
    }
}
