namespace Quarnel;

public sealed partial class PremiumShopMgr
{
    public static PremiumShopMgr Instance => World.State<PremiumShopMgr>();

    public void Init() => Unbuilt.Note("PremiumShopMgr.Init");

    public static void PushPromotion(string category, string context) { }
}
