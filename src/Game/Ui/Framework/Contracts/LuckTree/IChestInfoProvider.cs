/*
 * Lets the chest view list and open chests and buy keys.
 */
namespace Quarnel;

public interface IChestInfoProvider : ILuckTreeSubViewInfoProvider
{
    List<UIChestInfo> GetChests();
    bool OpenChests(string chestId, int batchCount);
    void PurchaseKey(string chestId, int keyCount);
    /// <summary>
    /// The items won arrive here; OpenChests itself returns only a bool. Purchases likewise report
    /// through purchaseKeyCompleted, as PurchaseKey returns nothing.
    /// </summary>
    event Action<bool, UIChestInfo, List<UIChestItemInfo>>? openChestsCompleted;
    event Action? openChestReqOverTime;
    void TurnBack();
    event Action<bool, UIChestInfo>? purchaseKeyCompleted;
    void ToKeyStore();
    void ExitChestOpen();
    bool IsChestOpenReady { get; set; }
    bool IsHandledChestOpen { get; set; }
    void NotifyChestOpen();
    bool ShoudlLockChest(string chestUid);
}
