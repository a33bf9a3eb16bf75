/*
 * Holds the story text, the action text and the tap callback, and passes them to the dialog box.
 * Setters store their value and call UpdateHUD, which shows the box while either text is present;
 * the box reports back through OnStoryDialogTap and OnTypingComplete. StoryDialogWatcher polls
 * IsDialogShown each frame to shift its node.
 */
namespace Quarnel;

/// <summary>Knows what the story's box should show, and tells whoever has set it of taps and of the end of the typing.</summary>
public sealed class StoryDialogMgr : Component
{
    sealed class Shared { public StoryDialogMgr? s_instance; }

    StoryDialogHUD? m_dialogHUD;
    Action? m_tapCallback, m_typingCompleteCB;
    string m_storyText = "", m_actionText = "";

    /// <summary>
    /// The first use creates the component on a kept node, so merely asking for it has that effect.
    /// </summary>
    public static StoryDialogMgr Instance => World.State<Shared>().s_instance.OrNone() ?? Node.Kept("StoryDialogMgr").Add<StoryDialogMgr>();

    public bool IsDialogShown { get; private set; }

    public void SetStoryText(string inText, Action? typingCompleteCB)
    {
        m_storyText = inText;
        m_typingCompleteCB = typingCompleteCB;
        UpdateHUD();
    }

    public void SetActionText(string inText)
    {
        m_actionText = inText;
        UpdateHUD();
    }

    public void SetTap(string inText, Action tapCB)
    {
        m_actionText = inText;
        m_tapCallback = tapCB;
        m_dialogHUD.OrNone()?.EnableTap();
        // While the box is typing, the new action text waits: OnTypingComplete calls UpdateHUD and
        // brings it out.
        if (m_dialogHUD is not { IsTyping: true }) UpdateHUD();
    }

    public void ClearTap()
    {
        // The action text stays; ClearAllText removes it.
        m_tapCallback = null;
        m_dialogHUD.OrNone()?.ClearTap();
    }

    public void ClearAllText()
    {
        m_storyText = m_actionText = "";
        UpdateHUD();
    }

    public void UpdateHUD()
    {
        var hasText = m_storyText != "" || m_actionText != "";
        // Show and Hide are called just when the state changes, not with each new text.
        if (hasText != IsDialogShown)
        {
            IsDialogShown = hasText;
            if (hasText) m_dialogHUD.OrNone()?.Show();
            else m_dialogHUD.OrNone()?.Hide();
        }
        if (!hasText || m_dialogHUD == null) return;
        m_dialogHUD.SetStoryText(m_storyText);
        m_dialogHUD.SetActionText(m_actionText);
    }

    /// <summary>As if the player had clicked the box itself.</summary>
    public void Tap() => m_dialogHUD.OrNone()?.On_StoryTap();

    public void OnStoryDialogTap() => m_tapCallback?.Invoke();

    public void OnTypingComplete()
    {
        // The box is brought up to date first, as the callback may set new text.
        UpdateHUD();
        m_typingCompleteCB?.Invoke();
    }

    public float GetHudHeight() => m_dialogHUD.OrNone()?.Height ?? 0;

    protected override void OnCreated()
    {
        World.State<Shared>().s_instance = this;
        // Without a primary UI no box is made. Texts and IsDialogShown are still kept, and the
        // height is 0.
        if (GameUI.PrimaryUI.OrNone() is not { } ui) return;
        m_dialogHUD = Layouts.Make<StoryDialogHUD>(ui);
        m_dialogHUD.SetMgr(this);
        m_dialogHUD.Hide();
    }

    protected override void OnDestroyed() => Node.Destroy(m_dialogHUD.OrNone()?.Node);
}

/// <summary>Moves its node up while the story's box is there.</summary>
public sealed class StoryDialogWatcher : Component
{
    bool m_dialogEnabled;
    Vector3 m_originalPos;

    protected override void OnFrame()
    {
        var manager = StoryDialogMgr.Instance;
        if (m_dialogEnabled == manager.IsDialogShown) return;
        m_dialogEnabled = manager.IsDialogShown;
        // Taken anew each time the box appears. A node at y 10 with a box 40 high goes to 50 and
        // returns to 10, whatever moved it meanwhile.
        if (m_dialogEnabled) m_originalPos = Node.LocalPosition;
        Node.LocalPosition = m_dialogEnabled ? m_originalPos + new Vector3(0, manager.GetHudHeight(), 0) : m_originalPos;
    }
}
