namespace Quarnel;

/// <summary>Lets the device's back key press this button. Of several it is the one that appeared last, or the latest dialog's.</summary>
public sealed class UIBackButton : Component
{
    sealed class Shared { public readonly LinkedList<UIBackButton> s_backButtonStack = []; }

    static LinkedList<UIBackButton> Stack => World.State<Shared>().s_backButtonStack;

    /// <summary>A screen may have come up behind a dialog. While a dialog still hides its button, the key does nothing.</summary>
    static UIBackButton? Foremost =>
        GameUI.Objects?.LatestDialog?.frame.OrNone() is { } dialog && dialog.GetDown<UIBackButton>(inactiveToo: true) is not null
            ? Stack.LastOrDefault(button => button.Node == dialog || button.Node.IsBelow(dialog))
            : Stack.Last?.Value;

    public bool CanGoBack()
    {
        if (Foremost != this) return false;
        if (TutorialMgr.InLessoning && (GameCore.PromptingQuit || LessonBlocks()))
        {
            if (!GameCore.PromptingQuit) GameCore.PromptToQuit(restart: false);
            return false;
        }
        return Node.Get<Button>() is not { Enabled: false };
    }

    public void SendOnClick()
    {
        if (this != null && !UiInput.IsDeaf(Node)) Node.Send("OnClick");
    }

    protected override void OnEnabled() => Stack.AddLast(this);

    protected override void OnDisabled() => Stack.Remove(this);

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.Escape) && CanGoBack()) Invoker.Instance.Invoke(SendOnClick, 0);
    }

    bool LessonBlocks() => GameUI.IsOpMasked || TActionSetButtonEnable.IsButtonDisabled(Node.Name) || !GameUI.IsTextHidden();
}
