/*
 * Stores an offset that starts at zero, without applying it to the node.
 */
namespace Quarnel;

public partial class OffsetObjectBase : Component
{
    public Vector3 Offset { get; set; }
}
