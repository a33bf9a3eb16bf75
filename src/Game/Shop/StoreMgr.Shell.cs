/*
 * Gives callers the store manager's entry points through one instance held by the World's state;
 * they either pass their name to Unbuilt.Note or do nothing.
 */
namespace Quarnel;

public sealed partial class StoreMgr
{
    public static void Init() => Unbuilt.Note("StoreMgr.Init");

    public static void Reset() { }

    public static StoreMgr Instance => World.State<StoreMgr>();

    public Dictionary<string, Store> merchantList { get; } = [];

    public void DebugReViewMerchant() { }

    public void UpdateStore(Store store, bool refresh) => Unbuilt.Note("StoreMgr.UpdateStore");

    public void Buy(string storeName, int index) => Unbuilt.Note("StoreMgr.Buy");

    public static void RefreshScheduleMerchant() { }

    public static void RegistCityTroop(CityTroopVisual.SetupSelectedParam param) { }

    public static void SetHeroObj(Node model, CityTroopVisual.SetupParam param) { }

    /// <summary>
    /// Gives null for every name, so a caller that tests for a single store finds none and goes on
    /// to its own shop.
    /// </summary>
    public static ResStoreInfo? GetResStoreInfo(string name) => null;

    public void OpenStore(string storeName, string context) => Unbuilt.Note("StoreMgr.OpenStore");
}
