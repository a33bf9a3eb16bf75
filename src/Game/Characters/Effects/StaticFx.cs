namespace Quarnel;

/// <summary>Marks an effect that is part of a model, and says where outside of battle it is seen.</summary>
public sealed class StaticFx : Component
{
    public bool visibleOnStatue, visibleOnPreview, visibleOnView = true;
}
