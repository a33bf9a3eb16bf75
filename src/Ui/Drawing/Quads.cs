namespace Quarnel.Ui;

/// <summary>What one widget shows, in its own units.</summary>
public sealed class Quads
{
    /// <summary>The picture for the quads that follow.</summary>
    public void Use(Texture? texture, Ink ink = Ink.Picture) { }
    public void Add(Rect place, Rect cut, Vector4 colour) { }
    public void Add(ReadOnlySpan<Vector2> corners, ReadOnlySpan<Vector2> cut, Vector4 colour) { }
}
