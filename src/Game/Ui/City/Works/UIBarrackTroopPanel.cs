/*
 * SetInfo takes the latest state of the training and starts, keeps or drops two countdowns, one
 * for the current unit and one for all of them. OnFrame moves them on, and the two update methods
 * write labels and bar from the time that remains. A null timer means there is nothing to count,
 * and its update method then returns at once.
 */
namespace Quarnel;

/// <summary>The troops in training: how long the next and all of them still take, and what it costs not to wait.</summary>
public sealed class UIBarrackTroopPanel : Component
{
    public Label? labelRemainingTimeCurrent, labelTrainingCount, labelRemainingTimeTotal, labelFinishCost;
    public Slider? progressBarCurrent;
    public Button? buttonFinish;

    /// <summary>The colours of the price.</summary>
    public Vector4 Enough = Colours.White, Lack = Colours.White;

    GameTimer? m_timerTotal, m_timerCurrent;

    public UITroopInfo? Info { get; private set; }

    public void SetInfo(UITroopInfo? info)
    {
        // Null leaves the earlier state on show and its countdowns running.
        if (info is null) return;
        // Must be set before SetInfoTraining, since UpdateProgressCurrent reads the time per unit
        // from it.
        Info = info;
        var isTraining = info.trainingCount > 0;
        // Follow keeps a timer that is off by no more than half a unit's time. At 20 seconds per
        // unit, a difference of 8 seconds lets it run on, while one of 12 starts a new timer.
        m_timerTotal = isTraining ? Follow(m_timerTotal, info.trainTimeRemainingTotal, info) : null;
        m_timerCurrent = isTraining ? Follow(m_timerCurrent, info.trainTimeRemainingCurrent, info) : null;
        // When nothing is in training, count and price keep their last text; only the current
        // unit's bar and time are hidden below.
        if (isTraining) SetInfoTraining(info);
        progressBarCurrent?.Node.Active = isTraining;
        labelRemainingTimeCurrent?.Node.Active = isTraining;
    }

    public void SetInfoTraining(UITroopInfo info)
    {
        labelTrainingCount?.Text = info.trainingCount.ToString();
        labelFinishCost?.Text = info.instantCostTotal.ToString();
        // Exactly enough gems count as enough. Without a local player the comparison with null is
        // false, which gives that colour too.
        labelFinishCost?.Color = PlayerMgr.GetLocalPlayer()?.gemCurrency < info.instantCostTotal ? Lack : Enough;
        UpdateProgressCurrent();
        UpdateProgressTotal();
    }

    public void UpdateProgressCurrent()
    {
        if (m_timerCurrent is not { Remaining: var left } || Info is not { trainTimePerUnit: var whole }) return;
        labelRemainingTimeCurrent?.Text = QUtility.GetFriendlyTimeString(left);
        // With 60 seconds per unit and 15 left the bar stands at 45 / 60 = 0.75. A unit that takes
        // no time shows a full bar instead of dividing by zero.
        progressBarCurrent?.Value = whole > 0 ? (whole - left) / whole : 1;
        if (left == 0) m_timerCurrent = null;
    }

    public void UpdateProgressTotal()
    {
        if (m_timerTotal is not { Remaining: var left }) return;
        labelRemainingTimeTotal?.Text = QUtility.GetFriendlyTimeString(left);
        if (left <= 0) m_timerTotal = null;
    }

    /// <summary>
    /// The dialog is looked up at the click, and without one the click does nothing.
    /// </summary>
    protected override void OnFirstFrame() => buttonFinish?.OnClick.Add(() => Node.GetUp<GameDialogBarrack>()?.OnButtonFinishClick());

    protected override void OnFrame()
    {
        if (m_timerCurrent?.Update() == true) UpdateProgressCurrent();
        if (m_timerTotal?.Update() == true) UpdateProgressTotal();
    }

    /// <summary>A countdown that is nearly right runs on, so that it does not jump at every refresh.</summary>
    static GameTimer Follow(GameTimer? timer, float seconds, UITroopInfo info) =>
        timer is not null && MathF.Abs(timer.Remaining - seconds) <= 0.5f * info.trainTimePerUnit ? timer : new(seconds);
}
