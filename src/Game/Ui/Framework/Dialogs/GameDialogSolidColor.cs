/*
 * Takes no content: OnOpen ignores what it is passed and answers false.
 */
namespace Quarnel;

/// <summary>Covers the screen.</summary>
public sealed class GameDialogSolidColor : Component, IGameDialog
{
    public bool OnOpen(object? passby) => false;
}
