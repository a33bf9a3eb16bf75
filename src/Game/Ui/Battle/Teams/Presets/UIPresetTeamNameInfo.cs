/*
 * Carries the name dialog's starting text and the callback that receives the confirmed name.
 */
namespace Quarnel;

public sealed class UIPresetTeamNameInfo
{
    public string defaultText = "";
    public Action<string>? callback;
}
