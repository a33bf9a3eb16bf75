/*
 * Pairs a stat's old and new value for views of growth.
 */
namespace Quarnel;

/// <summary>One stat before and after a change.</summary>
public sealed class UIHeroStatChangedEntry
{
    public string name, formatStr;
    public float oldValue, newValue;
    public UIValueType valueType;

    public UIHeroStatChangedEntry(string name, float oldValue, float newValue, UIValueType valueType, string fm, string ratingIcon)
    {
        this.name = name;
        this.oldValue = oldValue;
        this.newValue = newValue;
        this.valueType = valueType;
        formatStr = fm;
    }

    /// <summary>
    /// Worked out on reading, since TakeIn may replace oldValue later. From 120 to 150 gives 30,
    /// and a loss is negative.
    /// </summary>
    public float changedValue => newValue - oldValue;
}
