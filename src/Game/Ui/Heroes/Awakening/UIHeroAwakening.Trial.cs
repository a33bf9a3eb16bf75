/*
 * Shows a running trial with its countdown, progress and coming ability. RefreshUI calls SetResume
 * while time is left, and that fills the view and starts m_resetTimer. OnFrame then drives the
 * timer, rewrites the countdown and, once it reaches zero, asks AwakeningMgr to refresh the trial.
 */
namespace Quarnel;

/// <summary>The view of a running trial.</summary>
public sealed partial class UIHeroAwakening
{
    const string LOC_KEY_AWAKENING_PREFIX = "AWAKENING/", LOC_KEY_AWAKENING_SUFFIX = "_IN_PROGRESS";

    public Node? awakeningResume;
    public Picture? resumeIcon, iconFrame;
    public Button? resumeBtn;
    public Label? resetCountDown, progressLabel;
    public Slider? progressBar;
    public UILongPressShowAbilityDetail? abilityDeatil;

    GameTimer? m_resetTimer;

    protected override void OnFrame()
    {
        if (m_resetTimer is null || !m_resetTimer.Update()) return;
        UpdateResetTimerUI(m_resetTimer.Remaining);
        if (m_resetTimer.Remaining > 0) return;
        // Cleared before the refresh, which may lead back to RefreshUI and start a new timer that
        // has to survive.
        m_resetTimer = null;
        AwakeningMgr.RefreshAwakeningTrial();
    }

    void SetResume(float awakeningLeftTime, AwakeningTrial awakeningTrial)
    {
        // Without a row for the trial nothing is filled in and no timer starts, as RefreshUI has
        // just cleared it.
        if (MgrResAwakening.GetAwakeningRes(awakeningTrial.awakeningId) is not { } row) return;
        UIUtility.SetImage(resumeIcon, HeroMgr.GetDef(m_heroId)?.portrait, "missing_texture");
        UIUtility.SetImage(iconFrame, MgrResAwakeningInfo.GetScrollFrame(row.awakeningType), "missing_texture");
        m_resetTimer = new(awakeningLeftTime, 0.5f);
        UpdateResetTimerUI(awakeningLeftTime);
        // RefreshUI hid the bar, so it comes back when the boss has a trial design and stays
        // hidden otherwise.
        if (MgrResAwakeningTrial.GetAwakeningTrial(row.bossId) is { } design)
        {
            progressBar?.Value = AwakeningMgr.GetAwakeningProgress(awakeningTrial, design.encounterId);
            progressBar.Show(true);
        }
        progressLabel.Write(UIUtility.GetLocal(LOC_KEY_AWAKENING_PREFIX + row.awakeningType + LOC_KEY_AWAKENING_SUFFIX));
        abilityDeatil?.SetInfo(row.awakeningType, row.heroId);
    }

    void UpdateResetTimerUI(float seconds) => resetCountDown.Write(QUtility.GetFriendlyTimeString(seconds));
}
