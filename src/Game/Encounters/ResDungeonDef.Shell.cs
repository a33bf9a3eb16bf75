/*
 * Plain strings of one dungeon definition, empty rather than null until filled.
 */
namespace Quarnel;

public sealed partial class ResDungeonDef
{
    public string defId = "", clearedIcon = "", locTagName = "", locUnlockTip = "";
}
