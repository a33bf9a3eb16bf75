/*
 * Runs one screen for three kinds of provider. InitInfoProvider stores the provider in the field
 * for its kind, SetContent hides the views and lets the matching method show and fill its own, and
 * RemoveInfoProvider empties the fields again. OnFrame drives two timers: m_gameTimer counts the
 * time the challenge is still open and leaves the screen at the end, m_requestGameTimer counts the
 * wait for the next call for help. Changing the tab of a stray switches its difficulty and fills
 * the screen anew.
 */
namespace Quarnel;

/// <summary>The set-up of whoever stays only for a while: the day's visitor, a stray, or the keeper of the stair's next floor.</summary>
public sealed partial class GameScreenBattleDailyChallengeSetup : GameScreenCombatSetupBase, ITabListener
{
    const string BUTTON_GREY = "btn_common_gray", BUTTON_GO = "btn_common_green", BUTTON_PLAIN = "btn_common";
    const float BLUR_DELAY = 0.5f;

    public Label? activeTime, title;
    public Grid? tableBattle;
    public Node[] mainViewRoot = [], dailyChallengeRoot = [], miniBossRoot = [], specialChallengeRoot = [];
    public UIWrapListHelper? uiGuaranteeWrapListHelper;

    IBattleDailyChallengeSetupProvider? m_infoProviderDailyChallenge;
    IBattleMiniBossSetupInfoProvider? m_infoProviderMiniBoss;
    IBattleSpecialChallengeSetupProvider? m_infoProviderSpecialChallenge;
    GameTimer? m_gameTimer, m_requestGameTimer;
    /// <summary>
    /// What the guarantee list shows; its length is the count given to the helper, and
    /// UpdateGuarantee reads it by index.
    /// </summary>
    List<UIGameThingInfo> m_rewardsGuarantee = [];

    public override void ForceUpdateScrollView()
    {
        base.ForceUpdateScrollView();
        uiGuaranteeWrapListHelper.OrNone()?.RefreshCount(m_rewardsGuarantee.Count, resetPosition: true);
    }

    /// <summary>Strays come in three strengths, a tab for each.</summary>
    public void OnTabFilterChanged(string filter)
    {
        // Filled anew only when the stray reports something else to show; the other kinds ignore
        // tabs.
        if (m_infoProviderMiniBoss is { } stray && stray.SwitchModeTo(DifficultyOf(filter))) SetContent();
    }

    /// <summary>The blur comes a little later than on the other screens, and goes with the back button.</summary>
    protected override void DoBlur(bool doBlur) { }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Call(nameof(DoBlurScreen), BLUR_DELAY);
    }

    protected override void OnDisabled()
    {
        // Drops a blur that is still due, so that it cannot come after Fini.
        CancelCalls(nameof(DoBlurScreen));
        UIScreenBlur.Fini(Node);
        base.OnDisabled();
    }

    protected override void OnFrame()
    {
        UpdateOpenTime();
        UpdateHelpTime();
    }

    protected override void InitButtons()
    {
        base.InitButtons();
        btnMiniBossBattle?.OnClick.Add(OnBtnMenuClicked);
        btnSpecialChanllengeBattle?.OnClick.Add(OnBtnMenuClicked);
        btnRequestHelp?.OnClick.Add(RequestHelp);
        btnClear?.OnClick.Add(static () => GameUI.Message(UIUtility.GetLocal("MINIBOSS/CURRENT_MINI_BOSS_DEFEATED")));
        specialChallengeShop?.OnClick.Add(static () => StoreMgr.Instance.OpenStore(StoreMgr.SPECIAL_CHALLENGE_STORE, ""));
        rankingEntrance?.OnClick.Add(() => m_infoProviderSpecialChallenge?.Rule());
        activeTime.Show(true);
    }

    protected override void OnButtonCloseClicked()
    {
        // Taken away at the click, before the base closes; OnDisabled does it again for other ways
        // out.
        UIScreenBlur.Fini(Node);
        base.OnButtonCloseClicked();
    }

    protected override void InitInfoProvider(IBattleBaseSetupInfoProvider provider)
    {
        base.InitInfoProvider(provider);
        rankingEntrance.Show(provider is IBattleSpecialChallengeSetupProvider);
        switch (provider)
        {
            // A stray is also an IBattleDailyChallengeSetupProvider, so its case must come first.
            // It is kept only in its own field, which is why RequestHelp does nothing for it.
            case IBattleMiniBossSetupInfoProvider stray:
                m_infoProviderMiniBoss = stray;
                minBossTabMgr?.defaultTabIndex = 0;
                // The tab changes without a message, so the stray is set to Normal directly below
                // instead of through OnTabFilterChanged.
                minBossTabMgr?.SwitchToTab(0, sendMessage: false);
                stray.SwitchModeTo(MiniBossDifficulty.Normal);
                break;
            case IBattleDailyChallengeSetupProvider visitor:
                m_infoProviderDailyChallenge = visitor;
                break;
            case IBattleSpecialChallengeSetupProvider stair:
                m_infoProviderSpecialChallenge = stair;
                break;
        }
    }

    protected override void RemoveInfoProvider()
    {
        base.RemoveInfoProvider();
        m_infoProviderDailyChallenge = null;
        m_infoProviderMiniBoss = null;
        m_infoProviderSpecialChallenge = null;
        m_gameTimer = null;
    }

    protected override void SetContent()
    {
        base.SetContent();
        foreach (var view in mainViewRoot) view.Active = false;
        // Only the visitor's content starts this timer again, so a wait does not carry over to
        // another kind.
        m_requestGameTimer = null;
        if (m_infoProviderMiniBoss is { } stray) SetMiniBossContent(stray);
        else if (m_infoProviderDailyChallenge is { } visitor) SetDailyChallengeContent(visitor);
        else if (m_infoProviderSpecialChallenge is { } stair) SetSpecialChallengeContent(stair);
        // Comes after the views are switched, so that the grid is laid out with what is now shown.
        tableBattle?.Reposition();
        RefreshButtons();
    }

    static void ShowView(Node[] parts)
    {
        foreach (var part in parts) part.Active = true;
    }

    void DoBlurScreen() => UIScreenBlur.Init(Node);

    /// <summary>
    /// An unknown filter counts as Normal.
    /// </summary>
    static MiniBossDifficulty DifficultyOf(string filter) => filter switch
    {
        "MiniBoss_Elite" => MiniBossDifficulty.Elite,
        "MiniBoss_Hell" => MiniBossDifficulty.Hell,
        _ => MiniBossDifficulty.Normal,
    };

    /// <param name="format">Of the story.</param>
    void ShowOffer(string format, List<UIGameThingInfo>? rewards, float secondsLeft)
    {
        if (m_baseInfoProvider?.GetCampaignInfo() is { } info)
            labelDescription.Write(UIUtility.Format(UIUtility.GetLocal(format), UIUtility.GetLocal(info.campaignDescription)));
        CreateGuaranteeRewards(rewards);
        m_gameTimer = new(secondsLeft, 1);
        // Written at once, because UpdateOpenTime writes only when the timer's Update returns
        // true.
        ShowTime(secondsLeft);
    }

    static void ShowCost(Label? label, Picture? icon, GameThing kind, int count)
    {
        // A kind of GameNone or a count of 0 hides label and icon together.
        var isPaid = kind != GameThing.GameNone && count > 0;
        label.Write($"{count}");
        label.Show(isPaid);
        icon.Show(isPaid);
        if (isPaid) UIUtility.SetTexture(icon, SnapshotUtility.GetIconStrFromGameThing(kind));
        // Laid out last, when the icon's visibility is settled.
        icon.OrNone()?.Node.Parent?.Get<Grid>()?.Reposition();
    }

    void CreateGuaranteeRewards(List<UIGameThingInfo>? list)
    {
        if (list is null) return;
        m_rewardsGuarantee = RewardTiles.Merged(list, isByKind: false);
        if (uiGuaranteeWrapListHelper == null) return;
        // The callback has to be in place before RefreshCount has the helper fill its nodes.
        uiGuaranteeWrapListHelper.OnRenderEvent = UpdateGuarantee;
        uiGuaranteeWrapListHelper.RefreshCount(m_rewardsGuarantee.Count, resetPosition: true);
    }

    void UpdateGuarantee(Node made, int index)
    {
        // Skips an index past the end of the list and a node for which Prepare yields no tile.
        if (index >= m_rewardsGuarantee.Count || RewardTiles.Prepare(made, layer: -1) is not { } tile) return;
        tile.SetInfo(m_rewardsGuarantee[index]);
        RewardTiles.Finish(tile, m_rewardsGuarantee[index], clickable: false, pressable: true, boxColider: true);
    }

    void UpdateOpenTime()
    {
        if (m_gameTimer?.Update() != true || QUtility.InRealtimeUpdateProgress) return;
        var left = m_gameTimer.Remaining;
        if (m_baseInfoProvider is not null) ShowTime(left);
        if (left > 0) return;
        // Dropped before leaving, so that a further frame does not switch out a second time.
        m_gameTimer = null;
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
    }

    void ShowTime(float seconds) =>
        activeTime.Write(UIUtility.Format(UIUtility.GetLocal("DAILYCHALLENGE/ACTIVETIME"), QUtility.GetFriendlyTimeString(seconds)));

    void RefreshButtons()
    {
        // The four buttons turn grey together while a wait for help runs, for instance with 30
        // seconds remaining; at 0 or without a timer each gets its own sprite back.
        var isWaiting = m_requestGameTimer is { Remaining: > 0 };
        Paint(btnRequestHelp, BUTTON_PLAIN);
        Paint(btnEnterBattle, BUTTON_GO);
        Paint(btnMiniBossBattle, BUTTON_GO);
        Paint(btnSpecialChanllengeBattle, BUTTON_GO);

        void Paint(Button? button, string sprite) => button?.NormalSprite = isWaiting ? BUTTON_GREY : sprite;
    }
}
