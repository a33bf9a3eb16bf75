namespace Quarnel;

/// <summary>The box of a story's captions. Its manager says what to show; the box types it.</summary>
public sealed class StoryDialogHUD : Component
{
    public Node? m_tapButton;
    public Label m_storyText = null!, m_actionText = null!;
    public Sprite? m_background;
    public float m_typeDelay = 0.01f;

    StoryDialogMgr? m_mgr;
    string m_baseText = "", m_storyTextDelayed = "";
    string? m_actionTextDelayed;
    bool m_typing, m_enableTap, m_finishTyping;
    TaskHandle? m_task;

    public bool IsTyping => m_typing;

    public float Height => m_background.OrNone()?.Height ?? 0;

    public void SetMgr(StoryDialogMgr inMgr) => m_mgr = inMgr;

    public void Show() => Node.Active = true;

    public void Hide() => Node.Active = false;

    /// <summary>The same text again types nothing; none at all ends the typing and is forgotten.</summary>
    public void SetStoryText(string inText)
    {
        if (inText == m_baseText) return;
        m_task?.Stop();
        m_storyText.Text = "";
        m_baseText = inText;
        if (inText == "")
        {
            if (m_typing) OnTypingComplete();
            return;
        }
        m_typing = true;
        m_finishTyping = false;
        m_storyTextDelayed = inText;
        m_task = Run(TypeText());
    }

    public void SetActionText(string inText)
    {
        m_actionTextDelayed = m_typing ? inText : null;
        m_actionText.Text = m_typing ? "" : inText;
    }

    public void EnableTap()
    {
        m_enableTap = true;
        if (!m_typing) m_tapButton.Show(true);
    }

    public void ClearTap()
    {
        m_enableTap = false;
        m_tapButton.Show(false);
    }

    public void On_StoryTap()
    {
        if (m_typing) m_finishTyping = true;
        else m_mgr?.OnStoryDialogTap();
    }

    public void On_StoryScreenTap() => m_mgr?.OnStoryDialogTap();

    protected override void OnCreated() => ClearTap();

    IEnumerator<Wait> TypeText()
    {
        for (var i = 1; i <= m_storyTextDelayed.Length; i++)
        {
            if (m_finishTyping) i = m_storyTextDelayed.Length;
            m_storyText.Text = m_storyTextDelayed[..i];
            if (!m_finishTyping) yield return Wait.Seconds(m_typeDelay);
        }
        OnTypingComplete();
    }

    void OnTypingComplete()
    {
        m_typing = false;
        if (m_actionTextDelayed is { } waiting) m_actionText.Text = waiting;
        m_actionTextDelayed = null;
        if (m_enableTap) m_tapButton.Show(true);
        m_mgr?.OnTypingComplete();
    }
}
