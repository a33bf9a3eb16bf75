namespace Quarnel.Ui;

public partial class Widget
{
    internal Panel? DrawnBy { get; set; }
    internal Widget? FadesWith { get; set; }
    internal int Place { get; set; }                // among its panel's widgets, in the order of the tree

    internal bool HasChanged { get; set; } = true;
    internal Quads? Picture { get; private set; }
    internal Matrix4x4 DrawnAt;
    internal float DrawnAlpha { get; set; }

    /// <summary>Its picture lies on whole pixels, so that thin lines stay sharp.</summary>
    internal virtual bool IsOnPixels => false;
    internal virtual Camera? View => null;

    /// <summary>Whether the way to the screen asks for another picture.</summary>
    internal virtual bool NeedsFill(in Matrix3x2 toPixels) => false;

    /// <summary>Null when the interface's own shader does.</summary>
    internal Material? OwnMaterial => Material.OrNone() is { } material && material.Shader.Label != Shader.INTERFACE ? material : null;

    /// <summary>What all above it leave of it.</summary>
    internal float ShownAlpha()
    {
        var alpha = Color.W;
        for (var above = FadesWith; above is not null && alpha > 0; above = above.FadesWith) alpha *= above.Color.W;
        return alpha;
    }

    internal void Fill()
    {
        var material = Material.OrNone();
        (Picture ??= new()).Clear(Math.Max(Grey, material?.Number(Property.DESATURATION) ?? 0), material?.Number(Property.BRIGHTNESS) ?? 0);
        try { OnFill(Picture); }
        catch (Exception e) { Log.Exception(e); }
        Picture.Measure();
        HasChanged = false;
    }
}
