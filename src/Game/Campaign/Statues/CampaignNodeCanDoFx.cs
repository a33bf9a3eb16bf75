/*
 * Plays a highlight at the top of a stop that can be played and is not yet won. The choice is made
 * again when the bob ends and at each refresh, while sinking or being disabled puts the highlight
 * out. m_ins holds the running effect and is null when there is none.
 */
namespace Quarnel;

/// <summary>Lets the stop glow that is next.</summary>
public sealed class CampaignNodeCanDoFx : CampaignNodeComponent
{
    public const string canDoFx = "fx_nodeHighlight";

    public Vector3 offset;

    IFXInstance? m_ins;

    public bool IsGlowing => m_ins is not null;

    bool IsNext => node_owner.CanDoCampaign && !node_owner.IsFinished;

    public void OpenFx()
    {
        // The running effect is stopped first, because its handle is about to be overwritten and
        // it could not be stopped afterwards.
        CloseFx();
        if (node_owner.top != null) m_ins = FXMgr.PlayFX(canDoFx, node_owner.top.Position + offset, default);
    }

    public void CloseFx()
    {
        if (m_ins is not null) FXMgr.StopFX(m_ins);
        m_ins = null;
    }

    protected override void OnAwake()
    {
        node_owner.onSinkStart += CloseFx;
        node_owner.onBobEnd += OnNodeBobEnd;
        node_owner.onRefresh += OnNodeRefresh;
        // The tap ring gets the same offset, so both effects appear at the same spot.
        Node.GetOrAdd<CampaignNodeTapFeedback>().Init(node_owner, offset);
    }

    /// <summary>The effect hangs in no level, and would glow on in the town.</summary>
    protected override void OnDisabled()
    {
        if (!GameCore.IsQuiting) CloseFx();
    }

    void OnNodeBobEnd()
    {
        if (IsNext) OpenFx();
    }

    void OnNodeRefresh()
    {
        if (IsNext) OpenFx();
        else CloseFx();
    }
}
