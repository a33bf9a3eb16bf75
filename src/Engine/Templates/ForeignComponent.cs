namespace Quarnel.Engine;

/// <summary>Stands in a template for a component whose class its builder can't see. Whoever loads the template gets that class.</summary>
public sealed class ForeignComponent : Component
{
    /// <summary>With its namespace.</summary>
    public string ClassName { get; set; } = "";
}
