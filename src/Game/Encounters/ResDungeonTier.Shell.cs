/*
 * Holds one id string, empty rather than null until set.
 */
namespace Quarnel;

public sealed partial class ResDungeonTier
{
    public string defId = "";
}
