namespace Quarnel;

/// <summary>The price in food of battles beside the road.</summary>
static class SideBattle
{
    const string FREE_FOOD_LESSON = "FIRST_FREE_BUY_FOOD_PACKAGE";

    public static int Food => PlayerMgr.GetLocalPlayer()?.GetResource(ResourceType.ResFoodCurrency) ?? 0;

    /// <summary>Whoever has too little is offered more.</summary>
    /// <param name="tellsOfFreeFood">The first package may be free.</param>
    public static bool CanPay(int price, string context, bool tellsOfFreeFood = false)
    {
        if (Food >= price) return true;
        var offer = new UIResourceRechargeInfo { desc = UIUtility.Format(UIUtility.GetLocal("RECHANGE_DESC"), UIUtility.GetLocal("GAMETHING/FOOD")) };
        var isFree = tellsOfFreeFood && GameCore.Configuration.GetBool("FreeBuyPackageOn", false) && !TutorialMgr.Instance.IsLessonCompleted(FREE_FOOD_LESSON);
        if (isFree) offer.additionalDesc = UIUtility.GetLocal("GAMETHING/FOOD_FIRST_TIME_FREE");
        GameUI.OpenDialog("ResourceRecharge", offer, context);
        return false;
    }
}
