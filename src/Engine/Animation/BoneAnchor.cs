namespace Quarnel.Engine;

/// <summary>Ties its node, a child of the animator's, to a bone: a weapon, a place where spells begin.</summary>
public sealed class BoneAnchor : Component
{
    public string bone = "";
}
