/*
 * Keeps points, clocks and outcome moving between two answers of the realm. SetContent takes the
 * status and the cap from the provider, starts the countdown to the start or to the end, and
 * closes with ShowResult and UpdateInfo. OnFrame runs CountToStart, CountToEnd, GatherPoints and
 * CountRound on the fields set there. An outcome worked out here from points or time is a forecast
 * in m_curStatus; RequestWarDetails is called with it, and the next SetContent overwrites it.
 */
namespace Quarnel;

/// <summary>Points, countdowns and the result.</summary>
public sealed partial class GameScreenAllianceWar
{
    const int LAST_SECONDS = 10;
    const float SECONDS_A_REFRESH = 3, SECONDS_TO_ASK_AGAIN = 1.5f;

    public Node? capRoot, noCapRoot;
    public Label? ownScore, ownGenRate, oppScore, oppGenRate, ownScoreNoCap, ownGenRateNoCap, oppScoreNoCap, oppGenRateNoCap;
    public Slider? ownBar, oppBar;
    public Label? ownAllianceName, oppAllianceName;
    public Picture? ownIcon, oppIcon, ownFrame, oppFrame;
    public Label? timeDes, labelFinishTime;
    public Node? resultRoot, winRoot, lostRoot;
    public Label? labelResultDesc;

    int maxScroeValue;
    /// <summary>
    /// True once the present end has been told; it falls back to false when SetContent finds the
    /// war not over, so a later end is heard again.
    /// </summary>
    bool m_isResultTold;
    GameTimer? m_timer, m_finishTimer, m_roundTimer;
    float m_productionTime;
    /// <summary>
    /// The totals as last shown, after the cap; CountToEnd compares them to forecast the winner.
    /// </summary>
    long m_ownProductionPoint, m_oppProductionPoint;

    bool IsOver => m_curStatus is AllianceWarStatus.Victory or AllianceWarStatus.FAIL;

    void SetContent()
    {
        if (m_infoProvider is not { } provider || provider.GetWarInfo() is not { } war) return;
        // The status and the cap must be set before ShowResult and UpdateInfo, which both work
        // from these fields.
        m_curStatus = war.WarInProgress;
        maxScroeValue = war.maxScore;
        teamView?.SetInPrepareTime(provider.prepareTimeLeft > 0);
        // Time left before the start decides first, whatever the status says.
        if (provider.prepareTimeLeft > 0)
        {
            m_timer = new(provider.prepareTimeLeft, 1);
            ShowTime(provider.prepareTimeLeft, isFighting: false);
            timeDes.Write(UIUtility.GetLocal("ALLIANCEWAR/WAR_START_IN"));
        }
        else if (m_curStatus == AllianceWarStatus.InProgress) BeginFighting(provider, war.WarPhase);
        else
        {
            m_finishTimer = null;
            ShowTime(0, isFighting: false);
            timeDes.Write(UIUtility.GetLocal("ALLIANCE/BATTLE_END"));
        }
        ownAllianceName.Write(war.ownAllianceName);
        oppAllianceName.Write(war.oppAllianceName);
        ShowLogo(ownIcon, war.ownIconIndex);
        ShowLogo(oppIcon, war.oppIconIndex);
        // An index of 0 or less leaves the frame picture as it is.
        if (war.ownFrameIndex > 0) ShowLogo(ownFrame, war.ownFrameIndex);
        if (war.oppFrameIndex > 0) ShowLogo(oppFrame, war.oppFrameIndex);
        capRoot.Show(maxScroeValue > 0);
        noCapRoot.Show(maxScroeValue < 1);
        // This runs before UpdateInfo, which may put a forecast into m_curStatus; the result panel
        // thus shows the status the provider gave.
        ShowResult();
        UpdateInfo();
    }

    /// <param name="told">The round that the realm has named last. It may be a moment behind.</param>
    void BeginFighting(IAllianceWarInfoProvider provider, AllianceWarPhase told)
    {
        m_timer = null;
        // Asks again if the round is unknown or the time is up. In the first case the countdown
        // below still starts; in the second there is nothing left to count.
        if (told == AllianceWarPhase.AllianceWarPhaseNone || provider.finishTimeLeft <= 0) AskSoon();
        if (provider.finishTimeLeft <= 0) return;
        m_finishTimer = new(provider.finishTimeLeft, 1);
        ShowTime(provider.finishTimeLeft, isFighting: true);
        // The title follows the provider's own phase rather than the told one, which may lag; any
        // other phase leaves the old title.
        var round = provider.GetPhase() switch
        {
            AllianceWarPhase.AllianceWarPhaseFirstRound => "ALLIANCE/FIRST_ROUND_NAME",
            AllianceWarPhase.AllianceWarPhaseSecondRound => "ALLIANCE/SECOND_ROUND_NAME",
            AllianceWarPhase.AllianceWarPhaseThirdRound => "ALLIANCE/THIRD_ROUND_NAME",
            _ => null,
        };
        if (round is not null) timeDes.Write(UIUtility.GetLocal(round));
    }

    void AskSoon()
    {
        // Cancelling first leaves one pending request, due 1.5 seconds after the latest call,
        // however often this runs.
        CancelCalls(nameof(AskAgain));
        Call(nameof(AskAgain), SECONDS_TO_ASK_AGAIN);
    }

    void AskAgain() => m_infoProvider?.RequestWarDetails();

    /// <summary>Its sound comes once, however often the realm tells of the same end.</summary>
    void ShowResult()
    {
        var hasWon = m_curStatus == AllianceWarStatus.Victory;
        resultRoot.Show(IsOver);
        winRoot.Show(hasWon);
        lostRoot.Show(m_curStatus == AllianceWarStatus.FAIL);
        labelResultDesc.Write(UIUtility.GetLocal(hasWon ? "ALLIANCE/WAR_VICTORY_NOTICE" : "ALLIANCE/WAR_DEFEAT_NOTICE"));
        // Worked out before the flag is overwritten on the next line, or no end would ever count
        // as new.
        var isNew = IsOver && !m_isResultTold;
        m_isResultTold = IsOver;
        if (!isNew) return;
        teamView.Show(false);
        SoundMgr.PlayUISound(hasWon ? "combat_victory" : "combat_defeat");
    }

    static void ShowLogo(Picture? picture, int index)
    {
        if (UIUtility.GetAllianceIcon(index) is { } logo) UIUtility.SetImage(picture, logo.icon, "missing_texture");
    }

    void ShowTime(float seconds, bool isFighting)
    {
        labelFinishTime.Write(QUtility.DayTimeToString(seconds));
        // While fighting, 10 seconds left is red and 11 is white; the countdown to the start stays
        // white.
        labelFinishTime?.Color = isFighting && seconds <= LAST_SECONDS ? UIUtility.RED : Colours.White;
    }

    void UpdateInfo()
    {
        if (m_infoProvider?.GetWarInfo() is not { } war) return;
        var isCapped = maxScroeValue != 0;
        m_ownProductionPoint = isCapped ? Show(war.ownRealms, ownScore, ownGenRate, ownBar) : Show(war.ownRealms, ownScoreNoCap, ownGenRateNoCap, null);
        m_oppProductionPoint = isCapped ? Show(war.oppRealms, oppScore, oppGenRate, oppBar) : Show(war.oppRealms, oppScoreNoCap, oppGenRateNoCap, null);
        if (maxScroeValue < 1 || m_curStatus != AllianceWarStatus.InProgress) return;
        if (m_ownProductionPoint < maxScroeValue && m_oppProductionPoint < maxScroeValue) return;
        // The opponent is looked at first, so if both have reached the cap it counts as a defeat.
        // Leaving InProgress also keeps GatherPoints from sending this request again every few
        // seconds.
        m_curStatus = m_oppProductionPoint >= maxScroeValue ? AllianceWarStatus.FAIL : AllianceWarStatus.Victory;
        m_infoProvider.RequestWarDetails();
    }

    /// <summary>Between two answers of the realm the screen goes on counting by itself.</summary>
    long Show(List<UIAllianceWarRealmInfo> realms, Label? score, Label? rate, Slider? bar)
    {
        var total = 0L;
        var perMinute = 0;
        foreach (var realm in realms)
        {
            // Only whole minutes count: 100 points, a rate of 20 and a genTime 150 seconds ago
            // give 2 minutes and 140 points. Without a genTime, or outside the fighting, nothing
            // is added.
            var minutes = realm.genTime <= 0 || m_curStatus != AllianceWarStatus.InProgress ? 0 : (QUtility.NowMilliSec - realm.genTime) / 60_000;
            total += realm.realmPoint + minutes * realm.genRate;
            perMinute += realm.genRate;
        }
        // With a cap of 1000, a counted 1040 becomes 1000, which still meets the test in
        // UpdateInfo.
        if (maxScroeValue >= 1) total = Math.Min(total, maxScroeValue);
        score.Write(maxScroeValue != 0 ? $"{total}/{maxScroeValue}" : $"{total}");
        // Without the cast this would be a whole-number division, and the bar would stay at 0
        // until the cap.
        if (maxScroeValue != 0) bar?.Value = (float)total / maxScroeValue;
        rate.Show(perMinute > 0);
        rate.Write(UIUtility.Format("+ {0}", UIUtility.Format(UIUtility.GetLocal("TIME_PER_MINUTE"), perMinute)));
        return total;
    }

    void CountToStart()
    {
        if (m_timer is not { } timer || !timer.Update()) return;
        ShowTime(timer.Remaining, isFighting: false);
        if (timer.Remaining > 0) return;
        teamView?.SetInPrepareTime(false);
        m_timer = null;
        // The status is not changed here; the fighting starts on screen when SetContent next finds
        // the war in progress.
        m_infoProvider?.RequestWarDetails();
    }

    void CountToEnd()
    {
        if (m_finishTimer is not { } timer || !timer.Update()) return;
        ShowTime(timer.Remaining, isFighting: true);
        if (timer.Remaining > 0) return;
        m_finishTimer = null;
        // Equal points count as a defeat. The totals are those of the last UpdateInfo, so they may
        // be a few seconds old.
        m_curStatus = m_ownProductionPoint > m_oppProductionPoint ? AllianceWarStatus.Victory : AllianceWarStatus.FAIL;
        m_infoProvider?.RequestWarDetails();
    }

    void GatherPoints()
    {
        // The time also adds up outside the fighting, so the first refresh can come in the first
        // frame of it.
        m_productionTime += Clock.Delta;
        if (m_productionTime <= SECONDS_A_REFRESH || m_curStatus != AllianceWarStatus.InProgress) return;
        m_productionTime = 0;
        UpdateInfo();
    }

    /// <summary>What was true of a place in one round need not be in the next.</summary>
    void CountRound()
    {
        if (m_roundTimer is { } timer)
        {
            // When the round has run out, the team panel closes and the code goes on below in the
            // same frame to look for a new time.
            if (!timer.Update() || timer.Remaining > 0) return;
            teamView.Show(false);
            m_roundTimer = null;
        }
        // While no round timer runs, this asks in each frame; a time of 0 or less starts none.
        if (m_infoProvider?.GetRoundLeftTime(m_curPhase) is > 0 and var left) m_roundTimer = new(left, 1);
    }
}
