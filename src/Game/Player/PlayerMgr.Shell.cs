namespace Quarnel;

public sealed partial class PlayerMgr : Component
{
    public static Player? GetLocalPlayer() => null;
}
