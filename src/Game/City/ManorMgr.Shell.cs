namespace Quarnel;

public sealed partial class ManorMgr : IClientState
{
    public static ManorMgr Instance => World.State<ManorMgr>();

    public static void Init() => Unbuilt.Note("ManorMgr.Init");

    public static void Request(string? customTag, ManorMode mode) => Unbuilt.Note("ManorMgr.Request");

    public void OnEnterState() { }

    public void OnExitState() { }

    public static void Reset() { }
}
