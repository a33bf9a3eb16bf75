/*
 * Holds two texts of an awakening, which start empty, not null.
 */
namespace Quarnel;

public sealed partial class ResAwakening
{
    public string bossId = "", awakeningType = "";
}
