/*
 * Turns a player's points and the table of ranks into the texts, numbers and gifts that a VIP
 * dialog shows, and carries out its buttons. The level and points come from the player, the
 * thresholds and gifts from VIPManager by level, and nothing is cached, so a value is worked out
 * anew when it is read. A missing player counts as level 0 with 0 points.
 */
namespace Quarnel;

public interface IVIPInfoProvider
{
    string? thanksDesc { get; }
    string vipTip { get; }
    string vipLevel { get; }
    int currentVipLevel { get; }
    int nextVipLevel { get; }
    float vipExpPercent { get; }
    bool isMaxLevel { get; }
    string evolve { get; }
    bool canClaim { get; }
    string purchaseToVip1 { get; }
    bool canSwitchToNextVIP { get; }
    List<UIGameThingInfo>? rewards { get; }
    List<string> privilege { get; }
    void SwitchToNextVIP();
    void SwitchToPurchase();
    void SwitchToStore();
    void Claim();
}

/// <summary>A player's standing as a guest.</summary>
public sealed class VIPInfoProvider : IVIPInfoProvider
{
    readonly Player? m_player;

    public VIPInfoProvider(Player? player)
    {
        m_player = player;
        if (player is null) Log.Error("new VIPInfoProvider has error. player data is null!");
    }

    /// <summary>
    /// Gives 0 when the table is empty or the feature is off, and then isMaxLevel holds even for
    /// level 0.
    /// </summary>
    static int HighestLevel => VIPManager.GetMaxVipItem()?.level ?? 0;
    int Points => m_player?.GmPurchaseValue ?? 0;
    int PointsOfLevel => VIPManager.GetVIPItem(currentVipLevel)?.topUp ?? 0;
    /// <summary>
    /// Null when the table has no row one level higher; vipExpPercent and evolve take that as the
    /// end of the road.
    /// </summary>
    ResVIPItem? Next => VIPManager.GetNextVIPItem(currentVipLevel);

    public string? thanksDesc =>
        m_player is null ? null : UIUtility.Format(UIUtility.GetLocal(currentVipLevel < 1 ? "VIP/VIP0" : "VIP/VIP_SPEECH"), m_player.name);

    public string vipTip => UIUtility.GetLocal("VIP/VIP_TIP");
    public string vipLevel => UIUtility.GetLocal("VIP/VIP") + currentVipLevel;
    public int currentVipLevel => m_player?.UserVipLevel ?? 0;
    public bool isMaxLevel => currentVipLevel >= HighestLevel;
    public bool canSwitchToNextVIP => !isMaxLevel;
    /// <summary>
    /// CanClaim is asked again because GetClaimedVip falls back to the player's own rank, whose
    /// gift may not be waiting.
    /// </summary>
    public bool canClaim => currentVipLevel > 0 && VIPManager.GetClaimedVip()?.CanClaim() == true;
    public string purchaseToVip1 => ((VIPManager.GetVIPItem(1)?.topUp ?? 0) - Points).ToString();
    /// <summary>
    /// A player at level 0 is shown what rank 1 would bring.
    /// </summary>
    public List<string> privilege => VIPManager.GetVIPItem(Math.Max(currentVipLevel, 1))?.GetSpecialDesc() ?? [];

    public int nextVipLevel
    {
        get
        {
            if (m_player is null) return 0;
            return currentVipLevel <= HighestLevel ? currentVipLevel + 1 : currentVipLevel;
        }
    }

    public float vipExpPercent
    {
        get
        {
            if (Next is not { } next) return 1;
            // With ranks at 100 and 300 points and a player at 150, the span is 200 and the result
            // 50 / 200 = 0.25. A span below 1 gives 0, which keeps the division from meeting a
            // zero.
            var span = next.topUp - PointsOfLevel;
            return span >= 1 ? Math.Max(0, Points - PointsOfLevel) / (float)span : 0;
        }
    }

    public string evolve =>
        Next is { } next ? $"{Points - PointsOfLevel} / {next.topUp - PointsOfLevel}" : UIUtility.GetLocal("COMBAT/REPORT_CAPPED");

    /// <summary>The gift that waits, or else the next one to earn.</summary>
    public List<UIGameThingInfo>? rewards => GiftOf(canClaim ? VIPManager.GetClaimedVip() : Next)?.itemList;

    /// <summary>
    /// Null passes straight through for a missing rank or package, so callers go on with "?.".
    /// </summary>
    public static UIStoreItemPremiumDetail? GiftOf(ResVIPItem? rank) =>
        rank?.GetVIPPackage() is { } package ? PremiumShopMgr.Instance.GetDetail(package.packageId) : null;

    public void SwitchToNextVIP()
    {
        if (isMaxLevel) GameUI.Warn("VIP/CURRENT_VIP_LEVEL_MAX_TIP");
        else GameUI.OpenDialog("DialogNextVIP");
    }

    public void SwitchToPurchase() => SwitchToShop("gems");

    public void SwitchToStore() => SwitchToShop("resources");

    public void Claim() => GiftOf(VIPManager.GetClaimedVip())?.NotifyBuy();

    static void SwitchToShop(string category)
    {
        GameUI.CloseDialog("DialogVIP");
        PremiumShopMgr.Instance.OpenShop(category, "dialog_vip", fromBuilding: false);
    }
}
