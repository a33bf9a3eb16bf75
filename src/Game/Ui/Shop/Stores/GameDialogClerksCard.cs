/*
 * Runs a five-second countdown and tells a callback whether it was sat through. OnOpen starts the
 * timer, OnFrame fills the bar and closes the card at zero, the button closes it early, and
 * OnClose judges the result by the time left.
 */
namespace Quarnel;

/// <summary>Five seconds of the town clerk. Whoever closes it sooner has skipped it.</summary>
public sealed class GameDialogClerksCard : Component, IGameDialog<Action<RewardedVideo.Result>>
{
    public const string NAME = "ClerksCard";
    const float SECONDS = 5;

    public Slider progress = null!;
    public Button buttonClose = null!;
    Action<RewardedVideo.Result>? m_done;
    GameTimer? m_timer;

    public void OnOpen(Action<RewardedVideo.Result> done)
    {
        m_done = done;
        m_timer = new(SECONDS);
        progress.Value = 0;
    }

    public bool OnClose()
    {
        var result = m_timer?.Remaining <= 0 ? RewardedVideo.Result.Finished : RewardedVideo.Result.Skipped;
        // Both fields are emptied before the callback runs, so a second close reports nothing.
        var done = m_done;
        m_done = null;
        m_timer = null;
        done?.Invoke(result);
        return false;
    }

    protected override void OnCreated() => buttonClose.OnClick.Add(Close);

    protected override void OnFrame()
    {
        if (m_timer is null) return;
        // With 2 of the 5 seconds left the bar stands at 1 - 2/5 = 0.6.
        progress.Value = 1 - m_timer.Remaining / SECONDS;
        if (m_timer.Remaining <= 0) Close();
    }

    static void Close() => GameUI.CloseDialog(NAME);
}
