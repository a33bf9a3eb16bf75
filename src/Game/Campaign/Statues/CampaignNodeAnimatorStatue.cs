namespace Quarnel;

/// <summary>A statue that an animator below it raises and lowers. Without one it removes itself.</summary>
public abstract class CampaignNodeAnimatorStatue : CampaignNodeComponent
{
    public const string ON = "On", OFF = "Off";

    /// <summary>It stands whether its stop is won or not.</summary>
    public bool forceDisplay;

    Animator? m_animator;

    /// <summary>There is nobody to show.</summary>
    protected virtual bool IsNil => false;

    bool IsDue => forceDisplay || node_owner.IsFinished;

    public void UpStatue() => Switch(from: OFF, to: ON);

    public void DownStatue() => Switch(from: ON, to: OFF);

    protected sealed override void OnAwake()
    {
        m_animator = Node.GetDown<Animator>(inactiveToo: true);
        if (m_animator is null)
        {
            DestorySelf();
            return;
        }
        node_owner.onBobEnd += OnNodeBobEnd;
        node_owner.onSinkStart += DownStatue;
        node_owner.onRefresh += OnNodeRefresh;
        Subscribe();
    }

    protected abstract void Subscribe();

    protected virtual void OnNodeStart() { }

    void OnNodeBobEnd()
    {
        if (IsDue && !IsNil) UpStatue();
    }

    /// <summary>It looks again even if it found nobody before: a boss may have come meanwhile.</summary>
    void OnNodeRefresh()
    {
        if (node_owner.NodeState == CampaignNode.State.Bob) return;
        OnNodeStart();
        if (IsNil) return;
        if (IsDue) UpStatue();
        else DownStatue();
    }

    void Switch(string from, string to)
    {
        if (!IsLive || m_animator == null) return;
        m_animator.ResetTrigger(from);
        m_animator.SetTrigger(to);
    }
}
