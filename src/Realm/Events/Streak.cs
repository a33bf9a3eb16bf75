/*
 * Counts the days of a fortnight on which the player bought something, and hands out the parcels
 * they open and the final hero. NotePurchase raises Opened at most once a day, and Claim routes a
 * request to the hero, a PurchaseThanks gift or a parcel. Both end in Push, which sends the whole
 * state anew. All of it rests on the MarketDays tally, which TallyOf fetches for the current
 * fortnight.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Seven Market Days: the first acorns spent on a day open the next parcel of the fortnight, and five parcels bring a hero.</summary>
static class Streak
{
    sealed class MarketDays
    {
        public int Fortnight = -1, Opened;
        public long LastPurchase;
        public HashSet<string> Claimed = [];
        public bool HasHero;
    }

    /// <summary>
    /// NEVER is sent as the remaining time of a parcel without a countdown, and as an index it
    /// matches no step.
    /// </summary>
    const int ENOUGH = 5, NEVER = -1;

    /// <summary>
    /// The order of the rows is the order in which parcels open.
    /// </summary>
    static IReadOnlyList<SheetRow> Steps => Design.Rows("ContinuousPurchase");

    public static void Announce(Player player) => Push(player, isPurchase: true, []);

    /// <summary>As if the fortnight had just begun.</summary>
    public static void BeginAnew(Player player)
    {
        player.Drop<MarketDays>();
        Announce(player);
    }

    public static void NotePurchase(Player player)
    {
        var tally = TallyOf(player);
        tally.LastPurchase = player.Turn.Millisecond;
        // A second purchase on the same day changes only LastPurchase. Once all steps are open,
        // OnceToday is not asked at all.
        if (tally.Opened < Steps.Count && player.OnceToday(nameof(Streak))) tally.Opened++;
        // The push also carries the states of PurchaseThanks, so its NotePurchase must come before
        // this one if the day's gift is to show.
        Announce(player);
    }

    [Answers(MSG_CONTINUOUS_PURCHASE_CLAIM_REQ)]
    static void Claim(Turn turn, MsgContinuousPurchaseReq request)
    {
        var player = turn.Player;
        // Give runs before Push builds its state, so the client sees the reward as already
        // claimed.
        Push(player, isPurchase: false, player.Give(RewardsFor(player, request), unitsInReply: true));
    }

    static IEnumerable<GameThingInfo> RewardsFor(Player player, MsgContinuousPurchaseReq request)
    {
        if (request.finalReward) return TakeHero(TallyOf(player));
        // Gifts are looked up first, so a parcel sharing an id with one could not be reached.
        return PurchaseThanks.Knows(request.id) ? PurchaseThanks.Take(player, request.id) : TakeParcel(player, TallyOf(player), request.id);
    }

    static IEnumerable<GameThingInfo> TakeHero(MarketDays tally)
    {
        if (tally.HasHero) throw new Refusal(ErrorCode.CONTINUOUS_PURCHASE_REWARD_ALREADY_CLAIM);
        // Parcels must be claimed, not merely opened, to count towards the five.
        if (tally.Claimed.Count < ENOUGH) throw new Refusal(ErrorCode.CONTINUOUS_PURCHASE_REWARD_CAN_NOT_CLAIM);
        tally.HasHero = true;
        return [Loot.Thing(GameThing.GameHero, 1, Design.Row("GameConfig", "ContinuousPurchaseFinalRewards")["Value"])];
    }

    static IEnumerable<GameThingInfo> TakeParcel(Player player, MarketDays tally, string id)
    {
        if (id == "") throw new Refusal(ErrorCode.CONTINUOUS_PURCHASE_REWARD_ID_EMPTY);
        if (Design.Find("ContinuousPurchase", id) is not { } step) throw new Refusal(ErrorCode.CONTINUOUS_PURCHASE_REWARD_RES_NOT_EXIST);
        // With Opened at 3, only the first three steps can be taken.
        if (!Steps.Take(tally.Opened).Contains(step)) throw new Refusal(ErrorCode.CONTINUOUS_PURCHASE_REWARD_CAN_NOT_CLAIM);
        // Add both tests and records the claim, so it has to come after the other refusals.
        if (!tally.Claimed.Add(id)) throw new Refusal(ErrorCode.CONTINUOUS_PURCHASE_REWARD_ALREADY_CLAIM);
        return Loot.Roll(step["Loot"], 1, player.Turn.Dice);
    }

    static MarketDays TallyOf(Player player)
    {
        var fortnight = Calendar.FortnightOf(player.Today);
        return player.Current<MarketDays>(fortnight, static tally => tally.Fortnight, () => new() { Fortnight = fortnight });
    }

    static void Push(Player player, bool isPurchase, IEnumerable<GameThingInfo> rewards)
    {
        var tally = TallyOf(player);
        var now = player.Turn.Now;
        var end = player.StartOf(player.Today.AddDays(Calendar.FORTNIGHT - Calendar.DayInFortnight(player.Today)));
        var state = new ContinuousPurchaseData
        {
            id = nameof(Streak), remainingTime = (long)(end - now).TotalMilliseconds, lastPurchaseTime = tally.LastPurchase,
            canGetFinalReward = tally.Claimed.Count >= ENOUGH && !tally.HasHero,
        };
        // Only the parcel that can still be opened today has a time to show.
        var next = player.TimesToday(nameof(Streak)) > 0 ? NEVER : tally.Opened;
        // With Opened at 2 and no purchase yet today, index 2 counts down to midnight; after a
        // purchase none does. These times are in seconds, the fortnight's above in milliseconds.
        state.detailInfo.AddRange(Steps.Select((step, index) => new ContinuousPurchaseDetailData
        {
            id = step["Id"], canClaim = index < tally.Opened, claimed = tally.Claimed.Contains(step["Id"]),
            remainingTime = index == next ? (long)(player.NextMidnight - now).TotalSeconds : NEVER,
        }));
        state.detailInfo.AddRange(PurchaseThanks.StatesOf(player));
        var push = new ContinuousPurchasePush { data = state, isPurchase = isPurchase };
        push.rewards.AddRange(rewards);
        var message = new MsgPlayerPushEventNty();
        message.pushEvents.Add(new() { type = PushEventType.PET_CONTINUOUS_PURCHASE, continuousPurchasePush = push });
        player.Push(MSG_PLAYER_PUSH_EVENT_NTY, message);
    }
}
