/*
 * Answers questions about VIP rank with neutral values: Enable reads false whatever is set, the
 * rune discount is a factor of 1, and lookups find no rank.
 */
namespace Quarnel;

public static partial class VIPManager
{
    public static bool Enable { get => false; set { } }

    public static void Init() => Unbuilt.Note("VIPManager.Init");

    public static float GetRuneUnbindDiscount() => 1;

    public static int GetFoodLimitTimes(int vipLevel) => 0;

    public static ResVIPItem? GetVIPItem(int vipLevel) => null;

    public static ResVIPItem? GetClaimedVip() => null;

    public static ResVIPItem? GetCurrentVIPItem() => null;

    public static string GetDiscountDesc(float discount) => "";

    public static bool RaidCampaign() => false;
}
