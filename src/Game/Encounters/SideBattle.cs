namespace Quarnel;

/// <summary>The price in food of battles beside the road.</summary>
static class SideBattle
{
    public static int Food => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResFoodCurrency) ?? 0;

    /// <summary>Whoever has too little is offered more.</summary>
    public static bool CanPay(int price, string context)
    {
        if (Food >= price) return true;
        Shortage.Offer(GameThing.GameFoodCurrency, context);
        return false;
    }
}
