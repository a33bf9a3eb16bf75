/*
 * Answers questions about the random dungeon with fixed values: not enabled, not triggered, no
 * definition, zero cost and time. The instance comes from World.State, and the update handler only
 * passes its name to Unbuilt.Note.
 */
namespace Quarnel;

public sealed partial class RandomDungeonMgr
{
    public static RandomDungeonMgr Instance => World.State<RandomDungeonMgr>();

    public void HandleRandomDungeonUpdate(MsgRandomDungeonUpdateRsp? rsp) => Unbuilt.Note("RandomDungeonMgr.HandleRandomDungeonUpdate");

    public static void Reset() { }

    public int FoodCost => 0;

    /// <summary>
    /// The setter drops its value, so this reads false even after true was assigned.
    /// </summary>
    public static bool s_showNotification { get => false; set { } }

    public long CloseTime => 0;

    public string GetName() => "";

    public sealed class RandomDungeonTier { public string nameLocKey = ""; }
    public sealed class RandomDungeonDef { public RandomDungeonTier? GetTier(int tier) => null; }
    public static RandomDungeonDef? GetDef(string id) => null;

    public bool Enable => false;

    public int TriggerChapter => 0;

    public RandomDungeonDef? CurrentDef => null;

    public bool IsTriggered(int chapter) => false;

    public long GetRemainTime() => 0;

    public string GetIcon() => "";

    public void SendUpdateReq() { }

    /// <summary>
    /// Handlers are dropped as they are added, so subscribers are not called.
    /// </summary>
    public event Action? onRandomDungeonUpdated { add { } remove { } }

    public bool ShowNotification(int chapter) => false;
}
