namespace Quarnel;

/// <summary>Knows its model's movements.</summary>
public sealed class GIAnimationUnified : GIAnimation
{
    public GIAnimationConfig? config;
}
