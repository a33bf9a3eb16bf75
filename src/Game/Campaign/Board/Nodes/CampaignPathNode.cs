namespace Quarnel;

/// <summary>The markers on the way to a stop: bright once it is open.</summary>
public sealed class CampaignPathNode : Component
{
    public Vector4 activeColor = Colours.White, inactiveColor = new(0.128f, 0.128f, 0.128f, 0.25f);
    public CampaignNode nodeOwner = null!;
    public Renderer[] m_renderers = [];

    /// <summary>From now on it shows while its stop is up.</summary>
    public void FollowOwner()
    {
        nodeOwner.onRefresh += OnNodeRefresh;
        nodeOwner.onBobStart += OnNodeBobStart;
        nodeOwner.onSinkStart += OnNodeSinkStart;
    }

    public void SetColor(Vector4 colour)
    {
        foreach (var renderer in m_renderers) renderer.OwnMaterial?.Set(Property.TINT, colour);
    }

    public void OnNodeRefresh() => SetColor(nodeOwner.CanDoCampaign ? activeColor : inactiveColor);

    public void OnNodeBobStart()
    {
        Node.Active = true;
        OnNodeRefresh();
    }

    public void OnNodeSinkStart()
    {
        SetColor(new(0, 0, 0, 1));
        Node.Active = false;
    }

    protected override void OnCreated() => Node.Active = false;
}
