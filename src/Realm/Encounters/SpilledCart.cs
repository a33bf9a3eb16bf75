/*
 * Keeps one cart per player, from its appearance to its battle or its lapse. MayAppear puts it
 * into State, CartBattle gets it through Demand and removes it through Close, and Tell pushes what
 * Now returns. Nothing deletes a cart when it lapses: Now hides it once OPEN is over, so readers
 * go through Now or Demand and not to State.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>A cart that lies by the road now and then, for half an hour and one battle.</summary>
static class SpilledCart
{
    const int CHANCE_IN_HUNDRED = 15, PRICE = 8;

    static readonly TimeSpan OPEN = TimeSpan.FromMinutes(30), BETWEEN = TimeSpan.FromHours(4);

    sealed class State
    {
        public MsgRandomDungeonUpdateRsp? Cart;
        public DateTimeOffset? Last;
    }

    /// <summary>Empty while there is none.</summary>
    public static MsgRandomDungeonUpdateRsp Now(Player player) =>
        player.Find<State>()?.Cart is { } cart && player.Turn.Since(cart.triggerTime) < OPEN ? cart : new();

    public static MsgRandomDungeonUpdateRsp Demand(Player player, string id) =>
        Now(player) is { id: { Length: > 0 } open } cart && open == id ? cart : throw new Refusal(ErrorCode.DUNGEON_NOT_TRIGGERED);

    public static SheetRow TierOf(MsgRandomDungeonUpdateRsp cart) =>
        Design.Rows("RandomDungeonTier").First(row => row["ID"] == cart.id && row.Int("Random Tier Index") == cart.randomTierIndex);

    /// <summary>After a victory or a raid in a chapter. The first one comes for sure.</summary>
    public static void MayAppear(Player player, int chapter)
    {
        if (player.Data.level < Design.Setting("RandomDungeonTriggerThresholdLevel")) return;
        var state = player.Thing<State>();
        var now = player.Turn.Now;
        // Without a Last neither wait nor dice apply. Later, four hours must pass and the dice
        // must show 0 to 14. A failed roll leaves Last alone, so the next victory may roll again.
        if (state.Last is { } last && (player.Turn.Since(last) < BETWEEN || player.Turn.Dice.Next(100) >= CHANCE_IN_HUNDRED)) return;
        if (Design.Rows("RandomDungeonTier").FirstOrDefault(row => row.Int("Random Tier Index") == chapter) is not { } tier) return;
        state.Last = now;
        state.Cart = new()
        {
            id = tier["ID"], triggerChapter = chapter, randomTierIndex = chapter, randomDefIndex = Design.Row("RandomDungeonDef", tier["ID"]).Int("Random Index"),
            triggerTime = player.Turn.Millisecond, closeTime = (now + OPEN).ToUnixTimeMilliseconds(), foodCost = PRICE,
        };
        Tell(player);
    }

    /// <summary>
    /// Last stays, so the four hours still count from when the cart appeared.
    /// </summary>
    public static void Close(Player player) => player.Thing<State>().Cart = null;

    public static void Tell(Player player) => player.Push(MSG_RANDOM_DUNGEON_UPDATE_RSP, Now(player));
}
