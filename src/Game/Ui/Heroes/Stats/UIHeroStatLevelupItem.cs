/*
 * Fills one row in either of two forms. For a stat, the entry overload formats both values and
 * passes them to the string overload, which puts the new value in the gain or the loss label. For
 * a rune set, SetStatsInfo hides the stat's labels and shows a single line saying that the set is
 * active or not.
 */
namespace Quarnel;

/// <summary>A row in a list of changes: a stat before and after, or a set that begins or ceases to work.</summary>
public sealed class UIHeroStatLevelupItem : Component
{
    public Label? labelStat, labelValueOld, labelValueAdd, labelValueReduce, labelSatsActive, labelSatsDeactive;

    public void SetInfo(UIHeroStatChangedEntry? entry)
    {
        if (entry is null) return;
        var suffix = entry.valueType == UIValueType.Percent ? "%" : "";
        SetInfo(entry.name, UIUtility.StatsFormat(entry.oldValue) + suffix, UIUtility.StatsFormat(entry.newValue) + suffix);
    }

    public void SetInfo(string stat, string old, string val)
    {
        labelStat.Write(UIUtility.Format("{0}: ", stat));
        labelValueOld.Write(old);
        if (labelValueAdd == null) return;

        // Compares the numbers read back from the display texts. 12 to 9 goes to the loss label;
        // 10 to 10 is no loss and goes to the gain label. A layout without a loss label shows
        // losses in the gain label too.
        var isLoss = labelValueReduce != null && UIUtility.ParseStats(old) > UIUtility.ParseStats(val);
        labelValueAdd.Show(!isLoss);
        labelValueReduce.Show(isLoss);
        (isLoss ? labelValueReduce : labelValueAdd).Write(val);
    }

    public void SetStatTitleColor(Vector4 color) => labelStat?.Color = color;

    public void SetStatsInfo(int setSerial, bool isAdd)
    {
        // A serial number that yields no name, or an empty one, leaves the row as it was.
        if (RuneSetDef.GetRuneSetBySerialNumber(setSerial) is not { Length: > 0 } set) return;
        if (labelSatsActive == null || labelSatsDeactive == null) return;
        if (labelStat != null && labelValueAdd != null)
        {
            labelStat.Show(false);
            labelValueAdd.Show(false);
        }

        var line = isAdd ? labelSatsActive : labelSatsDeactive;
        line.Show(true);
        line.Text = set + UIUtility.GetLocal(isAdd ? "RUNE/SET_ACTIVE" : "RUNE/SET_DEACTIVE");
    }
}
