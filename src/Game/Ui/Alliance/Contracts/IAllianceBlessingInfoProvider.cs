/*
 * Supplies the blessing screens: ReqBlessingData asks for the data, OnBlessingDataReady tells that
 * the getters can be read, and OnBlessingItemUpdate carries a single changed blessing.
 */
namespace Quarnel;

public interface IAllianceBlessingInfoProvider
{
    List<UIAllianceBlessingInfo> GetAllBlessingInfo();
    UIAllianceBlessingInfo? GetBlessingInfo(string blessingId);
    int requestCD { get; }
    int donateCD { get; }
    bool DonateBlessing(string blessingId, int count);
    bool ActivateBlessing(string blessingId);
    bool RequestEssence(string blessingId);
    /// <summary>
    /// The blessing view passes true for its essence tab.
    /// </summary>
    List<UIAllianceMemerberRaidUnlockContributionInfo> GetBlessingContribute(bool essense);
    event Action<UIAllianceBlessingInfo>? OnBlessingItemUpdate;
    void ReqBlessingData();
    event Action? OnBlessingDataReady;
}
