
/*
 * Keeps at most one chest per player, stored with him, and lets him buy from it or reroll it while
 * it is open. Seek stores a filled chest and announces it; the three answering methods then fetch
 * it through Demand, which refuses once Open finds nothing to sell. Both ways of buying end in
 * Sell, which takes the gems, hands over the things and marks them in the same stored chest.
 * Nothing deletes an old chest: its time of finding also measures the pause before the next.
 */
namespace Quarnel.Realm;

/// <summary>The pedlar's chest. A battle on the road may find it; it stays a while and sells what is in it for gems.</summary>
static class Treasure
{
    const int LOWEST_LEVEL = 6, CHANCE = 10, REFRESHES = 2, UNIT_PRICE = 30, PRICE_IN_ALL = 25;
    /// <summary>
    /// Both run from the moment of finding. PAUSE must stay longer than STAY, or Seek could replace
    /// a chest that is still open.
    /// </summary>
    static readonly TimeSpan STAY = TimeSpan.FromMinutes(20), PAUSE = TimeSpan.FromHours(6);

    /// <summary>The last one, which may be gone.</summary>
    sealed class Chest
    {
        public DateTimeOffset Found;
        public int Chapter, Refreshes;
        public List<MapTreasureItem> Items = [];
    }

    /// <summary>After a victory or a raid on the road. The first one is sure to find it.</summary>
    public static void Seek(Player player, int chapter)
    {
        var last = player.Find<Chest>();
        // A missing chest skips the pause here and the dice below, so a player's first victory at
        // level 6 or above finds one for certain. Later a roll of 0 to 9 out of 0 to 99 succeeds,
        // which is one in ten.
        if (player.Data.level < LOWEST_LEVEL || last is not null && player.Turn.Since(last.Found) < PAUSE) return;
        if (last is not null && player.Turn.Dice.Next(100) >= CHANCE) return;
        player.Keep(new Chest { Found = player.Turn.Now, Chapter = chapter, Refreshes = REFRESHES, Items = Fill(player, chapter) });
        Announce(player);
    }

    /// <summary>Tells of an open one.</summary>
    public static void Announce(Player player)
    {
        if (Open(player) is { } chest) player.Push(MSG_MAP_TREASURE_RSP, Describe(player, chest));
    }

    [Answers(MSG_MAP_TREASURE_BUY_REQ, MSG_MAP_TREASURE_BUY_RSP)]
    static MsgMapTreasureBuyRsp BuyOne(Turn turn)
    {
        var chest = Demand(turn.Player);
        var left = chest.Items.FindAll(static item => !item.isBuy);
        // The list cannot be empty here, since Demand refuses a chest in which everything is
        // bought.
        return Sell(turn.Player, chest, UNIT_PRICE, [left[turn.Dice.Next(left.Count)]]);
    }

    [Answers(MSG_MAP_TREASURE_BUY_TOTAL_REQ, MSG_MAP_TREASURE_BUY_RSP)]
    static MsgMapTreasureBuyRsp BuyAll(Turn turn)
    {
        var chest = Demand(turn.Player);
        // The price is reckoned before Sell marks anything as bought; afterwards it would come out
        // as 0.
        return Sell(turn.Player, chest, PriceOfAll(chest), chest.Items.FindAll(static item => !item.isBuy));
    }

    /// <summary>What has been bought stays bought.</summary>
    [Answers(MSG_MAP_TREASURE_REFRESH_REQ, MSG_MAP_TREASURE_REFRESH_RSP)]
    static MsgMapTreasureRsp Refresh(Turn turn)
    {
        var chest = Demand(turn.Player);
        if (chest.Refreshes < 1) throw new Refusal(ErrorCode.MAP_TREASURE_NOT_ACTIVE);
        chest.Refreshes--;
        var others = Fill(turn.Player, chest.Chapter);
        // Old and new are paired by position, so a bought thing keeps its place and the roll made
        // for that place is dropped.
        chest.Items = [.. chest.Items.Zip(others, static (old, other) => old.isBuy ? old : other)];
        return Describe(turn.Player, chest);
    }

    static MsgMapTreasureBuyRsp Sell(Player player, Chest chest, int price, List<MapTreasureItem> things)
    {
        // The purse is checked before anything changes, so a refusal leaves both gems and chest as
        // they were.
        if (player[GameThing.GameGemCurrency] < price) throw new Refusal(ErrorCode.MAP_TREASURE_NOT_ENOUGH_GEM);
        player.Pay(GameThing.GameGemCurrency, price);
        foreach (var thing in things)
        {
            thing.isBuy = true;
            // The entry now holds what Give answered instead of the offer, so the copies sent
            // below show what the player really received.
            thing.item = player.Give([thing.item!], unitsInReply: true)[0];
        }
        player.News.Purse = true;
        player.Push(MSG_MAP_TREASURE_REFRESH_RSP, Describe(player, chest));
        var reply = new MsgMapTreasureBuyRsp();
        reply.items.AddRange(chest.Items.Select(Packing.Copy));
        return reply;
    }

    static Chest Demand(Player player) => Open(player) ?? throw new Refusal(ErrorCode.MAP_TREASURE_NOT_ACTIVE);

    /// <summary>
    /// Null if no chest was ever found, if 20 minutes have passed, or if nothing is left to buy.
    /// </summary>
    static Chest? Open(Player player) =>
        player.Find<Chest>() is { } chest && player.Turn.Since(chest.Found) < STAY && chest.Items.Exists(static item => !item.isBuy) ? chest : null;

    /// <summary>
    /// Only unbought things count: six cost 150 together against 180 one by one, and after two
    /// single purchases the other four cost 100.
    /// </summary>
    static int PriceOfAll(Chest chest) => PRICE_IN_ALL * chest.Items.Count(static item => !item.isBuy);

    static MsgMapTreasureRsp Describe(Player player, Chest chest)
    {
        var offer = new MsgMapTreasureRsp
        {
            activeTime = (int)Math.Max(0, (chest.Found + STAY - player.Turn.Now).TotalSeconds),
            chapter = chest.Chapter, unitPrice = UNIT_PRICE, totalPrice = PriceOfAll(chest), refresh = chest.Refreshes,
        };
        offer.items.AddRange(chest.Items.Select(Packing.Copy));
        return offer;
    }

    /// <summary>A rune, a hero and four finds, in an order that tells nothing.</summary>
    static List<MapTreasureItem> Fill(Player player, int chapter)
    {
        var dice = player.Turn.Dice;
        // Chapter 1 gives a rune of 2 stars, chapter 4 one of 4, and chapter 9 one of 5.
        var stars = Math.Clamp(chapter, 2, 5);
        var rune = Loot.Thing(GameThing.GameRune, 1);
        rune.rune = Charms.NewRune(Loot.Roll($"Rune_Star{stars}", 1, dice).First().key!, dice);
        // Forty rolls are made to get four different finds, since the same kind and key may come
        // up often; the first four distinct ones are kept.
        var finds = Loot.Roll("Treasure_Finds", 40, dice).DistinctBy(static thing => (thing.thing, thing.key)).Take(4);
        return [.. finds.Append(rune).Append(Stranger(player)).OrderBy(_ => dice.Next()).Select(static thing => new MapTreasureItem { item = thing })];
    }

    /// <summary>One whom the player does not have yet, or his splinters. The chest shows him with the id that he will have.</summary>
    static GameThingInfo Stranger(Player player)
    {
        var heroes = Design.Rows("LootInfo").Where(static row => row["Table"] == "Treasure_Heroes").Select(static row => row["Drop"]).ToList();
        var unknown = heroes.FindAll(hero => player.FindUnit(hero) is null);
        var dice = player.Turn.Dice;
        // Whoever has all the heroes gets five stones of a random one instead; without this case
        // the draw below would have an empty list.
        if (unknown.Count == 0) return Loot.Thing(GameThing.GameItem, 5, Items.STONE + heroes[dice.Next(heroes.Count)]);
        var chosen = unknown[dice.Next(unknown.Count)];
        var thing = Loot.Thing(GameThing.GameHero, 1, chosen);
        thing.unit = Growth.NewUnit(chosen, 0, 1);
        return thing;
    }
}
