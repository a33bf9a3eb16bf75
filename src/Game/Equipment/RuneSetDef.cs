/*
 * Keeps rune sets by serial number in state shared through World, so that a rune's set number can
 * be turned into a name or bonus.
 */
namespace Quarnel;

public sealed class RuneSetDef : EquipmentSetDef
{
    sealed class Shared { public readonly Dictionary<int, RuneSetDef> All = []; }

    static Shared S => World.State<Shared>();

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        Load(sheet, tab, row, "Rune Set");
        // Comes after Load, which supplies the serial number; a repeated number replaces the
        // earlier set.
        S.All[setSerialNo] = this;
    }

    public static string? GetRuneSetBySerialNumber(int SerialNumber) => S.All.GetValueOrDefault(SerialNumber) is { } set ? UIUtility.GetLocal(set.name) : null;

    public static string? GetRuneSetBounsBySerialNumber(int SerialNumber) => S.All.GetValueOrDefault(SerialNumber)?.setBonus;

    public static bool IsPercent(string? attr) => IsShare(attr);

    public static string GetLocalizationAttr(string? attr) => AttributeKey(attr, "RUNE", "RUNE/NONE");
}
