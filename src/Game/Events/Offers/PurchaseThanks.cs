namespace Quarnel;

/// <summary>How the player stands with the gifts for acorns spent. The realm tells it among the steps of the streak.</summary>
public static class PurchaseThanks
{
    sealed class Shared { public readonly Dictionary<string, ContinuousPurchaseDetailData> Gifts = []; }
    static Shared S => World.State<Shared>();

    public static ContinuousPurchaseDetailData? Of(string id) => S.Gifts.GetValueOrDefault(id);

    /// <summary>Leaves the streak's own steps.</summary>
    public static void TakeFrom(List<ContinuousPurchaseDetailData> steps)
    {
        foreach (var gift in steps.Where(IsGift)) S.Gifts[gift.id] = gift;
        steps.RemoveAll(IsGift);
    }

    static bool IsGift(ContinuousPurchaseDetailData step) => MgrResPurchaseEvent.GetPurchaseEventInfo(step.id) is not null;
}
