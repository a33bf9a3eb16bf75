/*
 * Holds the challenge last received from the server and derives from it whether it is open, which
 * floor is next and what it costs. OnSpecialChallengeRsp stores the answer and its time of
 * arrival, tells the listeners and schedules the removal of the town figure. OpenSpecialChallenge
 * then leads to the refresh dialog or the set-up screen. The data lives in World.State behind
 * static members, while the component instance carries the event.
 */
namespace Quarnel;

/// <summary>The stair whose floors are climbed one after the other, for as long as it is open.</summary>
public sealed partial class SpecialChallengeMgr : Component
{
    const string REFRESH_DIALOG = "SpecialChallengeRefresh";

    sealed class Shared
    {
        public SpecialChallengeMgr? s_instance;
        public SpecialChallengeNetwork? challenge;
        public int updateTime;
        public InvokerEntry? m_invokerEntry;
        public CityTroopVisual.SetupSelectedParam? s_citySetupParam;
        public Node? s_cityHeroObj;
        public IFXInstance? m_hintFx;
    }
    static Shared S => World.State<Shared>();

    public event Action? onSpecialChallengeUpdate;

    public static SpecialChallengeMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("SpecialChallengeMgr").Add<SpecialChallengeMgr>());

    public static SpecialChallengeNetwork? challenge => S.challenge;

    /// <summary>Seconds; below 0 when it has closed.</summary>
    public static int RemainTime => challenge is { } open ? open.leftTime + S.updateTime - QUtility.NowSecond : 0;

    /// <summary>
    /// False also guarantees that challenge is not null, on which the callers' "challenge!" relies.
    /// </summary>
    public static bool IsEnd => challenge is null || RemainTime <= 0;
    public static int FoodCost => challenge?.foodCostNormal ?? 0;
    public static bool ShowInTopLeft => GameCore.Configuration.GetBool("SpecialChallengeShowInLeftTop", true);
    static bool CanRefresh => GameCore.Configuration.GetBool("EnableSpecialChallengeRefresh", false);

    public static ResSpecialChallenge? GetMySpecialChallenge() => IsEnd ? null : MgrResSpecialChallenge.GetChallenge(challenge!.id);

    public static ResSpecialChallengeTier? GetMySpecialChallengeTier() =>
        IsEnd ? null : MgrResSpecialChallenge.GetChallengeTier(challenge!.id, challenge.normalFightCount);

    public static void OnSpecialChallengeRsp(MsgSpecialChallengeRsp? rsp)
    {
        // A null response still clears the stored challenge, which makes IsEnd true.
        S.challenge = rsp?.challenge;
        if (rsp is null) return;
        // Must come before the event, since listeners ask IsEnd, and that adds leftTime to this
        // moment.
        S.updateTime = QUtility.NowSecond;
        Instance.onSpecialChallengeUpdate?.Invoke();
        // Only one removal may be pending; an older one would take the figure away at the former
        // deadline.
        Invoker.Instance.CancelInvoke(S.m_invokerEntry);
        S.m_invokerEntry = Invoker.Instance.Invoke(DestroyCityHero, challenge?.leftTime ?? 0);
    }

    public static void OnSpecialRefreshRsp(MsgSpecialChallengeRsp? rsp)
    {
        OnSpecialChallengeRsp(rsp);
        // While a refresh time is still set, the dialog stays open.
        if (challenge is null or { refreshLeftTimeSpecified: true }) return;
        GameUI.CloseDialog(REFRESH_DIALOG);
        OpenSetup();
    }

    /// <summary>Between two rounds of floors the stair has to be swept first.</summary>
    public static void OpenSpecialChallenge()
    {
        if (IsEnd) return;      // the next one is on its way
        if (challenge!.refreshLeftTimeSpecified && CanRefresh) GameUI.OpenDialog(REFRESH_DIALOG, new SpecialChallengeProvider());
        else OpenSetup();
    }

    /// <summary>Whether a victory now would be worth telling everybody.</summary>
    public static bool IsUnbelievebleVictory(ChallengeDifficulty diff)
    {
        if (diff != ChallengeDifficulty.CHALLENGE_NORMAL || challenge is not { } open) return false;
        var from = GameCore.Configuration.GetInt("SpecialChallengeUnbelievebleVictoryNormalTier", 7);
        // The victory at hand is counted in: with 6 on record, 6 + 1 reaches the default of 7.
        // Without a recorded count the left side is 0.
        return (open.normalVictoryCountSpecified ? open.normalVictoryCount + 1 : 0) >= from;
    }

    /// <summary>
    /// One above the victories on record, so 4 give 5; 0 stands for another difficulty or no count.
    /// </summary>
    public static int GetCurrentTier(ChallengeDifficulty diff) =>
        diff == ChallengeDifficulty.CHALLENGE_NORMAL && challenge is { normalVictoryCountSpecified: true } open ? open.normalVictoryCount + 1 : 0;

    static void OpenSetup() =>
        ClientContext.Instance.SwitchInWhenIdle(ContextNodeType.DailyChallengeSetup, new()
        {
            Snapshot = new SpecialChallengeProvider(), BI = "daily_challenge_help",
        });
}
