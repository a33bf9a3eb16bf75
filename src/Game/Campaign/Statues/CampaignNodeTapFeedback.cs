/*
 * Plays a short effect at the top of a stop when it is tapped, provided the stop can be played.
 * Init has to be called first, since it supplies the stop and subscribes to its taps. A stop
 * without a top shows nothing.
 */
namespace Quarnel;

/// <summary>Answers a tap on an open stop with a ring.</summary>
public sealed class CampaignNodeTapFeedback : Component
{
    public const string TAP_FEEDBACK_FX = "fx_node_tap_feedback";

    Vector3 m_offset;
    CampaignNode? m_node;
    IFXInstance? m_ins;

    public void Init(CampaignNode? node, Vector3 fxOffset)
    {
        m_node = node;
        m_offset = fxOffset;
        node?.onNodeTaped += OnNodeTapFeedBack;
    }

    public void OpenFx()
    {
        // A quick second tap stops the first ring, so one at most is held.
        CloseFx();
        if (m_node.OrNone()?.top is { } top) m_ins = FXMgr.PlayFX(TAP_FEEDBACK_FX, top.Position + m_offset, default);
    }

    public void CloseFx()
    {
        if (m_ins is not null) FXMgr.StopFX(m_ins);
        m_ins = null;
    }

    void OnNodeTapFeedBack()
    {
        if (m_node is { CanDoCampaign: true }) OpenFx();
    }
}
