namespace Quarnel;

/// <summary>Tells the player what he is short of, and leads him to where it can be had.</summary>
public static class Shortage
{
    /// <summary>"You are short of gems. To the market?"</summary>
    /// <param name="context">Where it was short.</param>
    /// <param name="onLeaving">Follows when he goes to the market: what lies over it has to close.</param>
    public static void Offer(GameThing thing, string context, Action? onLeaving = null)
    {
        var currency = Currency.Of(thing);
        var name = UIUtility.GetLocal(currency?.Name);
        if (currency?.Element is not (null or Element.NULL)) Tell("RECHANGE_MARKS", name);
        else if (thing == GameThing.GameTournamentToken) Tell("ERROR/NOT_ENOUGH", name);
        else
            GameUI.OpenDialog("ResourceRecharge", new UIResourceRechargeInfo
            {
                desc = UIUtility.Format(UIUtility.GetLocal("RECHANGE_DESC"), name),
                additionalDesc = thing == GameThing.GameFoodCurrency && PremiumShopMgr.IsFirstFoodFree ? UIUtility.GetLocal("GAMETHING/FOOD_FIRST_TIME_FREE") : "",
                FunCallback = isWanted =>
                {
                    if (!isWanted) return;
                    PremiumShopMgr.Instance.OpenShop(thing == GameThing.GameGemCurrency ? "gems" : "resources", context, fromBuilding: false);
                    onLeaving?.Invoke();
                },
            }, context);
    }

    /// <summary>No market sells it.</summary>
    static void Tell(string key, string name) => GameUI.MessageBox(UIUtility.Format(UIUtility.GetLocal(key), name), UIUtility.GetLocal("RECHANGE_TITLE"));
}
