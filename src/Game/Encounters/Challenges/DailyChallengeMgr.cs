/*
 * Keeps the player's own challenge and works out its state from the time that has passed since it
 * arrived. Challenges come in through LoadPlayer and HandleDailyChallengeRsp, which make the
 * manager or refresh the one the player has; somebody else's challenge opens a set-up for helping
 * instead. OpenMyDailyChallenge shows what is known and then asks the realm for news. The static
 * methods find the manager through the local player, and what must outlast a manager lies in the
 * world's shared state.
 */
using static Quarnel.DailyChallengeMgr.DailyChallengeState;

namespace Quarnel;

/// <summary>The player's visitor of the day, and the ways to him and to those of others.</summary>
public sealed partial class DailyChallengeMgr
{
    public enum DailyChallengeState { NotInited, NotStart, Progressing, Ended, Done }

    /// <summary>
    /// These stand in for settings that are missing, zero or negative.
    /// </summary>
    const int DEFAULT_COST_FOOD = 20, DEFAULT_HELP_LEVEL_UP_LIMIT = 10, DEFAULT_HELP_LEVEL_LOW_LIMIT = 5, DEFAULT_HELP_REQUEST_COOLDOWN = 600;
    const float DEFAULT_SHARE = 0.5f;

    sealed class Shared
    {
        public MessageSource s_chatSource = MessageSource.World;
        public CityTroopVisual.SetupSelectedParam? s_citySetupParam;
        public Node? s_cityHeroObj;
    }
    static Shared S => World.State<Shared>();

    DailyChallenge? m_challenge;
    /// <summary>
    /// The challenge's startLeftSecond and endLeftSecond count from this moment.
    /// </summary>
    float m_initialTime;

    public DailyChallengeMgr(DailyChallenge challenge)
    {
        // The player does not hold this manager yet, so Own is still empty or another one during
        // this call.
        Initial(challenge);
        LevelMgr.Instance.onLoadingEnd += HandleOnLoadingEnd;
    }

    public DailyChallenge? DailyChallenge => m_challenge;

    /// <summary>Whole seconds since the realm told of him.</summary>
    public int PassTime => (int)(QUtility.realtimeSinceStartup - m_initialTime);

    /// <summary>
    /// Never stored, so it moves on by itself. Done goes before the times. With 60 seconds to the
    /// start and 3600 to the end, second 59 is NotStart, 60 to 3600 Progressing, and anything later
    /// Ended.
    /// </summary>
    public DailyChallengeState CurrentState
    {
        get
        {
            if (m_challenge is not { } challenge) return NotInited;
            if (challenge.isDone) return Done;
            var elapsed = QUtility.realtimeSinceStartup - m_initialTime;
            if (elapsed < challenge.startLeftSecond) return NotStart;
            return elapsed > challenge.endLeftSecond ? Ended : Progressing;
        }
    }

    static DailyChallengeMgr? Own => PlayerMgr.GetLocalPlayer()?.dailyChallengeMgr;

    public void Initial(DailyChallenge challenge)
    {
        m_challenge = challenge;
        // New remaining times need a new starting point, so both are set together before the
        // figure is brought up to date.
        m_initialTime = QUtility.realtimeSinceStartup;
        UpdateCityHero();
    }

    public void DailyChallengeUpdate(MsgDailyChallengeRsp rsp)
    {
        // A reply without a challenge leaves the present one and its clock alone.
        if (rsp.dailyChallenge is { } challenge) Initial(challenge);
    }

    public static void HandleDailyChallengeRsp(ErrorCode err, MsgDailyChallengeRsp? rsp)
    {
        // The order matters: errors with a text of their own, then other errors, then an empty
        // reply, which is passed over. After that the owner decides between helping another and
        // refreshing one's own. Without a local player no manager is made.
        if (TextOf(err) is { } text) GameUI.Message(UIUtility.GetLocal(text));
        else if (err != ErrorCode.NONE) QNetworkClient.DefaultError(err);
        else if (rsp?.dailyChallenge is not { } challenge) return;
        else if (rsp.challengeUserId != QNetworkClient.Instance?.UserId)
            OpenSetup(new(challenge, rsp.challengeUserId, rsp.helpFoodCost), "daily_challenge_help");
        else if (Own is { } own) own.DailyChallengeUpdate(rsp);
        else PlayerMgr.GetLocalPlayer()?.dailyChallengeMgr = new(challenge);
    }

    public static void OpenMyDailyChallenge()
    {
        if (GameUI.CurrentScreen != "Manor")
        {
            Log.Warn("Forbide to enter DailyChallenge when not in Manor Screen!");
            return;
        }
        // The view opens at once with the challenge as known. The reply to the request below
        // refreshes the manager, not the set-up already open.
        Own?.OpenMyDailyChallengeView();
        UpdateMyDailyChallenge();
    }

    public static void UpdateMyDailyChallenge() => PlayerMessage.SendMyDailyChallengeReq();

    public void OpenMyDailyChallengeView()
    {
        // No owner and no cost mark the set-up as the player's own.
        if (CurrentState == Progressing) OpenSetup(new(m_challenge, null, 0), "daily_challenge_mine");
        else PrintDailyChallengeErrorLog();
    }

    public void PrintDailyChallengeErrorLog()
    {
        // Read once, since the clock could change the state between two tests.
        var state = CurrentState;
        if (state == Progressing) return;
        // NotInited, NotStart and Ended share the out-of-time text; for NotStart the log adds the
        // time left.
        GameUI.Message(UIUtility.GetLocal(state == Done ? "ERROR/DAILY_CHALLENGE_IS_DONE" : "ERROR/DAILY_CHALLENGE_OUT_OF_TIME"));
        if (state == NotStart) Log.Info("Daily Challenge will start after " + QUtility.GetFriendlyTimeString(m_challenge!.startLeftSecond - PassTime));
    }

    /// <summary>Somebody's call for help has been tapped in the chat.</summary>
    public static void OpenDailyChallenge(string? userId, string challengeId, int startTime, MessageSource source)
    {
        if (userId == QNetworkClient.Instance?.UserId)
        {
            // The start time tells whether the call still belongs to the present visitor; without
            // a manager or challenge it never matches.
            if (Own?.m_challenge?.startTime == startTime) OpenMyDailyChallenge();
            else GameUI.Message(UIUtility.GetLocal("ERROR/DAILY_CHALLENGE_OUT_OF_TIME"));
            return;
        }
        if (challengeId == "" || startTime < 1)        // anybody can write such a call
        {
            GameUI.Message(UIUtility.GetLocal("ERROR/DAILY_CHALLENGE_NOT_EXIST"));
            return;
        }
        S.s_chatSource = source;
        var monitor = QNetworkClient.Instance!.Monitor;
        var wait = NetworkMonitor.INVALID_REQ_ID;
        // The callback reads the wait number when it runs, and so gets the one that BeginRequest
        // assigns after the send. If nothing is sent, no wait begins.
        if (PlayerMessage.SendDailyChallengeReq(userId, challengeId, startTime, _ => monitor.EndRequest(wait)))
            wait = monitor.BeginRequest(MessageId.TEST_MSG_SIMPLE_REQ, UIUtility.GetLocal("LOAD_CHALLENGE"), instant: true);
        if (GameUI.IsDialogOpened("HeroPreview")) GameUI.CloseDialog("HeroPreview");
    }

    public static int GetCostFood() => Setting("DailyChallengeHelpCostFood", DEFAULT_COST_FOOD);
    public static int GetHelpLevelUpLimit() => Setting("DailyChallengeHelpLevelUpLimit", DEFAULT_HELP_LEVEL_UP_LIMIT);
    public static int GetHelpLevelLowLimit() => Setting("DailyChallengeHelpLevelLowLimit", DEFAULT_HELP_LEVEL_LOW_LIMIT);
    public static int GetHelpRequestCooldown() => Setting("DailyChallengeHelpCoolDown", DEFAULT_HELP_REQUEST_COOLDOWN);
    /// <summary>
    /// A share of 0.3 in the settings is used as it is; 0 or less gives 0.5.
    /// </summary>
    public static float DailyChallengeSharePercent() => GameCore.Configuration.GetFloat("DailyChallengeShare", 0) is > 0 and var share ? share : DEFAULT_SHARE;

    /// <summary>Tells everybody of a fight.</summary>
    public static void DailyChallengeShare(string battleId, string ownerName, string campaignId, int ownerLevel, string ownerId, int contextPrefix, string power)
    {
        if (PlayerMgr.GetLocalPlayer() is not { } player) return;
        // Readers of the link find the values by position, so their order must stay.
        var link = ChatMgr.ContructData("dc_replay",
            [player.m_userId, battleId, player.name, ownerName, campaignId, $"{player.level}", $"{ownerLevel}", ownerId, $"{contextPrefix}", power]);
        ChatMgr.Instance.SendWorldNotify(link, null);
        ChatMgr.Instance.SendAllianceNotify(link, null);
    }

    /// <summary>
    /// Null covers success as well as errors without a text here, so the caller has to test for
    /// NONE itself.
    /// </summary>
    static string? TextOf(ErrorCode err) => err switch
    {
        ErrorCode.DAILY_CHALLENGE_NOT_EXIST => "ERROR/DAILY_CHALLENGE_NOT_EXIST",
        ErrorCode.DAILY_CHALLENGE_IS_DONE => "ERROR/DAILY_CHALLENGE_IS_DONE",
        ErrorCode.DAILY_CHALLENGE_OUT_OF_TIME => "ERROR/DAILY_CHALLENGE_OUT_OF_TIME",
        _ => null,
    };

    /// <summary>
    /// With 20 as the other value, a setting of 15 gives 15, while 0 or -3 gives 20.
    /// </summary>
    static int Setting(string key, int other) => GameCore.Configuration.GetInt(key, 0) is > 0 and var value ? value : other;

    static void OpenSetup(DailyChallengeProvider provider, string context) =>
        ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.DailyChallengeSetup, new() { Snapshot = provider, BI = context });

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        if (data.dailyChallenge is not { } challenge) return;
        // Reusing the manager avoids a second subscription to the end of loading.
        if (player.dailyChallengeMgr is { } manager) manager.Initial(challenge);
        else player.dailyChallengeMgr = new(challenge);
    }
}
