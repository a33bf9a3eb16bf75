namespace Quarnel;

/// <summary>A named button that puts on its own sign. What else it carries is for whoever handles it.</summary>
public sealed class ButtonGeneric : GameButton
{
    public string cmd = "", icon = "";
    public object? relatedObject, relatedObject2;

    public void SetIcon()
    {
        if (Node.Child("Icon")?.Get<Sprite>() is { } sign) sign.SpriteName = icon;
    }

    protected override void OnFirstFrame()
    {
        if (!string.IsNullOrEmpty(icon)) SetIcon();
    }
}
