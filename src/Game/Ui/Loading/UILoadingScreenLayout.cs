namespace Quarnel;

/// <summary>One look of the loading screen. It follows a task, dresses itself in a picture and may present a hero.</summary>
public sealed partial class UILoadingScreenLayout : Component
{
    const string VAL_PERCENT = "{0:0.0}%", VAL_S = "{0}/s", NO_SPEED = "0B";

    public Label? labelDescription, labelTip, labelDownloadSpeed, labelProgress;
    public List<Slider> progressBars = [];
    public Node? armyObj, progressCircle, progressBarRoot;
    public GameScreenLoading.LayoutCfg? cfg;

    ITask? m_task;
    (float Progress, string Text) m_percent = (-1, "");
    bool m_isSliderShowEnd;

    public static bool ShowPostLoadCircle => ClientControl.Instance is { CurrentState: ClientControl.State.Postload };

    public void SetInfo(ITask task, string? tipCategory, string? imageCategory, UILoadingHeroInfo? heroInfo)
    {
        (m_task, m_imageCategory, m_heroInfo, m_loaded) = (task, imageCategory, heroInfo, false);
        Show(heroCard, heroInfo is not null);
        UpdateTask();
    }

    public void SetArmy(bool isActive) => Show(armyObj, isActive);

    public void UpdateTask()
    {
        if (m_task is not { } task) return;
        Write(labelDescription, task.TaskDescription);
        ShowSpeed();
        Write(labelProgress, !task.TaskHasProgress ? "" : !m_isSliderShowEnd ? Percent(task.TaskProgress)
            : IsAddingBundles ? Percent(ResourceMgr.Instance!.TaskProgress) : "");
        foreach (var bar in progressBars) Follow(bar, task);
        if (m_heroInfo is not null && !m_loaded) ShowHero(m_heroInfo);
    }

    public void OnSliderShowBegin(bool isUpdatingResource)
    {
        Show(progressBarRoot, false);
        Show(progressCircle, isUpdatingResource);
    }

    public void OnSliderShowReady() => Show(progressCircle, false);

    public void OnSliderShowEnd()
    {
        Show(progressCircle, true);
        m_isSliderShowEnd = true;
    }

    protected override void OnCreated()
    {
        foreach (var label in (ReadOnlySpan<Label?>)[labelDescription, labelDownloadSpeed, labelProgress, labelTip]) Write(label, "");
    }

    protected override void OnEnabled()
    {
        m_imageSet = false;
        SwitchRandomImage();
        DisableAnimator();
    }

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
        if (ResourceMgr.Instance is not { } resources || !resources.IsUpdating && !IsAddingBundles) Write(labelDownloadSpeed, "");
        else if (resources.TaskDownLoadSpeed != NO_SPEED || labelDownloadSpeed is { Text: not "" })
            Write(labelDownloadSpeed, UIUtility.Format(VAL_S, resources.TaskDownLoadSpeed));
    }

    void Follow(Slider bar, ITask task)
    {
        if (!task.TaskHasProgress)
        {
            bar.Node.Active = false;
            return;
        }
        if (!bar.Node.Active && task.TaskProgress < 1)
        {
            bar.Node.Active = true;
            Show(labelDescription?.Node, true);
        }
        bar.Value = task.TaskProgress;
    }

    string Percent(float progress)
    {
        if (m_percent.Progress != progress) m_percent = (progress, UIUtility.Format(VAL_PERCENT, progress * 100));
        return m_percent.Text;
    }

    static void Write(Label? label, string text)
    {
        if (label is not null) label.Text = text;
    }

    static void Show(Node? node, bool isShown)
    {
        if (node is not null) node.Active = isShown;
    }
}
