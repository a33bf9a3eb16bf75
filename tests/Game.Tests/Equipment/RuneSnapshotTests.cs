/*
 * Calls the rune provider of PlayerSnapshot directly, without taps, and compares its immediate
 * answers with the state after a reply or a new login. Begin has to run first: it gives the runes
 * in the realm, enters the town and switches to Brann, after which an empty hero id in a call acts
 * on him. Game.Given changes or inspects the realm's player, while Player, HeroMgr and Runes show
 * the client's side. UntilAnswered separates the two wherever a step depends on the realm having
 * caught up.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>The view model against the realm: what it books at once is what the realm keeps.</summary>
public sealed class RuneSnapshotTests : TownTest
{
    const string BRANN = "Hero_Brann", MAREN = "Hero_Maren";

    static IRuneInfoProvider Runes => PlayerSnapshot.Instance.RuneInfoProvider!;
    static int Gold => Player.GetResource(ResourceType.ResGoldCurrency);

    [Fact]
    public void Four_runes_of_a_small_set_count_twice_and_a_replacement_is_told_once()
    {
        // Two runes are made for slot 4: ids[3] is worn first and ids[4] later replaces it.
        var ids = Begin(player => [.. ((int[])[1, 2, 3, 4, 4]).Select(slot => player.GiveRune("Rune_Hearth3", slot, rank: 5))]);
        for (var slot = 1; slot <= 4; slot++) Assert.True(Runes.EquipRune(slot, ids[slot - 1], ""));
        // Four runes give two entries, one for each completed pair.
        Assert.Equal(["+12%", "+12%"], Runes.GetCurrentSets()!.Select(bonus => bonus.value));
        Assert.True(Runes.GetOwnRuneItem(ids[0])!.inSet);
        // A rune made for slot 4 is refused by slot 5.
        Assert.False(Runes.EquipRune(5, ids[4], ""));

        var before = HeroMgr.GetMemHero(BRANN)!.power;
        var tips = new List<UIHeroChangeRuneInfo>();
        var changed = new List<string>();
        // Subscribed only after the first four runes are on, so the lists record the replacement
        // alone.
        HeroMgr.heroChangeRune += tips.Add;
        Runes.onUpdateRuneItems += id => changed.Add($"{id}");
        Assert.True(Runes.EquipRune(4, ids[4], ""));

        var after = HeroMgr.GetMemHero(BRANN)!.power;
        Assert.Equal((before, after), (Assert.Single(tips).powerOld, tips[0].powerNew));
        // The rune taken off is reported before the one put on.
        Assert.Equal([ids[3], ids[4]], changed);
        Assert.Equal(ids[3], Assert.Single(Runes.GetRuneItems("", 0)).id);
        Game.AssertSameAfterLogin();
        // The realm works out the power by itself, so a difference of one either way is accepted.
        Game.Given(player => Assert.InRange(Quarnel.Realm.Growth.Power(player.Unit(BRANN)), after - 1, after + 1));
    }

    [Fact]
    public void A_full_bag_takes_no_rune_back_but_allows_a_replacement_and_loot()
    {
        var ids = Begin(player => [player.GiveRune("Rune_Edge1"), player.GiveRune("Rune_Edge2")]);
        Runes.EquipRune(1, ids[0], "");
        Game.UntilAnswered();
        // ids[0] is worn and ids[1] lies in the bag, so 199 more make 200, which is full.
        Game.Given(player => player.With("Rune_Bark1", 199));

        Assert.False(Runes.RemoveRune(1, ids[0], "", false));
        Assert.False(Runes.RemoveHeroRune(1, ids[0], BRANN));
        // One rune leaves the bag and one enters, so it stays at 200.
        Assert.True(Runes.EquipRune(1, ids[1], ""));
        Game.AssertSameAfterLogin();

        // A gift from the realm is not held back by the limit: 200 + 1 = 201.
        Game.Given(player => player.With("Rune_Bark1"));
        Assert.Equal(201, Player.Runes.Count);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 20_000)]
    public void A_rune_is_raised_bound_and_set_free_with_its_old_values(bool hasTicket, int price)
    {
        // The twelve upgrades below cost 11,250 together, which leaves the 20,000 that unbinding
        // costs without a ticket.
        var id = Begin(player => [player.With(GameThing.GameGoldCurrency, 31_250).GiveRune("Rune_Edge5")])[0];
        if (hasTicket) Game.Given(player => player.With("RuneUnbindTicket"));
        Runes.EquipRune(1, id, "");
        var attributes = new List<int>();
        // Each reply is awaited before the attributes are read, and the loop ends when the rune
        // reports that it is capped.
        while (!Worn().capped)
        {
            Assert.True(Runes.UpgradeRune(id));
            Game.UntilAnswered();
            attributes.Add(Worn().runeAttach);
        }
        // One entry per upgrade: the value rises at the third, sixth and ninth, but not at the
        // twelfth.
        Assert.Equal([0, 0, 1, 1, 1, 2, 2, 2, 3, 3, 3, 3], attributes);
        Assert.Equal(20_000, Gold);

        var free = Steps();
        Runes.BindRune(BRANN, int.Parse(id));
        Game.AssertSameAfterLogin();
        var gains = Steps().Zip(free, (now, then) => now - then).ToList();
        // Binding adds exactly 4 to the first attribute, while the others may gain from 2 to 6.
        Assert.Equal(4, gains[0]);
        Assert.All(gains, gain => Assert.InRange(gain, 2, 6));
        Assert.True(FavoriteUnitMgr.HasFavoriteUnit(id, FavouriteUnitType.FU_RUNE));

        Runes.RemoveRune(1, id, "", false);
        // A bound rune can be taken off, but then goes back only to the hero it is bound to and
        // cannot be sold.
        Assert.False(Runes.EquipRune(1, id, MAREN));
        Assert.False(Runes.SellRune(id, false));
        Assert.True(Runes.EquipRune(1, id, BRANN));

        Runes.UnbindRune("", int.Parse(id));
        Game.AssertSameAfterLogin();
        Assert.Equal(free, Steps());
        // No ticket remains in either case: it was spent in the first and never given in the
        // second.
        Assert.Equal((20_000 - price, 0, false), (Gold, Runes.unbindTicket, Worn().hasBinded));

        UIRuneItemInfo Worn() => Runes.GetOwnRuneItem(id)!;
        // ConvertAll builds a new list, so the values noted before binding stay as they were for
        // the comparison.
        static List<int> Steps() => HeroMgr.GetMemHero(BRANN)!.runes[0].attrs.ConvertAll(attribute => attribute.qty);
    }

    [Fact]
    public void Too_little_gold_offers_more_and_sends_nothing()
    {
        var id = Begin(player => [player.With(GameThing.GameGoldCurrency, 0).GiveRune("Rune_Edge5")])[0];
        Assert.False(Runes.UpgradeRune(id));
        UntilDialog("ResourceRecharge");
        Assert.Equal(0, Game.Line.Count(MSG_RUNE_POWER_UP_REQ));
    }

    [Fact]
    public void Runes_stand_bound_then_favourite_then_by_stars_and_rank()
    {
        // Given from last to first in the expected order: [4] is bound, [3] becomes a favourite,
        // [2] has five stars, [1] has four stars and rank 2, and [0] has four stars and no rank
        // given.
        var ids = Begin(player =>
        {
            Rune[] runes =
            [
                player.GiveRune("Rune_Edge4"), player.GiveRune("Rune_Bark4", rank: 2), player.GiveRune("Rune_Edge5", slot: 2),
                player.GiveRune("Rune_Edge1"), player.GiveRune("Rune_Edge1"),
            ];
            runes[4].soulBind = MAREN;
            foreach (var rune in runes) rune.attrs[0] = new() { attrSerial = rune == runes[0] ? 2 : 1, qty = 10 };
            return runes;
        });
        FavoriteUnitMgr.Add(ids[3], FavouriteUnitType.FU_RUNE);

        Assert.Equal(Enumerable.Reverse(ids), Runes.GetRuneItems("", 0).Select(rune => rune.id));
        Assert.Equal([ids[4], ids[0]], Runes.GetFilteredRuneItems("Edge", 1).Select(rune => rune.id));
        var main = HeroStatsEnum.GetFlagSerial(1).Key();
        // ids[0] drops out for its other main attribute, and ids[4] because it is bound to Maren
        // while Brann is asking.
        Assert.Equal([ids[3], ids[2], ids[1]], Runes.GetRuneItemsByMainAttribute([main], "", 0, BRANN).Select(rune => rune.id));
        // A set without runes is still listed, with a count of 0.
        Assert.Equal([("Edge", 4), ("Bark", 1), ("Hearth", 0)], Runes.GetRuneMenu().Take(3).Select(set => (set.set, set.runeCount)));
    }

    [Fact]
    public void A_new_rune_has_its_dot_until_it_is_looked_at_or_sold()
    {
        Begin(_ => []);
        // Rune 902 is announced twice on purpose: a repeated update must not leave a second dot
        // behind after one sale.
        foreach (var id in (int[])[901, 902, 902])
            RuneMessage.HandleRuneUpdate(new() { id = id, rune = new() { id = id, setSerial = 5, slot = RuneSlot.RUNE_SLOT_RIGHT, star = 1, colorRank = 1 } });
        RuneGetHelper.NotifyGetRune(Player.GetRune(902));
        // Looking at 901 clears only its own mark, so the dots that remain are owed to 902.
        Runes.GetRuneItem("901")!.OnFocus();
        Assert.True(Runes.GetRuneCountBySlot(2).redDot && Runes.GetRuneMenu().First().redDot);

        Runes.SellRune("902", false);
        Assert.False(Runes.GetRuneCountBySlot(2).redDot || Runes.GetRuneMenu().First().redDot || RuneGetHelper.IsNewRuneIn());
    }

    /// <summary>Answers the runes' ids; Brann is the one who is looked at.</summary>
    List<string> Begin(Func<Quarnel.Realm.Player, Rune[]> give)
    {
        var ids = new List<string>();
        Game.Given(player => ids.AddRange(give(player).Select(rune => $"{rune.id}")));
        Home();
        PlayerSnapshot.Instance.ReSetUnit();
        Assert.True(PlayerSnapshot.Instance.SwitchToHero(BRANN, false));
        return ids;
    }
}
