namespace Quarnel.Realm;

/// <summary>What a star takes, of units and artifacts alike.</summary>
static class StarRules
{
    /// <summary>As many others of its star as it has stars, and marks of its element.</summary>
    public static void PayByHand(Player player, Grower main, List<Grower> used)
    {
        DemandReady(main, used);
        if (used.Count != main.Star || used.Exists(other => other.Star != main.Star)) throw new Refusal(ErrorCode.HERO_STAR_UP_NOT_ENOUGH_HERO);
        player.Pay(main.Marks, Cost(main.Class, main.Star));
    }

    /// <summary>
    /// Lower stars count as if they had been raised first. The player's program chooses among equals, and so whose element pays;
    /// the sums are the same for every choice.
    /// </summary>
    public static void PayBill(Player player, Grower main, List<Grower> used, List<AutoPowerUpSource> bill)
    {
        DemandReady(main, used);
        DemandWholeGroups(main, used);
        var (marksDue, expDue) = Promotions(main, used);
        var ownCost = Cost(main.Class, main.Star);

        var marks = bill.Where(cost => !cost.isExp).Select(cost => (Kind: Currency.Of(cost.resType)?.Thing, Count: cost.count)).ToList();
        var isOfThem = marks.TrueForAll(part => part.Kind == main.Marks || used.Exists(other => other.Marks == part.Kind));
        if (!isOfThem || marks.Sum(part => (long)part.Count) != marksDue + ownCost
            || marks.Where(part => part.Kind == main.Marks).Sum(part => part.Count) < ownCost)
            throw new Refusal(ErrorCode.HERO_STAR_UP_MARK_NOT_ENOUGH);
        foreach (var (kind, count) in marks) player.Pay(kind!.Value, count);

        var exp = bill.Where(cost => cost.isExp).Sum(cost => Meals.Take(player, main.Class, cost.itemName, cost.count));
        if (exp < expDue) throw new Refusal(ErrorCode.HERO_GET_EXP_CHECK_FAILED);
    }

    static int Cost(UnitClass kind, int star) =>
        Design.Row("HeroStarInfo", star.ToString()).Int(kind == UnitClass.HERO ? "Evolve Cost Hero" : "Evolve Cost Other");

    static void DemandReady(Grower main, List<Grower> used)
    {
        if (main.Star >= Growth.LastStar) throw new Refusal(ErrorCode.HERO_ALREADY_MAX_STAR);
        if (main.Level < Growth.LevelCap(main.Star)) throw new Refusal(ErrorCode.HERO_STAR_UP_NOT_MAX_LEVEL);
        if (used.Exists(other => other.Class != main.Class || other.Star > main.Star)) throw new Refusal(ErrorCode.HERO_STAR_UP_NOT_ENOUGH_HERO);
    }

    /// <summary>k + 1 of star k make one of the next; what is left over of one star does not join another.</summary>
    static void DemandWholeGroups(Grower main, List<Grower> used)
    {
        var groups = 0;
        var groupSize = 1;
        for (var star = main.Star; star >= 1; star--)
        {
            var count = used.Count(other => other.Star == star);
            if (count % groupSize != 0) throw new Refusal(ErrorCode.HERO_STAR_UP_NOT_ENOUGH_HERO);
            groups += count / groupSize;
            groupSize *= star;
        }
        if (groups != main.Star) throw new Refusal(ErrorCode.HERO_STAR_UP_NOT_ENOUGH_HERO);
    }

    /// <summary>Of each star, those with the most experience are raised.</summary>
    static (long Marks, long Exp) Promotions(Grower main, List<Grower> used)
    {
        long marks = 0, exp = 0;
        var promoted = new List<int>();
        for (var star = 1; star < main.Star; star++)
        {
            var waiting = used.Where(other => other.Star == star).Select(other => other.Exp).Concat(promoted).OrderDescending().ToList();
            var raised = waiting[..(waiting.Count / (star + 1))];
            var top = Growth.ExpOf(Growth.LevelCap(star));
            marks += raised.Count * Cost(main.Class, star);
            exp += raised.Sum(held => Math.Max(0, top - held));
            promoted = raised.ConvertAll(_ => top);
        }
        return (marks, exp);
    }
}
