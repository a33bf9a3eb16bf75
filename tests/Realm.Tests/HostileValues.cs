/*
 * Builds a record of any schema type by walking its properties and choosing a value for each from
 * its type and name. Make first draws how spiteful the whole record is to be, and Value then fills
 * it, calling itself for lists and nested records. Good texts come from the design sheets or the
 * player's own ids, bad ones from fixed tables. All chance comes from the dice passed in, so the
 * same seed and the same calls give the same records.
 */
using System.Collections;
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>Fills any record with values that no client sends, among enough good ones to get past an answer's first checks.</summary>
sealed class HostileValues(Random dice, IReadOnlyList<string> ownIds, IReadOnlyList<long> ownNumbers)
{
    /// <summary>
    /// Records at this depth are created but left unfilled, which also ends the walk through types
    /// that contain themselves.
    /// </summary>
    const int DEEPEST = 4;

    static readonly string[] BAD_TEXTS = ["", " ", new('x', 20_000), new('x', 64), "0", "-1", "1002", "01002", "900001", "#", "Hero_Brann@1002", "[b]{0}\0"];
    static readonly long[] BAD_NUMBERS =
        [-1, -1000, 9, 16, 100, 1000, 429_497, 1_000_000, int.MinValue, int.MaxValue, 1002L << 32 | 1, long.MaxValue, long.MinValue];

    /// <summary>Where good texts come from, by a word in the field's name.</summary>
    static readonly (string Word, string Sheet, string Column)[] SOURCES =
    [
        ("item", "ItemDef", ""), ("combine", "ItemDef", ""), ("consumed", "ItemDef", ""), ("chest", "ChestInfo", ""), ("quest", "QuestInfo", ""),
        ("summon", "HeroDef", ""), ("tactics", "TacticsSetDef", ""), ("type", "CityTheme", "Item Id"), ("frame", "PlayerFrameIcon", "IconName"),
        ("campaign", "CampaignInfo", "Name"), ("encounter", "CampaignInfo", "Name"), ("name", "StoreInfo", "Name"), ("id", "ItemDef", ""),
    ];

    double m_malice;

    public ProtoRecord Make(Type type)
    {
        // Drawn once for each record: at 0 every value is good, at 1.0 every one is bad, and
        // between them a few bad ones hide among the good.
        m_malice = Pick([0, 0.1, 0.3, 1.0]);
        return (ProtoRecord)Value(type, "", 0);
    }

    /// <summary>
    /// Rolls anew at each reading, so two uses for one field may disagree.
    /// </summary>
    bool IsBad => dice.NextDouble() < m_malice;

    object Value(Type type, string name, int depth)
    {
        if (type == typeof(bool)) return dice.Next(2) == 0;
        if (type == typeof(int)) return (int)Number(name);
        if (type == typeof(long)) return Number(name);
        if (type == typeof(float)) return IsBad ? Pick([float.NaN, float.PositiveInfinity, -1f]) : dice.NextSingle();
        if (type == typeof(string)) return IsBad ? Pick(BAD_TEXTS) : Text(name);
        if (type == typeof(byte[])) return new byte[dice.Next(100)];
        // A good choice is among the first six values of the enum, a bad one among all of them.
        if (type.IsEnum) return Pick([.. Enum.GetValues(type).Cast<object>().Take(IsBad ? int.MaxValue : 6)]);

        var record = Activator.CreateInstance(type)!;
        foreach (var field in type.GetProperties().Where(field => !field.Name.EndsWith("Specified") && depth < DEEPEST))
        {
            // Lists are filled in place. A bad one is empty or has 300 entries at the top and 20
            // further down, a good one at most two. Other fields are left unset in a third of the
            // bad rolls.
            if (field.GetValue(record) is IList list)
                for (var left = IsBad ? Pick([0, depth == 0 ? 300 : 20]) : dice.Next(3); left > 0; left--)
                    list.Add(Value(field.PropertyType.GenericTypeArguments[0], field.Name, depth + 1));
            else if (!IsBad || dice.Next(3) > 0) field.SetValue(record, Value(field.PropertyType, field.Name, depth + 1));
        }
        return record;
    }

    long Number(string name)
    {
        if (IsBad) return Pick(BAD_NUMBERS);
        // A name that ends in id gets one of the player's own numbers three times in four,
        // otherwise 0, 1 or 2.
        return name.EndsWith("id", StringComparison.OrdinalIgnoreCase) && dice.Next(4) > 0 ? Pick(ownNumbers) : dice.Next(3);
    }

    string Text(string name)
    {
        if (name.Contains("user", StringComparison.OrdinalIgnoreCase)) return Pick(["1001", "1002", "900007"]);
        // The first word that fits wins, so the order of the table matters: itemName holds both
        // item and name and takes from ItemDef. With no match the sheet is null and one of the
        // player's own ids is used.
        var (_, sheet, column) = Array.Find(SOURCES, source => name.Contains(source.Word, StringComparison.OrdinalIgnoreCase));
        if (sheet is null || sheet == "ItemDef" && dice.Next(2) == 0) return Pick(ownIds);
        var row = Pick(DesignSheets.Get(sheet).Rows);
        // An empty column name stands for the first cell of the row.
        return column == "" ? row.Cells[0] : row[column];
    }

    /// <summary>
    /// The list must not be empty, as there would be no entry to take.
    /// </summary>
    T Pick<T>(IReadOnlyList<T> values) => values[dice.Next(values.Count)];
}
