namespace Quarnel.Realm;

/// <summary>What the premium shop remembers of a player.</summary>
sealed class Ledger
{
    public sealed class Subscription
    {
        public string Id = "";
        public bool IsPerpetual;
        public DateOnly Start;
        public int DaysPaid;
    }

    public List<PremiumRecord> Records = [];
    public List<Subscription> Subscriptions = [];

    /// <summary>The package of his one open order, and the unit that it is meant for.</summary>
    public string Order = "", OrderContext = "";

    /// <summary>The fortnight in which he has last used a discount.</summary>
    public int DiscountedFortnight = -1;

    public bool HasHadFirstPurchase, HasHadFreePackage;
}
