/*
 * Reports god mode as off, does nothing on Init, and answers a button click with a note through
 * Unbuilt.
 */
namespace Quarnel;

public sealed partial class GameDebugMenu : Component
{
    public static bool combatGodMode => false;

    public void Init() { }

    public void OnUserButtonClick(string id) => Unbuilt.Note("GameDebugMenu.OnUserButtonClick");
}
