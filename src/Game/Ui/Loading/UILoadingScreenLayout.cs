/*
 * Keeps labels, bars and hero in step with an ITask. SetInfo stores the task and the hero, and
 * UpdateTask, called there and on each frame, reads the task afresh; before SetInfo it returns at
 * once. The OnSliderShow methods switch between the bar and the circle. The picture and hero parts
 * of the class share m_imageSet, m_imageCategory, m_heroInfo and m_loaded with this one.
 */
namespace Quarnel;

/// <summary>One look of the loading screen. It follows a task, dresses itself in a picture and may present a hero.</summary>
public sealed partial class UILoadingScreenLayout : Component
{
    const string VAL_PERCENT = "{0:0.0}%", VAL_S = "{0}/s", NO_SPEED = "0B";

    public Label? labelDescription, labelTip, labelDownloadSpeed, labelProgress;
    public List<Slider> progressBars = [];
    public Node? progressCircle, progressBarRoot;
    public GameScreenLoading.LayoutCfg? cfg;

    ITask? m_task;
    (float Progress, string Text) m_percent = (-1, "");
    bool m_isSliderShowEnd;

    public static bool ShowPostLoadCircle => ClientControl.Instance is { CurrentState: ClientControl.State.Postload };

    public void SetInfo(ITask task, string? tipCategory, string? imageCategory, UILoadingHeroInfo? heroInfo)
    {
        m_task = task;
        m_imageCategory = imageCategory;
        m_heroInfo = heroInfo;
        // Must be cleared before UpdateTask below, which then shows the new hero at once. The same
        // hero would be loaded again too; SameHero lets a caller find out first.
        m_loaded = false;
        heroCard.Show(heroInfo is not null);
        UpdateTask();
    }

    public void UpdateTask()
    {
        if (m_task is not { } task) return;
        labelDescription.Write(task.TaskDescription);
        ShowSpeed();
        // Until the slider's end the label follows the task. After that it follows the bundles
        // that arrive during play, and is empty when there are none.
        labelProgress.Write(!task.TaskHasProgress ? "" : !m_isSliderShowEnd ? Percent(task.TaskProgress)
            : IsAddingBundles ? Percent(ResourceMgr.Instance!.TaskProgress) : "");
        foreach (var bar in progressBars) Follow(bar, task);
        if (m_heroInfo is not null && !m_loaded) ShowHero(m_heroInfo);
    }

    public void OnSliderShowBegin(bool isUpdatingResource)
    {
        progressBarRoot.Show(false);
        progressCircle.Show(isUpdatingResource);
    }

    public void OnSliderShowReady() => progressCircle.Show(false);

    public void OnSliderShowEnd()
    {
        progressCircle.Show(true);
        m_isSliderShowEnd = true;
    }

    protected override void OnCreated()
    {
        foreach (var label in (ReadOnlySpan<Label?>)[labelDescription, labelDownloadSpeed, labelProgress, labelTip]) label.Write("");
    }

    protected override void OnEnabled()
    {
        m_imageSet = false;
        SwitchRandomImage();
        DisableAnimator();
    }

    /// <summary>
    /// Cancels a load that is still running and gives the model back.
    /// </summary>
    protected override void OnDestroyed() => DismissModel();

    protected override void OnFrame()
    {
        UpdateTask();
        if (!m_imageSet) SwitchRandomImage();
    }

    /// <summary>The game runs already while further bundles arrive.</summary>
    static bool IsAddingBundles => ShowPostLoadCircle && ResourceMgr.Instance is { IsAddUpdating: true };

    void ShowSpeed()
    {
        // A speed of 0B is not written into an empty label, so nothing shows before the first
        // bytes arrive. Once a speed has been shown, 0B does appear, as a sign that the download
        // has stalled.
        if (ResourceMgr.Instance is not { } resources || !resources.IsUpdating && !IsAddingBundles) labelDownloadSpeed.Write("");
        else if (resources.TaskDownLoadSpeed != NO_SPEED || labelDownloadSpeed is { Text: not "" })
            labelDownloadSpeed.Write(UIUtility.Format(VAL_S, resources.TaskDownLoadSpeed));
    }

    void Follow(Slider bar, ITask task)
    {
        if (!task.TaskHasProgress)
        {
            bar.Node.Active = false;
            return;
        }
        // A hidden bar comes back only for a task that is still under way; one already at 1 leaves
        // it hidden.
        if (!bar.Node.Active && task.TaskProgress < 1)
        {
            bar.Node.Active = true;
            labelDescription.Show(true);
        }
        bar.Value = task.TaskProgress;
    }

    string Percent(float progress)
    {
        // Called on each frame, so the text is formatted only when the progress changes: 0.4567
        // becomes 45.7%. The starting value of -1 makes sure that a first progress of 0 is
        // formatted too.
        if (m_percent.Progress != progress) m_percent = (progress, UIUtility.Format(VAL_PERCENT, progress * 100));
        return m_percent.Text;
    }
}
