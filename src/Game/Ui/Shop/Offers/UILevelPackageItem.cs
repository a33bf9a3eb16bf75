/*
 * Holds what a row of the level package shows, and fills the row from it: the level goes into the
 * claim text, the rewards become tiles, and the caller decides through canClaim whether the button
 * starts enabled.
 */
namespace Quarnel;

public sealed class ItemLevelPackageInfo
{
    public int id;
    public List<GameThingInfo> rewards = [];
    public string claimDesc = "";
    public bool claimed;
}

/// <summary>One step of the level package. Its rewards come by mail, so the button asks nobody.</summary>
public sealed class UILevelPackageItem : Component
{
    public Button? btnClaim;
    public Label? claimDesc, claimLabel;
    public Grid? rewardGrid;
    public Template? itemPrefab;

    public bool SetInfo(ItemLevelPackageInfo? info, bool canClaim, int level)
    {
        if (info is null) return false;
        claimDesc.Write(UIUtility.Format(UIUtility.GetLocal(info.claimDesc), level));
        btnClaim?.OnClick.Add(HandleOnClaimClick);
        // A claimed step stays off even if the caller passes canClaim as true.
        btnClaim?.Enabled = canClaim && !info.claimed;
        claimLabel.Write(UIUtility.GetLocal(info.claimed ? "LEVEL_PACKAGE_CLAIMED" : "LEVEL_PACKAGE_CAN_CLAIM"));
        RowList.Fill(rewardGrid, itemPrefab, info.rewards,
            static (UIStoreItemPromotionItem tile, GameThingInfo reward) => tile.SetInfo(SnapshotUtility.Shown<UIPackageItemInfo>(reward)));
        return true;
    }

    /// <summary>
    /// The button then stays off until the next SetInfo sets Enabled again.
    /// </summary>
    public void HandleOnClaimClick() => btnClaim?.Enabled = false;
}
