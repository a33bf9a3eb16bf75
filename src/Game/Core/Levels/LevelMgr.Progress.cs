/*
 * Works out the loading bar and its text from fields that the load sets as it goes:
 * m_processedProgress holds what finished steps have earned, m_stepTotalProgress what the running
 * step can add.
 */
namespace Quarnel;

public sealed partial class LevelMgr
{
    const float POST_LOAD_TASK_STEP_TOTAL_PROGRESS = 0.5f, EMPTY_SCENE_SHARE = 0.15f;

    string? m_localizedName;
    IPending? m_levelLoadOp;
    ITask? m_postLoadTask;
    bool m_waitingForPostLoadTask;
    float m_processedProgress, m_stepTotalProgress = 1;

    public float LoadingProgress => m_loading ? OperationProgress : 1;

    public bool TaskHasProgress => true;

    /// <summary>
    /// With a post-load task at 0.4 this gives 0.5 + 0.5 * 0.4 = 0.7.
    /// </summary>
    public float TaskProgress => m_processedProgress >= 1 ? 1 : m_processedProgress + m_stepTotalProgress * StepProgress;

    public string TaskDescription => m_waitingForPostLoadTask && m_postLoadTask is { } task ? task.TaskDescription
        : UIUtility.Format(Locale.Text("LOADING_LEVEL") ?? "", string.IsNullOrEmpty(m_localizedName) ? m_levelName : m_localizedName);

    float StepProgress => m_waitingForPostLoadTask ? m_postLoadTask?.TaskProgress ?? 0 : OperationProgress;

    /// <summary>
    /// A running operation counts as 0 until it is done, so its step fills in one jump.
    /// </summary>
    float OperationProgress => m_levelLoadOp is { Done: true } ? 1 : 0;

    /// <summary>The part of the bar that belongs to what the caller does once the level is there.</summary>
    float PostLoadShare => m_postLoadTask is null ? 0 : POST_LOAD_TASK_STEP_TOTAL_PROGRESS;
}
