namespace Quarnel;

public sealed partial class GameDebugMenu : Component
{
    public void Init() { }

    public void OnUserButtonClick(string id) => Unbuilt.Note("GameDebugMenu.OnUserButtonClick");
}
