namespace Quarnel;

/// <summary>A set of tactics, which is also a kind of troop training.</summary>
public sealed class TacticsSetDef : EquipmentSetDef
{
    sealed class Shared { public readonly Dictionary<int, TacticsSetDef> All = []; }

    /// <summary>Added to the bonus for every time it is given again.</summary>
    public float qtyGrowth;

    static Shared S => World.State<Shared>();

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        Load(sheet, tab, row, "Tactics Set");
        qtyGrowth = sheet.GetFloat(tab, "Qty Growth", row, 0);
        S.All[setSerialNo] = this;
    }

    public static string? GetRuneSetBySerialNumber(int SerialNumber) => S.All.GetValueOrDefault(SerialNumber) is { } set ? UIUtility.GetLocal(set.name) : null;

    public static string? GetRuneSetBounsBySerialNumber(int SerialNumber) => S.All.GetValueOrDefault(SerialNumber)?.setBonus;

    public static bool IsPercent(string? attr) => IsShare(attr);

    public static string GetLocalizationAttr(string? attr) => AttributeKey(attr, "TACTICS", "TACITCS/NONE");
}
