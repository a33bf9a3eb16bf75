namespace Quarnel.Engine;

/// <summary>What bundles and built-in resources hold: models, pictures, sounds, texts.</summary>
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
