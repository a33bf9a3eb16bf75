/*
 * Makes runes and tactics from their sheets, raises their rank, and binds runes to heroes or frees
 * them again. Both kinds share the private Raise and AddAttribute, which work on a bare list of
 * attributes and the name of a sheet. The attribute at index 0 is the main one throughout, and the
 * index also links each attribute to its gain from binding, so the list must keep its order.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Runes and tactics: a main attribute that grows with each rank, and others that some ranks add.</summary>
static class Charms
{
    const string PERCENT = "_%", RUNES = "RuneStatsDef", TACTICS = "TacticsStatsDef";
    const int LEAST_BIND_GAIN = 2, MOST_BIND_GAIN = 6;

    public static Rune NewRune(string template, Random dice)
    {
        var row = Design.Row("RuneGen", template);
        var slots = row.List("Slot");
        var rune = new Rune
        {
            setSerial = Design.Row("RuneSetDef", row["Set"]).Int("Serial Number"), star = row.Int("Star"), colorRank = 1,
            slot = Enum.Parse<RuneSlot>(slots[dice.Next(slots.Length)]),
        };
        // The list is still empty, so this draws the main attribute.
        AddAttribute(rune.attrs, RUNES, rune.star, dice);
        return rune;
    }

    public static Tactics NewTactics(string template, Random dice)
    {
        var row = Design.Row("TacticsGen", template);
        var tactics = new Tactics { setSerial = Design.Row("TacticsSetDef", row["Set"]).Int("Serial Number"), star = row.Int("Star"), colorRank = 1 };
        AddAttribute(tactics.attrs, TACTICS, tactics.star, dice);
        return tactics;
    }

    public static int LastRank(int star) => Design.Row("RuneStarCap", star.ToString()).Int("Rank Cap");

    /// <summary>What a rank costs or brings, by the column of its stars.</summary>
    public static int Price(string sheet, int rank, string column) => Design.Row(sheet, rank.ToString()).Int(column);

    public static void Raise(Rune rune, Random dice)
    {
        // The rank goes up before the call, so growth and additions are those of the new rank.
        // Nothing here stops at LastRank; that is for the caller to watch.
        rune.attach = Raise(rune.attrs, RUNES, rune.star, ++rune.colorRank, rune.attach, dice);
        rune.bornAttach = rune.attach;      // the client lights a mark on the rune for each of these
    }

    public static void Raise(Tactics tactics, Random dice) => tactics.attach = Raise(tactics.attrs, TACTICS, tactics.star, ++tactics.colorRank, tactics.attach, dice);

    /// <summary>Every attribute gains some steps, which the rune remembers so that it can give them back.</summary>
    public static void Bind(Rune rune, string heroId, Random dice)
    {
        rune.soulBind = heroId;
        foreach (var attribute in rune.attrs)
        {
            // The main attribute gains a fixed amount, the others 2 to 6, both ends included.
            var gain = attribute.index == 0 ? Design.Setting("RuneBindMainQty") : dice.Next(LEAST_BIND_GAIN, MOST_BIND_GAIN + 1);
            attribute.qty += gain;
            rune.bindQtys.Add(new() { index = attribute.index, qty = gain });
        }
    }

    public static void Unbind(Rune rune)
    {
        // An attribute added after the binding has no noted gain and loses nothing.
        foreach (var attribute in rune.attrs) attribute.qty -= rune.bindQtys.Find(gain => gain.index == attribute.index)?.qty ?? 0;
        rune.bindQtys.Clear();
        rune.soulBind = null;
    }

    /// <summary>Answers how many attributes stand beside the main one then.</summary>
    static int Raise(List<RuneAttr> attributes, string sheet, int star, int rank, int attached, Random dice)
    {
        var main = StatsOf(sheet, star).First(row => row["ID"] == NameOf(attributes[0]));
        attributes[0].qty += main.Int(rank == LastRank(star) ? "Ultimate Level Growth" : "Growth");
        // Counts the additions due up to this rank. If the sheet had rows for ranks 2 and 4, a
        // rise to 4 with one attached would add the second, and a rise to 5 none. One rise adds
        // one at most.
        if (attached >= Design.Rows("RuneBonusAttach").Count(row => row.Int("Color Rank") <= rank)) return attached;
        AddAttribute(attributes, sheet, star, dice);
        return attached + 1;
    }

    /// <summary>The first is the main attribute; none comes twice.</summary>
    static void AddAttribute(List<RuneAttr> attributes, string sheet, int star, Random dice)
    {
        // Names are compared with their percent ending, so a stat and its percentage count as two.
        // The sheet needs more rows than the list has attributes, or the draw below fails.
        var free = StatsOf(sheet, star).Where(row => attributes.All(held => NameOf(held) != row["ID"])).ToList();
        var row = free[dice.Next(free.Count)];
        var isPercent = row["ID"].EndsWith(PERCENT);
        attributes.Add(new()
        {
            index = attributes.Count, isPercent = isPercent,
            attrSerial = Design.Row("HeroStatsInfo", isPercent ? row["ID"][..^PERCENT.Length] : row["ID"]).Int("Serial Number"),
            qty = attributes.Count == 0 ? row.Int("Base Value") : dice.Next(row.Int("Bonus Min"), row.Int("Bonus Max") + 1),
        });
    }

    static IEnumerable<SheetRow> StatsOf(string sheet, int star) => Design.Rows(sheet).Where(row => row.Tab == $"StatsDefStar{star}");

    /// <summary>
    /// Turns the serial number back into the sheet's ID, undoing what AddAttribute does. Raise and
    /// AddAttribute compare by this name, so both must spell it alike.
    /// </summary>
    public static string NameOf(RuneAttr attribute) => Design.Row("HeroStatsInfo", attribute.attrSerial.ToString(), "Serial Number")["Stats Name"] + (attribute.isPercent ? PERCENT : "");
}
