/*
 * Shows a hero's level, stars and experience, and runs the bar from the old value to the new one.
 * SetInfo clears the last state and then picks one of four: plain values, a capped hero, the end
 * of a run already played, or a new run. OnFrame drives the run through m_running and m_time and
 * raises m_level on the way, which sets off the level-up effect. Replay repeats SetInfo with the
 * stored hero.
 */
namespace Quarnel;

/// <summary>A hero after a battle or a mission. His bar runs to its new value once, over its end for each new level.</summary>
public sealed class UIReportHeroItem : UIBattleHeroItem
{
    const float BAR_SECONDS = 2, COUNT_DELAY = 0.1f;

    public StarRating? stars;
    public Label? labelLevel, animationLabel;
    public Slider? progressBarEXP;
    public UIReportLabelControl? labelExp;
    public Node? tagLevelupRoot, iconTroop;
    public float displayDelay = 5;
    public string effectName = "", effectSound = "";

    UIBattleHeroInfo? m_heroInfo;
    UICombatReportHeroInfo? m_running;      // whose bar waits or runs
    float m_time;                           // below 0 while it waits
    int m_level, m_addexp;
    bool m_isAnimPlayed;
    IFXInstance? m_levelUpFx;

    static string ExpFormat => UIUtility.GetLocal("EXP") + " + {0}";

    public override void SetInfo(UIBattleHeroInfo? hero)
    {
        base.SetInfo(hero);
        if (hero is null) return;
        m_heroInfo = hero;
        stars.OrNone()?.SetStars(hero.starRating);
        if (hero is not UICombatReportHeroInfo record) return;

        // A run or a planned sign of the former content must end first, or it would write over the
        // new values.
        m_running = null;
        CancelCalls(nameof(ShowLevelUpAnimation));
        tagLevelupRoot.Show(false);
        labelExp.Show(!record.capped);
        ShowLevel(record.level);
        progressBarEXP?.Value = record.expCurrent;
        if (!playAnimation) labelExp?.label.Write(UIUtility.Format(ExpFormat, record.addExp));
        else if (record.capped) TellOfCap(record);
        else if (m_isAnimPlayed) ShowEnd(record);
        else StartBar(record);

        if (iconTroop == null) return;
        iconTroop.Parent.Show(record.troopIcon != "");
        if (record.troopIcon != "") UIUtility.SetImage(iconTroop, record.troopIcon, "missing_texture");
    }

    public void Replay()
    {
        if (m_heroInfo is not null) SetInfo(m_heroInfo);
    }

    public void StopLevelUpFx()
    {
        if (m_levelUpFx is not null) FXMgr.StopFX(m_levelUpFx);
        m_levelUpFx = null;
    }

    protected override void OnFrame()
    {
        if (m_running is not { } record) return;
        // Waiting and running share one clock that starts at -displayDelay: with a delay of 5 the
        // bar moves from second 5 to second 7.
        m_time += Clock.Delta;
        if (m_time < 0) return;
        // Counted in levels from the start of the old one. From level 9 at 0.6 to level 11 at 0.2
        // the target is 2 + 0.2 = 2.2, and halfway the value is 1.4.
        var target = record.expCurrent + (record.levelUped ? record.level - record.orgLevel : 0);
        updateFloat(record, float.Lerp(record.expLast, target, Math.Min(1, m_time / BAR_SECONDS)));
        if (m_time < BAR_SECONDS) return;
        progressBarEXP?.Value = record.expCurrent;
        ReachLevel(record.level);
        m_isAnimPlayed = true;
        m_running = null;
    }

    protected override void OnDisabled() => StopLevelUpFx();

    void TellOfCap(UICombatReportHeroInfo record)
    {
        // A capped hero's bar rests at the old value; just the sign appears after the delay,
        // without words if noExp is set.
        progressBarEXP?.Value = record.expLast;
        animationLabel.Write(record.noExp ? "" : UIUtility.GetLocal("COMBAT/REPORT_CAPPED"));
        Call(nameof(ShowLevelUpAnimation), displayDelay);
    }

    void ShowEnd(UICombatReportHeroInfo record)
    {
        ReportAnimator.Set(tagLevelupRoot, animates: false);
        tagLevelupRoot.Show(record.levelUped);
    }

    void StartBar(UICombatReportHeroInfo record)
    {
        m_running = record;
        m_time = -displayDelay;
        // A hero who rises gets no count of experience; 0 means that there is nothing to count.
        m_addexp = record.levelUped ? 0 : record.addExp;
        progressBarEXP?.Value = record.expLast;
        labelExp?.label.Write("");
        if (!record.levelUped) return;
        animationLabel.Write(UIUtility.GetLocal("COMBAT/REPORT_LEVEL_UP"));
        ShowLevel(record.orgLevel);
    }

    /// <param name="value">In levels since the start of the old one.</param>
    void updateFloat(UICombatReportHeroInfo record, float value)
    {
        if (record.levelUped)
        {
            // A value of 1.4 from level 9 reaches level 10 and leaves 0.4 for the bar. The minimum
            // matters when the bar ends full: going to level 11 at 1.0 gives 3, which would
            // otherwise read as level 12.
            ReachLevel(Math.Min(record.level, record.orgLevel + (int)value));
            value -= m_level - record.orgLevel;
        }
        progressBarEXP?.Value = value;
        // Started by the first frame of the run and then zeroed, so that later frames don't start
        // the count anew.
        if (m_addexp > 0) labelExp?.SetPlayInfo(0, m_addexp, BAR_SECONDS, COUNT_DELAY, ExpFormat);
        m_addexp = 0;
    }

    void ShowLevel(int level)
    {
        m_level = level;
        labelLevel.Write(level.ToString());
    }

    void ReachLevel(int level)
    {
        // Called each frame with mostly the same level, so only a rise may set off the effect. A
        // long frame that passes two levels sets it off once.
        if (level <= m_level) return;
        ShowLevel(level);
        DisplayLevelUp();
    }

    void DisplayLevelUp()
    {
        StopLevelUpFx();
        m_levelUpFx = UIUtility.PlayUIFXWithFXReturn(effectName, effectSound, Node);
        ShowLevelUpAnimation();
    }

    void ShowLevelUpAnimation()
    {
        tagLevelupRoot.Show(true);
        ReportAnimator.Set(tagLevelupRoot, animates: true);
    }
}
