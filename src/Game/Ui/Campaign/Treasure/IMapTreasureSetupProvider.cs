namespace Quarnel;

/// <summary>The pedlar's chest, as its screen asks about it.</summary>
public interface IMapTreasureSetupProvider
{
    int PriceBuyOne { get; }
    int PriceBuyAll { get; }

    /// <summary>Seconds that are left.</summary>
    float GetActiveTime();

    /// <summary>None while there is no offer.</summary>
    List<UITreasureThingInfo>? GetTreasureInfos();

    void OnBuyOneClick();
    void OnBuyAllClick();

    /// <param name="onBuyFinish">Runs when a purchase is sent.</param>
    void SetBuyFinishHandler(Action onBuyFinish);

    bool EnoughBuyOne { get; }
    bool EnoughBuyAll { get; }
    bool SellOut { get; }
    string regionMapTexture { get; }
}

/// <summary>One thing in the chest.</summary>
public sealed class UITreasureThingInfo : UIGameThingInfo
{
    public bool isBuy;
}
