/*
 * Holds a skin's id and icon, both empty until set.
 */
namespace Quarnel;

public sealed partial class HeroSkinDef
{
    public string id = "", icon = "";
}
