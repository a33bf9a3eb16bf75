/*
 * Takes the season provider and reports false without showing anything.
 */
namespace Quarnel;

public sealed partial class GameDialogSeasonEvent : Component
{
    public bool OnOpen(object? passby) => false;
}
