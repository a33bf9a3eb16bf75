/*
 * Exposes a rune id that is fixed and cannot be set.
 */
namespace Quarnel;

public sealed partial class UISlotRuneItem : Component
{
    public string runeID => "";
}
