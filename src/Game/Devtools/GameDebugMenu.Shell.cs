namespace Quarnel;

public sealed partial class GameDebugMenu : Component
{
    public void Init() { }
}
