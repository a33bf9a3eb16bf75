/*
 * Tracks which purchase gifts a player has earned and which he has taken. NotePurchase opens the
 * day's gifts, Take closes a gift and returns its rewards for the caller to give, and CatchUp
 * mails what is left open from an earlier day. CatchUp must run before the first purchase of a new
 * day, because NotePurchase moves Day on and CatchUp then sees nothing to do.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Gifts for the first acorns of a day, and for certain sums of them. The player takes them from their list; a day's gift that he has forgotten comes by mail.</summary>
static class PurchaseThanks
{
    /// <summary>
    /// The two sets mean opposite things: Tiers holds the sums already taken, Open the daily gifts
    /// not yet taken.
    /// </summary>
    sealed class ThanksSent
    {
        /// <summary>For the sums.</summary>
        public HashSet<string> Tiers = [];

        /// <summary>For the day of the last purchase.</summary>
        public HashSet<string> Open = [];
        public int Day;
    }

    const string DAILY = "PET_DAILY";
    const int HUNDREDTHS = 100;

    static IEnumerable<SheetRow> Daily => Design.Rows("PurchaseEvent").Where(static tier => tier["Type"] == DAILY);

    public static bool Knows(string id) => Design.Find("PurchaseEvent", id) is not null;

    public static void NotePurchase(Player player)
    {
        var thanks = player.Thing<ThanksSent>();
        // OnceToday lets an id through on the day's first purchase only, so a gift already taken
        // is not opened again by a second one.
        foreach (var id in Daily.Select(static tier => tier["PurchaseId"]).Where(id => player.OnceToday(KeyOf(id)))) thanks.Open.Add(id);
        thanks.Day = player.Today.DayNumber;
    }

    /// <summary>Once a day has passed since the last purchase.</summary>
    public static void CatchUp(Player player)
    {
        // A Day of 0 means that nothing waits to be mailed.
        if (player.Find<ThanksSent>() is not { Day: > 0 } thanks || thanks.Day == player.Today.DayNumber) return;
        foreach (var id in thanks.Open) Post.Send(player, "PURCHASE/MAIL_TITLE", "PURCHASE/MAIL_TEXT", Deed.RewardsOf(Design.Row("PurchaseEvent", id)));
        thanks.Open.Clear();
        thanks.Day = 0;
    }

    /// <summary>
    /// A daily gift not earned today is not open either, so claimed must also ask whether it is
    /// earned.
    /// </summary>
    public static IEnumerable<ContinuousPurchaseDetailData> StatesOf(Player player) => Design.Rows("PurchaseEvent").Select(tier => new ContinuousPurchaseDetailData
    {
        id = tier["PurchaseId"], canClaim = IsEarned(player, tier), claimed = IsEarned(player, tier) && !IsOpen(player, tier),
    });

    public static IEnumerable<GameThingInfo> Take(Player player, string id)
    {
        var tier = Design.Row("PurchaseEvent", id);
        if (!IsEarned(player, tier)) throw new Refusal(ErrorCode.PURCHASE_EVENT_GET_REWARD_NOT_ENOUGH_CONDITION);
        if (!IsOpen(player, tier)) throw new Refusal(ErrorCode.CONTINUOUS_PURCHASE_REWARD_ALREADY_CLAIM);
        var thanks = player.Thing<ThanksSent>();
        // Leaving Open also keeps CatchUp from mailing the gift later.
        if (tier["Type"] == DAILY) thanks.Open.Remove(id);
        else thanks.Tiers.Add(id);
        return Deed.RewardsOf(tier);
    }

    /// <summary>
    /// Spending is kept in hundredths: 2000 meets a Condition of 20.
    /// </summary>
    static bool IsEarned(Player player, SheetRow tier) => tier["Type"] == DAILY
        ? player.TimesToday(KeyOf(tier["PurchaseId"])) > 0
        : player.Data.cashSpent / HUNDREDTHS >= tier.Int("Condition");

    static bool IsOpen(Player player, SheetRow tier)
    {
        var (thanks, id) = (player.Thing<ThanksSent>(), tier["PurchaseId"]);
        return tier["Type"] == DAILY ? thanks.Open.Contains(id) : !thanks.Tiers.Contains(id);
    }

    static string KeyOf(string id) => nameof(PurchaseThanks) + id;
}
