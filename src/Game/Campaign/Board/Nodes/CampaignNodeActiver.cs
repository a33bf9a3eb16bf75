namespace Quarnel;

/// <summary>As many as the stop has stars.</summary>
public enum NodeMaterialType { Dark, Bronze, Silver, Gold }

/// <summary>Changes the look of a stop's base.</summary>
public abstract class CampaignNodeActiver : Component
{
    public virtual void SetMesh(CampaignNode? node, NodeMaterialType type) { }

    public virtual void Active(CampaignNode? node, NodeMaterialType type) { }
}
