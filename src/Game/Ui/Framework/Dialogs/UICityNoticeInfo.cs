namespace Quarnel;

/// <summary>A short notice in the middle of the screen.</summary>
public sealed class UICityNoticeInfo
{
    public string? title, content, icon;
    public float duration = 3;
    public Action? callback;
    public bool useLoc = true, useFlagMaterial;
}
