/*
 * Works out in its constructor what it costs to raise the helpers star by star and then the main
 * unit, and leaves the answer in its fields. Promote plays the promotions through, sums the marks
 * and lists the experience each one needs; UseItems covers those needs from stock. BuyItems and
 * then PayMarks fill the gaps through TryBuy, which adds up Gems against the player's balance, so
 * their order decides what the gems go to. What stays uncovered is in ExpLack and markLack.
 */
namespace Quarnel;

/// <summary>
/// What an automatic star-up costs: each star that a helper gains on the way takes the experience and the marks that it would by hand.
/// Gems buy what is missing, experience first.
/// </summary>
public sealed class AutoPowerUpBill
{
    readonly record struct Helper(int Exp, Element Element);

    /// <summary>Bought ones included.</summary>
    public readonly Dictionary<string, int> totalExpItems = [];
    public readonly Dictionary<Element, int> totalMark = [];
    /// <summary>What comes out of the player's own stock.</summary>
    public readonly Dictionary<Element, int> realCostTotalMark = [];
    public readonly Dictionary<Element, int> boughtMarks = [], markLack = [];

    readonly UnitClass m_class;
    readonly Player m_player;

    public AutoPowerUpBill(InventoryInfoStruct mainUnit, List<UIHeroSelectInfo> helpers, Player player)
    {
        m_class = mainUnit.unitClass;
        m_player = player;
        var needs = Promote(helpers, mainUnit.star);
        Add(totalMark, mainUnit.element, mainUnit.StarCost);
        ExpLack = UseItems(needs);
        if (ExpLack > 0) BuyItems();
        // Elements draw on the same gems in turn, so an earlier one can leave too few for a later
        // one. PayMarks must not add to totalMark, as that would break this loop.
        foreach (var (element, need) in totalMark) PayMarks(element, need);
    }

    public int Gems { get; private set; }
    public int BoughtItems { get; private set; }
    public int ExpLack { get; private set; }
    public bool isEnoughResource => ExpLack < 1 && markLack.Count == 0;

    static void Add<T>(Dictionary<T, int> sums, T key, int count) where T : notnull => sums[key] = sums.GetValueOrDefault(key) + count;

    int MarksHeld(Element element) => m_player.GetResource(GlobalConfig.TransResourceType(element));

    /// <summary>Sums up the marks, and answers the experience that each promotion needs.</summary>
    List<int> Promote(List<UIHeroSelectInfo> helpers, int goal)
    {
        var needs = new List<int>();
        var promoted = new List<Helper>();
        // With a goal of 3 and six helpers of star 1, the first round promotes 6 / 2 = 3 and the
        // second 3 / 3 = 1. Helpers already at the goal are never picked up here and cost nothing.
        for (var star = 1; star < goal; star++)
        {
            var waiting = helpers.FindAll(unit => unit.starRating == star).ConvertAll(static unit => new Helper(unit.totalExp, unit.element));
            waiting.AddRange(promoted);
            promoted.Clear();

            var top = HeroMgr.GetTotalXpFromLevel(HeroMgr.GetStarInfo(star).maxLevel);
            // The most experienced need the least, so they are the ones promoted; on a tie, the
            // element with more marks in stock goes first. The rest of each group is used up and
            // costs nothing.
            var cheapestFirst = waiting.OrderByDescending(helper => (helper.Exp, MarksHeld(helper.Element)));
            foreach (var helper in cheapestFirst.Take(waiting.Count / (star + 1)))
            {
                // The promoted helper goes into the next round with the full experience of this
                // star, so that round asks only for the difference between the two maximum levels.
                promoted.Add(helper with { Exp = top });
                if (top > helper.Exp) needs.Add(top - helper.Exp);
                Add(totalMark, helper.Element, HeroMgr.GetEvolveCost(star, m_class));
            }
        }
        return needs;
    }

    /// <summary>The largest items first: those that fit whole, then one that is more than enough. Answers what is still missing.</summary>
    int UseItems(List<int> needs)
    {
        var stock = ItemsSnapshot.Instance.GetInventoryItems(HeroMgr.GetXpItemTag(m_class)).Reverse().ToList();
        // A need of 250 with five items of 100 takes two in the first pass and, for the remaining
        // 50, one more in the second. That leaves -50, which counts as 0: the surplus does not
        // help the next need.
        return needs.Sum(need => Math.Max(0, Cover(Cover(need, mayOverflow: false), mayOverflow: true)));

        int Cover(int need, bool mayOverflow)
        {
            foreach (var item in stock)
            {
                if (need <= 0) break;
                if (ItemMgr.GetInfo(item.id)?.exp is not (> 0 and var exp)) continue;
                // totalExpItems doubles as the record of what earlier needs have used, so no item
                // is spent twice. BuyItems adds to it too and therefore has to run after UseItems.
                var left = item.quantity - totalExpItems.GetValueOrDefault(item.id);
                var count = Math.Min(left, (mayOverflow ? need + exp - 1 : need) / exp);
                if (count > 0) Add(totalExpItems, item.id, count);
                need -= count * exp;
            }
            return need;
        }
    }

    void BuyItems()
    {
        if (ItemMgr.GetMajorXpItem(m_class) is not { exp: > 0 } item) return;
        // Rounds up: a lack of 250 with items of 100 buys three. It is all or nothing, so a
        // refused purchase leaves ExpLack as it is.
        var count = (ExpLack + item.exp - 1) / item.exp;
        if (!TryBuy(count, "BuyXpByGemFactor")) return;
        BoughtItems = count;
        Add(totalExpItems, item.id, count);
        ExpLack = 0;
    }

    void PayMarks(Element element, int need)
    {
        // With a need of 10 and 4 held, 6 are bought and the stock pays 4. If the 6 cannot be
        // bought, the cost stays at the full 10 and markLack records 6.
        realCostTotalMark[element] = need;
        var missing = need - MarksHeld(element);
        if (missing <= 0) return;
        if (!TryBuy(missing, "BuyMarkByGemFactor"))
        {
            markLack[element] = missing;
            return;
        }
        boughtMarks[element] = missing;
        realCostTotalMark[element] = need - missing;
    }

    /// <summary>What has no price is not for sale.</summary>
    bool TryBuy(int count, string priceSetting)
    {
        // Multiplied as long, so that a large count cannot overflow before it is compared with the
        // balance.
        var price = (long)GameCore.Configuration.GetInt(priceSetting, 0) * count;
        if (price <= 0 || Gems + price > m_player.gemCurrency) return false;
        Gems += (int)price;
        return true;
    }
}
