/*
 * Supplies the hub with regions and entrances and takes its requests; GameScreenRegionSelect
 * subscribes when it takes a provider and unsubscribes when it drops it.
 */
namespace Quarnel;

/// <summary>The hub of the battle modes.</summary>
public interface IRegionSelectInfoProvider
{
    List<UIRegionDetailInfo> GetRegionList();
    bool BackFromRegion();
    bool EnterNode(string nodeId);
    void OpenMap(bool open);
    void SetLastRegion(int num);
    int ShowLastRegion();
    bool IsMapOpened { get; }
    bool IsBackFromReport { get; }
    event Action? OnMapLoaded;
    /// <summary>
    /// May be null, and the hub then subscribes to no entrance updates.
    /// </summary>
    IRegionEntranceInfoProvider? EntranceInfoProvicer { get; }
}

public interface IRegionEntranceInfoProvider
{
    UIRegionEntranceItemInfo? GetRegionEntranceItemInfo(UIEntranceType entranceType, int chapter);
    event Action<UIEntranceType>? onEntranceUpdate;
    void SendEntranceUpdateReq(UIEntranceType entranceType);
}
