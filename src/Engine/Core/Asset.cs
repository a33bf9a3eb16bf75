namespace Quarnel.Engine;

/// <summary>What nodes and components share: a mesh, a texture, a sound, a table.</summary>
public abstract class Asset : EngineObject
{
    /// <summary>Never changes and is never given twice.</summary>
    public int Id => Serial;
    public string Name { get; set; } = "";

    protected virtual void OnDestroyed() { }

    public override string ToString() => Name;

    internal void End()
    {
        IsGone = true;
        OnDestroyed();
    }
}
