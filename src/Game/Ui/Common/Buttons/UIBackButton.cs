namespace Quarnel;

/// <summary>Lets the device's back key press this button. Of several it is the one that appeared last, or the latest dialog's.</summary>
public sealed class UIBackButton : Component
{
    sealed class Shared { public readonly LinkedList<UIBackButton> s_backButtonStack = []; }

    /// <summary>The frame in which it appeared: a press that has brought it up is not meant for it.</summary>
    int m_born;

    static LinkedList<UIBackButton> Stack => World.State<Shared>().s_backButtonStack;

    /// <summary>
    /// A screen may have come up behind a dialog. While a dialog still hides its button, or has none and lies over this one, the key does nothing.
    /// </summary>
    static UIBackButton? Foremost
    {
        get
        {
            if (GameUI.Cover is { } cover) return Stack.LastOrDefault(button => IsPartOf(cover, button.Node));
            var latest = Stack.Last?.Value;
            if (GameUI.Objects?.LatestDialog?.frame.OrNone() is not { } dialog) return latest;
            if (dialog.GetDown<UIBackButton>(inactiveToo: true) is not null) return Stack.LastOrDefault(button => IsPartOf(dialog, button.Node));
            return latest is null || latest.IsCoveredBy(dialog) ? null : latest;
        }
    }

    /// <summary>The key belongs to a button now, or to what covers them all, so it means nothing else.</summary>
    public static bool HasKey => Foremost is not null || GameUI.Cover is not null;

    public bool CanGoBack() => Foremost == this && !LessonBlocks() && !UiInput.IsDeaf(Node) && Node.Get<Button>() is not { Enabled: false };

    public void SendOnClick()
    {
        if (this != null) UiInput.Click(Node);
    }

    protected override void OnEnabled()
    {
        Stack.AddLast(this);
        m_born = Clock.Frame;
    }

    protected override void OnDisabled() => Stack.Remove(this);

    protected override void OnFrame()
    {
        if (!Input.WasPressed(Key.Escape) || m_born == Clock.Frame || Foremost != this) return;
        if (LessonBlocks()) GameCore.PromptToQuit(restart: false);
        else if (CanGoBack()) Invoker.Instance.Invoke(SendOnClick, 0);
    }

    static bool IsPartOf(Node dialog, Node node) => node == dialog || node.IsBelow(dialog);

    bool IsCoveredBy(Node dialog)
    {
        if (Node.Get<Widget>() is not { } widget) return false;
        var corners = widget.Corners;
        var centre = Root.PixelsOf((corners[0] + corners[2]) / 2);
        return UiInput.Top(centre) is { } uppermost && IsPartOf(dialog, uppermost);
    }

    bool LessonBlocks() => TutorialMgr.InLessoning && !GameCore.PromptingQuit && GameUI.Cover is null
        && GamePanelTutorial.Ins?.wanted != Node && (GameUI.IsOpMasked || TActionSetButtonEnable.IsButtonDisabled(Node.Name) || !GameUI.IsTextHidden());
}
