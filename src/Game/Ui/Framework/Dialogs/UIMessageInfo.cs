namespace Quarnel;

/// <summary>What a message dialog shows. Empty texts take the usual ones.</summary>
public class UIMessageInfo
{
    public string? title, content, confirmText;
    public bool blur;
    public Action? callback;
}
