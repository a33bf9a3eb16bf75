/*
 * Offers the promotion shop's launch and tap callback, both of which only pass their name to
 * Unbuilt.Note.
 */
namespace Quarnel;

public sealed partial class PromotionShopMgr
{
    public static PromotionShopMgr Instance => World.State<PromotionShopMgr>();

    public void Launch() => Unbuilt.Note("PromotionShopMgr.Launch");

    public void HandlePveTapCallback(string? id, bool showLastTime) => Unbuilt.Note("PromotionShopMgr.HandlePveTapCallback");
}
