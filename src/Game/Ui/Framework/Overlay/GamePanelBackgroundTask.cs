/*
 * Polls its task each frame, writes the percentage and hides itself hideDelay after the end.
 */
namespace Quarnel;

/// <summary>How far something long in the background has come.</summary>
public sealed class GamePanelBackgroundTask : Component
{
    public Label? labelProgress;
    public float hideDelay = 1;

    ITask? m_task;

    public void SetTask(ITask task)
    {
        m_task = task;
        Node.Active = true;
    }

    public void HideIndicator()
    {
        // The delayed call may come after this component was destroyed.
        if (this != null) Node.Active = false;
    }

    protected override void OnFrame()
    {
        if (m_task is not { TaskProgress: var progress }) return;
        // The cast cuts off the fraction: 0.999 shows as 99.
        if (labelProgress != null) labelProgress.Text = ((int)(progress * 100)).ToString();
        if (progress != 1) return;
        // Forgotten first, so later frames do not schedule the hiding again.
        m_task = null;
        Invoker.Instance.Invoke(HideIndicator, hideDelay);
    }
}
