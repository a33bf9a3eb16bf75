namespace Quarnel;

public sealed partial class RandomDungeonMgr
{
    public static RandomDungeonMgr Instance => World.State<RandomDungeonMgr>();

    public void HandleRandomDungeonUpdate(MsgRandomDungeonUpdateRsp? rsp) => Unbuilt.Note("RandomDungeonMgr.HandleRandomDungeonUpdate");

    public static void Reset() { }

    public int FoodCost => 0;

    public static bool s_showNotification { get => false; set { } }

    public long CloseTime => 0;

    public object? CurrentDef => null;

    public string GetName() => "";
}
