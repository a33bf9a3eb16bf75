namespace Quarnel;

/// <summary>Shows what the tile under the finger is. Some tiles know that themselves.</summary>
public interface ITileHost
{
    void OnItemPress(IUIRewardItem item);
    void OnItemRelease(IUIRewardItem item);
}

/// <summary>Lists items from which the player chooses.</summary>
public interface IItemPicker
{
    void OnItemClicked(string id);
}

/// <summary>Lists rewards or belongings from which the player chooses.</summary>
public interface IRewardPicker
{
    void OnItemClicked(UIRewardItemBase tile, UIGameThingInfo thing);
}
