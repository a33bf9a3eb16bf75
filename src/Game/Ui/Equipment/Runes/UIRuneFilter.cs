namespace Quarnel;

/// <summary>The sign of a set, which remembers the set.</summary>
public sealed class UIRuneFilter : Component
{
    public Picture? icon;
    public string runeSet = "";

    public void SetContent(UIRuneSetInfo? setInfo)
    {
        if (setInfo is null) return;
        runeSet = setInfo.set;
        UIUtility.SetTexture(icon, setInfo.iconStr);
    }
}
