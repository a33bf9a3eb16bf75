namespace Quarnel;

/// <summary>A chest and the keys to it.</summary>
public sealed class UIChestInfo
{
    public string id = "", name = "", icon = "", tip = "", keyIcon = "", keyName = "";
    public int keyCount, keyCostCount, keyPrice;
    public string chestUid = "";
    public long nextFree;
    public bool canFree;
    public string locRuleTitle = "", locRuleDesc = "";

    public static int Priority(string id) => id.Contains("gold") ? 3 : id.Contains("sil") ? 2 : 1;

    /// <summary>Whether this chest is worth as much or more.</summary>
    public bool CompareTo(UIChestInfo? info) =>
        info is null || Priority(chestUid.ToLowerInvariant()) >= Priority(info.chestUid.ToLowerInvariant());
}

/// <summary>Something that a chest gave.</summary>
public sealed class UIChestItemInfo : UIGameThingInfo
{
    public bool IsDisplayHero, IsDisplayUnit, IsDisplayMagic;
    public string heroId = "";
    public bool hideSellBtn;
}

public sealed class UIChestOpenInfo
{
    public IChestInfoProvider? infoProvider;
    public UIChestInfo? chest;
    public List<UIChestItemInfo> items = [];
}
