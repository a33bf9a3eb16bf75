/*
 * Turns the launcher's two steps, loading the core scene and initialising the core, into the one
 * progress value and text that the loading screen reads through ITask. LaunchGameProcess opens
 * each step with BeginStep; LoadCore then feeds the first step, and FollowCore, called once a
 * frame, the second.
 */
namespace Quarnel;

public sealed partial class GameLauncher
{
    int m_step;
    float m_stepProgress;
    string m_stepDescription = "Loading ...";

    static ReadOnlySpan<int> STEP_WEIGHTS => [2, 8];

    public bool TaskHasProgress => true;
    public float TaskProgress => CalcTotalProgress(m_step, m_stepProgress);
    public string TaskDescription => m_stepDescription;

    /// <summary>
    /// Finished steps count in full and the current one by its share: step 1 at 0.5 gives (2 + 8 *
    /// 0.5) / 10 = 0.6. Step 2 lies past the weights and gives 1.
    /// </summary>
    public static float CalcTotalProgress(int step, float stepProgress)
    {
        var (done, total) = (0f, 0);
        for (var i = 0; i < STEP_WEIGHTS.Length; i++)
        {
            total += STEP_WEIGHTS[i];
            if (i < step) done += STEP_WEIGHTS[i];
            else if (i == step) done += STEP_WEIGHTS[i] * stepProgress;
        }
        return done / total;
    }

    void BeginStep(int step, string text)
    {
        (m_step, m_stepProgress) = (step, 0);
        m_stepDescription = UIUtility.GetLocal(text);
    }

    /// <summary>While bundles are brought up to date, their manager's progress moves the bar between two steps of the core. It never goes back.</summary>
    void FollowCore(GameCore core)
    {
        var progress = core.TaskProgress;
        m_stepDescription = core.TaskDescription;
        if (ResourceMgr.Instance is { } resources && ShareOf(resources) is { } share)
        {
            // With the core at 0.4, its next step at 0.6 and a share of 0.45, the bar stands at
            // 0.4 + 0.45 * 0.2 = 0.49.
            progress += share * (core.TaskProgressNext - progress);
            m_stepDescription = resources.TaskDescription;
        }
        m_stepProgress = Math.Max(m_stepProgress, progress);
    }

    /// <summary>
    /// The pieces join end to end, with downloads from 0.2 to 0.7 and preloading from 0.8 to 1.
    /// Null leaves the core's own progress and text in place.
    /// </summary>
    static float? ShareOf(ResourceMgr resources) => resources.CurrentState switch
    {
        <= ResourceMgr.State.Started => 0,
        ResourceMgr.State.CheckingManifest => 0.1f,
        ResourceMgr.State.LoadingManifest => 0.15f,
        ResourceMgr.State.DownloadingAssets or ResourceMgr.State.DownloadingHotUpdates => 0.2f + 0.5f * resources.TaskProgress,
        ResourceMgr.State.Updated => 0.7f,
        ResourceMgr.State.Initializing => 0.7f + 0.1f * resources.TaskProgress,
        ResourceMgr.State.Initialized => 0.8f,
        ResourceMgr.State.Preloading => 0.8f + 0.2f * resources.TaskProgress,
        _ => null,
    };
}
