/*
 * Holds one sheet row for the thieves: the encounter, their number, the time and the cells they
 * may stand on. LoadFrom cuts the slot text at semicolons and hands each piece to
 * ParseEncounterSlot, which returns null for a bad one.
 */
using static net.quarnel.proto.AbilityDeployTargetLoc;

namespace Quarnel;

public sealed class RealmRandomGatherInfo : RealmRowInfo
{
    /// <summary>A cell of the enemy's grid, and the ways that a thief may look there.</summary>
    public sealed class EncounterSlotInfo
    {
        public DeployGridPosition pos;
        public List<AbilityDeployTargetLoc> directions = [];
    }

    /// <summary>
    /// The order is fixed by the mask: the entry at index n belongs to bit n.
    /// </summary>
    static ReadOnlySpan<AbilityDeployTargetLoc> DIRECTIONS => [ADTL_Forward, ADTL_Right, ADTL_Back, ADTL_Left];

    public string EncounterId = "", HitFx = "", HitSound = "";
    public int EncounterNum = 1;
    public float Duration;
    public List<EncounterSlotInfo> EncounterSlots = [];

    public override string PreviewEncounter => EncounterId;

    public override void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        base.LoadFrom(ss, tabName, row);
        EncounterId = ss.GetString(tabName, "Encounter ID", row, "");
        EncounterNum = ss.GetInt(tabName, "Encounter Num", row, 1);
        Duration = ss.GetFloat(tabName, "Duration", row, 0);
        var slots = ss.GetString(tabName, "Encounter Slots", row, "").Split(';', StringSplitOptions.RemoveEmptyEntries);
        // Bad pieces come back as null and OfType drops them, so one typing error costs one cell
        // and not the row.
        EncounterSlots = [.. slots.Select(ParseEncounterSlot).OfType<EncounterSlotInfo>()];
        HitFx = ss.GetString(tabName, "Hit FX", row, "");
        HitSound = ss.GetString(tabName, "Hit Sound", row, "");
    }

    /// <param name="slot">Row, column and a sum of directions: 1 forward, 2 right, 4 back, 8 left.</param>
    public static EncounterSlotInfo? ParseEncounterSlot(string slot)
    {
        // "3_5_9" gives row 3, column 5, and 9 = 1 + 8, so forward and left. Anything after the
        // third number is ignored.
        if (slot.Split('_') is [var rowText, var columnText, var maskText, ..]
            && int.TryParse(rowText, out var row) && int.TryParse(columnText, out var column) && int.TryParse(maskText, out var mask))
        {
            var info = new EncounterSlotInfo { pos = new(column, row) };
            for (var bit = 0; bit < DIRECTIONS.Length; bit++)
                if ((mask & 1 << bit) != 0) info.directions.Add(DIRECTIONS[bit]);
            return info;
        }
        Log.Error($"Failed to parse encounter slot info \"{slot}\".");
        return null;
    }
}
