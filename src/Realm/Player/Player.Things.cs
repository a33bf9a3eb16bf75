using static net.quarnel.proto.GameThing;

namespace Quarnel.Realm;

/// <summary>The one way in which game things of every kind come and go.</summary>
sealed partial class Player
{
    /// <summary>Of kinds that the client keeps no count of, such as event points: whoever gives them a meaning reads them here.</summary>
    sealed class Tallies
    {
        public Dictionary<string, int> Counts = [];
    }

    public List<GameThingInfo> Give(GameThing kind, int count, string key = "") => Give([Loot.Thing(kind, count, key)]);

    /// <summary>Answers the things as he gets to see them: one entry for each unit, artifact, rune and tactic, and sums of the others.</summary>
    /// <param name="unitsInReply">The client takes new units from the reply that lists them, and must not get them as news too.</param>
    public List<GameThingInfo> Give(IEnumerable<GameThingInfo> things, bool unitsInReply = false)
    {
        var given = new List<GameThingInfo>();
        foreach (var thing in things.SelectMany(Unwrap).ToList())
        {
            if (IsSingle(thing.thing))
            {
                for (var i = 0; i < thing.count; i++) given.Add(GiveOne(thing));
                continue;
            }
            GiveCounted(thing.thing, thing.key, thing.count);
            if (given.Find(other => other.thing == thing.thing && other.key == thing.key) is { } same) same.count += thing.count;
            else given.Add(Packing.Copy(thing));
        }
        if (!unitsInReply) News.Units.UnionWith(given.Select(thing => thing.unit?.id).OfType<string>());
        return given;
    }

    /// <summary>How many he has of a currency, an item or a tally.</summary>
    public int CountOf(GameThing kind, string key = "")
    {
        if (Currency.Of(kind) is not null) return this[kind];
        return IsItem(kind, key) ? CountOf(key) : Thing<Tallies>().Counts.GetValueOrDefault(TallyOf(kind, key));
    }

    /// <summary>Takes nothing.</summary>
    /// <exception cref="Refusal">He could not pay this.</exception>
    public void Demand(IEnumerable<GameThingInfo> price)
    {
        foreach (var part in price.GroupBy(thing => (thing.thing, thing.key)))
        {
            var (kind, key) = part.Key;
            if (part.Any(thing => thing.count < 0)) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
            if (CountOf(kind, key) < part.Sum(thing => (long)thing.count)) throw new Refusal(ShortageOf(kind));
        }
    }

    public void Take(GameThing kind, int count, string key = "") => Take([Loot.Thing(kind, count, key)]);

    /// <exception cref="Refusal">He has less.</exception>
    public void Take(IReadOnlyCollection<GameThingInfo> price)
    {
        Demand(price);
        foreach (var thing in price)
        {
            if (Currency.Of(thing.thing) is not null) Pay(thing.thing, thing.count);
            else if (IsItem(thing.thing, thing.key)) TakeItem(thing.key, thing.count);
            else Thing<Tallies>().Counts[TallyOf(thing.thing, thing.key)] = CountOf(thing.thing, thing.key) - thing.count;
        }
    }

    IEnumerable<GameThingInfo> Unwrap(GameThingInfo thing) => thing.thing == GameLoot ? Loot.Roll(thing.key, thing.count, Turn.Dice) : [thing];

    static bool IsSingle(GameThing kind) => kind is GameHero or GameArtifact or GameRune or GameRuneGen or GameTactics or GameTacticsGen;

    static bool IsItem(GameThing kind, string key) =>
        kind == GameItem || kind is GameEventCurrency or GameSpecialExp && Design.Find("ItemDef", key) is not null;

    static string TallyOf(GameThing kind, string key) => $"{kind} {key}";

    /// <summary>A rune or tactic that has been shown before it is given, as in a store, comes as it was shown.</summary>
    GameThingInfo GiveOne(GameThingInfo thing)
    {
        // With the name of its table the client would show a blank rune instead of the one that was rolled.
        var one = Loot.Thing(thing.thing, 1, thing.thing is GameHero or GameArtifact ? thing.key : "");
        if (thing.noteSpecified) one.note = thing.note;
        switch (thing.thing)
        {
            case GameHero:
                one.unit = AddUnit(thing.key, thing.unit?.star ?? 0, thing.unit?.level ?? 1);
                break;
            case GameArtifact:
                one.artifact = AddArtifact(thing.key);
                break;
            case GameRune or GameRuneGen:
                one.thing = GameRune;
                one.rune = AddRune(thing.rune is { } rune ? Packing.Copy(rune) : Charms.NewRune(thing.key, Turn.Dice));
                break;
            default:
                one.thing = GameTactics;
                one.tactic = AddTactics(thing.tactic is { } tactics ? Packing.Copy(tactics) : Charms.NewTactics(thing.key, Turn.Dice));
                break;
        }
        return one;
    }

    void GiveCounted(GameThing kind, string key, int count)
    {
        if (Currency.Of(kind) is not null || kind == GameExp) Earn(kind, count);
        else if (IsItem(kind, key)) AddItem(key, count);
        else if (kind == GameHeroExp) GiveUnitExp(key, count);
        else if (kind == GamePortraitFrame) GiveFrame(int.Parse(key));
        else if (kind == GamePlayerBuff) GiveBuff(key, TimeSpan.FromSeconds(count));
        else if (kind == GameVipPoints) GiveVipPoints(count);
        else if (kind == GameDailyBoost) GoodDay.Lengthen(this, count);
        else Thing<Tallies>().Counts[TallyOf(kind, key)] = Sum(CountOf(kind, key), count);
    }

    /// <summary>No news tells of this: the client adds it from the reply that lists it.</summary>
    void GiveUnitExp(string unit, int exp)
    {
        if (FindUnit(unit) is { } found) Train(found, exp);
    }

    void GiveFrame(int frame)
    {
        var frames = (Data.frames ??= new()).unlockedFrames;
        if (!frames.Contains(frame)) frames.Add(frame);
        News.Frames = true;
    }

    /// <summary>One that still runs gets longer.</summary>
    void GiveBuff(string id, TimeSpan length)
    {
        var buffs = (Data.buffs ??= new()).bonus;
        buffs.RemoveAll(buff => buff.endTime <= Turn.Millisecond);
        if (buffs.Find(buff => buff.id == id) is not { } running) buffs.Add(running = new() { id = id, endTime = Turn.Millisecond });
        running.endTime += (long)length.TotalMilliseconds;
        News.Buffs = true;
    }

    void GiveVipPoints(int points)
    {
        Data.gmPurchaseValue = Sum(Data.gmPurchaseValue, points);
        Guests.Promote(this);
        News.Purse = true;
    }
}
