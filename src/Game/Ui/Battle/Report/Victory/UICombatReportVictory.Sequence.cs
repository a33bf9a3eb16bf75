/*
 * Plays the timed steps of the victory panel: stars, chest, experience, buttons. SetStars prepares
 * both star rows, then StartSequence either finishes at once, when nothing is to be animated, or
 * schedules LightStars and, on a first victory, OpenChest. Closing the chest leads to AfterChest,
 * which adds the rewards and runs CountExperience, and that ends in ShowButton. Without a first
 * victory LightStars reports the experience itself. Delayed steps can outlive their report, so
 * EndSequence must run before another report is shown.
 */
namespace Quarnel;

/// <summary>The stars light in turn. A first victory then opens its chest, and only after that counts the experience.</summary>
public sealed partial class UICombatReportVictory
{
    const float STEP = 0.5f, AFTER_EXPERIENCE = 2, NOTICE_SECONDS = 3;

    static readonly Vector3 CHEST_ROTATION = new(0, 60, 0);

    public Node[] tagScoreStarsRoots = [], tagOlderStarsRoots = [];     // as earned now, as held before
    public Node?[] tagNewStarKeepAnimations = [];
    public Node? chestPosition;
    public string starsFxName = "";

    int m_scoreStarsNum = 3, m_scoreStarsNumHistory = 3;
    /// <summary>
    /// Experience totals by star, index 0 for the first; empty outside the campaign.
    /// </summary>
    List<int> starExp = [];

    /// <summary>Rows of different lengths are left alone.</summary>
    int StarPlaces => tagScoreStarsRoots.Length == tagOlderStarsRoots.Length ? tagScoreStarsRoots.Length : 0;

    bool HasLevelUp => m_report is not null && m_report.HasPlayerLevelUp(out _, out _);

    static void AnnounceFirstVictory()
    {
        var config = GameCore.Configuration;
        // With the defaults a first win at C1_E7_Tier1 announces tactics and one at C2_E7_Tier1
        // runes. Both stops and icons can be set in the configuration.
        if (config.GetBool("EnableUnlockTroopSystemMessage", true) && IsAt(config.Get("UnlockTroopSystemNode", "C1_E7_Tier1")))
        {
            var icon = config.Get("UnlockTroopSystemMessageIcon", "icon_tactic_frontalassault");
            GameUI.CenterMessage("TACTIC/UNLOCK_DESC", "TACTIC/UNLOCK_TITLE", icon, NOTICE_SECONDS);
        }
        if (config.GetBool("EnableUnlockRuneSystemMessage", true) && IsAt(config.Get("UnlockRuneSystemNode", "C2_E7_Tier1")))
        {
            var icon = config.Get("UnlockRuneSystemMessageIcon", "Runestone_rejuvenation");
            GameUI.CenterMessage("RUNE/UNLOCK_DESC", "RUNE/UNLOCK_TITLE", icon, NOTICE_SECONDS);
        }

        static bool IsAt(string stop) => CampaignMgr.CampaignUID == stop;
    }

    void SetStars(ICombatReportNormalInfo report)
    {
        m_scoreStarsNumHistory = report.GetHistoryStars();
        m_scoreStarsNum = report.GetScoreStars();
        starExp = report.GetCombatType() == UICombatType.Campaign ? report.ExperienceTotals() : [];
        for (var i = 0; i < StarPlaces; i++)
        {
            var held = tagOlderStarsRoots[i];
            held.Active = report.showStars;
            UIUtility.SetImage(held, i < m_scoreStarsNumHistory ? "icon_star_big_outline" : "icon_star_big_empty", "missing_texture");

            var earned = tagScoreStarsRoots[i];
            ReportAnimator.Set(earned.Child("star_large"), report.PlayAnimation);
            earned.Child("star_large/star_large_on").Show(i < m_scoreStarsNum);
            // An animated star stays hidden here until LightStars swaps it for the older one.
            earned.Active = report.showStars && !report.PlayAnimation;
        }
    }

    void StartSequence(ICombatReportNormalInfo report, List<UIGameThingInfo> rewards)
    {
        if (!report.PlayAnimation)
        {
            AddFirstVictoryRewards(report);
            return;
        }
        if (report.GetCombatType() != UICombatType.Boss) m_heroRelicPopInfo = FindHeroOfStones(rewards);
        // LightStars waits another STEP before each star, so three stars light 1, 1.5 and 2
        // seconds after the start, ahead of the chest at the default delay of 3.
        if (StarPlaces > 0 && report.showStars) Call(nameof(InvokeShowStars), STEP);
        if (m_isFrist)
        {
            Call(nameof(OpenChest), playerLevelUpDelay);
            AnnounceFirstVictory();
        }
        else PlanPopups(playerLevelUpDelay);
    }

    void EndSequence()
    {
        m_heroRelicPopInfo = null;
        CancelPopups();
        // Calls and tasks left from the last report would otherwise light stars or show buttons on
        // the new one.
        CancelCalls();
        StopTasks();
        ShowAll(tagNewStarKeepAnimations, false);
    }

    void InvokeShowStars()
    {
        if (IsLive) Run(LightStars());
    }

    IEnumerator<Wait> LightStars()
    {
        for (var i = 0; i < StarPlaces; i++)
        {
            yield return Wait.Seconds(STEP);
            tagScoreStarsRoots[i].Active = true;
            tagOlderStarsRoots[i].Active = false;
            if (IsNewStar(i)) tagNewStarKeepAnimations.ElementAtOrDefault(i).Show(true);
            // On a first victory CountExperience tells this after the chest instead.
            if (!m_isFrist) TellExperience(i);
            if (i < m_scoreStarsNum) UIUtility.PlayUIFX(starsFxName, "combat_victory_star_play", tagScoreStarsRoots[i]);
        }
    }

    /// <summary>
    /// With 1 star held before and 3 earned now, indexes 1 and 2 are new.
    /// </summary>
    bool IsNewStar(int index) => index >= m_scoreStarsNumHistory && index < m_scoreStarsNum;

    void TellExperience(int star)
    {
        if (IsNewStar(star))
        {
            // A list shorter than the star count gives its last total: [10, 25] at index 2 gives
            // 25, an empty list 0.
            Node.GetUp<GameScreenCombatReport>()?.ShowPlayerAddExpEnd(starExp.Take(star + 1).LastOrDefault());
            // The first new star starts the animation; later ones just pass on a further total.
            if (star == m_scoreStarsNumHistory) Node.GetUp<GameScreenCombatReport>()?.PlayExpAnimation(HasLevelUp);
        }
        // Without a new star the message comes once, at the last place.
        if (star != StarPlaces - 1 || m_scoreStarsNum > m_scoreStarsNumHistory) return;
        Node.GetUp<GameScreenCombatReport>()?.ShowNoNewStarUnockEnd();

        // Every win pays experience, also one without a new star.
        Node.GetUp<GameScreenCombatReport>()?.PlayExpAnimation(HasLevelUp);
    }

    void OpenChest()
    {
        if (m_report is not { } report) return;
        var chest = new UIGameThingGainsSnapshot
        {
            items = report.Rewards(RewardTag.FIRST_VICTORY),
            needLoc = false,
            playChestOpen = true,
            playChestOpenPos = chestPosition?.Position ?? Vector3.Zero,
            playChestOpenRotation = CHEST_ROTATION,
            title = UIUtility.GetLocal("CAMPAIGN/FIRST_WIN_TITLE"),
            desc = report.GetFirstRewardsTitle(),
            fxName = GameCore.Configuration.Get("FXNameInCampaign", "fx_toc_chest_open_02"),
            OnCloseCallBack = () => AfterChest(report),
        };

        // The buttons wait for the chest, so they must not wait for one that never comes.
        if (GameUI.OpenDialog("GameThingGains", chest) is not (GameUI.OpenDialogResult.Success or GameUI.OpenDialogResult.Queued))
            AfterChest(report);
    }

    void AfterChest(ICombatReportNormalInfo report)
    {
        // The chest may close when the panel has gone or shows another report; then nothing is
        // added.
        if (!IsLive || report != m_report) return;
        AddFirstVictoryRewards(report);
        PlanPopups(playerLevelUpDelay2);
        Run(CountExperience());
    }

    void AddFirstVictoryRewards(ICombatReportNormalInfo report)
    {
        if (!m_isFrist || report.GetCombatType() != UICombatType.Campaign) return;
        // Appended to the ordinary rewards that SetContent has listed, and the noReward label goes
        // even if those were none.
        ListRewards(report.Rewards(RewardTag.FIRST_VICTORY), rewardItemRoot, clearChildren: false);
        noReward.Show(false);
    }

    IEnumerator<Wait> CountExperience()
    {
        // Read before the first wait, so that ShowButton is started exactly once here even if
        // m_playerLevelUp changes. With three stars and a level-up the buttons come after 3 * 0.5
        // + 2 = 3.5 seconds at the earliest.
        var awaitsLevelUp = m_playerLevelUp is not null;
        if (!awaitsLevelUp) ShowButton();
        for (var i = 0; i < StarPlaces; i++)
        {
            yield return Wait.Seconds(STEP);
            TellExperience(i);
        }
        yield return Wait.Seconds(AFTER_EXPERIENCE);
        if (awaitsLevelUp) ShowButton();
    }

    void ShowButton()
    {
        if (m_report is null) return;
        if (IsPopupPending)
        {
            Call(nameof(ShowButton), STEP);
            return;
        }
        OfferButtons(m_report, now: true);
        // OfferButtons has just shown confirm, so a raid choice still open must bring the grey
        // button back.
        if (m_reportAlliance is not null) SetVaildAlliance(m_hasSelectItem);
        foreach (var tile in RewardTilesOf<UIRewardItemBase>()) TutorialMgr.Instance.TriggerGetReward(tile.gameThingInfo);
    }

    List<T> RewardTilesOf<T>() where T : UIRewardItemBase => rewardItemRoot?.GetAllDown<T>(inactiveToo: true) ?? [];
}
