/*
 * Runs a sale in part of each fortnight, in which gems bought and spent fulfil tasks that pay a
 * reward once. NoteGems adds to the player's Tally, the state that all handlers share; Claim pays
 * out a reached task, and Unlock opens the tasks beyond the first tier for gems. A task's state is
 * not stored but worked out from the Tally by StateOf whenever it is needed.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The sale of every other week: gems that are bought and spent count for tasks.</summary>
static class MarketWeek
{
    sealed class Tally
    {
        public int Fortnight = -1, Bought, Spent;
        public bool IsUnlocked;
        public List<int> Claimed = [];
    }

    const string FIRST_TIER = "Front";

    static SheetRow Sale => Design.Rows("SalePromotion")[0];

    /// <summary>The client never asks first. It counts down by its own clock, which may have been wrong, so it is told of the end too.</summary>
    public static void Announce(Player player) =>
        player.Push(MSG_SALE_PROMOTION_UPDATE_RSP, IsRunning(player) ? StateOf(player, TallyOf(player)) : new MsgSalePromotionRsp());

    /// <summary>
    /// The client hears of it when the new counts bring another task to its mark. Smaller steps are
    /// stored silently and go out with the next state that is sent.
    /// </summary>
    public static void NoteGems(Player player, int bought = 0, int spent = 0)
    {
        if (!IsRunning(player) || bought + spent == 0) return;
        var tally = TallyOf(player);
        var before = TasksOf(tally).Count(task => IsReached(tally, task));
        // Added as long and capped, so 2,147,483,000 + 1,000 stays at 2,147,483,647. A wrapped,
        // negative count would undo tasks already reached.
        tally.Bought = (int)Math.Min(int.MaxValue, (long)tally.Bought + bought);
        tally.Spent = (int)Math.Min(int.MaxValue, (long)tally.Spent + spent);
        if (TasksOf(tally).Count(task => IsReached(tally, task)) > before) Announce(player);
    }

    [Answers(MSG_SALE_PROMOTION_UPDATE_REQ, MSG_SALE_PROMOTION_UPDATE_RSP)]
    static MsgSalePromotionRsp Show(Turn turn) => StateOf(turn.Player, TallyOf(turn.Player));

    [Answers(MSG_SALE_PROMOTION_CLAIM_REQ, MSG_SALE_PROMOTION_CLAIM_RSP)]
    static MsgSalePromotionClaimRsp Claim(Turn turn, MsgSalePromotionClaimReq request)
    {
        var player = turn.Player;
        var tally = TallyOf(player);
        // TasksOf hides the further tiers until they are unlocked, so a claim on one of them is
        // refused as no task.
        var task = TasksOf(tally).FirstOrDefault(row => row.Int("ID") == request.taskId);
        if (task is null || !IsRunning(player)) throw new Refusal(ErrorCode.SALE_PROMOTION_NO_TASK);
        if (StateOf(tally, task) != SalePromotionTaskState.SPT_COMPLETE) throw new Refusal(ErrorCode.SALE_PROMOTION_TASK_CLAIM_FAIL);
        // Must precede Announce, whose StateOf looks here to show the task as claimed.
        tally.Claimed.Add(request.taskId);
        var reply = new MsgSalePromotionClaimRsp();
        reply.rewards.AddRange(player.Give(Deed.RewardsOf(task), unitsInReply: true));
        Announce(player);
        player.TellNews();      // the client counts back from what it has already
        return reply;
    }

    [Answers(MSG_SALE_PROMOTION_UNLOCK_REQ)]
    static void Unlock(Turn turn)
    {
        var tally = TallyOf(turn.Player);
        if (tally.IsUnlocked || !IsRunning(turn.Player)) throw new Refusal(ErrorCode.SALE_PROMOTION_UNLOCK_FAIL);
        // Paying comes before the flag, so a payment that throws leaves the tier locked.
        turn.Player.Pay(GameThing.GameGemCurrency, Sale.Int("Unlock Cost"));
        tally.IsUnlocked = true;
        Announce(turn.Player);
    }

    /// <summary>
    /// Day 5 of the fortnight leaves 7 - 5 = 2; day 9 gives -2, and zero or less means that no sale
    /// runs.
    /// </summary>
    static int DaysLeft(Player player) => Calendar.WEEK - Calendar.DayInFortnight(player.Today);

    static bool IsRunning(Player player) => DaysLeft(player) > 0;

    static Tally TallyOf(Player player)
    {
        var fortnight = Calendar.FortnightOf(player.Today);
        return player.Current<Tally>(fortnight, static tally => tally.Fortnight, () => new() { Fortnight = fortnight });
    }

    static IEnumerable<SheetRow> TasksOf(Tally tally) =>
        Design.Rows("SalePromotionCondition").Where(task => tally.IsUnlocked || task["TierTag"] == FIRST_TIER);

    /// <summary>
    /// Both marks must be met. One of 0 is met from the start, so GemBuy 500 with GemSpend 0 asks
    /// for buying alone.
    /// </summary>
    static bool IsReached(Tally tally, SheetRow task) => tally.Bought >= task.Int("GemBuy") && tally.Spent >= task.Int("GemSpend");

    static SalePromotionTaskState StateOf(Tally tally, SheetRow task)
    {
        // Tested first, because a claimed task still counts as reached.
        if (tally.Claimed.Contains(task.Int("ID"))) return SalePromotionTaskState.SPT_CLAIMED;
        return IsReached(tally, task) ? SalePromotionTaskState.SPT_COMPLETE : SalePromotionTaskState.SPT_INPROGRESS;
    }

    static MsgSalePromotionRsp StateOf(Player player, Tally tally)
    {
        // Runs to the start of the first day without a sale, by the player's own days: on day 5
        // that is two days on. Outside the sale it is of no use, and 0 is sent instead.
        var left = player.StartOf(player.Today.AddDays(DaysLeft(player))) - player.Turn.Now;
        var sale = new SalePromotionNetwork
        {
            id = Sale.Int("ID"), leftTime = IsRunning(player) ? (int)left.TotalSeconds : 0,
            gemPurchase = tally.Bought, gemSpending = tally.Spent, nextTierUnlockCost = tally.IsUnlocked ? 0 : Sale.Int("Unlock Cost"),
        };
        sale.tasks.AddRange(TasksOf(tally).Select(task => new SalePromotionTaskData { id = task.Int("ID"), state = StateOf(tally, task) }));
        return new() { salePromotion = sale };
    }
}
