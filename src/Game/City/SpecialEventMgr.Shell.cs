/*
 * Answers as if no special event were running: the event, its currency and its loot are null, the
 * state and the building index are 0, and IsEnd is true. Some handlers leave a note with Unbuilt,
 * while the checks and Reset do nothing.
 */
namespace Quarnel;

public sealed partial class SpecialEventMgr
{
    public static SpecialEventMgr Instance => World.State<SpecialEventMgr>();

    public ItemDef? CurrentEventCurrencyDef => null;

    public void HandleOnUpdateSpecialEventRsp(MsgSpecialEventRsp? rsp) => Unbuilt.Note("SpecialEventMgr.HandleOnUpdateSpecialEventRsp");

    public static void Reset() { }

    public SpecialEvent? CurrentEvent => null;

    public int CurrentBuildingIndex => 0;

    /// <summary>
    /// Looks at the city's real buildings: an event area that is missing or still locked gives
    /// false.
    /// </summary>
    public bool IsEventBuildingWork() => BuildingBehavior.Instance.GetInst(BuildingType.BUILDING_EVENTAREA) is { isLock: false };

    public bool IsEventNotice() => false;

    public void Set(SpecialEvent special) => Unbuilt.Note("SpecialEventMgr.Set");

    public void CheckEvent() { }

    public void CheckEventWhenCityLoaded() { }

    public void OnEventAreaClick() => Unbuilt.Note("SpecialEventMgr.OnEventAreaClick");

    public int CurrentEventState => 0;
    public void CheckEventLoots(BattleMode mode, IList<UIGameThingInfo> loots) { }
    public bool IsEnd => true;

    public string? CurrentLootTable => null;

    public List<SpecialLootCondition>? LootConditions => null;
}
