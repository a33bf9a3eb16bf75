namespace Quarnel;

/// <summary>A piece of the way to a boss. Pieces are finished in their order.</summary>
public sealed class MapPrototypeRoute : Component
{
    public int index;
    public MapPrototypeBoss owner = null!;

    public void Finish()
    {
        if (index > 0 && !owner.pathDefeat[index - 1]) return;
        owner.pathDefeat[index] = true;
        Node.Get<Renderer>()?.OwnMaterial?.Set(Property.TINT, MapPrototypeBoss.defeatColor);
    }
}
