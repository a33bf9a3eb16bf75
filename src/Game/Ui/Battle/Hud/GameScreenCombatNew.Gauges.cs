/*
 * Turns the figures a battle reports into bars, labels and sounds. InitProgress and InitCountdown
 * run as the screen takes a battle and forget the last shown values. After that, energy and
 * progress arrive through the battle's events, and the countdown is polled from OnFrame. Progress
 * and countdown are compared as whole numbers, so their text is built only when the visible figure
 * changes.
 */
namespace Quarnel;

/// <summary>Energy, the mode's progress and the countdown. They are told in every frame, and write only what has changed.</summary>
public sealed partial class GameScreenCombatNew
{
    const float POINTS_PER_ENERGY = 10;

    public Slider? energyBar, progressBar;
    public Node? energyRoot, progressRoot, progressBarGradient, progressTrans, pvpTimeRoot;
    public Label? progressTime, pvpTimeCountDown;
    public UIProgressbarFlashAnimation? flashAnimation;

    int m_energyCurrent;
    float? m_shownProgress, m_shownCountdown;

    public void MarketingTurnOffEnergy() => energyRoot.Show(false);

    /// <summary>
    /// Rounds down to whole units: 39 points give 3 and 40 give 4.
    /// </summary>
    static int ToUIEnergy(float points) => (int)MathF.Floor(points / POINTS_PER_ENERGY);

    static bool IsTimed(ICombatInfoProvider battle) => battle.IsPvP || battle.IsAllianceWar || battle.IsTournament;

    void ShowEnergy(float current, float total)
    {
        // A total of zero would divide by zero, so the bar then keeps its value.
        if (total > 0) energyBar?.Value = current / total;
    }

    void HandleOnEnergyChanged(float current, float total)
    {
        var units = ToUIEnergy(current);
        // Only a gain of a whole unit sounds: from 39 to 41 points the units go from 3 to 4, while
        // 41 to 48 and any spending stay silent. With a total of 100, reaching 10 units counts as
        // full.
        if (units > m_energyCurrent)
        {
            var isFull = units == ToUIEnergy(total);
            SoundMgr.PlayUISound(isFull ? "energy_full" : "energy_generated");
            if (isFull) flashAnimation?.PlayAnimation();
        }
        commanderBarPlayer.OnEnergyChanged(current);
        ShowEnergy(current, total);
        m_energyCurrent = units;
    }

    void InitProgress(ICombatInfoProvider battle)
    {
        if (progressRoot is null) return;
        var isHidden = battle.isReplay && GameCore.Configuration.GetBool("HideReplayProgressBar", true);
        progressRoot.Show(!isHidden && battle.showProgressBar);
        progressBarGradient.Show(battle.showProgressGradient);
        progressTime.Show(battle.showProgressValueType != ProgressValueFormat.None);
        progressTrans.Show(battle.showProgressLabel);
        progressBar?.Value = 0;
        progressTime.Write("");
        // Null equals no number, so even a first value of 0 gets written.
        m_shownProgress = null;
    }

    void HandleOnProgressUpdate(float progress, float inValue)
    {
        progressBar?.Value = progress;
        var format = m_armyInfoProvoider?.showProgressValueType ?? ProgressValueFormat.None;
        var value = MathF.Truncate(inValue);
        // A value without a format has no label to show it.
        if (format == ProgressValueFormat.None || value == m_shownProgress) return;
        m_shownProgress = value;
        progressTime.Write(format == ProgressValueFormat.Time ? QUtility.DayTimeToString(value) : UIUtility.NumFormat((int)value));
    }

    void InitCountdown(ICombatInfoProvider battle)
    {
        if (pvpTimeRoot is null) return;
        var s = S;
        // Each kind of battle has its own switch, and a replay hides the timer whatever the
        // switches say.
        var isLimited = battle.IsPvP && s.s_pvpTimerEnable
            || battle.IsAllianceWar && s.s_allianceWarTimerEnabled
            || battle.IsTournament && s.s_tournamentTimeEnabled;
        pvpTimeRoot.Show(isLimited && !battle.isReplay);
        pvpTimeCountDown.Write("");
        pvpTimeCountDown.Show(IsTimed(battle) && !battle.isReplay);
        m_shownCountdown = null;
    }

    void UpdateCountdown(ICombatInfoProvider battle)
    {
        if (pvpTimeCountDown is null || !IsTimed(battle)) return;
        // Time that has run out is held at zero; 59.9 shows as 59.
        var seconds = MathF.Floor(MathF.Max(0, battle.PvpTimer));
        if (seconds == m_shownCountdown) return;
        m_shownCountdown = seconds;
        pvpTimeCountDown.Text = QUtility.DayTimeToString(seconds);
    }
}
