namespace Quarnel;

public sealed partial class GameUIObjects
{
    public const int DIALOG_QUEUE_SIZE = 16;
    internal const int SCENE_LABEL_RANK = -2;       // part of the scene: its blurred picture covers them
    internal const int BLUR_RANK = -1;              // under the screens
    internal const int SCREEN_PART_RANK = 1;        // over the screens, under the dialogs
    internal const int CHAT_RANK = 2;               // also over what a screen shows for the first time while one talks
    const float DIALOG_DO_ALPHA_TIME = 0.2f, DIALOG_DO_ALPHA_TIME_EXTRA = 0.25f;

    /// <summary>What cannot be seen at all lets touches through, and a second tap would reach the screen below.</summary>
    const float FAINTEST = 0.01f;

    readonly List<DialogRequest> m_dialogRequests = [];
    readonly List<DialogCfg> m_dialogStack = [];          // in the order in which they opened
    readonly List<string> m_inAnimationDialog = [];
    bool m_dialogIdle = true;

    /// <summary>Those of this moment, so that they may close while they are walked.</summary>
    public IReadOnlyList<DialogCfg> OpenDialogs => [.. m_dialogStack];

    /// <summary>Covers all others. Like all that asks for an open dialog, it overlooks notices.</summary>
    public DialogCfg? LatestDialog => LatestOverLessons ?? m_dialogStack.FindLast(static dialog => !dialog.passes);

    /// <summary>Without those that lie above the lessons' mask: errors, questions and the wait for the server.</summary>
    public DialogCfg? LatestUnderLessons => m_dialogStack.FindLast(static dialog => dialog.uiRootIndex == 0);

    /// <summary>One of those. It also lies over questions that have opened since.</summary>
    public DialogCfg? LatestOverLessons => m_dialogStack.FindLast(static dialog => dialog is { uiRootIndex: > 0, passes: false });

    public bool IsDialogOpened(string dialogName) => m_dialogStack.Exists(dialog => dialog.name == dialogName);

    public string? GetCurDialogName() => PeekDialogStack()?.name;

    public GameUI.OpenDialogResult OpenDialog(string dialogName, object? passby, bool ignoreRequireIdle = false)
    {
        if (GetDialog(dialogName) is not { } dialog) return GameUI.OpenDialogResult.NotFound;
        if (!ignoreRequireIdle && dialog.requireIdle && !IsIdle) return GameUI.OpenDialogResult.RequireIdle;
        if (!LoadDialog(dialog))
        {
            Log.Error($"Invalid dialog \"{dialogName}\": dialog frame not set");
            return GameUI.OpenDialogResult.NotFound;
        }
        passby ??= dialog.passby;
        if (m_inAnimationDialog.Contains(dialogName) || !MayOpen(dialogName, dialog.priority))
            return AppendDialogRequest(dialogName, dialog.priority, passby) ? GameUI.OpenDialogResult.Queued : GameUI.OpenDialogResult.QueueFull;
        Open(dialog, passby);
        return GameUI.OpenDialogResult.Success;
    }

    public void CloseDialog(string dialogName)
    {
        if (GetDialog(dialogName) is not { } dialog) return;
        if (!m_dialogStack.Remove(dialog))
        {
            Log.Warn("GAMEUI Remove False :" + dialogName);
            if (m_dialogRequests.Find(request => request.name == dialogName) is { } waiting) m_dialogRequests.Remove(waiting);
        }
        else if (dialog.dialog is not { } view || !Ask(view.OnClose)) Run(Hide(dialog));
        else OpenNextSoon();                    // it hides itself
    }

    DialogCfg? PeekDialogStack() => m_dialogStack.Find(static dialog => !dialog.passes);

    /// <summary>The dialog that has been open for longest sets the bar.</summary>
    bool MayOpen(string dialogName, int priority) =>
        (PeekDialogStack()?.priority ?? priority) >= priority && !IsDialogOpened(dialogName) && !IsDialogOpened(GetDialog(dialogName)!.after);

    void Open(DialogCfg dialog, object? passby)
    {
        m_dialogIdle = false;
        m_dialogStack.Add(dialog);
        if (!dialog.passes) GameUI.ChangeUIVisable(true);        // a lesson may have hidden it, and would wait for the answer
        Show(dialog);
        if (dialog.dialog is { } view)
        {
            Guard.Call(() => view.OnOpen(passby));
            dialog.passby = passby;
        }
        GameUI.NotifyDialogOpen(dialog.name);
        Call(nameof(PlaceCursor));
        if (dialog.doAlpha) Run(SettleDialog());
        else m_dialogIdle = true;
    }

    /// <summary>Where there is one field to fill, one wants to write at once.</summary>
    void PlaceCursor()
    {
        if (LatestDialog?.frame.OrNone()?.GetAllDown<TextInput>() is [{ Value: "" } only]) only.IsSelected = true;
    }

    IEnumerator<Wait> SettleDialog()
    {
        yield return Wait.RealSeconds(DIALOG_DO_ALPHA_TIME_EXTRA);
        m_dialogIdle = true;
    }

    /// <summary>Fades run in real time: a dialog can open over a game that stands still, and must be able to end the pause.</summary>
    void Show(DialogCfg dialog)
    {
        var frame = dialog.frame!;
        if (dialog.doAlpha) Prepare<TweenAlpha>(frame, static fade => (fade.From, fade.To) = (FAINTEST, 1));
        if (Grows(dialog)) Prepare<TweenScale>(frame, static growth => (growth.From, growth.To) = (new(0.01f), Vector3.One));
        if (dialog.doAlpha || dialog.doScale) UIUtility.PlayTweener(frame, true);
        if (frame.Get<Panel>() is { } panel) panel.Rank = RankAbove(dialog);
        UiInput.SetDeaf(frame, false);
        UiInput.Renew(frame);                   // it may have asked something else a moment ago
        frame.Active = true;
    }

    IEnumerator<Wait> Hide(DialogCfg dialog)
    {
        m_inAnimationDialog.Add(dialog.name);
        if (dialog.frame.OrNone() is { } frame)
        {
            UiInput.SetDeaf(frame, true);       // a second tap while it fades would answer twice
            if (dialog.doAlpha) Prepare<TweenAlpha>(frame, static fade => (fade.From, fade.To) = (1, 0));
            if (Grows(dialog)) Prepare<TweenScale>(frame, static growth => growth.From = growth.To = Vector3.One);
            if (dialog.doAlpha || dialog.doScale)
            {
                UIUtility.PlayTweener(frame, true);
                yield return Wait.RealSeconds(DIALOG_DO_ALPHA_TIME);
            }
            frame.Active = false;
            UiInput.SetDeaf(frame, false);
        }
        m_inAnimationDialog.Remove(dialog.name);
        OpenNextSoon();
    }

    void OpenNextSoon()
    {
        if (m_dialogRequests.Count > 0) Call(nameof(OpenQueuedDialog));
    }

    static bool Grows(DialogCfg dialog) => dialog.doScale && GameCore.Configuration.GetBool("DialogScaleAnimation", false);

    bool AppendDialogRequest(string name, int priority, object? passby)
    {
        if (m_dialogRequests.Count >= DIALOG_QUEUE_SIZE)
        {
            Log.Warn($"Failed to append dialog request \"{name}\". Dialog request queue is full. Max allowed number of queued requests is {DIALOG_QUEUE_SIZE}.");
            return false;
        }
        m_dialogRequests.Add(new() { name = name, priority = priority, passby = passby });
        return true;
    }

    /// <summary>The first that may: a notice that has to wait holds back no question behind it.</summary>
    void OpenQueuedDialog()
    {
        if (m_dialogRequests.Find(request => MayOpen(request.name, request.priority)) is not { } next) return;
        m_dialogRequests.Remove(next);
        OpenDialog(next.name, next.passby);
    }

    bool LoadDialog(DialogCfg dialog)
    {
        if (dialog.frame != null) return true;
        dialog.frame = LoadView(dialog.prefab, dialog.uiRootIndex);
        dialog.dialog = dialog.frame?.Get<IGameDialog>();
        return dialog.frame is not null;
    }

    /// <summary>A dialog that opens covers those that are open.</summary>
    int RankAbove(DialogCfg opening)
    {
        var rank = CHAT_RANK + 1;
        foreach (var dialog in m_dialogStack)
            if (dialog != opening && dialog.frame.OrNone()?.Get<Panel>() is { } panel) rank = Math.Max(rank, panel.Rank + 1);
        return rank;
    }

    /// <summary>The frame may have vanished just before its last tween was done: one that still runs would not start again.</summary>
    static void Prepare<T>(Node frame, Action<T> set) where T : WidgetTween, new()
    {
        var tween = frame.Get<T>() ?? AddResting<T>(frame);
        tween.Duration = DIALOG_DO_ALPHA_TIME;
        tween.RealTime = true;
        tween.Enabled = false;
        set(tween);
    }
}
