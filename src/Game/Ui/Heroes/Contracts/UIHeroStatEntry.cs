/*
 * Turns a stat into display text at the moment it is created. The public constructors pass name
 * and icon to the private one and then fill value, exValue or both. Print joins the formatted
 * number and the suffix for its kind of value.
 */
namespace Quarnel;

/// <summary>A row of stats: a name, a value and what is added to it.</summary>
public sealed class UIHeroStatEntry
{
    public string name, value = "";
    /// <summary>
    /// Null when there is nothing to add: the constructors that also take a value skip an extra of
    /// 0 or an empty text.
    /// </summary>
    public string? exValue;
    public string ratingIcon;

    /// <summary>Said to whoever holds the row.</summary>
    public string hint = "";

    public UIHeroStatEntry(string name, float val, float exVal, UIValueType valueType, string ratingIcon) : this(name, ratingIcon)
    {
        value = Print("{0}", val, valueType);
        if (exVal != 0) exValue = Extra(exVal, valueType);
    }

    /// <summary>Only what is added.</summary>
    public UIHeroStatEntry(string name, float exVal, UIValueType valueType, string ratingIcon) : this(name, ratingIcon) =>
        exValue = Extra(exVal, valueType);

    public UIHeroStatEntry(string name, string value, string? exValue, string ratingIcon) : this(name, ratingIcon)
    {
        this.value = value;
        if (!string.IsNullOrEmpty(exValue)) this.exValue = exValue;
    }

    UIHeroStatEntry(string name, string ratingIcon) => (this.name, this.ratingIcon) = (name, ratingIcon);

    static string Extra(float value, UIValueType type) => Print(value > 0 ? "+{0}" : "-{0}", value, type);

    /// <summary>
    /// The switch binds tighter than the +, so it picks just the suffix. A Percentage gets "%"
    /// after the number, and a type not listed gets nothing.
    /// </summary>
    static string Print(string format, float value, UIValueType type) => UIUtility.Format(format, UIUtility.StatsFormat(value)) + type switch
    {
        UIValueType.Rate => UIUtility.GetLocal("STATS/RATESUFFIX"),
        UIValueType.Seconds => "s",
        UIValueType.Percentage => "%",
        _ => "",
    };
}
