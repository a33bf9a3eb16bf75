/*
 * Shows the provider's season: points, final hero, claims, missions and time left. OnOpen
 * subscribes to the provider and draws everything; HandleCurrentEventUpdate draws it again at each
 * change and lets the points count up from their last value. m_infoProvider is set while
 * subscribed, and Leave ends both on close, on destruction and before a new opening. OnFrame runs
 * the timer, whose end makes UpdateTime request an update from SeasonEventMgr.
 */
namespace Quarnel;

/// <summary>The season: its tasks, its points and what they bring. It is a dialog, and a page of the events screen.</summary>
public sealed partial class GameDialogSeasonEvent : Component, IGameDialog<ISeasonEventProvider>
{
    const float COUNTING_DELAY = 0.5f;

    public Label? labelTitle;
    public Button? close;
    public Label eventDes = null!, leftTime = null!, currentActivenessContent = null!;
    public UIReportLabelControl currentActivenessVal = null!;
    public Grid claimBtnGrid = null!;
    public Template claimBtnPrefab = null!, itemPrefab = null!;
    public UI3DPreviewer previewer = null!;
    public Label claimHeroLabel = null!, labelClaimHero = null!;
    public Button btnClaimHero = null!, previewerInfo = null!;
    public Node previewTrans = null!;
    public ScrollView dailyScroll = null!;
    public Table dailyGrid = null!;

    ISeasonEventProvider? m_infoProvider;
    GameTimer? m_timer;
    /// <summary>
    /// Points at the last drawing, from which the next count starts.
    /// </summary>
    int m_lastActiveness;
    string m_rewardId = "", m_itemId = "";

    static int Activeness => SeasonEventMgr.Instance.GetCurrentActiveness;
    static int FinalPoints => GameCore.Configuration.GetInt("SeasonClaimFinalRewordPoint", 1400);
    static HeroDef? FinalHero => HeroMgr.GetDef(GameCore.Configuration.Get("SeasonEventHeroRewards", "Hero_0004"));

    public void OnOpen(ISeasonEventProvider provider)
    {
        // Opening again without a close would otherwise leave the handler on the earlier provider,
        // or add it twice to the same one.
        Leave();
        m_infoProvider = provider;
        provider.OnCurrenEventUpdate += HandleCurrentEventUpdate;
        m_lastActiveness = Activeness;
        // A time of 0 writes the points without counting, since there is no change to show yet.
        currentActivenessVal.SetPlayInfo(0, Activeness, time: 0);
        ShowFinalReward(provider);
        CreateClaimButton(provider);
        CreateDailyMission(provider, "");
        CountDown(provider);
    }

    public bool OnClose()
    {
        Leave();
        return false;
    }

    protected override void OnCreated()
    {
        labelTitle.Write(UIUtility.GetLocal("PURCHASE/SEASON_TITLE"));
        eventDes.Text = UIUtility.GetLocal("PURCHASE/SEASON_DES");
        currentActivenessContent.Text = UIUtility.GetLocal("PURCHASE/CURRENT_ACTIVENESS");
        close?.OnClick.Add(Close);
        btnClaimHero.OnClick.Add(HandleOnClaimHeroClick);
        previewerInfo.OnClick.Add(HandlePreviewerInfoClick);
    }

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    protected override void OnDestroyed() => Leave();

    static void Close() => GameUI.CloseDialog("SeasonEvent");

    void Leave()
    {
        if (m_infoProvider is { } provider) provider.OnCurrenEventUpdate -= HandleCurrentEventUpdate;
        m_infoProvider = null;
    }

    public void HandleCurrentEventUpdate()
    {
        if (m_infoProvider is not { } provider) return;
        ShowFinalReward(provider);
        CreateClaimButton(provider);
        CreateDailyMission(provider, m_itemId);
        CountDown(provider);
        // Needs the old m_lastActiveness as its start, so that field is updated afterwards.
        currentActivenessVal.SetPlayInfo(m_lastActiveness, Activeness, invokeTime: COUNTING_DELAY);
        m_lastActiveness = Activeness;
    }

    void ShowFinalReward(ISeasonEventProvider provider)
    {
        var hero = FinalHero;
        previewTrans.Active = hero is not null;
        // Left empty without a hero, which makes HandleOnClaimHeroClick send nothing.
        m_rewardId = hero?.id ?? "";
        if (hero is null) return;
        previewer.SetModel(hero.GetModel(1, 0, 0), unitClass: hero.unitClass, element: hero.element);
        claimHeroLabel.Text = UIUtility.Format(UIUtility.GetLocal("PURCHASE/SEASON_FINAL_REWARD"), FinalPoints, UIUtility.GetLocal(hero.DisplayName));
        // Label and button take turns: with the default of 1400, 1399 points show the label and
        // 1400 the button.
        claimHeroLabel.Show(Activeness < FinalPoints);
        btnClaimHero.Show(Activeness >= FinalPoints);
        ShowHeroClaimed(provider.AlreadyClaimFinalReward);
    }

    void ShowHeroClaimed(bool isClaimed)
    {
        btnClaimHero.Enabled = !isClaimed;
        labelClaimHero.Text = UIUtility.GetLocal(isClaimed ? "SALE_PROMOTION_CLAIMED" : "MAIL/CLAIM");
    }

    void CountDown(ISeasonEventProvider provider)
    {
        // ReminingTime was true at InitTime, so the time since then is taken off: 600 s noted at
        // 100 leave 570 at 130.
        m_timer = new(provider.ReminingTime - (QUtility.realtimeSinceStartup - provider.InitTime), 1);
        UpdateTime();
    }

    void UpdateTime()
    {
        // During a realtime update neither text nor end is handled; the timer stays for a later
        // tick.
        if (m_timer is not { } timer || QUtility.InRealtimeUpdateProgress) return;
        leftTime.Text = UIUtility.GetLocal("PURCHASE/RESET_TIME") + QUtility.GetFriendlyTimeString(timer.Remaining);
        if (timer.Remaining > 0) return;
        // Dropped before the request, so one expiry asks once; the next CountDown makes a new
        // timer.
        m_timer = null;
        SeasonEventMgr.Instance.SendUpdateSeasonEventReq();
    }

    void HandleOnClaimHeroClick()
    {
        // Points are read afresh, as they may have changed since the button was shown.
        if (Activeness < FinalPoints)
        {
            GameUI.Warn("PURCHASE/NOT_ENOUGH_ACTIVENESS");
            return;
        }
        // Nothing is sent without a hero, without a provider or after the reward has been claimed.
        if (m_rewardId == "" || m_infoProvider is not { AlreadyClaimFinalReward: false }) return;
        SeasonEventMgr.SendClaimFinalRewardReq(m_rewardId);
        // Disables the button without waiting for an answer, which stops a second press; the next
        // update sets it from AlreadyClaimFinalReward.
        ShowHeroClaimed(true);
    }

    static void HandlePreviewerInfoClick()
    {
        if (FinalHero is { } hero) GameUI.OpenHeroPreviewDialog(hero.id, hero.defaultStarRating);
    }
}
