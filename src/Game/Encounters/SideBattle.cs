namespace Quarnel;

/// <summary>The price in food of raids, and of battles beside the road.</summary>
static class SideBattle
{
    /// <summary>More than anybody has: the price of a battle that can't be had.</summary>
    public const int NOT_FOR_SALE = 999999;

    public static int Food => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResFoodCurrency) ?? 0;

    /// <summary>Whoever has too little is offered more.</summary>
    /// <returns>He has it.</returns>
    public static bool DemandFood(int price, string context, Action? onLeaving = null)
    {
        if (Food >= price) return true;
        Shortage.Offer(GameThing.GameFoodCurrency, context, onLeaving);
        return false;
    }
}
