/*
 * Accepts a slot and stats but keeps neither, as both setters are empty.
 */
namespace Quarnel;

public sealed partial class UIRuneSlot : Component
{
    public int slot { set { } }
    public int stats { set { } }
}
