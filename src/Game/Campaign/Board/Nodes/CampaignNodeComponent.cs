namespace Quarnel;

/// <summary>Something that belongs to a stop. Without one on its node it removes itself.</summary>
public abstract class CampaignNodeComponent : Component
{
    public CampaignNode node_owner = null!;

    public void DestorySelf() => Node.DestroyNow(this);

    protected sealed override void OnCreated()
    {
        if ((node_owner.OrNone() ?? Node.Get<CampaignNode>()) is not { } owner)
        {
            DestorySelf();
            return;
        }
        node_owner = owner;
        OnAwake();
    }

    protected virtual void OnAwake() { }
}
