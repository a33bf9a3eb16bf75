/*
 * Carries the look of a colour rank, which EquipmentTables.LoadLocs fills.
 */
namespace Quarnel;

public sealed partial class RuneLoc
{
    public int colorRank, frameRank;
    public Vector4 textColor;
}
