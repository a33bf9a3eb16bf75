/*
 * Takes the server's answers and notices about the player and writes them into the local player,
 * the user's settings or the manager concerned. Handlers are mostly a single step and expect a
 * message to be there; those for reputation and promotion rewards also cope with a missing player
 * or answer. The change of time zone goes further, as it asks the player to quit and loads his
 * data anew.
 */
namespace Quarnel;

public static partial class PlayerMessage
{
    public static void HandlePlayerSetNameRsp(MsgPlayerSetNameRsp? rsp) => PlayerMgr.Instance.HandlePlayerSetNameRsp(rsp!);

    public static void HandlePlayerUpdateIconRsp(MsgPlayerUpdateIconRsp? rsp) => PlayerMgr.Instance.HandlePlayerUpdateIconRsp(rsp!);

    public static void HandlePlayerBehaviourInfoRsp(MsgPlayerBehaviourInfoRsp? rsp) => PlayerMgr.Instance.HandlePlayerBehaviourInfoRsp(rsp!);

    public static void HandleIdNameMappingRsp(MsgIdNameMappingRsp? rsp) => PlayerMgr.Instance.UpdateIdNameCache(rsp!);

    /// <summary>
    /// Also called for a pushed PET_PLAYER_BUFF_CHANGED, which wraps its buffs in this message.
    /// </summary>
    public static void HandleBuffsNty(MsgPlayerBuffNty? rsp) => LocalPlayer.UpdateBuffs(rsp!.buffs);

    /// <summary>The server answers with the zone that holds: the old one if the player changes it too often.</summary>
    public static void HandlePlayerUpdateTimeZoneRsp(MsgPlayerUpdateTimeZoneRsp? rsp)
    {
        // An answer equal to the present zone is read as a refusal. User.TimeZone must therefore
        // still hold the old zone when the answer comes: with 3600 set and 7200 asked for, 7200 is
        // success and 3600 the warning.
        if (rsp!.timeZone == User.TimeZone)
            GameUI.Warn($"ERROR/{ErrorCode.PLAYER_TIMEZONE_CHANGED_FREQUENTLY}");
        else
        {
            // Both take the new zone together, as they do when the settings are loaded.
            PlayerMgr.Instance.RealmsZone = User.TimeZone = rsp.timeZone;
            GameUI.Message(UIUtility.GetLocal("TIMEZONE/SET_TIMEZONE_SUCCESS"), GameUI.MessageType.Success);
            GameCore.PromptToQuit(true);
            PlayerMgr.Instance.LoadAnewAtHome();        // he may say no, and his days and weeks have moved
        }
        User.SaveUserSettings();
    }

    /// <summary>
    /// Sets the initial zone alone; User.TimeZone, by which times are reckoned, stays as it is.
    /// </summary>
    public static void HandlePlayerUpdateInitialTimeZoneRsp(MsgPlayerUpdateInitialTimeZoneRsp? rsp) => LocalPlayer.initialTimeZone = rsp!.timeZone;

    /// <summary>The zones stay as the login told them.</summary>
    public static void HandleUpdateRealTimeRsp(MsgUpdateRealTimeRsp? rsp) =>
        QUtility.UpdateCSTimeDiff(rsp!.realtime, QUtility.s_serverTimeZoneOffset, QUtility.s_timeZoneOffsetClientToServer);

    public static void HandleAllianceReputation(MsgAllianceReputationSync? rsp)
    {
        // Without a local player the notice is dropped before the message is read.
        if (PlayerMgr.GetLocalPlayer() is { } player) player.allianceReputation = rsp!.reputation;
    }

    public static void HandlePlayerPveRefresh(MsgPveRefreshNty? nty)
    {
        // refreshAll wins: a single update sent along with it is not looked at. With neither,
        // nothing happens.
        if (nty!.refreshAll) CampaignMgr.Instance.RefreshAllRecordsChance();
        else if (nty.update is not null) CampaignMgr.Instance.UpdateCampaignHistory(nty.update);
    }

    public static void HandleDailyRewardRsp(MsgDailyRewardRsp? rsp)
    {
        var player = LocalPlayer;
        // The table changes only if one is sent, while date, count and rewards are replaced with
        // every answer.
        if (rsp!.tableSpecified) player.dailyRewardTableId = rsp.table;
        player.lastClaimDailyDate = rsp.date!;
        player.monthClaimDailyRewardCount = rsp.dayOfMonth;
        DailyLoginMgr.Instance.lastDailyRewards = rsp.rewards;
    }

    public static void HandlePromoAwardRsp(ErrorCode errorCode, MsgPromoAwardRsp? rsp)
    {
        // A missing answer or an empty list opens no dialog. The rewards are already in the
        // player's count.
        if (rsp is { rewards.Count: > 0 }) GameThingGains.Open("MV_PROMO_AWARD_TITLE", "MV_PROMO_AWARD_CONTENT", rsp.rewards, playerIsUpdated: true);
    }

    public static void HandleMailListRsp(MsgMailListRsp? rsp)
    {
        // The mails must be reloaded before the switch, because MailMgr itself is the snapshot the
        // mail screen is given.
        MailMgr.Instance.ReloadMails(rsp!.mails);
        ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.Mail, new() { Snapshot = MailMgr.Instance });
    }

    public static void HandleMailOpRsp(MsgMailOpRsp? rsp)
    {
        // Only a deletion needs work here; answers to other operations are passed over.
        if (rsp!.op == MailOp.MAIL_DELETE) MailMgr.Instance.HandleDeleteMailRsp(rsp.mailId.ToString());
    }

    /// <summary>
    /// Empty because SendMailSendReq tells the player of the success through its own callback.
    /// </summary>
    public static void HandleMailSendRsp() { }

    public static void HandleFortuneTellerInfoRsp(MsgFortuneTellerInfoRsp? rsp)
    {
        Log.Info($"Fortuneteller free refresh rsp!!!!!!!count :{rsp!.count}");
        LocalPlayer.fortuneTellerMgr.InitFortuneTeller(rsp.count, rsp.lootStr);
    }

    public static void HandleFortuneTellerDoRewardRsp(MsgFortuneTellerDoRewardRsp? rsp) => LocalPlayer.fortuneTellerMgr.DoRewardRsp(rsp!.reward);

    public static void HandleFortuneTellerSpinRsp(MsgFortunetellerSpinRsp? rsp)
    {
        var teller = LocalPlayer.fortuneTellerMgr;
        teller.FortuneTellerSpinTime = rsp!.spinTime;
        teller.FortuneTellerSign = rsp.sign;
        // Takes no arguments, so time and sign have to be set on the teller before it is called.
        teller.UpdateSpinData();
    }

    public static void HandleSavePresetTeamRsp(MsgSavePresetTeamRsp? tsp) => PlayerMgr.Instance.UpdatePresetTeam(tsp!.presetTeam!);

    /// <summary>
    /// Passes on the total from the answer, not the one that was asked for, so the server has the
    /// last word.
    /// </summary>
    public static void HandleUnlockTeamPresetRsp(MsgUnlockPresetTeamRsp? rsp) => PlayerMgr.Instance.UpdateTeamPresetUnlcokTwice(rsp!.totalIndex);

    public static void HandleSavePresetRuneRsp(MsgSavePresetRuneRsp? rsp) => PlayerMgr.Instance.UpdatePresetRune(rsp!.presetRune!);

    public static void HandleUnlockRunePresetRsp(MsgUnlockPresetRuneRsp? rsp) => PlayerMgr.Instance.UpdateRunePresetTotalIndex(rsp!.totalIndex);

    public static void HandleUpdateRuneNameRsp(MsgUpdatePresetRuneNameRsp? rsp) => PlayerMgr.Instance.UpdatePresetRuneName(rsp!.name, rsp.index);

    public static void HandleLoadRunePresetRsp(MsgLoadPresetRuneRsp? rsp) => PlayerMgr.Instance.UpdateRunePresetLoadIndex(rsp!.loadTwice);
}
