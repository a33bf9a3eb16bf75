/*
 * Carries a film's path and the callback that GameDialogCinematic invokes.
 */
namespace Quarnel;

public sealed class UICinematicInfo
{
    public string path = "";
    public Action? callback;
}
