/*
 * Holds a number for its callers; setting it triggers nothing else.
 */
namespace Quarnel;

public sealed partial class UINotification : Component
{
    public int Number { get; set; }
}
