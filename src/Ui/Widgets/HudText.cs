namespace Quarnel.Ui;

/// <summary>Texts that rise from a point and fade: damage, gains, refusals. Their widgets are used again.</summary>
public abstract class HudText : Component
{
    public bool IsVisible => false;
    public void Add(object obj, Vector4 color, float stay, string icon, string restrainIcon, bool buffIcon) { }
    protected virtual HudEntry Create() => new();
}

public class HudEntry
{
    public Label Label = null!;
}
