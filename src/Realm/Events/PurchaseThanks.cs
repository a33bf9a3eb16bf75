using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Mails a thank-you for the first acorns of a day, and for certain sums of them.</summary>
static class PurchaseThanks
{
    sealed class ThanksSent
    {
        public HashSet<string> Tiers = [];
    }

    const string DAILY = "PET_DAILY";
    const int SLOTS = 5, HUNDREDTHS = 100;

    public static void NotePurchase(Player player)
    {
        foreach (var tier in Design.Rows("PurchaseEvent").Where(tier => IsDue(player, tier)))
            Post.Send(player, "PURCHASE/MAIL_TITLE", "PURCHASE/MAIL_TEXT", RewardsOf(tier));
    }

    static bool IsDue(Player player, SheetRow tier)
    {
        var id = tier["PurchaseId"];
        if (tier["Type"] == DAILY) return player.OnceToday(nameof(PurchaseThanks) + id);
        return player.Data.cashSpent / HUNDREDTHS >= tier.Int("Condition") && player.Thing<ThanksSent>().Tiers.Add(id);
    }

    static IEnumerable<GameThingInfo> RewardsOf(SheetRow tier) =>
        from slot in Enumerable.Range(1, SLOTS)
        where tier[$"RewardThing{slot}"] != ""
        select Loot.Thing(Enum.Parse<GameThing>(tier[$"RewardThing{slot}"]), tier.Int($"RewardCount{slot}"), tier[$"RewardID{slot}"]);
}
