namespace Quarnel;

/// <summary>Holds a tile for any reward, as the shop's rows do.</summary>
public sealed class GenericHolder : Component
{
    public UIItemGeneric? item;
}
